/*
 * Pushes a panel for one building and focuses the world on that building through two links, one
 * for the camera and one for the surroundings. The opener remembers the latest panel and hands it
 * to the next one, which releases the older panel's links halfway through taking its own.
 */
#include "Game/Roaming/Buildings/BuildingFocusPanel.h"

#include <utility>

#include "Data/Tables/Buildings/BuildingTextRepo.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Objects/Scene.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Panels/PanelStackUtils.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"

namespace Nimb::Game {

Task<> BuildingFocusPanelOpener::OpenAsync(SegmentGuid segmentGuid) {
    auto* panel = co_await _panelOpener.PushAsync<UIBuildingFocusPanel>("UIBuildingFocusPanel");
    // Looked up only after the push, since the record can vanish while the panel loads.
    if (const auto segment = _segments.TryGet(segmentGuid)) {
        // Opening A and then B: A gets an empty handle and is stored, then B gets A and is stored
        // in its place.
        panel->LoadContents(*segment, std::exchange(_latest, panel));
    } else {
        // The building has gone in the meantime.
        Framework::PanelStackUtils::RemoveNearestPanelImmediate(panel->Owner());
    }
}

void UIBuildingFocusPanel::LoadContents(const SegmentRecord& segment, const Handle<UIBuildingFocusPanel>& previous) {
    _titleText->Text = BuildingTextRepo(*_texts, *_buildings).Name(segment.BuildingKey);
    _typeText->Text = TextRepoAccessHelper::BuildingType_Name(*_texts, segment.BuildingType());
    // The new camera link and the new claim on the global UI are both taken before the previous
    // panel lets go of its own, so there is no gap between the two.
    _camera = _focusService->FocusSegment(segment, Vector2::Zero, SegmentFocusFlag::Camera);
    _camera.Link();
    // Only now, since whoever releases the camera brings it back.
    if (_globalUI) _globalUI->SetAll(*this, false);
    // Only one building at a time stands out of its surroundings.
    if (previous) previous->Release();
    _surroundings = _focusService->FocusSegment(segment, Vector2::Zero, SegmentFocusFlag::Environment);
    _surroundings.Link();
}

void UIBuildingFocusPanel::Release() {
    // At the end of the scene there is nothing left to bring back.
    if (!_camera.IsValid() || !Scenes::IsLoaded()) return;
    // With _camera emptied, a later call, such as OnDestroy after a newer panel has released this
    // one, stops at the check above and does not unset the UI twice.
    _surroundings = {};
    _camera = {};
    if (_globalUI) _globalUI->UnsetAll(*this);
}

void UIBuildingFocusPanel::Describe(ComponentRecord<UIBuildingFocusPanel>& record) {
    record.Field<&UIBuildingFocusPanel::_titleText>();
    record.Field<&UIBuildingFocusPanel::_typeText>();
    record.Inject(&UIBuildingFocusPanel::_focusService);
    record.Inject(&UIBuildingFocusPanel::_texts);
    record.Inject(&UIBuildingFocusPanel::_buildings);
    record.Inject(&UIBuildingFocusPanel::_globalUI);
}

namespace {
const RegisterScreen<UIBuildingFocusPanel> registeredUIBuildingFocusPanel("UIBuildingFocusPanel", ScreenKind::View);
}

}
