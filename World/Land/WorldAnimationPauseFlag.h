#pragma once

#include "Base/Types/ObjectSetFlag.h"
#include "Engine/Core/Object.h"
#include "World/Land/Fwd.h"

namespace Nimb::Game {

// All animations of the world stand still while anybody wants them to.
class WorldAnimationPauseFlag : public Object {
    ObjectSetFlag _objectSetFlag;

public:
    void Set(const FlagOwner& key) { _objectSetFlag.Set(key); }
    void Unset(const FlagOwner& key) { _objectSetFlag.Unset(key); }
    bool Paused() const { return static_cast<bool>(_objectSetFlag); }

    // With the new state.
    Event<bool>& OnPauseStateChanged = _objectSetFlag.OnFlagChanged;
};

}
