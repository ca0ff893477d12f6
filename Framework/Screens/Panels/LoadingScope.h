#pragma once

#include "Engine/Injection/Argument.h"
#include "Framework/Screens/Panels/IInterruptionLock.h"
#include "Framework/System/Gates/LoadingFlag.h"

namespace Nimb::Framework {

// While a screen is on its way, the player has to wait and nothing may interrupt.
struct LoadingScope {
    Subscription Interruption;
    LoadingFlagScope Loading;
};

// What the openers of screens hold while they work. Game rules that could interrupt need not be there.
inline Subscription HoldInterruptions(const Optional<IInterruptionLock>& lock,
                                      Subscription (IInterruptionLock::*scope)()) {
    return lock ? (*lock.*scope)() : Subscription();
}

}
