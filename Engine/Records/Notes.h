#pragma once

#include <any>
#include <utility>
#include <vector>

namespace Nimb::Engine {

// What a description says beyond names and types. Layers above define the classes of notes that they look for.
class Notes {
public:
    template <class Note>
    void Add(Note note) {
        _notes.emplace_back(std::move(note));
    }
    // Null when there is none.
    template <class Note>
    const Note* Find() const {
        for (const std::any& note : _notes) {
            if (const Note* found = std::any_cast<Note>(&note)) return found;
        }
        return nullptr;
    }

private:
    std::vector<std::any> _notes;
};

}
