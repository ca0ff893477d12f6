/*
 * Carries the claims and refreshes of the mission panel to the server and turns the answers into
 * effects. A claim first checks that the missions are still those of today, then commits the
 * answer, and then runs the flight of experience or the reward flow. Refusals go through Explain,
 * which closes the season or sends a reason over the event bus, on which the panel refreshes
 * itself. The missions are shown from the committed records and the table, so the lists must be
 * asked for again after a commit.
 */
#include "Features/LiveOps/Season/Missions/DailyMissionPanelServant.h"

#include <algorithm>

#include "Base/Time/Calendar.h"
#include "Data/Tables/Events/DailyMissionTable.h"
#include "Data/Tables/SeasonPass/VeskPassSettings.h"
#include "Engine/Tasks/Await.h"
#include "Features/LiveOps/Season/Pass/VeskPassPanelServant.h"
#include "Features/LiveOps/Season/Pass/VeskPassSeason.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Analytics/Ads/AdService.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Openers/Flows.h"
#include "Game/Rules/Texts/PlayConditionTextBuilder.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Progress/DailyMissionRecordSet.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/DailyMissionApi.h"
#include "Network/Player/VeskPassApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

bool DailyMissionPanelServant::IsExpiredDailyMission() const {
    return _services.Calendar.GetDateOf(_services.Missions.CreatedTime) < _services.Calendar.Today();
}

std::pair<int, int> DailyMissionPanelServant::GetDailyMissionProgress() const {
    return _services.Missions.GetProgress();
}

std::vector<DailyMissionCellItem> DailyMissionPanelServant::GetDailyMissionCellItems() const {
    std::vector<DailyMissionCellItem> items;
    for (const DailyMissionInfo& info : _services.Table) {
        const PlayCondition& condition = *info.CompleteCondition;
        const DailyMissionRecord& record = _services.Missions[info.Key];
        const int needed = condition.NeedValueAsInt();
        items.push_back({.Key = info.Key,
                         .Desc = _services.Conditions.GetConditionDesc(condition).value_or(""),
                         .CurrentCount = std::min(record.CompleteCount, needed),
                         .MaxCount = needed,
                         .ReceivedCompleteReward = record.ReceivedCompleteReward,
                         .RewardVeskPassExp = info.RewardVeskPassExp,
                         .PlayEventType = condition.Key});
    }
    // The key settles equal states, which keeps the order the same from one load to the next. With
    // mission 1 in progress, 2 claimed and 3 complete, the pairs are (1, 1), (2, 2) and (0, 3),
    // and the list reads 3, 1, 2.
    std::ranges::sort(items, {}, [](const auto& item) { return std::pair(item.SortOrderByState(), item.Key); });
    return items;
}

Task<> DailyMissionPanelServant::RefreshDailyMissionRecordAsync() {
    return WaitForEnd(CommitAsync(_services.Transactor, _services.Api.GetDailyMissionInfoAsync()));
}

Task<> DailyMissionPanelServant::HandleOnNotExistVeskPassPeriodAsync() {
    return _pass.HandleOnNotExistVeskPassPeriodAsync();
}

// Whether the missions on screen are over. The panel then fetches those of today.
bool DailyMissionPanelServant::AskForToday() const {
    const bool isExpired = IsExpiredDailyMission();
    // The panel hears this on the bus and starts its own refresh. Callers need only give up when
    // they get true, before anything is sent.
    if (isExpired) _services.Events.RefreshDailyMissionUI(RefreshRecordReason::ExpiredDailyMission);
    return isExpired;
}

// A template because the answers of different calls bring their own error types, which share the
// name of this one code. The end of the season is checked first, then the change of the day. What
// remains is reported as an expired pass, which makes the panel fetch both the pass and the
// missions.
template <class Error>
void DailyMissionPanelServant::Explain(Error error) {
    if (error == Error::SVR_ERROR_53900_NOT_THE_VESK_PASS_PERIOD) {
        HandleOnNotExistVeskPassPeriodAsync();
    } else if (!AskForToday()) {
        _services.Events.RefreshDailyMissionUI(RefreshRecordReason::ExpiredVeskPass);
    }
}

// The sign that the game waits for the server covers them, long before it can be seen, and swallows taps on the next
// mission.
Subscription DailyMissionPanelServant::KeepButtons() const {
    // Switched off here and on again by the returned subscription, so the caller has to keep that
    // until the answer is in. The handle covers the case that the flag is gone before the
    // subscription ends.
    _services.Loading.SetDisabled();
    return Subscription([loading = Handle<Framework::ILoadingFlag>(_services.Loading)] {
        if (loading) loading->UnsetDisabled();
    });
}

Task<bool> DailyMissionPanelServant::ReceiveDailyMissionRewardAsync(DailyMissionKey key, Vector2 hudPosition,
                                                                    OnStartGainEffect onStart,
                                                                    OnReachedGainEffect onReached) {
    if (AskForToday()) co_return false;
    Subscription buttons = KeepButtons();
    const auto [answer, commits] =
        co_await CommitAsync(_services.Transactor, _services.Api.ReceiveDailyMissionSingleCompleteRewardAsync(key));
    // Given back as soon as the answer is here, before the error is looked at, so that a refusal
    // does not leave the sign switched off and the flight below does not prolong it.
    buttons.Dispose();
    if (const auto error = answer.TryGetError()) {
        Explain(*error);
        co_return false;
    }
    // Of this claim alone: the next one may be on its way already.
    const auto response = answer.TryGetResponse();
    const VeskPassExp current(response->finalveskpassexp());
    // The answer tells the total after the claim and what the claim added. A total of 1250 with 50
    // added means that the bar runs from 1200 to 1250. When nothing was added both are equal, no
    // flight starts, and the callbacks are still called, so the panel can update the row.
    const VeskPassExp previous = current - VeskPassExp(response->deltaveskpassexp());
    if (current == previous) {
        onStart(false);
    } else {
        // The flight is started first and awaited last, so that onStart can redraw the missions
        // while the experience is still in the air. onReached comes after the landing.
        const Task<> flight = _services.Gains.RunVeskPassExpAsync(hudPosition, response->deltaveskpassexp());
        const VeskPassSeason& season = _services.Season;
        // True just for the claim that crosses into the last level. A later claim within that
        // level finds the same level before and after, and gives false.
        onStart(season.IsMaxLevel() && season.LevelOf(previous) != season.LevelOf(current));
        co_await flight;
    }
    onReached(previous, current);
    co_return true;
}

// Experience beyond what the last level needs. With 10600 on the pass and 10000 needed the surplus
// is 600, which pays for a reward priced at 500 but not for one at 700.
VeskPassExp DailyMissionPanelServant::Surplus() const {
    return _services.Pass.VeskPassExp - _pass.MaxLevelExpOfActivatedVeskPass();
}

Task<std::pair<bool, bool>> DailyMissionPanelServant::ReceiveDailyMissionRewardOnEnabledMaxLevelRewardAsync(
    DailyMissionKey key, Vector2 hudPosition, OnStartGainEffect onStart, OnReachedGainEffect onReached) {
    // Taps are ignored until the claim has ended, flight included. The surplus is read after that,
    // when the claimed experience has been committed to the pass.
    const bool isClaimed = co_await Framework::InputIgnoreFlagUtils::WithInputIgnore(
        ReceiveDailyMissionRewardAsync(key, hudPosition, std::move(onStart), std::move(onReached)), _services.Input,
        *this);
    if (!isClaimed) co_return std::pair(false, false);
    if (Surplus() < _services.Settings.MaxLevelRewardPrice()) co_return std::pair(true, false);
    co_return co_await ReceiveOverMaxLevelRewardAsync();
}

Task<std::pair<bool, bool>> DailyMissionPanelServant::ReceiveOverMaxLevelRewardAsync() {
    // Asks for one reward, however many times the surplus would cover the price. What is left over
    // stays for the next claim to check.
    const auto [answer, commits] = co_await CommitAsync(
        _services.Transactor, _services.PassApi.ReceiveOverMaxLevelRewardAsync(_services.Pass.VeskPassKey));
    if (const auto error = answer.TryGetError()) {
        Explain(*error);
        co_return std::pair(false, false);
    }
    co_await _services.Rewards.RunAsync(ItemUpdateCommitResult(answer.TryGetResponse()->itemupdateresult(), commits),
                                        {});
    co_return std::pair(true, true);
}

Task<bool> DailyMissionPanelServant::ReceiveDailyMissionAllCompleteRewardAsync(bool wantToReceiveFreeReward,
                                                                               bool wantToReceivePaidReward) {
    if (AskForToday()) co_return false;
    std::optional<std::string> watched;
    // Owners of the paid pass, and players who want just the free part, skip the advertisement and
    // send no context of one.
    if (wantToReceivePaidReward && !_services.Pass.IsActivatedPaidVeskPass) {
        const AdResult advertisement =
            co_await _services.Advertisements.LoadAndShowAdAsync(AdPlacementId::DailyMission);
        // An advertisement that was broken off ends the whole claim, even when the free part was
        // asked for along with the paid one. Nothing has been sent by then.
        if (!advertisement.IsRewarded) co_return false;
        watched = advertisement.AdContextId;
    }
    const auto [answer, commits] = co_await CommitAsync(
        _services.Transactor,
        _services.Api.ReceiveDailyMissionAllCompleteRewardAsync(_services.Pass.VeskPassKey, wantToReceiveFreeReward,
                                                                wantToReceivePaidReward, std::move(watched)));
    // The advertisement may have run past midnight. If the server refuses, Explain looks at the
    // date again and picks the message by it.
    if (const auto error = answer.TryGetError()) {
        Explain(*error);
        co_return false;
    }
    co_await _services.Rewards.RunAsync(ItemUpdateCommitResult(answer.TryGetResponse()->itemupdateresult(), commits),
                                        {});
    co_return true;
}

}
