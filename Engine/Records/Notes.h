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
    void Add(const Note& note) {
        if constexpr (requires { typename Note::Family; }) {
            AddMember<typename Note::Family>(new Note(note));
        } else {
            _notes.emplace_back(note);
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

    // One function for a whole family. Its base has a virtual destructor.
    template <class Family>
    [[gnu::noinline]] void AddMember(const Family* note) {
        _notes.emplace_back(Member<Family>(note));
    }

    std::vector<std::any> _notes;
};

}
