/*
 * Decides what the tutorial's screen shows by keeping a stack of states, each under a key. A
 * preview, dialogue, popup or skip puts its state on through SetFsmFlag and takes it off by
 * disposing the Subscription it got back; UpdateState then hands the top of the stack, or Normal,
 * to the controller. Beside that run the texts of the steps: a new step looks up its description,
 * waits until the opening preview and the drag guide are through, and then opens the dialogue.
 */
#include "Features/BuildMode/Blueprints/Screens/UIBuildTutorialPanelPresenter.h"

#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Blueprints/IBlueprintBuildResultApplier.h"
#include "Features/BuildMode/Blueprints/Preview/UIBuildTutorialPreviewPresenter.h"
#include "Features/BuildMode/Blueprints/Screens/UIFirstStepDragGuidePresenter.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildModeInputModel.h"
#include "Features/BuildMode/Editing/Session/BuildModeOptions.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidget.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetProvider.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"
#include "Game/Openers/Stories.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Display/DisplayRecordValue.h"

namespace Nimb::Game {

namespace {

constexpr double previewOnStart = 2;
// Between the buttons of the right edge, beside the plot and whatever grows on it.
constexpr Vector2 guidePlace{568, -156};

}

void UIBuildTutorialPanelPresenter::OnStart() {
    _previewButton->SetActive(!IsLeftOut(_buildModeOptions, BuildModeOptions::DisablePreview));
    _hintBotRoot->SetActive(!IsLeftOut(_buildModeOptions, BuildModeOptions::DisableHintBot));
    UpdateState();
    Subscribe();
    // Has to be set before UpdateGuideAsync, because ShowGuideAsync copies this task to wait for
    // it.
    _showPreviewTask = ShowBeginningAsync();
    UpdateGuideAsync();
}

void UIBuildTutorialPanelPresenter::Subscribe() {
    // The flag is held from the begin signal to the end signal, with _skip as its owner in
    // between.
    _subscriptions += _signalBus->Subscribe<BeginSkipBlueprintSignal>(
        [this](const auto&) { _skip = SetFsmFlag(_signalBus, State::Skip); });
    _subscriptions += _signalBus->Subscribe<EndSkipBlueprintSignal>([this](const auto&) { _skip.Dispose(); });
    _subscriptions += _progress->OnStepProceed.Subscribe([this] { HandleOnStepProceed(); });
    _subscriptions += _gameEventBus->OnBuildTutorialPopupOpen.Subscribe(
        [this](SceneObject& popup) { HandleTutorialPopupOpen(&popup); });
    _subscriptions += _dialogueEventBus->OnStartSequence.Subscribe([this] { HandleOnStartSequence(); });
    _subscriptions += _dialogueEventBus->OnEndSequence.Subscribe([this] { HandleOnEndSequence(); });
    // Whether the price can be paid depends on the wallet, so a change of crystals redraws it just
    // as a new step does.
    _subscriptions += _displayRecordValue->Crystal.Subscribe([this](const auto&) { UpdateSkipPrice(); });
}

void UIBuildTutorialPanelPresenter::OnDestroy() {
    _subscriptions.Dispose();
    CloseGuide();
}

// The token is taken out before Complete runs, so a second call finds nothing to close. A token
// exists only after a guide was opened, which is why the optional player needs no check here.
void UIBuildTutorialPanelPresenter::CloseGuide() {
    if (const auto token = std::exchange(_currentGuideDialogue, {})) _guideDialoguePlayer->Complete(*token);
}

Subscription UIBuildTutorialPanelPresenter::SetFsmFlag(const FlagOwner& key, State state) {
    _fsmStack.Set(key, state);
    UpdateState();
    // Holds a Handle instead of this, so a Subscription that is disposed after the panel is gone
    // does nothing.
    return Subscription([panel = Handle(this), key] {
        if (!panel) return;
        panel->_fsmStack.Unset(key);
        panel->UpdateState();
    });
}

void UIBuildTutorialPanelPresenter::UpdateState() {
    // States are also given back when the mode ends, whose parts have gone by then.
    if (!IsActiveAndEnabled()) return;
    // The number of the enumerator is the number of the controller's state, so the order of State
    // must match the states set up there. An empty stack gives Normal.
    const int state = static_cast<int>(_fsmStack.Peek().value_or(State::Normal));
    if (_simpleFSMController && _simpleFSMController->CurrentState() != state) {
        _simpleFSMController->TransitionToState(state);
    }
}

void UIBuildTutorialPanelPresenter::HandleOnStepProceed() {
    // _stepIndex stays as it was during auto play, so the first step after it still counts as new
    // and gets its guide.
    if (_progress->IsAutoPlaying()) return;
    UpdateSkipPrice();
    UpdateGuideAsync();
}

void UIBuildTutorialPanelPresenter::HandleOnStartSequence() {
    _dialogue = SetFsmFlag(_dialogueEventBus, State::Dialogue);
    // The provider may have no wheel to give.
    if (EditWheelWidget* wheel = _editWheelWidgetProvider->Get()) wheel->Fade(false, 0, 0);
}
void UIBuildTutorialPanelPresenter::HandleOnEndSequence() {
    _dialogue.Dispose();
    if (EditWheelWidget* wheel = _editWheelWidgetProvider->Get()) wheel->Fade(true, 0);
}

Task<> UIBuildTutorialPanelPresenter::HandleTutorialPopupOpen(Handle<SceneObject> popup) {
    // The flag lives in this coroutine and falls when the popup is gone. With the popup as key,
    // two open popups keep separate flags.
    const Subscription state = SetFsmFlag(*popup, State::Dialogue);
    co_await IfAlive(*this, WaitWhile([popup] { return static_cast<bool>(popup); }));
}

void UIBuildTutorialPanelPresenter::OpenPreview() {
    // _preview doubles as the mark that the preview is open.
    if (_preview) return _preview.Dispose();
    _blockSelection->UndoUntilDeselect();
    _preview = SetFsmFlag(*_previewPresenter, State::Preview);
}

Task<> UIBuildTutorialPanelPresenter::ShowBeginningAsync() {
    // Who goes on with a building has seen it.
    const bool isNew = _inputModel->Structure.IsEmpty() && *_initialStepIndex == 0;
    if (isNew) co_await IfAlive(*this, OpenPreviewOnStartAsync());
    co_await _firstStepDragGuide->RunAsync();
}

Task<> UIBuildTutorialPanelPresenter::OpenPreviewOnStartAsync() {
    _blockSelection->UndoUntilDeselect();
    _previewPresenter->SetCameraRotation(false);
    {
        // The inner block ends the flag before the camera's rotation is given back.
        const Subscription preview = SetFsmFlag(*_previewPresenter, State::PreviewOnStart);
        co_await IfAlive(*this, Delay(previewOnStart));
    }
    _previewPresenter->SetCameraRotation(true);
}

Task<> UIBuildTutorialPanelPresenter::UpdateGuideAsync() {
    const int step = _progress->CurrentStepIndex();
    // Stores the new step and compares it with the old one at once. Going from 1 to 2 yields 1 and
    // continues; another call at 2 yields 2 and ends. FindDescription reads _stepIndex, so it has
    // to come after this.
    if (std::exchange(_stepIndex, step) == step) co_return;
    const TextKey description = FindDescription();
    if (!description.IsNullOrEmpty() && _guideDialoguePlayer) co_await IfAlive(*this, ShowGuideAsync(description));
    // Goes out for a step without a text too. The local step is used because _stepIndex may have
    // moved on while the guide was open.
    _gameEventBus->OnBuildTutorialGuideEnd(_segmentRecord->BuildingKey, step);
}

Task<> UIBuildTutorialPanelPresenter::ShowGuideAsync(TextKey description) {
    // Its own failure is no reason to say nothing.
    co_await IfAlive(*this, WaitWhile([beginning = _showPreviewTask] { return !beginning.IsCompleted(); }));
    // Comes after the wait, so an older guide stays open until the new one can take its place.
    CloseGuide();
    const int token = _guideDialoguePlayer->Open(description, GuideDialogueAlignmentType::Top, guidePlace, true,
                                                 GuideDialogueThumbnailType::Alro);
    _currentGuideDialogue = token;
    co_await IfAlive(*this, _guideDialoguePlayer->WaitForComplete());
    // A newer guide may have stored its own token by now. If this one waited for 4 and 5 is
    // stored, the 5 must stay, or CloseGuide could no longer close it.
    if (_currentGuideDialogue == token) _currentGuideDialogue.reset();
}

TextKey UIBuildTutorialPanelPresenter::FindDescription() const {
    const std::optional<std::string> lesson = _progress->TutorialTemplate();
    if (!lesson || _progress->IsComplete()) return {};
    const auto& steps = (*_buildTutorialTable)[*lesson].Steps;
    // A negative index turns into a huge one here, so the single comparison below covers both
    // ends. A step beyond the table's list has no text.
    const auto step = static_cast<std::size_t>(_stepIndex);
    return step < steps.size() ? steps[step].Description : TextKey();
}

void UIBuildTutorialPanelPresenter::UpdateSkipPrice() {
    _skipButtonRoot->SetActive(!_progress->IsComplete() &&
                               !IsLeftOut(_buildModeOptions, BuildModeOptions::DisableSkip));
    const Crystal price = _resultApplier->CalculateSkipPrice(_progress->CalculateLeftSubstepCount());
    // A price of zero is shown as a word instead of a number. CheckPrice compares it with the
    // wallet for the text's look.
    _skipPrice->Set(price > Crystal::Zero ? price.ToString() : (*_textRepo)[TermTextKeys::BuyFree],
                    Model::WalletRecordUtils::CheckPrice(*_walletRecord, price));
}

void UIBuildTutorialPanelPresenter::Describe(ComponentRecord<UIBuildTutorialPanelPresenter>& record) {
    using Self = UIBuildTutorialPanelPresenter;
    record.Fields<&Self::_previewPresenter, &Self::_firstStepDragGuide, &Self::_simpleFSMController,
                  &Self::_previewButton, &Self::_skipButtonRoot, &Self::_hintBotRoot, &Self::_skipPrice>();
    record.Injects<&Self::_editWheelWidgetProvider, &Self::_resultApplier, &Self::_progress, &Self::_buildTutorialTable,
                   &Self::_blockSelection, &Self::_guideDialoguePlayer, &Self::_gameEventBus, &Self::_dialogueEventBus,
                   &Self::_segmentRecord, &Self::_inputModel, &Self::_buildModeOptions, &Self::_initialStepIndex,
                   &Self::_signalBus, &Self::_textRepo, &Self::_walletRecord, &Self::_displayRecordValue>();
    record.Operations<&Self::OpenPreview>();
}

namespace {
const RegisterComponent<UIBuildTutorialPanelPresenter> registeredUIBuildTutorialPanelPresenter;
}

}
