/*
 * Plays short effects on the interface's effect layer when items or special blocks are paid or
 * gained. Each Play borrows an effect from a pool, places and activates it, starts a task that
 * returns it later, and then fills it, which starts its motion. The players are bound as single
 * objects, so whoever gets them from the container shares their pools.
 */
#include "Game/Previews/Spending/SpendEffectPlayers.h"

#include "Base/Geometry/CameraTranslator.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Assets/BindCatalog.h"
#include "Framework/Assets/GlobalAssetCatalogs.h"
#include "Framework/Assets/ItemIcons.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/System/UILayerManager.h"

namespace Nimb::Game {

namespace {

// Pool and handle are taken by value: the coroutine goes on after its caller has returned, when
// references to the caller's arguments might be gone.
template <class Effect>
Task<> ReturnToPoolAsync(SceneObjectPool<Effect> pool, Handle<Effect> effect) {
    constexpr double returnToPoolDelay = 1.5;
    co_await Delay(returnToPoolDelay);
    // The effect may have been destroyed during the delay, and then there is nothing to return.
    if (effect) pool.Return(effect);
}

// Hands out the effect active and in place but not yet filled. The caller must load its contents
// at once, or it shows what its last use left.
template <class Effect>
Effect& ShowForAMoment(const SceneObjectPool<Effect>& pool, RectTransform& root, Vector2 hudPosition) {
    Effect& effect = pool.Borrow(&root);
    // Depth comes from the root, so the effect lies in the plane of its layer.
    effect.GetTransform().SetPosition({hudPosition.x, hudPosition.y, root.Position().z});
    effect.Owner().SetActive(true);
    ReturnToPoolAsync(pool, Handle(&effect));
    return effect;
}

const Framework::RegisterMainScenePart registeredSpending("Spending", [](Container& container) {
    Framework::BindCatalog<Framework::GlobalEtcAssetCatalog>(container);
    container.BindSingle<SpendItemEffectPlayer>();
    container.BindSingle<SpendSpecialBlockEffectPlayer>();
});

}

// Both pools hold the same component but use different templates, so paying and gaining can look
// different.
SpendItemEffectPlayer::SpendItemEffectPlayer(Container& container, const Framework::UILayerManager& layers,
                                             const Framework::GlobalEtcAssetCatalog& templates,
                                             const Framework::GlobalItemIconCatalog& icons,
                                             const CameraTranslator& cameraTranslator)
    : _root(layers[Framework::UILayerType::Effect]),
      _spendItemEffectPool(container, *templates.SpendItemEffect->GetComponent<UISpendItemEffect>()),
      _acquireEffectPool(container, *templates.AcquireItemEffect->GetComponent<UISpendItemEffect>()),
      _itemIconCatalog(icons),
      _cameraTranslator(cameraTranslator) {}

void SpendItemEffectPlayer::Play(const ItemKey& itemKey, int amount, Vector2 hudPosition,
                                 SpendItemEffectType effectType) const {
    GetEffect(hudPosition, effectType).LoadContents(_itemIconCatalog[itemKey], amount);
}

void SpendItemEffectPlayer::Play(int amount, Vector2 hudPosition, SpendItemEffectType effectType) const {
    // Without an item there is no icon, and LoadContents switches the picture off for null.
    GetEffect(hudPosition, effectType).LoadContents(nullptr, amount);
}

void SpendItemEffectPlayer::PlayToWorldPosition(const ItemKey& itemKey, int amount, Vector3 worldPosition,
                                                SpendItemEffectType effectType) const {
    Play(itemKey, amount, _cameraTranslator.WorldPositionToUIPosition(worldPosition), effectType);
}

UISpendItemEffect& SpendItemEffectPlayer::GetEffect(Vector2 hudPosition, SpendItemEffectType effectType) const {
    // Whatever is not Spend takes the acquire pool.
    const bool isPaid = effectType == SpendItemEffectType::Spend;
    return ShowForAMoment(isPaid ? _spendItemEffectPool : _acquireEffectPool, _root, hudPosition);
}

SpendSpecialBlockEffectPlayer::SpendSpecialBlockEffectPlayer(Container& container,
                                                             const Framework::UILayerManager& layers,
                                                             const Framework::GlobalEtcAssetCatalog& templates)
    : _root(layers[Framework::UILayerType::Effect]),
      _pool(container, *templates.SpendSpecialBlockEffect->GetComponent<UISpendSpecialBlockEffect>()) {}

void SpendSpecialBlockEffectPlayer::Play(const Data::BlockDetailInfo& blockDetailInfo, int amount,
                                         Vector2 hudPosition) const {
    ShowForAMoment(_pool, _root, hudPosition).LoadContents(blockDetailInfo, amount);
}

}
