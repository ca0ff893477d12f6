#pragma once

#include "Engine/Core/Event.h"
#include "Features/BlueprintCatalog/Fwd.h"

namespace Nimb::Game {

enum class PublishedBlueprintListMode { Default, Delete };

// What a creator does among his blueprints.
struct PublishedBlueprintEventBus {
    Event<PublishedBlueprintListMode> OnChangedMode;
    Event<BlueprintRecord&> OnClickCell;
    // The cell shows a reward.
    Event<BlueprintRecord&, UIPublishedBlueprintCellRewardPresenter&> OnClickCellReward;
    Event<BlueprintRecord&> OnClickCellOnDeleteMode;
};

}
