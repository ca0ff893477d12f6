#pragma once

#include <any>
#include <memory>
#include <utility>
#include <vector>

namespace Nimb::Engine {

// What a description says beyond names and types. Layers above define the classes of notes that they look for. Classes
// that belong together name their common base as Family.
class Notes {
public:
    template <class Note>
    void Add(Note note) {
        if constexpr (requires { typename Note::Family; }) {
            _notes.emplace_back(Member<typename Note::Family>(std::make_shared<Note>(std::move(note))));
        } else {
            _notes.emplace_back(std::move(note));
        }
    }
    // Null when there is none.
    template <class Note>
    const Note* Find() const {
        for (const std::any& note : _notes) {
            if (const Note* found = std::any_cast<Note>(&note)) return found;
        }
        return nullptr;
    }
    template <class Family>
    std::vector<const Family*> FindFamily() const {
        std::vector<const Family*> members;
        for (const std::any& note : _notes) {
            if (const auto* found = std::any_cast<Member<Family>>(&note)) members.push_back(found->get());
        }
        return members;
    }

private:
    template <class Family>
    using Member = std::shared_ptr<const Family>;

    std::vector<std::any> _notes;
};

}
