/*
 * Shows a building's name and type and holds the camera and its surroundings on it while the panel
 * is open. Subclasses enter through ShowBuilding; the click handlers ask the subclass's Navigator
 * for a neighbour and hand it to GoTo, which leads back there.
 */
#include "Features/BuildingDetail/UIBuildingDetailPanel.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Game/Previews/Labels/BuildingLabels.h"
#include "Game/Rules/Navigation/SegmentNavigator.h"

namespace Nimb::Game {

void UIBuildingDetailPanel::ShowBuilding(std::shared_ptr<SegmentRecord> segmentRecord) {
    _segmentRecord = std::move(segmentRecord);
    _buildingName->LoadContents(*_segmentRecord);
    _buildingType->LoadContents(*_segmentRecord);
    _arrows->SetActive(Navigator().CanMove());
    Focus(*_segmentRecord);
}

void UIBuildingDetailPanel::Focus(const SegmentRecord& segmentRecord) {
    // The new link is made and linked while _camera still holds the former one, so the camera is
    // not let go in between.
    SegmentFocusLink camera = _segmentFocusService->FocusSegment(segmentRecord, *_focusArea, SegmentFocusFlag::Camera);
    camera.Link();
    _camera = std::move(camera);
    // Only one building at a time stands out of its surroundings.
    _surroundings = {};
    _surroundings = _segmentFocusService->FocusSegment(segmentRecord, *_focusArea, SegmentFocusFlag::Environment);
    _surroundings.Link();
}

void UIBuildingDetailPanel::Purge() {
    _surroundings = {};
    _camera = {};
    // From here until the next ShowBuilding the click handlers must not run, since they
    // dereference the record.
    _segmentRecord = nullptr;
}

void UIBuildingDetailPanel::HandleClickNextBuilding() {
    // Without a neighbour the panel stays as it is.
    if (auto next = Navigator().Next(*_segmentRecord)) GoTo(std::move(next));
}
void UIBuildingDetailPanel::HandleClickPrevBuilding() {
    if (auto previous = Navigator().Prev(*_segmentRecord)) GoTo(std::move(previous));
}

void UIBuildingDetailPanel::Describe(ComponentRecord<UIBuildingDetailPanel>& record) {
    using Self = UIBuildingDetailPanel;
    record.Fields<&Self::_buildingName, &Self::_buildingType, &Self::_focusArea, &Self::_arrows>();
    record.Operations<&Self::HandleClickNextBuilding, &Self::HandleClickPrevBuilding>();
    record.Injects<&Self::_segmentFocusService>();
}

}
