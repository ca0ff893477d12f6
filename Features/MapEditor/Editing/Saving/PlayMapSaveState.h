#pragma once

#include "Engine/Core/Event.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Game {

// Whether the server has all that the player has done.
class PlayMapSaveState : public Object {
public:
    explicit PlayMapSaveState(bool saved) : _saved(saved) {}

    Event<bool> OnSavedStateChanged;

    bool Saved() const { return _saved; }
    // Higher after each change.
    int Changes() const { return _changes; }
    void SetSaved(bool saved) {
        if (!saved) ++_changes;
        if (std::exchange(_saved, saved) != saved) OnSavedStateChanged(saved);
    }

private:
    bool _saved;
    int _changes = 0;
};

}
