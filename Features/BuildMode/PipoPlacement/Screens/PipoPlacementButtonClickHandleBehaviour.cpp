/*
 * Turns button signals into the ways out of the placement mode. Saving closes at once, while the
 * back key may first ask what to do with the changes. Both ways end the block selection, wait for
 * the saver and only then request the exit. They run in the same flow, _leaving, so that they do
 * not overlap.
 */
#include "Features/BuildMode/PipoPlacement/Screens/PipoPlacementButtonClickHandleBehaviour.h"

#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Engine/Core/Log.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildModeQuestions.h"
#include "Features/BuildMode/PipoPlacement/Saving/PipoPlacementSaver.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Framework/System/BackKey/OpenQuitPopupOnBackKey.h"
#include "Game/Modes/GameModeExits.h"

namespace Nimb::Game {

void PipoPlacementButtonClickHandleBehaviour::OnStart() {
    _clicks = _signalBus->Subscribe<ButtonClickedSignal>(
        [this](const ButtonClickedSignal& signal) { HandleButtonClicked(signal.ActionType); });
}

void PipoPlacementButtonClickHandleBehaviour::HandleButtonClicked(ButtonActionType type) {
    // Checked for each click, so the flag may change at any time while the subscription lives.
    if (_flagCollection->IgnoreInput) return;
    switch (type) {
        case ButtonActionType::SaveAndActivate: _leaving.Run([this] { return SaveAndCloseAsync(); }); break;
        case ButtonActionType::BackKey: HandleBackKey(); break;
        default: Log::Error("처리되지 않은 ActionType: " + std::to_string(static_cast<int>(type)), this);
    }
}

void PipoPlacementButtonClickHandleBehaviour::HandleBackKey() {
    // The question is asked when no close button is set or when it is active. With a button that
    // is set but inactive, the back key opens the quit popup, or does nothing if that was not
    // injected.
    if (_closeButton && !_closeButton->IsActiveSelf()) {
        if (_openQuitPopupOnBackKey) _openQuitPopupOnBackKey->OpenPopup();
        return;
    }
    // The flow needs a Task without a result, so the bool of the question is dropped here. It
    // matters only to callers from outside.
    _leaving.Run([this]() -> Task<> { return WaitForEnd(AskSaveAndExitAsync()); });
}

Task<> PipoPlacementButtonClickHandleBehaviour::SaveAndCloseAsync() {
    // The selection is wound back before saving, so the saver works on what is left after the
    // undo.
    _blockSelection->UndoUntilDeselect();
    co_await IfAlive(*this, _saver->SaveAsync());
    Exit();
}

Task<bool> PipoPlacementButtonClickHandleBehaviour::AskSaveAndExitAsync() {
    _blockSelection->UndoUntilDeselect();
    // Without changes no question is opened and this value stands. It is neither Cancel nor
    // Action1, so the code below goes on to SaveEjectedAsync and exits.
    auto choice = Framework::CommonPopupResult::Action2;
    if (_saver->IsChanged()) {
        using enum Framework::CommonPopupButtonType;
        choice =
            co_await IfAlive(*this, _questions->Open(BuildModeTextKeys::RevertAndCloseTitle)
                                        .ShowDescription(BuildModeTextKeys::RevertAndCloseDesc)
                                        .ShowDoubleButtonWithTypes(VillageEditModeTextKeys::RevertAndCloseYes, Action1,
                                                                   BuildModeTextKeys::RevertAndCloseNo, Normal)
                                        .WaitWithCancelAsync());
    }
    if (choice == Framework::CommonPopupResult::Cancel) co_return false;
    // Only Action1 saves everything. Any other answer that is not Cancel takes the
    // SaveEjectedAsync path, so even leaving without the changes waits for the saver.
    const bool isSaved = choice == Framework::CommonPopupResult::Action1;
    co_await IfAlive(*this, isSaved ? _saver->SaveAsync() : _saver->SaveEjectedAsync());
    Exit();
    co_return true;
}

void PipoPlacementButtonClickHandleBehaviour::Exit() {
    // Where no exit was injected, the save still happens and nothing is closed.
    if (_gameModeExit) _gameModeExit->RequestExit();
}

void PipoPlacementButtonClickHandleBehaviour::Describe(
    ComponentRecord<PipoPlacementButtonClickHandleBehaviour>& record) {
    using Self = PipoPlacementButtonClickHandleBehaviour;
    record.Fields<&Self::_closeButton>();
    record.Injects<&Self::_openQuitPopupOnBackKey, &Self::_gameModeExit, &Self::_signalBus, &Self::_flagCollection,
                   &Self::_blockSelection, &Self::_saver, &Self::_questions>();
}

namespace {
const RegisterComponent<PipoPlacementButtonClickHandleBehaviour> registeredPipoPlacementButtonClickHandleBehaviour;
}

}
