#pragma once

#include "Base/Scenes/SceneObjectPool.h"
#include "Framework/Assets/GlobalAssetCatalogs.h"
#include "Framework/System/Behaviours/EffectBehaviours.h"
#include "Game/Gains/Fwd.h"

namespace Nimb::Game {

// Pins and bubbles over places of the world.
struct PinPoolCollection : Object {
    using Pool = SceneObjectPool<SceneObject>;

    PinPoolCollection(Container& container, const Framework::PinCatalog& catalog);

    const Pool SimpleInteractionPinPool, BlueprintBubblePool, FootprintBubblePool, LikeBubblePool, CleanRobotPinPool,
        SendSpecialBlockGiftAvailableBubblePool;
};

// What plays when players leave a footprint or a like. Most tell how long the next effect waits for them.
struct GlobalEffectPoolCollection : Object {
    using Pool = SceneObjectPool<Framework::EffectNextWaitDelayValueBehaviour>;

    GlobalEffectPoolCollection(Container& container, const Framework::GlobalEffectAssetCatalog& catalog);

    const Pool FootprintCompleteWorldEffectPool, TourFootprintCompleteWorldEffectPool,
        TourBlueprintSegmentLikeWorldEffectPool;
    const SceneObjectPool<SceneObject> BlueprintSegmentLikeUIEffectPool;
};

}
