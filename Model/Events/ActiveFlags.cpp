/*
 * Switches groups of objects off while at least one owner holds a flag, and on again when the last
 * one lets go. Set and Unset tell whether the flag as a whole has changed, so further owners cause
 * no second call. Targets are kept as handles and tested before use, as they may be gone by then.
 */
#include "Model/Events/ActiveFlags.h"

#include "Engine/Objects/Component.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Model {

void SceneObjectsActiveFlag::SetDisable(const FlagOwner& key) {
    if (_flag.Set(key)) SetAllActive(false);
}

void SceneObjectsActiveFlag::UnsetDisable(const FlagOwner& key) {
    if (_flag.Unset(key)) SetAllActive(true);
}

void SceneObjectsActiveFlag::Attach(SceneObject& target) {
    // Dropping dead handles here keeps the list from growing as scenes come and go.
    std::erase_if(_targets, [](const auto& former) { return !former; });
    _targets.emplace_back(target);
    if (!Activated()) target.SetActive(false);
}

void SceneObjectsActiveFlag::SetAllActive(bool isActive) {
    for (const auto& target : _targets) {
        if (target) target->SetActive(isActive);
    }
}

void CloudShadowActiveFlag::SetShadowSpawner(Component& spawner) {
    Attach(spawner.Owner());
    // Attach can only switch off. This also switches on a spawner that came inactive while nobody
    // holds the flag.
    spawner.Owner().SetActive(Activated());
}

void VillageDecoParticleActiveFlag::SetDisable(const FlagOwner& key) {
    if (!_flag.Set(key)) return;
    for (const auto& particle : _particles) {
        if (particle) particle->Pause();
    }
}

void VillageDecoParticleActiveFlag::UnsetDisable(const FlagOwner& key) {
    if (!_flag.Unset(key)) return;
    for (const auto& particle : _particles) {
        if (particle) particle->Resume();
    }
}

void VillageDecoParticleActiveFlag::RegisterDecoParticle(IVillageDecoParticle& particle) {
    _particles.emplace_back(particle);
    if (!Activated()) particle.Pause();
}

void VillageDecoParticleActiveFlag::UnregisterDecoParticle(IVillageDecoParticle& particle) {
    // The particle gets no Resume on leaving, even if it was paused.
    std::erase_if(_particles, [&](const auto& other) { return !other || other == &particle; });
}

}
