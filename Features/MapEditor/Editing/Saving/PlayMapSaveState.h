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
    void SetSaved(bool saved) {
        if (std::exchange(_saved, saved) != saved) OnSavedStateChanged(saved);
    }

private:
    bool _saved;
};

}
