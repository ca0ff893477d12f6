/*
 * Claims event rewards and plays the stories around them for the pages of the panel. A mission
 * claim runs in a fixed order: story before, request and commit, the page's callback, the show of
 * the reward, story after. The page's token is checked between these steps, so a page that has
 * gone stops the rest, but it does not undo or interrupt a commit. Claims for single missions and
 * for whole groups share one path. Attendance has its own claim, which takes no token.
 */
#include "Features/LiveOps/Events/Panel/EventPanelServant.h"

#include <algorithm>

#include "Data/Tables/Events/EventAttendanceTables.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Tables/Events/EventTableContainer.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Game/Openers/Flows.h"
#include "Game/Openers/Stories.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Rules/Events/EventConditionChecker.h"
#include "Model/Records/Events/EventRecordSet.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/EventApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace {

// It comes back however the story ends.
Subscription HideActivePanel(Framework::PanelStack& panels) {
    // The handle is that of the panel, but what is switched on again is the parent that holds it.
    // The handle is checked at the end because the panel may have been destroyed during the story.
    const Handle<SceneObject> panel = panels.ForceDeactivateActivePanelContainer();
    return Subscription([&panels, panel] {
        // One that was opened over it shows it when it leaves.
        if (panel && !panels.GetActivePanel()) panel->GetTransform().Parent()->Owner().SetActive(true);
    });
}

}

bool EventPanelServant::IsLockedMissionGroup(const EventGroupKey& eventGroupKey) const {
    return _services.EventConditions.GetEventMissionGroupState(eventGroupKey) == EventMissionGroupState::Locked;
}

// Records are nested by event and then by group, so the mission key is first traced upwards
// through the tables: mission to group, group to event.
bool EventPanelServant::HasReceivedMemberReward(const EventMissionKey& eventMissionKey) const {
    const EventGroupKey& group = _services.Tables.EventMissionGroupTable.GetGroupKeyByMissionKey(eventMissionKey);
    const EventMissionRecord& event =
        _services.Events.MissionGroupRecords().At(_services.Tables.EventDataTable.GetKeyByGroupKey(group));
    return event.GroupRecords.At(group).MemberRecords.At(eventMissionKey).HasReceivedRewardItems;
}

// Walks the groups in order, with base as the number of days in those already passed. With two
// groups of 7 days, 9 attended and 7 paid, the first group is passed and the second gives current
// index 1, received index -1, target day 9 and base day 8.
EventAttendanceGroupItem EventPanelServant::GetActivatedAttendanceEventInfo(const EventKey& eventKey) const {
    const EventAttendanceRecord& record = _services.Events.AttendanceRecords().At(eventKey);
    const auto& groups = _services.Tables.EventDataTable[eventKey].EventReferenceKeys;
    int base = 0;
    for (const EventGroupKey& group : groups) {
        const int days =
            static_cast<int>(_services.Tables.EventAttendanceGroupTable[group].EventAttendanceMemberKeys.size());
        // The last group is taken even when it is fully paid, so that a finished event still has
        // days to show.
        if (record.ReceivedRewardDay < base + days || group == groups.back()) {
            // Capped at the length of the group: with 9 days attended, 5 paid and a first group of
            // 7, the index is 6 and the target day 7. The days of the next group wait until this
            // one is paid.
            const int current = std::min(days, record.CurrentAttendanceDay - base) - 1;
            const int received = std::min(days, record.ReceivedRewardDay - base) - 1;
            return {group, current, received, base + 1 + current, base + 1};
        }
        base += days;
    }
    // Reached only when the event has no groups, since the last one always returns above.
    throw InvalidOperationException("출석 관련 데이터가 잘못되어있습니다. CurrentAttendanceDay: " +
                                    std::to_string(record.CurrentAttendanceDay));
}

Task<> EventPanelServant::PlayDialogueAsync(std::string storyName) {
    // This has to be a named local. It lives until the coroutine ends, whereas a temporary would
    // bring the panel back before the story starts.
    const Subscription hidden = HideActivePanel(_services.Panels);
    co_await _services.Stories.PlayAsync(std::move(storyName), "UIDialoguePopup");
}

Task<> EventPanelServant::ReceiveAttendanceRewardAsync(EventKey eventKey, int targetDay) {
    const auto [answer, commits] = co_await CommitAsync(
        _services.Transactor, _services.Api.ReceiveAttendanceEventRewardsAsync(eventKey, targetDay));
    co_await _services.Rewards.RunAsync(ItemUpdateCommitResult(answer.Response->itemupdateresult(), commits), {});
}

Task<> EventPanelServant::ReceiveMissionRewardAsync(std::vector<EventMissionKey> eventMissionKeys,
                                                    AfterCommit onAfterCommit, CancellationToken ct) {
    // A claim for missions is a group claim without groups, so both follow the same rules for
    // commit and cancellation.
    return ReceiveMissionGroupRewardAsync({}, std::move(eventMissionKeys), std::move(onAfterCommit), ct);
}

Task<> EventPanelServant::ReceiveMissionGroupRewardAsync(std::vector<EventGroupKey> eventGroupKeys,
                                                         std::vector<EventMissionKey> eventMissionKeys,
                                                         AfterCommit onAfterCommit, CancellationToken ct) {
    if (eventGroupKeys.empty() && eventMissionKeys.empty()) co_return;
    const auto [answer, commits] = co_await CommitAsync(
        _services.Transactor, _services.Api.ReceiveMissionEventRewardsAsync(eventGroupKeys, eventMissionKeys));
    // The reward is already committed here, so the page that is now on screen has to be told
    // before the throw below. The throw then skips the callback and the show, which belong to the
    // page that was left.
    if (ct.IsRequested()) OnClaimedBehindPage();
    ct.ThrowIfRequested();
    if (onAfterCommit) onAfterCommit();
    co_await _services.Rewards.RunAsync(ItemUpdateCommitResult(answer.Response->itemupdateresult(), commits), {});
    // The page may have gone during the show. Throwing here also keeps the story after the reward
    // from starting.
    ct.ThrowIfRequested();
}

Task<> EventPanelServant::ReceiveMissionRewardWithDialogueAsync(EventMissionKey eventMissionKey,
                                                                AfterCommit onAfterCommit, CancellationToken ct) {
    // The lambda copies the key, the callback and the token, because it may run after a story,
    // when this function has long returned.
    return WithDialogueAsync(
        _services.Tables.EventMissionMemberTable[eventMissionKey].Dialogue,
        [=, this] { return ReceiveMissionRewardAsync({eventMissionKey}, onAfterCommit, ct); }, ct);
}

Task<> EventPanelServant::ReceiveMissionGroupRewardWithDialogueAsync(EventGroupKey eventGroupKey,
                                                                     AfterCommit onAfterCommit, CancellationToken ct) {
    return WithDialogueAsync(
        _services.Tables.EventMissionGroupTable[eventGroupKey].Dialogue,
        [=, this] { return ReceiveMissionGroupRewardAsync({eventGroupKey}, {}, onAfterCommit, ct); }, ct);
}

// The dialogue is read again after the claim, so the reference must outlive the whole flow. Both
// callers pass a row of the tables, not a local. Either story may be empty and is then skipped.
Task<> EventPanelServant::WithDialogueAsync(const EventMissionDialogInfo& dialogue, std::function<Task<>()> claim,
                                            CancellationToken ct) {
    if (!dialogue.BeforeReward.empty()) {
        co_await PlayDialogueAsync(dialogue.BeforeReward);
        // A page left during the first story ends the flow before the claim, so nothing is asked
        // of the server.
        ct.ThrowIfRequested();
    }
    co_await claim();
    if (!dialogue.AfterReward.empty()) {
        co_await PlayDialogueAsync(dialogue.AfterReward);
        ct.ThrowIfRequested();
    }
}

Task<> EventPanelServant::AlertExpiredEventAndExitPanelAsync() {
    co_await _services.Popups.OpenOkPopupAsync(EventTextKeys::EndEventPeriodTitle,
                                               EventTextKeys::EndEventPeriodMessage);
    // The panel leaves once the popup's task has ended, and nobody waits for the exit itself.
    _panelExit.ExitAsync();
}

}
