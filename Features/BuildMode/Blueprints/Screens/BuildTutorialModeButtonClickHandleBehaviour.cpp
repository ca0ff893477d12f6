/*
 * Turns button clicks into leaving with a save, skipping the rest, or cutting autoplay short.
 * Leaving and skipping both hold input, settle what is under way and try to save, but only leaving
 * depends on the save's success. The structure in the input model is the measure for both: it
 * decides whether there is anything to save, what a skip costs and what the server finishes from.
 */
#include "Features/BuildMode/Blueprints/Screens/BuildTutorialModeButtonClickHandleBehaviour.h"

#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Core/Log.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildMode/Blueprints/BuildTutorialAutoPlayApplier.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Blueprints/Help/BuildTutorialSkipFlow.h"
#include "Features/BuildMode/Blueprints/IBlueprintBuildResultApplier.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildModeInputModel.h"
#include "Features/BuildMode/Editing/Session/BuildModeQuestions.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/FlagHold.h"
#include "Framework/System/IAlert.h"
#include "Framework/Widgets/Currencies/TopCurrencyListOpener.h"
#include "Game/Analytics/ContentsPlay/ContentsPlayPlugins.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Openers/INotEnoughOpener.h"
#include "Game/Popups/CommonPopupPurchases.h"
#include "Model/Records/Currencies/WalletRecord.h"

namespace Nimb::Game {

void BuildTutorialModeButtonClickHandleBehaviour::OnStart() {
    _subscriptions += _signalBus->Subscribe<ButtonClickedSignal>(
        [this](const ButtonClickedSignal& signal) { HandleButtonClicked(signal.ActionType); });
}

void BuildTutorialModeButtonClickHandleBehaviour::HandleButtonClicked(ButtonActionType type) {
    // Both flows hold this flag themselves, so a second click during a save or a question starts
    // nothing.
    if (_flagCollection->IgnoreInput) return;
    switch (type) {
        case ButtonActionType::TemporarySaveAndClose:
        // The back key saves and leaves just as the button does, without a question.
        case ButtonActionType::BackKey: AskSaveAndExitAsync(); break;
        case ButtonActionType::SkipAndClose: SkipBuildTutorialAsync(); break;
        case ButtonActionType::SkipAutoPlay: _autoPlayApplier->TrySkipAutoPlay(); break;
        default:
            Log::Error("[BuildTutorialModeButtonClickHandleBehaviour] 처리되지 않은 ActionType: " +
                           std::to_string(static_cast<int>(type)),
                       this);
    }
}

Task<> BuildTutorialModeButtonClickHandleBehaviour::SettleAsync() {
    // The item cells end their drag on this signal. Only then is the selection undone, and last
    // comes the wait for the server, which takes no frame when no request is pending.
    _signalBus->Fire(BlockDragInterruptSignal());
    _blockSelection->UndoUntilDeselect();
    while (_flagCollection->WaitServerResponse) co_await IfAlive(*this, NextFrame());
}

Task<bool> BuildTutorialModeButtonClickHandleBehaviour::SaveAsync(StructureModel structure) {
    // An unchanged structure counts as saved and costs no request.
    if (structure == _inputModel->Structure) co_return true;
    co_return co_await IfAlive(*this, _resultApplier->TemporarySaveBuildTutorial(structure));
}

Task<bool> BuildTutorialModeButtonClickHandleBehaviour::AskSaveAndExitAsync() {
    const Subscription input = HoldFlag(_flagCollection->IgnoreInput, *this);
    co_await IfAlive(*this, SettleAsync());
    // Taken only after settling, since a block in hand or a pending answer could still change it.
    const StructureModel structure = _buildTutorialProgress->CreateSaveModel();
    // Has to be worked out before the save, which can bring the input model up to date and so hide
    // that there was an edit.
    const bool isEdited = !(structure == _inputModel->Structure);
    if (!co_await IfAlive(*this, SaveAsync(structure))) {
        // The player stays in the mode, and input is free again when the hold ends with this
        // return.
        _alert->Pop(BuildModeTextKeys::FailedToSaveTitle);
        co_return false;
    }
    // Of what is built for practice, nothing is kept.
    if (isEdited && structure == _inputModel->Structure) _alert->Pop(BuildModeTextKeys::AffirmSaveSuccess);
    // Set before the exit is requested, while the mode is still there to be told about.
    Tell(isEdited ? ContentsCustomDetailType::Save : ContentsCustomDetailType::NotEdit);
    if (_gameModeExit) _gameModeExit->RequestExit();
    co_return true;
}

Task<> BuildTutorialModeButtonClickHandleBehaviour::SkipBuildTutorialAsync() {
    {
        // Held for this inner block only. While the rest is played this hold is gone, or
        // HandleButtonClicked would turn away the click that skips autoplay.
        const Subscription input = HoldFlag(_flagCollection->IgnoreInput, *this);
        co_await IfAlive(*this, SettleAsync());
        // The result is not looked at, because the price follows from the input model. If it lacks
        // 10 substeps and 2 of them stand unsaved, a refusal leaves 10 to pay for, a kept save 8.
        co_await IfAlive(*this, SaveAsync(_buildTutorialProgress->CreateSaveModel()));
        // What the server has refused to save has to be paid for.
        const Crystal price = _resultApplier->CalculateSkipPrice(
            _buildTutorialProgress->CalculateLeftSubstepCount(_inputModel->Structure));
        // A refusal or too few crystals ends it here, before anything is logged, signalled or
        // asked of the server.
        if (!co_await IfAlive(*this, TryConfirmSkipAsync(price))) co_return;
    }
    if (_buildAttractionLogParameterApplier) _buildAttractionLogParameterApplier->Skip();
    // Its counterpart, EndSkipBlueprintSignal, is fired by ShowRestAsync once autoplay is over.
    _signalBus->Fire(BeginSkipBlueprintSignal());
    auto skipped = co_await IfAlive(*this, _resultApplier->SkipBuildTutorial(_inputModel->Structure));
    co_await _skipFlow->ShowRestAsync(std::move(skipped));
}

Task<bool> BuildTutorialModeButtonClickHandleBehaviour::TryConfirmSkipAsync(Crystal skipPrice) {
    const Framework::CommonPopupBuilder popup = _questions->Open(BuildModeTextKeys::TutorialSkipTitle);
    popup.ShowDescription(BuildModeTextKeys::TutorialSkipDesc);
    // A free skip needs only a yes: no currencies are shown and the wallet is not read.
    if (skipPrice == Crystal::Zero) {
        co_return co_await popup.ShowActionButton(TermTextKeys::ImmediateCompleteButton).WaitAsync();
    }
    if (_currencies) ShowTopCurrencyList(popup, *_currencies, UICurrencyType::Crystal, Alignment::UpperCenter);
    // What the wallet lacks for the price. With 20 crystals and a price of 30 this is 10: the
    // button is marked as not affordable, and pressing it leads to the shop for those 10.
    const Crystal missing = Model::WalletRecordUtils::GetInsufficientPrice(*_walletRecord, skipPrice);
    const bool isEnough = missing == Crystal::Zero;
    const bool isWanted = co_await IfAlive(
        *this, ShowBuyButton(popup, {.Text = TermTextKeys::ImmediateCompleteButton,
                                     .Price = skipPrice,
                                     .IsEnough = isEnough ? Framework::Affordable::Yes : Framework::Affordable::No})
                   .WaitAsync());
    if (isWanted && !isEnough) _notEnoughOpener->AskAndGotoCrystalShop(missing);
    // A press without enough crystals counts as no, so the skip does not go on after the way to
    // the shop; the player has to ask for it again.
    co_return isWanted&& isEnough;
}

void BuildTutorialModeButtonClickHandleBehaviour::Tell(ContentsCustomDetailType type) const {
    if (_contentsCustomDetailTypeApplier) _contentsCustomDetailTypeApplier->Set(type);
}

void BuildTutorialModeButtonClickHandleBehaviour::Describe(
    ComponentRecord<BuildTutorialModeButtonClickHandleBehaviour>& record) {
    using Self = BuildTutorialModeButtonClickHandleBehaviour;
    record.Injects<&Self::_gameModeExit, &Self::_signalBus, &Self::_flagCollection, &Self::_skipFlow,
                   &Self::_buildTutorialProgress, &Self::_blockSelection, &Self::_inputModel, &Self::_resultApplier,
                   &Self::_alert, &Self::_autoPlayApplier, &Self::_walletRecord, &Self::_notEnoughOpener,
                   &Self::_questions, &Self::_currencies, &Self::_contentsCustomDetailTypeApplier,
                   &Self::_buildAttractionLogParameterApplier>();
}

namespace {
const RegisterComponent<BuildTutorialModeButtonClickHandleBehaviour> registeredBuildTutorialButtons;
}

}
