/*
 * Sets the flags that hold back touches, the back key and interruptions, and ties the undoing to a
 * Subscription. It also starts the timer that cancels a GuidePatience after ten seconds.
 */
#include "Features/Dialogues/Guides/GuideLocks.h"

#include "Engine/Tasks/Await.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Gates/TouchIgnoreFlag.h"
#include "Game/Interruptions/InterruptionLock.h"

namespace Nimb::Game {

namespace {

constexpr double longestWait = 10;

// The source comes by value, as this task may still be running when the GuidePatience that started
// it is gone.
Task<> CancelLaterAsync(CancellationSource source) {
    co_await Delay(longestWait, source.Token());
    source.Cancel();
}

}

Subscription GuideLocks::IgnoreTouches(const FlagOwner& key) const {
    _touches.Set(key);
    return Subscription([&touches = _touches, key] { touches.Unset(key); });
}

Subscription GuideLocks::IgnoreBackKeyAndInterruptions(const FlagOwner& key) const {
    _backKey.Set(key);
    _interruptions.BeginFlow(key);
    return Subscription([this, key] {
        _interruptions.EndFlow(key);
        _backKey.Unset(key);
    });
}

// Has to end before the lock of the same key does. Ending later, it would set the key again after
// that lock had unset it, and the flag would stay.
Subscription GuideLocks::ReturnBackKey(const FlagOwner& key) const {
    _backKey.Unset(key);
    return Subscription([&backKey = _backKey, key] { backKey.Set(key); });
}

GuidePatience::GuidePatience() { CancelLaterAsync(_end); }

}
