/*
 * Declares the two players that show payments and gains. Callers give an amount and a place on the
 * interface; the world variant converts its place first and then goes the same way. The players
 * keep the effect layer, the icon catalogue and the translator by reference, so these must outlive
 * them.
 */
#pragma once

#include "Base/Scenes/SceneObjectPool.h"
#include "Game/Previews/Spending/UISpendEffects.h"

namespace Nimb::Base {
class CameraTranslator;
}
namespace Nimb::Framework {
class GlobalEtcAssetCatalog;
class GlobalItemIconCatalog;
class UILayerManager;
}

namespace Nimb::Game {

// Chooses the pool, and with it the template, that GetEffect borrows from.
enum class SpendItemEffectType { Spend = 0, Acquire = 1 };

// Shows for a moment what was just paid or gained, where that happened. All places but one are those of the interface.
class SpendItemEffectPlayer : public Object {
public:
    SpendItemEffectPlayer(Container& container, const Framework::UILayerManager& layers,
                          const Framework::GlobalEtcAssetCatalog& templates,
                          const Framework::GlobalItemIconCatalog& icons, const CameraTranslator& cameraTranslator);

    void Play(const ItemKey& itemKey, int amount, Vector2 hudPosition, SpendItemEffectType effectType) const;
    // For amounts that belong to no item: the effect shows the number without an icon.
    void Play(int amount, Vector2 hudPosition, SpendItemEffectType effectType) const;
    void PlayToWorldPosition(const ItemKey& itemKey, int amount, Vector3 worldPosition,
                             SpendItemEffectType effectType) const;

private:
    UISpendItemEffect& GetEffect(Vector2 hudPosition, SpendItemEffectType effectType) const;

    RectTransform& _root;
    // What is borrowed from one has to go back to the same one, though the type would fit both.
    SceneObjectPool<UISpendItemEffect> _spendItemEffectPool, _acquireEffectPool;
    const Framework::GlobalItemIconCatalog& _itemIconCatalog;
    const CameraTranslator& _cameraTranslator;
};

// The same for special blocks, which the player sees as they are.
class SpendSpecialBlockEffectPlayer : public Object {
public:
    SpendSpecialBlockEffectPlayer(Container& container, const Framework::UILayerManager& layers,
                                  const Framework::GlobalEtcAssetCatalog& templates);
    void Play(const Data::BlockDetailInfo& blockDetailInfo, int amount, Vector2 hudPosition) const;

private:
    RectTransform& _root;
    SceneObjectPool<UISpendSpecialBlockEffect> _pool;
};

}
