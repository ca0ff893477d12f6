/*
 * Turns a stored record into a segment in the player's hand. It opens the placing panel, builds a
 * proxy from the record with a first place for it, and hands both proxy and name to the manager of
 * the panel. The record stays in the storage meanwhile.
 */
#include "Features/VillageEdit/Storage/PlaceArchivedAttractionStarter.h"

#include "Data/Tables/Buildings/BuildingTable.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/Storage/PlaceArchivedAttractionManager.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

Task<> PlaceArchivedAttractionStarter::StartAsync(std::shared_ptr<ArchivedAttractionRecord> attractionRecord) {
    auto* manager =
        co_await _panelOpener.PushAsync<PlaceArchivedAttractionManager>("UIPlaceArchivedAttractionPanel", _container);
    manager->Place(CreateSegment(*attractionRecord->SegmentRecord),
                   _nameProvider.GetLocalized(attractionRecord->ArchivedAttractionInfo.AttractionName));
}

std::shared_ptr<SegmentProxy> PlaceArchivedAttractionStarter::CreateSegment(const SegmentRecord& record) const {
    const BuildingInfo& building = _buildingTable[record.BuildingKey];
    SegmentAppearanceDef appearance = SegmentAppearanceUtils::Create(_buildingTable, record.BuildingLevelKey());
    // Create gets just the table and the level key, so the structure that the record carries is
    // set separately.
    appearance.CustomStructure = record.Structure;
    // The search begins at the root of the camera arm, rounded to whole chunks.
    const ScenePlacement place = _calculator.CalculateBesideTiles(FChunk2::Round(_cameraArm.RootPosition()),
                                                                  building.Size(), _occupancy, _tiles);
    // The proxy keeps the Guid of the record, by which the storage finds the record again on
    // confirming.
    return std::make_shared<SegmentProxy>(record.Guid, std::move(appearance), place, building, Level::One,
                                          SegmentState::Running);
}

}
