/*
 * Builds the pools of pins and effects from the prefabs in the catalogs. The catalog entries are
 * dereferenced right here, so they must all be set before a collection is constructed.
 */
#include "Game/Gains/EffectPools.h"

namespace Nimb::Game {

namespace {

// Gets the behaviour by which an effect's pool is typed. The result is not checked, so an effect
// passed here must carry that component.
const Framework::EffectNextWaitDelayValueBehaviour& WithDelay(const Handle<SceneObject>& effect) {
    return *effect->GetComponent<Framework::EffectNextWaitDelayValueBehaviour>();
}

}

PinPoolCollection::PinPoolCollection(Container& container, const Framework::PinCatalog& catalog)
    : SimpleInteractionPinPool(container, *catalog.UISimpleInteractionPin),
      BlueprintBubblePool(container, *catalog.BlueprintBubble),
      FootprintBubblePool(container, *catalog.FootprintBubble),
      LikeBubblePool(container, *catalog.LikeBubble),
      CleanRobotPinPool(container, *catalog.CleanRobotPin),
      SendSpecialBlockGiftAvailableBubblePool(container, *catalog.SendSpecialBlockGiftAvailableBubble) {}

// Three pools are typed by the delay behaviour and go through WithDelay. The last one holds plain
// scene objects, so its effect needs no such component.
GlobalEffectPoolCollection::GlobalEffectPoolCollection(Container& container,
                                                       const Framework::GlobalEffectAssetCatalog& catalog)
    : FootprintCompleteWorldEffectPool(container, WithDelay(catalog.FootprintCompleteWorldEffect)),
      TourFootprintCompleteWorldEffectPool(container, WithDelay(catalog.TourFootprintCompleteWorldEffect)),
      TourBlueprintSegmentLikeWorldEffectPool(container, WithDelay(catalog.TourBlueprintSegmentLikeWorldEffect)),
      BlueprintSegmentLikeUIEffectPool(container, *catalog.BlueprintSegmentLikeUIEffect) {}

}
