#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Event.h"
#include "Features/BlueprintCatalog/Fwd.h"

namespace Nimb::Game {

// Tells all lists and popups what happens to the blueprints that they show.
struct BlueprintEventBus {
    // Its grade, its state or its counts are others now.
    Event<BlueprintGuid> OnRefresh;
    // The player likes it.
    Event<BlueprintGuid> OnLike;
};

}
