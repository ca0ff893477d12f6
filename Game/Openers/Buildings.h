#pragma once

#include <functional>

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/BuildingType.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"

// What the player's own buildings open.
namespace Nimb::Game {

// Finds out by itself what to open, and closes the panels that are in the way.
struct IMyVillageBuildingRouter {
    virtual ~IMyVillageBuildingRouter() = default;
    virtual Task<> RouteAsync(SegmentGuid segmentGuid) = 0;
    virtual Task<> RouteHomeAsync() = 0;
};

struct IBuildingDetailPanelOpener {
    virtual ~IBuildingDetailPanelOpener() = default;
    virtual Task<> OpenAsync(SegmentGuid segmentGuid) = 0;
};

// For a building that is under construction.
struct IBlueprintBuildEnterFlow {
    virtual ~IBlueprintBuildEnterFlow() = default;
    virtual Task<> EnterAsync(std::shared_ptr<SegmentRecord> segmentRecord) = 0;
    virtual Task<> EnterAttractionBuildModeAsync(std::shared_ptr<SegmentRecord> segmentRecord) = 0;
};

struct IRenovationBuildEnterFlow {
    virtual ~IRenovationBuildEnterFlow() = default;
    virtual Task<> EnterAsync(std::shared_ptr<SegmentRecord> segmentRecord) = 0;
};

// What the fountain pays for a happy village.
struct ICoinFountainDetailPanelOpener {
    virtual ~ICoinFountainDetailPanelOpener() = default;
    virtual Task<> OpenAsync() = 0;
};

// Raises the level of the home.
struct IEarthRestoreCenterPopupOpener {
    virtual ~IEarthRestoreCenterPopupOpener() = default;
    virtual Task<> OpenAsync(bool focusSegment) = 0;
};

// What is seen of the home as it grows.
struct IEarthRestoreCenterDirector {
    virtual ~IEarthRestoreCenterDirector() = default;
    // Calls back at the moment at which the home changes.
    virtual Task<> LevelUpEffectAsync(std::function<void()> onChangeMesh) = 0;
};

// Offers the four catalogs of buildings. Gives the panel.
struct IBuildingCatalogBridgePanelOpener {
    virtual ~IBuildingCatalogBridgePanelOpener() = default;
    virtual Task<SceneObject*> OpenAsync() = 0;
};

// Each gives the panel.
struct IBuildingCatalogOpener {
    virtual ~IBuildingCatalogOpener() = default;
    virtual Task<SceneObject*> OpenAsync(BuildingKey firstSelectBuildingKey) = 0;
    virtual Task<SceneObject*> OpenAttractionTypeAsync() = 0;
    virtual Task<SceneObject*> OpenAsync(BuildingType catalogType) = 0;
};

}
