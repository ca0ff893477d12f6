/*
 * Saves the edited map, leaves the editor and starts a test of the map. The back key and a deep
 * link both go through AskAsync, which settles what becomes of unsaved changes and returns whether
 * leaving may go on; the first then requests the exit, the second goes home before it answers the
 * event. The test packs the map with its village, source and saved state into one EditedPlayMap
 * and hands that to the starter.
 */
#include "Features/MapEditor/Editing/Saving/PlayMapActions.h"

#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorStarter.h"
#include "Features/MapEditor/Editing/Saving/PlayMapAutoSaveService.h"
#include "Features/MapEditor/Editing/Saving/PlayMapSaveState.h"
#include "Features/MapEditor/Editing/Saving/PlayMapSaver.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

void PlayMapSaveActionBehaviour::OnStart() {
    _subscriptions +=
        _state->OnSavedStateChanged.Subscribe([this](bool saved) { _fsmController->SetStateWithoutTransition(saved); });
    _subscriptions +=
        _gameEventBus->OnBeforeDeepLinkExecute.Subscribe([this] { return HandleOnBeforeDeepLinkExecuteAsync(); });
    // The event brings only later changes, so the present state is set once by hand: 0 for
    // unsaved, 1 for saved.
    _fsmController->SetStateWithoutTransition(_state->Saved());
}

void PlayMapSaveActionBehaviour::Execute() {
    if (!_state->Saved()) _flow.Run([this] { return SaveAsync(); });
}
void PlayMapSaveActionBehaviour::OnBackKey() {
    _flow.Run([this] { return LeaveAsync(); });
}

Task<> PlayMapSaveActionBehaviour::SaveAsync() { co_await IfAlive(*this, _saver->SaveAsync()); }

Task<> PlayMapSaveActionBehaviour::LeaveAsync() {
    if (co_await IfAlive(*this, AskAsync())) _gameModeExit->RequestExit();
}

Task<bool> PlayMapSaveActionBehaviour::AskAsync() {
    if (_state->Saved()) {
        // A test has kept a copy, which would seem to be newer than what the server has.
        _autoSave->DeleteSavedPlayMap();
        co_return true;
    }
    // Action1 saves and Action2 gives the changes up; any other answer returns false, and the
    // editor stays open.
    const auto answer = co_await IfAlive(
        *this, _commonPopupOpener->Open(BuildModeTextKeys::RevertAndCloseTitle)
                   .ShowDescription(BuildModeTextKeys::RevertAndCloseDesc)
                   .ShowActionButtonWithClose(BuildModeTextKeys::RevertAndCloseYes, BuildModeTextKeys::RevertAndCloseNo)
                   .WaitWithCancelAsync());
    if (answer == Framework::CommonPopupResult::Action1) {
        // The state is asked again after the save, and leaving goes on only if both agree.
        co_return co_await IfAlive(*this, _saver->SaveAsync()) && _state->Saved();
    }
    // The kept copy goes too, or it would outlive the changes that the player gave up.
    if (answer == Framework::CommonPopupResult::Action2) _autoSave->DeleteSavedPlayMap();
    co_return answer == Framework::CommonPopupResult::Action2;
}

// The link goes on from home, not while the editor still leaves.
Task<bool> PlayMapSaveActionBehaviour::HandleOnBeforeDeepLinkExecuteAsync() {
    // Fetched before the first wait, so that this coroutine touches no member once AskAsync has
    // ended.
    PlayMapEditorStarter& starter = *_starter;
    if (!co_await IfAlive(*this, AskAsync())) co_return false;
    co_await starter.GoHomeAsync();
    co_return true;
}

void PlayMapSaveActionBehaviour::Describe(ComponentRecord<PlayMapSaveActionBehaviour>& record) {
    using Self = PlayMapSaveActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Fields<&Self::_fsmController>();
    record.Injects<&Self::_saver, &Self::_state, &Self::_autoSave, &Self::_commonPopupOpener, &Self::_gameModeExit,
                   &Self::_starter, &Self::_gameEventBus>();
    record.Operations<&Self::OnBackKey>();
}

void PlayMapTestActionBehaviour::Execute() {
    if (!_starter) return;
    // Keeps a copy before the test begins; AskAsync deletes it when the player leaves with the map
    // saved.
    _autoSave->ForceSavePlayMap();
    // The content is serialized at this moment, so the test gets the map as it now stands. _record
    // may be null, which leaves Info empty; the other pointers are used without a check and must
    // be set.
    EditedPlayMap map{.Village = *_village,
                      .Info = _record ? std::optional(*_record) : std::nullopt,
                      .Edited = *_info,
                      .Content = _playMap->Serialize(),
                      .Source = *_source,
                      .IsSaved = _state->Saved()};
    _flow.Run([&] { return _starter->StartAsync(std::move(map)); });
}

void PlayMapTestActionBehaviour::Describe(ComponentRecord<PlayMapTestActionBehaviour>& record) {
    using Self = PlayMapTestActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Injects<&Self::_starter, &Self::_village, &Self::_playMap, &Self::_info, &Self::_source, &Self::_record,
                   &Self::_state, &Self::_autoSave>();
}

namespace {
const RegisterComponent<PlayMapSaveActionBehaviour> registeredPlayMapSaveActionBehaviour;
const RegisterComponent<PlayMapTestActionBehaviour> registeredPlayMapTestActionBehaviour;
}

}
