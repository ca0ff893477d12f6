/*
 * Shows the rules of one scene and deletes that scene once the player agrees. LoadContent has to
 * come first, as the other methods find the scene through the pointer that it stores. A scene that
 * a preset requires takes two confirmations, any other takes one. After the deletion the map, the
 * preset state and the selected scene are brought in line before the signal goes out and the panel
 * closes.
 */
#include "Features/MapEditor/Editing/Scenes/UISceneEditorPresenter.h"

#include <algorithm>

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/PlayMapTextKeys.h"
#include "Data/Texts/Keys/PlayRuleTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/Presets/PlayMapPresetRequirementState.h"
#include "Features/MapEditor/Rules/Scenes/PlaySceneEditedModel.h"
#include "Features/MapEditor/Rules/UIPlayRuleSetEditorPresenter.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Game/Popups/CommonPopupOpener.h"

namespace Nimb::Game {

// Searched anew on each call, because deleting a scene moves the later ones down. For a scene that
// is no longer in the map, the result is the number of scenes and not a valid index.
int UISceneEditorPresenter::Index() const {
    return static_cast<int>(std::ranges::find(_playMap->Scenes, _scene) - _playMap->Scenes.begin());
}

void UISceneEditorPresenter::LoadContent(const std::shared_ptr<PlaySceneEdited>& scene) {
    _scene = scene;
    // Players count from 1, so the scene at index 0 is shown as 1.
    _title->Text = TextRepoUtils::Format(*_textRepo, PlayRuleTextKeys::SceneIndexFormat, Index() + 1);
    _ruleSetEditorPresenter->LoadContent(RuleHolderInfo::Scene(), scene);
    // Hidden for the last scene, so that the button cannot leave a map without scenes.
    _deleteButton->SetActive(_playMap->Scenes.size() > 1);
}

void UISceneEditorPresenter::OnClickDelete() {
    _flow.Run([this] { return DeleteAsync(); });
}

Task<> UISceneEditorPresenter::DeleteAsync() {
    const PlayMapPresetRequirementState& preset = *_presetRequirementState;
    // The requirements are looked at only if the preset has some, and one that names this scene is
    // enough.
    const bool isNeeded =
        preset.RequirementExists() && std::ranges::any_of(preset.Requirements(), [this](const auto& requirement) {
            return requirement.SceneIndex == Index();
        });
    const auto ask = [this](std::string warning) {
        return _commonPopupOpener->Open(PlayMapTextKeys::AlertDeleteSceneInPresetTitle)
            .ShowDescription(Format(PlayMapTextKeys::AlertDeleteSceneInPresetDesc, Index() + 1))
            .ShowSubDescription(warning)
            .ShowActionButtonWithClose(PlayMapTextKeys::DeleteStockOk, TermTextKeys::Cancel)
            .WaitAsync();
    };
    const std::string presetWarning =
        TextRepoUtils::Format(*_textRepo, PlayMapTextKeys::AlertDeleteSceneInPresetSubDesc, preset.PresetName());
    // The preset warning comes first, and a no to it ends the flow before the general question is
    // asked.
    if (isNeeded && !co_await IfAlive(*this, ask(presetWarning))) co_return;
    if (!co_await IfAlive(*this, ask((*_textRepo)[PlayMapTextKeys::SceneDeleteWarningSubDesc]))) co_return;
    Delete();
    _panelExit->ExitAsync();
}

void UISceneEditorPresenter::Delete() const {
    // Both indices are read before anything changes, since Index() could no longer find the scene
    // after the deletion.
    const int index = Index(), current = _sceneEditedModel->CurrentSceneIndex();
    _signalBus->Fire<UnSelectInstanceSignal>();
    _playMap->DeleteScene(index);
    // Gets the index that the scene had before it was deleted, the same one that the map was
    // given.
    _presetRequirementState->HandleSceneDeleted(index);
    // Steps back by one whichever scene was deleted: from 3 to 2, while 0 stays 0 instead of
    // becoming -1. The result is also valid if the last scene was the one removed.
    _sceneEditedModel->SelectScene(std::max(current - 1, 0));
    _signalBus->Fire<AfterUpdateSceneSignal>();
}

void UISceneEditorPresenter::Describe(ComponentRecord<UISceneEditorPresenter>& record) {
    using Self = UISceneEditorPresenter;
    record.Fields<&Self::_title, &Self::_ruleSetEditorPresenter, &Self::_deleteButton>();
    record.Injects<&Self::_playMap, &Self::_sceneEditedModel, &Self::_presetRequirementState, &Self::_panelExit,
                   &Self::_commonPopupOpener, &Self::_signalBus, &Self::_textRepo>();
    record.Operations<&Self::OnClickDelete>();
}

namespace {
const RegisterComponent<UISceneEditorPresenter> registeredUISceneEditorPresenter;
}

}
