/*
 * Runs an event told in chapters: it picks the group to show, switches between the gift box and a
 * chapter, and collects group rewards. The one-argument LoadContents makes the cancellation
 * source, gathers the chapters and picks a group; the longer one stores that choice and fills the
 * child presenters. Taps come back from the children through the callbacks set in Init. Reward
 * tasks run in _flow, which the chapter's presenter shares, and Purge signals them to stop through
 * the source.
 */
#include "Features/LiveOps/Events/Chapters/UIEventCollaborationMissionPagePresenter.h"

#include <algorithm>

#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/LiveOps/Events/Chapters/UIEventCollaborationMissionChapterGroupPresenter.h"
#include "Features/LiveOps/Events/Chapters/UIEventCollaborationMissionGroupPresenter.h"
#include "Features/LiveOps/Events/Panel/EventPanelServant.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Model/Records/Events/EventRecordSet.h"

namespace Nimb::Game {

namespace {
enum class ChapterPageState { GiftBox, Chapter };
}

void UIEventCollaborationMissionPagePresenter::Init() {
    _missionGroupPresenter->Init(_flow, [this](const EventGroupKey& group) { HandleOnReceiveGroupReward(group); });
    _chapterGroupPresenter->Init([this](const EventGroupKey& group) { HandleOnSelectChapter(group); });
}

void UIEventCollaborationMissionPagePresenter::LoadContents(const EventKey& eventKey) {
    // A reload can come while a reward task is still waiting, so an existing source is kept; a new
    // one would cut that task off from the source Purge cancels.
    if (!_cts) _cts.emplace();
    const EventGroupKey& first = GetFirstEventGroupKey(eventKey);
    std::vector<EventGroupKey> chapters;
    std::optional<EventGroupKey> shown;
    for (const auto& [key, group] : _eventRecordSet->MissionGroupRecords().At(eventKey).GroupRecords) {
        // The first group is the gift box and gets no cell among the chapters.
        if (key != first) chapters.push_back(key);
        // The first group in record order without a received reward is shown, the box included.
        // With the box and chapter 0 received and chapter 1 not, chapter 1 is shown; when all are
        // received, it is the last chapter.
        if (!shown && !group.HasReceivedRewardItems) shown = key;
    }
    LoadContents(eventKey, shown ? *shown : chapters.back(), chapters);
}

void UIEventCollaborationMissionPagePresenter::LoadContents(const EventKey& eventKey,
                                                            const EventGroupKey& eventGroupKey,
                                                            const std::vector<EventGroupKey>& chapters) {
    _eventKey = eventKey;
    _eventGroupKey = eventGroupKey;
    _chapters = chapters;
    if (_eventGroupKey == GetFirstEventGroupKey(_eventKey)) {
        _simpleFSMController->TransitionToState(static_cast<int>(ChapterPageState::GiftBox));
    } else {
        _simpleFSMController->TransitionToState(static_cast<int>(ChapterPageState::Chapter));
        // The place in _chapters is the chapter's index from 0: with the box and two chapters, the
        // second one gets 1. The box is not in that list, which is why it takes the other branch.
        const auto index = std::ranges::find(_chapters, _eventGroupKey) - _chapters.begin();
        _missionGroupPresenter->LoadContents(_eventKey, _eventGroupKey, static_cast<int>(index), _cts->Token());
    }
    _chapterGroupPresenter->LoadContents(_eventKey, _eventGroupKey, _chapters);
}

void UIEventCollaborationMissionPagePresenter::Purge() {
    // Cancelled before it is dropped, so that waiting tasks hear of it; the next load then finds
    // none and makes a fresh source.
    if (_cts) _cts->CancelAndDispose();
    _cts.reset();
    _eventKey = {};
    _eventGroupKey = {};
}

const EventGroupKey& UIEventCollaborationMissionPagePresenter::GetFirstEventGroupKey(const EventKey& eventKey) const {
    return (*_eventDataTable)[eventKey].EventReferenceKeys.at(0);
}

// The group is picked anew from the records, so once a chapter's reward is received the page moves
// on to the next group without one.
void UIEventCollaborationMissionPagePresenter::Reload() { LoadContents(EventKey(_eventKey)); }

void UIEventCollaborationMissionPagePresenter::HandleOnSelectChapter(const EventGroupKey& eventGroupKey) {
    // The longer overload keeps the player's choice, where the shorter one would pick a group by
    // its rewards. The list is copied because that overload writes to _chapters.
    LoadContents(EventKey(_eventKey), eventGroupKey, std::vector(_chapters));
}

void UIEventCollaborationMissionPagePresenter::HandleOnReceiveGroupReward(const EventGroupKey& eventGroupKey) {
    _flow.Run([this, eventGroupKey] {
        return _eventPanelServant->ReceiveMissionGroupRewardWithDialogueAsync(
            eventGroupKey, [this] { Reload(); }, _cts->Token());
    });
}

void UIEventCollaborationMissionPagePresenter::HandleOnClickGiftBox() {
    _flow.Run([this] { return OpenGiftBoxAsync(_eventGroupKey, _cts->Token()); });
}

Task<> UIEventCollaborationMissionPagePresenter::OpenGiftBoxAsync(EventGroupKey box, CancellationToken ct) {
    // Read before the first wait, and box is a copy: the reloads below can move _eventGroupKey on
    // to a chapter while this task still deals with the box.
    const EventMissionKey mission = (*_eventMissionGroupTable)[box].EventMissionMemberKeys.at(0);
    co_await PlayOpeningAsync(ct);
    const auto reload = [this] { Reload(); };
    // If an earlier try got the mission's reward but not the group's, another tap goes straight on
    // to the group reward.
    if (!_eventPanelServant->HasReceivedMemberReward(mission)) {
        co_await _eventPanelServant->ReceiveMissionRewardWithDialogueAsync(mission, reload, ct);
    }
    co_await _eventPanelServant->ReceiveMissionGroupRewardWithDialogueAsync(box, reload, ct);
    Reload();
}

Task<> UIEventCollaborationMissionPagePresenter::PlayOpeningAsync(CancellationToken ct) {
    // The rewards that follow bring dialogues which hide the panel, and the box must still be open
    // when it returns.
    _giftBoxAnimator->KeepsStateOnDisable = true;
    _giftBoxAnimator->Play(_giftBoxOpenStateName);
    // A frame passes so that CurrentState below tells the length of the opening and not of the
    // state before it.
    co_await NextFrame();
    // NextFrame takes no token, so a cancel during that frame is noticed here.
    ct.ThrowIfRequested();
    // It stands still while something hides the panel.
    const double end = Time::Now() + _giftBoxAnimator->CurrentState().Length + 0.5;
    const int opening = Animator::NameToHash(_giftBoxOpenStateName);
    // Ends when the animator has left the opening state, has finished it or has reached the
    // deadline, whichever comes first. For a state of length 1.5 the deadline lies 2.0 ahead, so
    // an animator that has stopped cannot hold up the rewards.
    co_await WaitWhile(
        [this, end, opening] {
            const AnimatorStateInfo state = _giftBoxAnimator->CurrentState();
            return state.ShortNameHash == opening && !state.IsFinished() && Time::Now() < end;
        },
        ct);
}

void UIEventCollaborationMissionPagePresenter::Describe(
    ComponentRecord<UIEventCollaborationMissionPagePresenter>& record) {
    using Self = UIEventCollaborationMissionPagePresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_missionGroupPresenter, &Self::_chapterGroupPresenter,
                  &Self::_giftBoxAnimator, &Self::_giftBoxOpenStateName>();
    record.Injects<&Self::_eventRecordSet, &Self::_eventPanelServant, &Self::_eventDataTable,
                   &Self::_eventMissionGroupTable>();
    record.Operations<&Self::HandleOnClickGiftBox>();
}

namespace {
const RegisterComponent<UIEventCollaborationMissionPagePresenter> registeredUIEventCollaborationMissionPagePresenter;
}

}
