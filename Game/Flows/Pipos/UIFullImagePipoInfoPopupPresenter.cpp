/*
 * Fills a popup about one Pipo and takes the player through unlocking its story. Each load sets
 * the shared parts first and then branches: an owned Pipo shows its story or, while its first
 * reward waits, a locked one, and a missing Pipo shows how to get it. A tap on the locked story
 * starts a coroutine that claims the reward, plays the animations and ends in the same view as a
 * Pipo whose story was open from the start. The branches share CurrentKey, and the state
 * controllers are driven by plain indices, so the order of their states matters.
 */
#include "Game/Flows/Pipos/UIFullImagePipoInfoPopupPresenter.h"

#include "Base/Scenes/Animators.h"
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Flows/Pipos/PipoViews.h"
#include "Game/Openers/Flows.h"
#include "Game/Openers/Shops.h"
#include "Game/Previews/Pipos/UIPipoChatBalloonPresenter.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "Model/Records/Pipos/PipoCollectionRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/PipoApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

// Looks the entry up anew on each call, so it follows CurrentKey when the player pages to another
// Pipo.
const PerkPipoDetailInfo& UIFullImagePipoInfoPopupPresenter::Detail() const {
    return (*_perkPipoRichTable)[CurrentKey].Detail;
}

void UIFullImagePipoInfoPopupPresenter::LoadContents_Internal(PipoInfo pipoInfo, PipoGainState pipoGainState) {
    // The base goes first: Detail() and the Show methods below read CurrentKey, which this class
    // doesn't set itself.
    UIFullImagePipoBasePopup::LoadContents_Internal(pipoInfo, pipoGainState);
    const auto [key, level] = pipoInfo;
    _uiSimplePipoStoryPresenter->LoadContents((*_textRepo)[Detail().Says.Enter], (*_textRepo)[Detail().Desc]);
    _pipoChatBalloonPresenter->LoadContents(key);
    // Hidden for every Pipo at first. Only ShowStory turns the balloon on again, so it stays away
    // from locked stories and missing Pipos.
    _pipoChatBalloonPresenter->Owner().SetActive(false);
    const bool isKnown = level != Level::Zero;
    // False is state 0, missing, and true is state 1, owned. This choice goes by the level that
    // was passed in, while the last line of the method asks the player's records.
    _unlockFSMController->SetStateWithoutTransition(isKnown);
    if (!isKnown) _uiSimpleLockedPipoInfoPresenter->LoadContents(key, level, pipoGainState);
    _perkPipoRecordSet->Has(key) ? ShowOwned() : ShowMissing();
}

void UIFullImagePipoInfoPopupPresenter::ShowOwned() {
    const bool isWaiting = _pipoFirstCollectRewardRecord->CanReceive(CurrentKey);
    // A waiting reward gives state 1, the lock, and otherwise state 0, the story.
    _tabFSMController->SetStateWithoutTransition(isWaiting);
    if (!isWaiting) return ShowStory();
    // State 1 is the locked story. It stays until the player taps it and PlayUnlockAnimationAsync
    // moves it to 2 and, through ShowStory, to 0.
    _storyUnlockFSMController->SetStateWithoutTransition(1);
    PlayPipoAnimation(_lockStoryIdleAnimation);
}

// The resting view of an open story. Both a load without a waiting reward and the end of the
// unlocking come here, so it sets the state, the idle animation and the balloon without relying on
// what was there before.
void UIFullImagePipoInfoPopupPresenter::ShowStory() {
    _storyUnlockFSMController->SetStateWithoutTransition(0);
    PlayPipoAnimation(Detail().CollectionBookAnimation.Idle);
    // The balloon's object is made active before it is asked to speak, because the load has
    // switched it off.
    _pipoChatBalloonPresenter->Owner().SetActive(true);
    _pipoChatBalloonPresenter->ShowNextChat();
}

void UIFullImagePipoInfoPopupPresenter::ShowMissing() {
    // The enum's order is the order of the controller's states: PipoGate is 0, Other is 1 and
    // Event is 2. A new value in between would shift the ones after it.
    _acquisitionFSMController->SetStateWithoutTransition(static_cast<int>(GetAcquisition()));
    // Without the optional service, or when no entry of the guide can be followed now, the button
    // is hidden.
    _findButton->SetActive(_acquisitionGuideService && _acquisitionGuideService->CanExecute(Detail().AcquisitionGuide));
    PlayPipoAnimation(Detail().GachaAppearanceAnimation.Idle);
}

// Goes by the first entry of the guide that can be followed now, not by the first one listed. If
// an Event entry is closed and a StaticPipoGate entry after it is open, the result is PipoGate.
UIFullImagePipoInfoPopupPresenter::Acquisition UIFullImagePipoInfoPopupPresenter::GetAcquisition() const {
    const auto action =
        _acquisitionGuideService ? _acquisitionGuideService->TryGetAction(Detail().AcquisitionGuide) : std::nullopt;
    // With no service or no open entry the error type stands in. It matches none of the checks
    // below, so the result is Other.
    const AcquisitionGuideType type = action ? action->Entry.Type : AcquisitionGuideType::Error_NotImplementedType;
    if (type == AcquisitionGuideType::Event) return Acquisition::Event;
    const bool isGate = type == AcquisitionGuideType::StaticPipoGate || type == AcquisitionGuideType::DynamicPipoGate;
    return isGate ? Acquisition::PipoGate : Acquisition::Other;
}

void UIFullImagePipoInfoPopupPresenter::HandleOnClickGoToGacha() {
    if (!_acquisitionGuideService) return _alert->Pop_NotYetImplemented();
    // Nobody waits for the task. The service tells the player itself when it finds nowhere to go.
    _acquisitionGuideService->ExecuteOrCommonErrorAlertAsync(Detail().AcquisitionGuide);
}

void UIFullImagePipoInfoPopupPresenter::HandleOnClickPipo() {
    // The same two conditions under which ShowOwned goes on to the story, so a tap brings no chat
    // from a missing Pipo or a locked story.
    const bool isWaiting = _pipoFirstCollectRewardRecord->CanReceive(CurrentKey);
    if (_perkPipoRecordSet->Has(CurrentKey) && !isWaiting) _pipoChatBalloonPresenter->ShowNextChat();
}

Task<ItemUpdateCommitResult> UIFullImagePipoInfoPopupPresenter::ReceiveRewardAsync() {
    // Taps are ignored from the request to the end of the unlock animation, which also keeps a
    // second tap from sending the request again. The scope ends with this coroutine, so the reward
    // flow that follows can take input.
    const InputIgnoreFlagScope ignored(*_inputIgnoreFlag, *this);
    const auto [answer, commits] =
        co_await IfAlive(*this, CommitAsync(*_transactor, _pipoApi->ReceivePipoFirstCollectRewardAsync(CurrentKey)));
    // OnDestroy cancels this token, so the wait for the animator doesn't outlast the popup.
    co_await PlayAnimation(_unlockStoryTrigger, _unlockStoryState, _cts.Token());
    co_return ItemUpdateCommitResult(answer.Response->itemupdateresult(), commits);
}

// The order is what the player sees: the unlocking, the reward, then the story opening. The reward
// is claimed before anything is shown of it, since the flow needs the result of the commit.
Task<> UIFullImagePipoInfoPopupPresenter::PlayUnlockAnimationAsync() {
    _storyUnlockFSMController->SetStateWithoutTransition(2);
    PlayPipoAnimation(_unlockStoryAnimation);
    ItemUpdateCommitResult reward = co_await IfAlive(*this, ReceiveRewardAsync());
    // The flow is optional. Without it the reward has still been claimed, and the story opens at
    // once.
    if (_rewardReceiveFlow) co_await IfAlive(*this, _rewardReceiveFlow->RunAsync(std::move(reward), {}));
    PlayPipoAnimation(_afterUnlockStoryAnimation);
    {
        // A scope of its own, as the one in ReceiveRewardAsync has ended. It closes before
        // ShowStory, so the player can tap the Pipo as soon as it speaks.
        const InputIgnoreFlagScope ignored(*_inputIgnoreFlag, *this);
        // Switches from the lock to the story before the opening animation starts, so that the
        // animation plays on the story's tab.
        _tabFSMController->SetStateWithoutTransition(false);
        co_await IfAlive(*this, PlayAnimation(_openStoryTrigger, _openStoryState, _cts.Token()));
    }
    ShowStory();
}

// The strings are taken by value because the coroutine still needs them after its first wait.
Task<> UIFullImagePipoInfoPopupPresenter::PlayAnimation(std::string trigger, std::string stateName,
                                                        CancellationToken token) {
    _unlockStoryAnimator->SetTrigger(trigger);
    // A trigger doesn't change the state at once. Waiting only for the end could catch the end of
    // the state before it, so the new state is awaited first.
    co_await WaitUntilAnimationStateAsync(*_unlockStoryAnimator, stateName, token);
    co_await WaitUntilFinishAnimationAsync(*_unlockStoryAnimator, token);
}

void UIFullImagePipoInfoPopupPresenter::Describe(ComponentRecord<UIFullImagePipoInfoPopupPresenter>& record) {
    using Self = UIFullImagePipoInfoPopupPresenter;
    record.Extends<UIFullImagePipoBasePopup>();
    record.Fields<&Self::_uiSimplePipoStoryPresenter, &Self::_uiSimpleLockedPipoInfoPresenter,
                  &Self::_pipoChatBalloonPresenter, &Self::_unlockStoryAnimator, &Self::_unlockStoryTrigger,
                  &Self::_unlockStoryState, &Self::_openStoryTrigger, &Self::_openStoryState,
                  &Self::_lockStoryIdleAnimation, &Self::_unlockStoryAnimation, &Self::_afterUnlockStoryAnimation,
                  &Self::_unlockFSMController, &Self::_tabFSMController, &Self::_storyUnlockFSMController,
                  &Self::_acquisitionFSMController, &Self::_findButton>();
    // The reward flow and the guide service are Optional and may be absent, which is why the code
    // above tests these two before use.
    record.Injects<&Self::_perkPipoRecordSet, &Self::_pipoFirstCollectRewardRecord, &Self::_textRepo, &Self::_pipoApi,
                   &Self::_transactor, &Self::_inputIgnoreFlag, &Self::_alert, &Self::_rewardReceiveFlow,
                   &Self::_acquisitionGuideService>();
    record.Operations<&Self::HandleOnClickStoryUnlock, &Self::HandleOnClickGoToGacha>();
}

namespace {
// Registers the component while the program starts. Nothing refers to the constant by name.
const RegisterComponent<UIFullImagePipoInfoPopupPresenter> registeredUIFullImagePipoInfoPopupPresenter;
}

}
