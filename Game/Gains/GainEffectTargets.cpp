/*
 * Keeps the places for each kind of gain in order of registration, and lets components add and
 * withdraw their own.
 */
#include "Game/Gains/GainEffectTargets.h"

namespace Nimb::Game {

Subscription GainEffectTargetRegistry::Register(GainEffectType type, RectTransform& target) {
    _targets[type].emplace_back(target);
    // The handle lets the subscription outlive the registry.
    return Subscription([self = Handle<GainEffectTargetRegistry>(*this), type, target = &target] {
        if (self) std::erase_if(self->_targets[type], [target](const auto& other) { return other.Get() == target; });
    });
}

const RectTransform* GainEffectTargetRegistry::Find(GainEffectType type) const {
    const auto found = _targets.find(type);
    if (found == _targets.end()) return nullptr;
    // A later place covers an earlier one, which counts again once the later is withdrawn. Places
    // that were destroyed are passed over.
    for (const auto& target : std::views::reverse(found->second)) {
        if (target) return target.Get();
    }
    return nullptr;
}

void GainEffectTargetRegisterBehaviour::OnEnable() {
    // A persistent place is still registered when it is enabled again, and must not be added
    // twice.
    if (_registry && !_registration) _registration = _registry->Register(_targetType, Owner().GetRectTransform());
}

void GainEffectTargetRegisterBehaviour::OnDisable() {
    if (!_persistent) _registration.Dispose();
}

void GainEffectTargetRegisterBehaviour::Describe(ComponentRecord<GainEffectTargetRegisterBehaviour>& record) {
    using Self = GainEffectTargetRegisterBehaviour;
    record.Fields<&Self::_targetType, &Self::_persistent>();
    record.Injects<&Self::_registry>();
}

namespace {
const RegisterComponent<GainEffectTargetRegisterBehaviour> registeredTargetBehaviour;
}

}
