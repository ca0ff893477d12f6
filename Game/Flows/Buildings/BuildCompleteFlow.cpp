/*
 * Celebrates a finished building, either with a popup or with notices and flying gains alone. With
 * the popup, CelebrateAsync hides the interface, holds off interruptions and keeps the camera on
 * the building through scope objects that end with its coroutine. After the player's answer it
 * refreshes the displayed amounts, starts closing the popup and hands that task back with the
 * answer. RunWithRewardAsync waits for the closing only when the player wants to share, because
 * the timelapse panel comes next.
 */
#include "Game/Flows/Buildings/BuildCompleteFlow.h"

#include <algorithm>

#include "Base/Types/Hold.h"
#include "Data/Tables/Collections/CollectingBookRichTable.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Notices/UINoticeOpener.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/ISoundPlayer.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Hud/ActiveStacks.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"

namespace Nimb::Game {

using Framework::BackKeyIgnoreFlag;

namespace {

constexpr const char* finishedSound = "event:/se/construction_finished";

// The options are bit flags, so this tells whether the two have a bit in common. Asking for None
// gives false.
bool Has(BuildCompletePopupOverrideOptions options, BuildCompletePopupOverrideOptions option) {
    return (options & option) != BuildCompletePopupOverrideOptions::None;
}

}

BuildCompleteFlow::BuildCompleteFlow(Container& container, Framework::PopupOpener& popupOpener,
                                     ISegmentFocusService& focus, GlobalUIActiveStackCollection& globalUI,
                                     InterruptionLock& interruptionLock, GainFlow& gainFlow,
                                     IRewardReceiveFlow& rewardReceiveFlow, Framework::ISoundPlayer& soundPlayer,
                                     Framework::UINoticeOpener& noticeOpener, Framework::Alert& alert,
                                     const CollectingBookGroupMemberSetTable& collectingBooks,
                                     Optional<IPinRootHider> pins, Optional<ITimelapsePanelOpener> timelapsePanelOpener)
    : _container(container),
      _popupOpener(popupOpener),
      _focus(focus),
      _globalUI(globalUI),
      _interruptionLock(interruptionLock),
      _gainFlow(gainFlow),
      _rewardReceiveFlow(rewardReceiveFlow),
      _soundPlayer(soundPlayer),
      _noticeOpener(noticeOpener),
      _alert(alert),
      _collectingBooks(collectingBooks),
      _pins(pins),
      _timelapsePanelOpener(timelapsePanelOpener) {}

Task<> BuildCompleteFlow::RunWithRewardAsync(std::shared_ptr<SegmentRecord> segmentRecord, RewardGroup rewardGroup,
                                             BlockRewardsInputModel blocks, Vector2 cameraFocusOffset,
                                             float cameraBlendDuration, Options options) {
    _soundPlayer.PlayOneShot(finishedSound);
    // Options about the popup's looks become contents here, IgnoreTouchClose in reverse, as the
    // popup wants to know what is allowed. The record is shared and not moved, since the timelapse
    // needs it after the popup.
    const BuildCompleteContents contents{.Segment = segmentRecord,
                                         .Rewards = std::move(rewardGroup),
                                         .IsAttraction = SegmentRecordUtils::IsAttraction(*segmentRecord),
                                         .AllowTouchClose = !Has(options, Options::IgnoreTouchClose),
                                         .HideAttractionConfirm = Has(options, Options::HideAttractionConfirmButton),
                                         .HideBuildingType = Has(options, Options::HideBuildingType),
                                         .IsRenovation = Has(options, Options::DisplayAsRenovation)};
    const Ending ending =
        co_await CelebrateAsync(contents, std::move(blocks), cameraFocusOffset, cameraBlendDuration, options);
    // By now the locals of CelebrateAsync are gone, so the interface is back and interruptions are
    // possible again. Other answers end here without waiting for the popup to finish closing.
    if (ending.Choice != Result::Share) co_return;
    co_await ending.Closing;
    // The opener is optional; without it the player gets an alert in place of the panel.
    if (!_timelapsePanelOpener) co_return _alert.Pop_NotYetImplemented();
    co_await _timelapsePanelOpener->OpenAsync(segmentRecord);
}

// Hides the stacks and, where there are any, the pins under the given key, and returns what undoes
// both under the same key. The caller must keep the subscription for as long as the interface
// should stay hidden. The flow may be gone by the time it ends, so the handle is checked first.
Subscription BuildCompleteFlow::HideInterface(const FlagOwner& key) {
    _globalUI.SetAll(key, false);
    if (_pins) _pins->SetAllHide(key);
    return Subscription([self = Handle(this), key] {
        if (!self) return;
        self->_globalUI.UnsetAll(key);
        if (self->_pins) self->_pins->UnsetAllHide(key);
    });
}

Task<BuildCompleteFlow::Ending> BuildCompleteFlow::CelebrateAsync(BuildCompleteContents contents,
                                                                  BlockRewardsInputModel blocks, Vector2 offset,
                                                                  float blendDuration, Options options) {
    // The key under which this run hides and locks things. It is declared first so that it is
    // destroyed last, after the subscriptions that use it.
    const Object run;
    const auto focus = [&](Vector2 at, SegmentFocusFlag what, float duration) {
        SegmentFocusLink link = _focus.FocusSegment(*contents.Segment, at, what, duration);
        link.Link();
        return link;
    };
    // The scopes from here on end in reverse order however the coroutine ends, also by an
    // exception. The interruption scope is the first one taken, so nothing can cut in before the
    // focus is released and the interface is back.
    const Subscription uninterrupted = _interruptionLock.BeginFlowScope(run);
    const Subscription hidden = HideInterface(run);
    const SegmentFocusLink inSight = focus(offset, SegmentFocusFlag::Camera, blendDuration);
    // Held through a handle, since the popup can be destroyed during the waits below.
    const Handle popup = co_await OpenPopupAsync(options, run);
    // It doesn't close by itself.
    const Subscription closes = PopupViews::CloseAtEnd(popup->Owner());
    popup->LoadContents(contents);
    // Tasks run from the moment they are made, so the popup is already listening during the delay
    // below and an early answer is kept in the task.
    const Task<Result> answer = popup->WaitForResult();

    Subscription withoutBackKey;
    // Stays empty without the option, and then the flag isn't even resolved. Otherwise the back
    // key is ignored until the run ends.
    if (Has(options, Options::IgnoreBackKey)) withoutBackKey = Hold(_container.Resolve<BackKeyIgnoreFlag>(), run);
    co_await Delay(0.6);
    // A second focus on the same building, this time for its surroundings and without an offset.
    // The camera's focus stays in force beside it.
    const SegmentFocusLink standsOut = focus({}, SegmentFocusFlag::Environment, 0.6f);
    const Result choice = co_await answer;
    // The answer may come from a popup that is just being destroyed.
    co_await NextFrame();
    UpdateDisplay();
    // The popup may have gone during the frame above, and an empty task then takes the place of
    // the closing. It is not awaited here, so block rewards can appear while the popup closes.
    const Task<> closing = popup ? Framework::PopupUtils::ExitNearestPopupAsync(popup->Owner()) : Task<>();
    // Runs within the scopes above, so the interface stays hidden until the player has seen the
    // blocks as well. An empty set of blocks skips the step.
    if (choice == Result::Closed && !blocks.IsEmpty()) {
        co_await _rewardReceiveFlow.RunBlockRewardAsync(std::move(blocks));
    }
    co_return Ending{choice, closing};
}

Task<UIBuildCompletePopupPresenter*> BuildCompleteFlow::OpenPopupAsync(Options options, FlagOwner key) {
    constexpr const char* address = "UIBuildCompletePopup";
    // Ignoring input has a key of its own because it ends with the loading, while the caller's key
    // lasts for the whole run.
    const Object loading;
    const Subscription untouched = _interruptionLock.BeginFlowWithInputIgnoreScope(loading);
    _globalUI.SetLockAll(true);
    // Runs when this function is left, also if opening throws, so the stacks can't stay locked.
    // Unlocking comes first; then the caller's hiding is lifted and set anew to make it the latest
    // request.
    const Subscription unlocked([self = Handle(this), key] {
        if (!self) return;
        self->_globalUI.SetLockAll(false);
        // Above what the popup has asked for.
        self->_globalUI.UnsetAll(key);
        self->_globalUI.SetAll(key, false);
    });
    const bool closesBeside = Has(options, Options::DisableInvokeBackKeyOnBGClick);
    const SceneObject* popup = co_await (
        options == Options::None ? _popupOpener.OpenAsync(address)
                                 : _popupOpener.Open_OverrideConfig(address, {.InvokeBackKeyOnBGClick = closesBeside}));
    // The pointer does not own the popup; the caller puts it into a handle before using it.
    co_return &PopupViews::Find<UIBuildCompletePopupPresenter>(popup, address);
}

// Displayed values are kept apart from the records, so that amounts can lag behind until the
// celebration is over. This brings them level with what the records say now.
void BuildCompleteFlow::UpdateDisplay() const {
    auto& display = _container.Resolve<DisplayRecordValue>();
    display.SetGreenEssence(_container.Resolve<WalletRecord>().GreenEssence);
    display.SetVeskMasterExp(_container.Resolve<VeskMasterRewardRecord>().VeskMasterAccumulatedExp);
    display.SetVeskMasterLevel(_container.Resolve<UserRecord>().VeskMasterLevel);
}

// For endings without a popup: notices tell how many blocks were found, and the gains fly from the
// given position. Only the gains are awaited, with interruptions held off until they are done.
Task<> BuildCompleteFlow::RunOnlyRewardAsync(Vector2 hubPosition, RewardGroup rewardGroup,
                                             BlockRewardsInputModel blocks) {
    const Object run;
    const Subscription uninterrupted = _interruptionLock.BeginFlowScope(run);
    _soundPlayer.PlayOneShot(finishedSound);
    NoticeFound(NewVeskPopupTextKeys::SpecialBlockFound, CountCollected(blocks.NewlyAcquiredSpecialBlocks()));
    NoticeFound(NewVeskPopupTextKeys::NormalBlockFound, CountCollected(blocks.NewlyAcquiredNormalBlocks()));
    co_await _gainFlow.RunAsync(std::move(rewardGroup), hubPosition);
}

// Counts the blocks that stand in a collecting book. Of three blocks with one in no book, two are
// counted; a block listed twice counts twice.
int BuildCompleteFlow::CountCollected(const std::vector<BlockKey>& blocks) const {
    return static_cast<int>(
        std::ranges::count_if(blocks, [this](BlockKey key) { return _collectingBooks.TryGet(key) != nullptr; }));
}

void BuildCompleteFlow::NoticeFound(const TextKey& text, int count) {
    // Neither an empty list nor one without collected blocks opens a notice.
    if (count == 0) return;
    using enum Framework::UINoticeOpener::IconType;
    _noticeOpener.Open(TextRepoUtils::Format(_container.Resolve<TextRepo>(), text, count), CollectingBook);
}

}
