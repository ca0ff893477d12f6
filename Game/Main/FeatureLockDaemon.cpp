/*
 * Puts its own key on the back key's ignore flag if the feature is locked at construction, and
 * removes it at the unlock or on disposal, whichever comes first.
 */
#include "Game/Main/FeatureLockDaemon.h"

#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/IFeatureLock.h"

namespace Nimb::Game {

FeatureLockDaemon::FeatureLockDaemon(Framework::IFeatureLock& featureLock,
                                     Framework::BackKeyIgnoreFlag& backKeyIgnoreFlag)
    : _backKeyIgnoreFlag(backKeyIgnoreFlag) {
    if (!featureLock.IsLocked(FeatureType::BackButton)) return;
    backKeyIgnoreFlag.Set(*this);
    _unlock = featureLock.SubscribeOneShot(FeatureType::BackButton, [this] { UnlockBackKey(); });
}

void FeatureLockDaemon::UnlockBackKey() {
    // Without a subscription the feature was open from the start and no key was set.
    if (!_unlock) return;
    _unlock.Dispose();
    _backKeyIgnoreFlag.Unset(*this);
}

}
