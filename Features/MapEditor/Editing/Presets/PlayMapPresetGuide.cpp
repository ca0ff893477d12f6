/*
 * Shows how many of a preset's requirements are met, as a short count and as a list in a popup.
 * The opener listens for changes of the preset's state and renews its count and look, and a click
 * on it opens the popup. The popup asks for cells by index, one index for each requirement, and
 * fills each cell through LoadContent.
 */
#include "Features/MapEditor/Editing/Presets/PlayMapPresetGuide.h"

#include <fmt/format.h>

#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/Presets/PlayMapPresetRequirementState.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

namespace {
// Passed to the state controller as 0, 1 and 2, so the order has to match that of its states.
enum class PresetGuideState { Open, Done, None };
}

void PlayMapPresetGuideOpener::OnStart() {
    _changes = _signalBus->Subscribe<AfterPlayMapPresetStateChangedSignal>([this](const auto&) { UpdateContent(); });
    // The signal tells only of later changes, so the first content is set here.
    UpdateContent();
}

void PlayMapPresetGuideOpener::UpdateContent() {
    const auto show = [this](PresetGuideState state) {
        _fsmController->SetStateWithoutTransition(static_cast<int>(state));
    };
    // Leaves before the count is written, so the text keeps its old value in this state.
    if (!_presetRequirementState->RequirementExists()) return show(PresetGuideState::None);
    const auto [met, total] = _presetRequirementState->GetStatus();
    _text->Text = fmt::format("{}/{}", met, total);
    // With 3 of 5 met the state is Open, with 5 of 5 it is Done.
    show(met == total ? PresetGuideState::Done : PresetGuideState::Open);
}

void PlayMapPresetGuideOpener::OnClick() {
    _flow.Run([this]() -> Task<> { co_await _popupOpener->OpenAsync("PlayMapPresetGuidePopup", *_container); });
}

void PlayMapPresetGuideOpener::Describe(ComponentRecord<PlayMapPresetGuideOpener>& record) {
    using Self = PlayMapPresetGuideOpener;
    record.Fields<&Self::_fsmController, &Self::_text>();
    record.Injects<&Self::_presetRequirementState, &Self::_container, &Self::_signalBus, &Self::_popupOpener>();
    record.Operations<&Self::OnClick>();
}

void PlayMapPresetGuideCell::LoadContent(int placed, int required, const std::string& text) const {
    // The bool becomes state 0 or 1. More than required also counts as met: 4 of 3 gives state 1
    // and the text 4/3.
    _fsmController->SetStateWithoutTransition(placed >= required);
    _text->Text = text;
    _progressText->Text = fmt::format("{}/{}", placed, required);
}

void PlayMapPresetGuideCell::Describe(ComponentRecord<PlayMapPresetGuideCell>& record) {
    using Self = PlayMapPresetGuideCell;
    record.Fields<&Self::_fsmController, &Self::_text, &Self::_progressText>();
}

void PlayMapPresetGuidePopup::OnStart() {
    const PlayMapPresetRequirementState& preset = *_presetRequirementState;
    _title->Text = TextRepoUtils::Format(*_textRepo, PlayMapTextKeys::PresetGuideItemTitle, preset.PresetName());
    // The length of the list is set when the popup starts, and the popup does not subscribe to
    // later changes.
    _listView2->Initialize(static_cast<int>(preset.Requirements().size()),
                           [this](ListView&, int index) { return GetCell(index); });
}

ListViewItem* PlayMapPresetGuidePopup::GetCell(int index) const {
    const auto& requirement = _presetRequirementState->Requirements().at(static_cast<std::size_t>(index));
    const PlaySceneEdited& scene = *_playMapEdited->Scenes.at(static_cast<std::size_t>(requirement.SceneIndex));
    ListViewItem& item = _listView2->NewListViewItem();
    // SceneIndex counts from 0 and is shown from 1, so scene 0 reads as 1. The stock must be found
    // in that scene, since the result is used at once.
    item.GetComponent<PlayMapPresetGuideCell>()->LoadContent(
        _presetRequirementState->PlacedCount(index), requirement.MinCount,
        TextRepoUtils::Format(*_textRepo, PlayMapTextKeys::PresetGuideItemFormat, requirement.SceneIndex + 1,
                              scene.FindStock(requirement.StockId)->Name));
    return &item;
}

void PlayMapPresetGuidePopup::Describe(ComponentRecord<PlayMapPresetGuidePopup>& record) {
    using Self = PlayMapPresetGuidePopup;
    record.Fields<&Self::_listView2, &Self::_title>();
    record.Injects<&Self::_presetRequirementState, &Self::_playMapEdited, &Self::_textRepo>();
}

namespace {
const RegisterComponent<PlayMapPresetGuideOpener> registeredPlayMapPresetGuideOpener;
const RegisterComponent<PlayMapPresetGuideCell> registeredPlayMapPresetGuideCell;
const RegisterComponent<PlayMapPresetGuidePopup> registeredPlayMapPresetGuidePopup;
}

}
