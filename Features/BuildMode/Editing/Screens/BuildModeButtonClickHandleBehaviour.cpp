/*
 * Turns the button clicks of build mode into saving, reverting and leaving. The paths that save or
 * revert first settle the selection and store a draft, then wait for the result applier and act on
 * its answer. A regular exit deletes the draft, while a forced one keeps it. Where the close
 * button is hidden, the quit popup takes the place of the exit on several of these paths.
 */
#include "Features/BuildMode/Editing/Screens/BuildModeButtonClickHandleBehaviour.h"

#include "Base/Types/Value.h"
#include "Engine/Core/Log.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildModeInputModel.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Session/IBuildModeServices.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Framework/System/BackKey/OpenQuitPopupOnBackKey.h"
#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"
#include "Game/Modes/GameModeExits.h"

namespace Nimb::Game {

void BuildModeButtonClickHandleBehaviour::OnStart() {
    _clicks = _signalBus->Subscribe<ButtonClickedSignal>(
        [this](const ButtonClickedSignal& signal) { HandleButtonClicked(signal.ActionType); });
}

void BuildModeButtonClickHandleBehaviour::HandleButtonClicked(ButtonActionType type) {
    // The click is dropped as a whole, so it does not interrupt a drag either.
    if (_flagCollection->IgnoreInput) return;
    // Sent ahead of the switch, so a drag is told to stop before any structure is read for saving.
    _signalBus->Fire(BlockDragInterruptSignal());
    switch (type) {
        case ButtonActionType::TemporarySaveAndClose:
            _saving.Run([this] { return TemporarySaveBuildingAsync(); });
            break;
        case ButtonActionType::SaveAndActivate: _saving.Run([this] { return SaveAndActivateBuildingAsync(); }); break;
        case ButtonActionType::BackKey:
            // With the close button hidden the popup is the whole answer to the back key.
            // Otherwise the key does the same as RevertAndClose.
            if (TryOpenQuitPopup()) break;
            [[fallthrough]];
        case ButtonActionType::RevertAndClose: _saving.Run([this] { return WaitForEnd(AskSaveAndExitAsync()); }); break;
        default:
            Log::Error("[BuildModeButtonClickHandleBehaviour] 처리되지 않은 ActionType: " +
                           std::to_string(static_cast<int>(type)),
                       this);
    }
}

// The order matters: the selection is undone before the structure is analyzed, so the draft and
// the returned blueprint both hold the settled state.
BuildingBlueprint BuildModeButtonClickHandleBehaviour::Finish() const {
    _blockSelection->UndoUntilDeselect();
    BuildingBlueprint blueprint = _buildModeModel->AnalyzeConnectionModel();
    // The answer of the server may never come.
    _autoSaveService->AutoSaveStructure(blueprint.GetStructure());
    return blueprint;
}

Task<bool> BuildModeButtonClickHandleBehaviour::AskSaveAndExitAsync() {
    // Finish runs as an argument, so the draft is stored before the applier is even called. This
    // object may be gone after the wait, hence the guard before its members are used again.
    const RevertBuildingResult result =
        co_await IfAlive(*this, _buildModeResultApplier->RevertBuildingAsync(_inputModel->Structure, Finish()));
    using enum ContentsCustomDetailType;
    // An unmodified building counts as NotEdit, whatever Saved says.
    Tell(!result.Modified ? NotEdit : result.Saved ? Save : NotSave);
    // If he may not exit, he stays in build mode and the draft is kept.
    if (result.CanExit) ExitGameMode();
    co_return result.CanExit;
}

Task<> BuildModeButtonClickHandleBehaviour::TemporarySaveBuildingAsync() {
    const SaveTemporaryBuildingResult result =
        co_await IfAlive(*this, _buildModeResultApplier->TemporarySaveBuildingAsync(_inputModel->Structure, Finish()));
    // After a failure he stays, and the draft that Finish stored remains.
    if (result.Success) LeaveOrQuit();
}

Task<> BuildModeButtonClickHandleBehaviour::SaveAndActivateBuildingAsync() {
    const auto [select, result] = co_await IfAlive(*this, _buildModeResultApplier->SaveAndActivateBuildingAsync(
                                                              IsCloseDeactivated(), _inputModel->Structure, Finish()));
    // On Close the result is not looked at, and the player goes on building.
    if (select != SaveSelectType::Close) HandleResult(result);
}

// Every case returns, so the throw at the end is reached by a value outside these cases alone.
// There is no default, which lets compilers warn when a new result is not handled.
void BuildModeButtonClickHandleBehaviour::HandleResult(SaveResultType result) {
    switch (result) {
        // The player has thought better of it.
        case SaveResultType::Failed: return;
        case SaveResultType::NotEdit: Tell(ContentsCustomDetailType::NotEdit); return LeaveOrQuit();
        case SaveResultType::Saved: Tell(ContentsCustomDetailType::Save); return LeaveOrQuit();
        // Leaves directly, without the quit popup that the two cases above may open.
        case SaveResultType::SavedAndActivated: Tell(ContentsCustomDetailType::Complete); return ExitGameMode();
        // What was built is offered again the next time.
        case SaveResultType::FailedAndForceQuit: return RequestExit();
    }
    ThrowOutOfRange("result", static_cast<int>(result));
}

void BuildModeButtonClickHandleBehaviour::Tell(ContentsCustomDetailType type) const {
    // The applier may be absent, and then nothing is told.
    if (_contentsCustomDetailTypeApplier) _contentsCustomDetailTypeApplier->Set(type);
}

// Without a close button assigned this is false, so the exit stays the ordinary one.
bool BuildModeButtonClickHandleBehaviour::IsCloseDeactivated() const {
    return _closeButton && !_closeButton->IsActiveSelf();
}

// True means that the close button is hidden, not that a popup was opened. Callers take it as a
// sign to do nothing more.
bool BuildModeButtonClickHandleBehaviour::TryOpenQuitPopup() const {
    if (!IsCloseDeactivated()) return false;
    if (_openQuitPopupOnBackKey) _openQuitPopupOnBackKey->OpenPopup();
    return true;
}

// The popup leaves the draft in place; the exit deletes it.
void BuildModeButtonClickHandleBehaviour::LeaveOrQuit() {
    if (!TryOpenQuitPopup()) ExitGameMode();
}

void BuildModeButtonClickHandleBehaviour::ExitGameMode() {
    // The service also refuses later saves from here on, so nothing stores a draft again while the
    // mode closes.
    _autoSaveService->DeleteAutoSavedStructure();
    RequestExit();
}

// Does not touch the draft, and is therefore what a forced quit calls.
void BuildModeButtonClickHandleBehaviour::RequestExit() const {
    if (_gameModeExit) _gameModeExit->RequestExit();
}

void BuildModeButtonClickHandleBehaviour::Describe(ComponentRecord<BuildModeButtonClickHandleBehaviour>& record) {
    using Self = BuildModeButtonClickHandleBehaviour;
    record.Fields<&Self::_closeButton>();
    record.Injects<&Self::_openQuitPopupOnBackKey, &Self::_gameModeExit, &Self::_signalBus, &Self::_blockSelection,
                   &Self::_buildModeResultApplier, &Self::_buildModeModel, &Self::_inputModel, &Self::_flagCollection,
                   &Self::_autoSaveService, &Self::_contentsCustomDetailTypeApplier>();
    // The name is a string of its own and differs from the method, so renaming one does not change
    // the other.
    record.Operation("OpenQuitPopupOrGameModeExitOnly", &Self::LeaveOrQuit);
    record.Operation("ExitGameModeOnly", &Self::ExitGameMode);
}

namespace {
const RegisterComponent<BuildModeButtonClickHandleBehaviour> registeredBuildModeButtonClickHandleBehaviour;
}

}
