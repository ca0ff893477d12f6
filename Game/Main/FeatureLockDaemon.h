#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Main/Fwd.h"

namespace Nimb::Game {

// Keeps the back key dead until the player has earned it.
class FeatureLockDaemon : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    FeatureLockDaemon(Framework::IFeatureLock& featureLock, Framework::BackKeyIgnoreFlag& backKeyIgnoreFlag);
    void Dispose() override { UnlockBackKey(); }

private:
    void UnlockBackKey();

    Framework::BackKeyIgnoreFlag& _backKeyIgnoreFlag;
    Subscription _unlock;
};

}
