#pragma once

#include "Game/Modes/Fwd.h"

namespace Nimb::Game {

// What a mode needs from the world: taken when the mode starts, given back when it ends, in the order of the bindings.
// A start that fails is ended as well, so the exits may come without all of the starts.
struct IGameModePlugin {
    virtual ~IGameModePlugin() = default;
    // Before there is an activity.
    virtual void OnBeforeGameModeStart() {}
    virtual void OnAfterGameModeStart() {}
    // While the activity is still to be seen.
    virtual void OnBeforeGameModeExit() {}
    virtual void OnAfterGameModeExit() {}
};

}
