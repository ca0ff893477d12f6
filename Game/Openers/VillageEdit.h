#pragma once

#include <functional>

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/BuildingType.h"
#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"

// New buildings, from the choice to their place.
namespace Nimb::Game {

// Each task ends when the mode has started. Whoever calls has left the previous mode.
struct IPlaceNewBuildingModeStarter {
    virtual ~IPlaceNewBuildingModeStarter() = default;
    // With the blueprint that the building is made from, or null.
    virtual Task<> StartAsync(BuildingKey buildingKey, std::shared_ptr<BlueprintItemRecord> blueprintItemRecord) = 0;
    virtual Task<> StartCreatorChallengeAsync(BuildingKey buildingKey) = 0;
};

struct IBuildingCatalogServant {
    virtual ~IBuildingCatalogServant() = default;
    // Returns at once. The blueprint may be null.
    virtual void StartPlaceNewBuildingAsync(BuildingKey buildingKey,
                                            std::shared_ptr<BlueprintItemRecord> blueprintItemRecord) = 0;
    // Ends when the player can place the plot.
    virtual Task<> StartPlaceCreatorChallengeAsync(BuildingKey buildingKey) = 0;
    virtual Task<> DeleteBlueprintItem(BlueprintItemGuid blueprintItemGuid) = 0;
};

// Which kinds of buildings have something that the player has not seen yet.
struct IBuildingRedDotFlagRepo {
    virtual ~IBuildingRedDotFlagRepo() = default;
    virtual bool GetValue(BuildingType buildingType) const = 0;
    // Gives the new value.
    virtual bool UpdateAndNotify(BuildingType buildingType) = 0;
    virtual void UpdateAllAndNotify() = 0;
    [[nodiscard]] virtual Subscription Subscribe(BuildingType buildingType, std::function<void()> onChange) = 0;
};

}
