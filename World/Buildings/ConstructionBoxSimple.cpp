/*
 * Passes the pause state of the world on to one animator parameter. Without an animator nothing is
 * subscribed.
 */
#include "World/Buildings/ConstructionBoxSimple.h"

#include "Engine/Animation/Animator.h"
#include "World/Land/WorldAnimationPauseFlag.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<ConstructionBoxSimple> registeredConstructionBoxSimple;
}

void ConstructionBoxSimple::Initialize(WorldAnimationPauseFlag& flag) {
    if (!_animator) return;
    const auto apply = [this](bool isPaused) { _animator->SetBool(_hideAnimationParam, isPaused); };
    // The parameter is written only on a change and once below, so a value lost on disabling would
    // not be written again.
    _animator->KeepsStateOnDisable = true;
    _subscription = flag.OnPauseStateChanged.Subscribe(apply);
    apply(flag.Paused());
}

void ConstructionBoxSimple::Describe(ComponentRecord<ConstructionBoxSimple>& record) {
    using Self = ConstructionBoxSimple;
    record.Fields<&Self::_animator, &Self::_hideAnimationParam>();
}

}
