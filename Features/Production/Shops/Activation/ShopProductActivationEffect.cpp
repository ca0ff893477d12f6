/*
 * Lends out pooled effects that are each tied to the segment of one shop. The factory borrows an
 * effect, places it under a common root and points its syncer at the segment. Hiding works through
 * one flag for that root, not through the single effects.
 */
#include "Features/Production/Shops/Activation/ShopProductActivationEffect.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Assets/WorldAssetCatalogs.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Buildings/SyncWorldSceneObjectBehaviour.h"

namespace Nimb::Game {

void ShopProductActivationEffectBehaviour::SetSegment(SegmentGuid segmentGuid) {
    _syncer->ChangeSyncTarget(segmentGuid);
}

void ShopProductActivationEffectBehaviour::Describe(ComponentRecord<ShopProductActivationEffectBehaviour>& record) {
    record.Fields<&ShopProductActivationEffectBehaviour::_syncer>();
}

// The template object in the catalog has to carry the effect behaviour, because the component
// found on it is what the pool is built from.
ShopProductActivationEffectFactory::ShopProductActivationEffectFactory(
    Container& container, const Framework::WorldEffectRepo& templates,
    Named<Transform, "ShopProductionEffectRoot"> root)
    : _pool(container, *templates.ShopProductActivationEffect->GetComponent<ShopProductActivationEffectBehaviour>()),
      _effectRoot(root) {}

ShopProductActivationEffectBehaviour& ShopProductActivationEffectFactory::Create(
    const SegmentRecord& segmentRecord) const {
    ShopProductActivationEffectBehaviour& effect = _pool.Borrow(&_effectRoot);
    // A borrowed effect may come from another shop, so its name, position and segment are all set
    // anew.
    effect.Owner().Name = "ShopProductionActivate: " + segmentRecord.Guid.ToString();
    effect.GetTransform().SetLocalPosition(Vector3::Zero);
    effect.SetSegment(segmentRecord.Guid);
    return effect;
}

void ShopProductActivationEffectHideBehaviour::Describe(
    ComponentRecord<ShopProductActivationEffectHideBehaviour>& record) {
    record.Injects<&ShopProductActivationEffectHideBehaviour::_visibleFlag>();
}

namespace {
const RegisterComponent<ShopProductActivationEffectBehaviour> registeredShopProductActivationEffectBehaviour;
}

}
