/*
 * Declares the starter that brings an attraction from the storage into the placing panel. Its task
 * ends when the panel is open and filled, not when the attraction has been placed. The rest is up
 * to PlaceArchivedAttractionManager. The starter reads the state of the edit but does not change
 * it.
 */
#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/VillageEdit/Placing/SegmentPlacementCalculator.h"

namespace Nimb::Framework {
class PanelOpener;
}

namespace Nimb::Game {

class CameraArm;

struct IPlaceArchivedAttractionStarter {
    virtual ~IPlaceArchivedAttractionStarter() = default;
    // Ends when the player has the attraction in his hand. All popups wait until it has left that again.
    virtual Task<> StartAsync(std::shared_ptr<ArchivedAttractionRecord> attractionRecord) = 0;
};

// Takes an attraction out of the storage, beginning with a free place near where the player looks.
class PlaceArchivedAttractionStarter : public Object, public IPlaceArchivedAttractionStarter {
public:
    using Interfaces = Types<IPlaceArchivedAttractionStarter>;

    // The range is a named value, so that the container can tell it from other values of the same
    // type. It goes into the calculator and is not kept otherwise.
    PlaceArchivedAttractionStarter(Container& container, const SegmentOccupancyModel& occupancy,
                                   const OverlappedRoadTileDeleteDaemon& tiles, const CameraArm& cameraArm,
                                   const BuildingTable& buildingTable, Framework::PanelOpener& panelOpener,
                                   const BlueprintItemRecordNameProvider& nameProvider,
                                   Named<UChunk, "BuildingAutoPlaceRange"> buildingAutoPlaceRange)
        : _container(container),
          _occupancy(occupancy),
          _tiles(tiles),
          _cameraArm(cameraArm),
          _buildingTable(buildingTable),
          _panelOpener(panelOpener),
          _nameProvider(nameProvider),
          _calculator(*buildingAutoPlaceRange) {}

    // Takes the shared_ptr by value, so the record stays alive while the task waits for the panel.
    Task<> StartAsync(std::shared_ptr<ArchivedAttractionRecord> attractionRecord) override;

private:
    std::shared_ptr<SegmentProxy> CreateSegment(const SegmentRecord& record) const;

    // Passed on to the panel when it is pushed.
    Container& _container;
    // Read to find a free place. The ground is marked as occupied later, when the player confirms.
    const SegmentOccupancyModel& _occupancy;
    const OverlappedRoadTileDeleteDaemon& _tiles;
    const CameraArm& _cameraArm;
    const BuildingTable& _buildingTable;
    Framework::PanelOpener& _panelOpener;
    const BlueprintItemRecordNameProvider& _nameProvider;
    // Made once in the constructor, so its range stays the same for the life of the starter.
    const SegmentPlacementCalculator _calculator;
};

}
