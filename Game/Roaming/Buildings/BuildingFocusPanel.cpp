#include "Game/Roaming/Buildings/BuildingFocusPanel.h"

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
    if (const auto segment = _segments.TryGet(segmentGuid)) {
        panel->LoadContents(*segment);
    } else {
        // The building has gone in the meantime.
        Framework::PanelStackUtils::RemoveNearestPanelImmediate(panel->Owner());
    }
}

void UIBuildingFocusPanel::LoadContents(const SegmentRecord& segment) {
    _titleText->Text = BuildingTextRepo(*_texts, *_buildings).Name(segment.BuildingKey);
    _typeText->Text = TextRepoAccessHelper::BuildingType_Name(*_texts, segment.BuildingType());
    _focus =
        _focusService->FocusSegment(segment, Vector2::Zero, SegmentFocusFlag::Camera | SegmentFocusFlag::Environment);
    _focus.Link();
    if (_globalUI) _globalUI->SetAll(*this, false);
}

void UIBuildingFocusPanel::OnDestroy() {
    // At the end of the scene there is nothing left to bring back.
    if (!_focus.IsValid() || !Scenes::IsLoaded()) return;
    _focus.Unlink();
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
