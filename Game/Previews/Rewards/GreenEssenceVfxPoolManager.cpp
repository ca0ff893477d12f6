/*
 * Lends out effects for gained green essence from one pool per tier and remembers which are in
 * use. Borrow picks the tier by the amount, Create makes a new object when the pool needs one, and
 * the trigger on each effect calls Return when its delay is over. Pools and triggers point back to
 * this manager, so it has to stay where it is while they live, and the container, settings and
 * catalog must last as long.
 */
#include "Game/Previews/Rewards/GreenEssenceVfxPoolManager.h"

#include <algorithm>

#include "Data/Tables/Settings/GeneralSettings.h"
#include "Game/Previews/Rewards/BuildModeBlockPlaceEffectCatalog.h"

namespace Nimb::Game {

namespace {

const SceneObject& TemplateOf(GreenEssenceVfxPoolType type, const BuildModeBlockPlaceEffectCatalog& catalog, int tier) {
    switch (type) {
        case GreenEssenceVfxPoolType::World: return catalog.GetWorldEffect(tier);
        case GreenEssenceVfxPoolType::UI: return catalog.GetUIEffect(tier);
    }
    ThrowOutOfRange("type", static_cast<int>(type));
}

}

GreenEssenceVfxPoolManager::GreenEssenceVfxPoolManager(Container& container, GreenEssenceVfxPoolType type,
                                                       const Data::GreenEssenceVFXSettings& settings,
                                                       const BuildModeBlockPlaceEffectCatalog& catalog,
                                                       int activeMaxCount)
    : _container(container), _settings(settings), _activeMaxCount(activeMaxCount) {
    // The highest tier is included, so a maximum of 4 makes five pools, and a tier's number is its
    // index.
    for (int tier = 0; tier <= Data::GreenEssenceVFXSettings::GetMaxTier(); ++tier) {
        const SceneObject& original = TemplateOf(type, catalog, tier);
        _tiers.push_back({SceneObjectPool<Effect>([this, &original, tier](Transform* parent) -> Effect& {
                              return Create(original, tier, parent);
                          }),
                          {}});
    }
}

GreenEssenceVfxPoolManager::~GreenEssenceVfxPoolManager() {
    // Comes before disposal, so that effects still in use are back in their pools by then.
    AllActiveReturnToPool();
    for (const Tier& tier : _tiers) tier.Pool.Dispose();
}

GreenEssenceVfxPoolManager::Effect& GreenEssenceVfxPoolManager::Create(const SceneObject& original, int tier,
                                                                       Transform* parent) {
    constexpr float usualTime = 3;
    SceneObject& made = Templates::Instantiate(original, parent, _container);
    // Kept off until the action is added, because switching it on starts the delay.
    made.SetActive(false);
    auto* effect = made.GetComponent<Effect>();
    if (!effect) {
        effect = &made.AddComponent<Effect>();
        // A template without a trigger would never come back, so it gets one with this delay.
        effect->Delay = usualTime;
    }
    effect->AddAction([this, tier, effect = Handle(effect)] { Return(tier, effect); });
    made.SetActive(true);
    return *effect;
}

GreenEssenceVfxPoolManager::Effect& GreenEssenceVfxPoolManager::Borrow(GreenEssence gainAmount, Transform& parent) {
    const int number = _settings.GetTier(gainAmount);
    Tier& tier = _tiers[static_cast<std::size_t>(number)];
    // Some went with what they were on.
    std::erase(tier.Active, nullptr);
    // The limit has to be at least 1, since front() needs an entry. With a limit of 2 and A and B
    // in use, A goes back and the list becomes B and the new one. The handle is copied because
    // Return erases the entry it came from.
    if (static_cast<int>(tier.Active.size()) >= _activeMaxCount) Return(number, Handle(tier.Active.front()));
    Effect& effect = tier.Pool.Borrow(&parent);
    tier.Active.emplace_back(effect);
    return effect;
}

void GreenEssenceVfxPoolManager::Return(int number, const Handle<Effect>& effect) {
    Tier& tier = _tiers[static_cast<std::size_t>(number)];
    std::erase(tier.Active, effect);
    tier.Pool.Return(effect);
}

void GreenEssenceVfxPoolManager::AllActiveReturnToPool() {
    for (Tier& tier : _tiers) {
        // The list is emptied before the loop, so nothing done by a return can change what is
        // being walked through.
        for (const auto& effect : std::exchange(tier.Active, {})) {
            if (effect) tier.Pool.Return(effect);
        }
    }
}

}
