#include "Game/Roaming/Buildings/BuildingFocusPanel.h"

#include "Data/Tables/Buildings/BuildingTextRepo.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"
#include "Framework/Screens/Panels/PanelBehaviours.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "World/Camera/Handlers/PreserveCameraHandler.h"

namespace Nimb::Game {

namespace {

constexpr float plateWidth = 560;

}

Task<> BuildingFocusPanelOpener::OpenAsync(SegmentGuid segmentGuid) {
    auto* panel = co_await _panelOpener.PushAsync<UIBuildingFocusPanel>("UIBuildingFocusPanel");
    // It may have been removed in the meantime.
    if (const auto segment = _segments.TryGet(segmentGuid)) panel->LoadContents(*segment);
}

void UIBuildingFocusPanel::LoadContents(const SegmentRecord& segment) {
    const Theme& theme = Theme::Current();
    VerticalLayoutGroup& plate = Controls::AddPanel("Plate", GetTransform());
    RectTransform& place = plate.Rectangle();
    place.SetAnchorMin({0.5f, 0});
    place.SetAnchorMax({0.5f, 0});
    place.SetPivot({0.5f, 0});
    place.SetSizeDelta({plateWidth, theme.ControlHeight * 3});
    place.SetAnchoredPosition({0, theme.LargeSpace});
    const BuildingTextRepo names(*_texts, *_buildings);
    Controls::AddText("Name", place, names.Name(segment.BuildingKey), Controls::TextRole::Title);
    Controls::AddText(
        "Type", place,
        TextRepoAccessHelper::BuildingType_Name(*_texts, BuildingKeyUtils::GetBuildingType(segment.BuildingKey)),
        Controls::TextRole::Small);
    if (_globalUI) _globalUI->SetAll(*this, false);
    _camera = _cameras->Create(segment, {});
    _camera.Ownership.Link();
}

void UIBuildingFocusPanel::OnDestroy() {
    if (_camera.Ownership.IsValid()) _camera.Ownership.Unlink();
    if (_globalUI && _camera.Handler) _globalUI->UnsetAll(*this);
}

void UIBuildingFocusPanel::Describe(ComponentRecord<UIBuildingFocusPanel>& record) {
    record.Inject(&UIBuildingFocusPanel::_cameras);
    record.Inject(&UIBuildingFocusPanel::_texts);
    record.Inject(&UIBuildingFocusPanel::_buildings);
    record.Inject(&UIBuildingFocusPanel::_globalUI);
}

namespace {
const RegisterScreen<UIBuildingFocusPanel, PanelExitOnBackKeyBehaviour> registeredUIBuildingFocusPanel(
    "UIBuildingFocusPanel", ScreenKind::Part);
}

}
