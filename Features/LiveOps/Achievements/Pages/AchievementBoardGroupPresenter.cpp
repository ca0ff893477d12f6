/*
 * Runs a page of the achievement board, from choosing the key of each cell to swapping that cell
 * once its point is taken. LoadContentsBase picks one key per chain and sorts them, and the view
 * then fills its cells by index from that list. A tap comes back through the callback set in
 * FillCell, goes through _receiving to ReceiveAsync, and ends in ShowNextOf, which replaces the
 * key before the cell is animated and filled again. _memberKeysToDisplay is shared by all these
 * steps, so an index is good only for the list as it stands.
 */
#include "Features/LiveOps/Achievements/Pages/AchievementBoardGroupPresenter.h"

#include <algorithm>

#include "Data/Tables/Achievements/AchievementTables.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/LiveOps/Achievements/Board/AchievementBoardDesignSettings.h"
#include "Features/LiveOps/Achievements/Pages/UIAchievementBoardMemberBaseCellPresenter.h"
#include "Features/LiveOps/Achievements/Progress/AchievementMemberProgressChecker.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Game/Gains/GainFlow.h"
#include "Game/Openers/Flows.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/AchievementApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

void AchievementBoardGroupPresenter::LoadContentsBase(const AchievementGroupInfo& group) {
    // Only the address is kept, for reloading and for finding chains later, so the group must
    // outlive its use by this page.
    _groupInfo = &group;
    _memberKeysToDisplay.clear();
    for (const AchievementMemberGrouped& chain : group.MemberKeysGrouped) {
        _memberKeysToDisplay.push_back(_progressChecker->GetKeyToDisplay(chain));
    }
    // Ranks are 0 for a point that can be taken, 1 for unfulfilled and 2 for received. With A
    // unfulfilled, B received and C ready, the order becomes C, A, B. The stable sort keeps the
    // group's own order within a rank.
    std::ranges::stable_sort(_memberKeysToDisplay, {}, [this](const AchievementMemberKey& key) {
        if (!_progressChecker->GetProgress(key).IsFulfilled()) return 1;
        return _progressChecker->HasReceivedPoint(key) ? 2 : 0;
    });
    // Comes last because the view takes its item count from the finished list.
    LoadContents(group);
}

// Members without a condition are left out, so places here can differ from cell indices. If the
// second of three cells has none, the third cell's condition is at 1.
std::vector<PlayCondition> AchievementBoardGroupPresenter::ListConditions() const {
    std::vector<PlayCondition> conditions;
    for (const AchievementMemberKey& key : _memberKeysToDisplay) {
        const auto& condition = (*_achievementMemberTable)[key].PlayCondition;
        if (condition) conditions.push_back(*condition);
    }
    return conditions;
}

void AchievementBoardGroupPresenter::FillCell(ListViewItem& item, int index) {
    auto& cell = *item.GetComponent<UIAchievementBoardMemberBaseCellPresenter>();
    // The callback is set once per item, yet the item may show other members later. It therefore
    // reads the key and icon position from the clicked cell at the time of the tap.
    if (item.InjectOnce(*_diContainer)) {
        cell.Init([this](UIAchievementBoardMemberBaseCellPresenter& clicked) {
            ReceiveAchievementPointAsync(clicked.MemberKey(), clicked.AchievementPointIconPos());
        });
    }
    const auto& info = (*_achievementMemberTable)[_memberKeysToDisplay[static_cast<std::size_t>(index)]];
    cell.LoadContents(info);
    LoadExtraPart(item.Owner(), info);
}

Task<> AchievementBoardGroupPresenter::ReceiveAchievementPointAsync(AchievementMemberKey key, Vector2 position) {
    // Key and position are captured by value, since the cell they came from may be filled anew
    // while the request runs.
    return _receiving.Run([=, this] { return ReceiveAsync(key, position); });
}

Task<> AchievementBoardGroupPresenter::ReceiveAsync(AchievementMemberKey key, Vector2 position) {
    if (!_progressChecker->CanReceivePoint(key)) {
        // The page is from yesterday.
        _alert->Pop(AchievementTextKeys::MissionResetDueToDateChanged);
        co_return LoadContentsBase(*_groupInfo);
    }
    // The commit must be through before ShowNextOf, which reads the received state from the
    // progress checker to pick the next key.
    const auto [answer, commits] =
        co_await IfAlive(*this, CommitAsync(*_transactor, _achievementApi->ReceiveSeasonAchievementPointAsync(key)));
    if (const int points = answer.Response->deltaachievementpoint(); points > 0) {
        // Not awaited, so the points can fly while the rewards are shown.
        _gainFlow->RunAchievementPointAsync(_designSettings->AchievementPointIcon.Get(), position, points);
    }
    ItemUpdateCommitResult received(answer.Response->itemupdateresult(), commits);
    // The cell moves on only after this flow has ended. With no items the flow is skipped.
    if (!received.IsEmpty()) co_await IfAlive(*this, _rewardReceiveFlow->RunAsync(std::move(received), {}));
    ShowNextOf(key);
}

void AchievementBoardGroupPresenter::ShowNextOf(const AchievementMemberKey& key) {
    const auto place = std::ranges::find(_memberKeysToDisplay, key);
    // The page may have been loaded with another group during the waits. This also ensures that
    // the chain is looked up only for a key still on the page.
    if (place == _memberKeysToDisplay.end()) return;
    *place = _progressChecker->GetKeyToDisplay(_groupInfo->GetMemberGroupedByMemberKey(key));
    // In a chain A, B, C, taking A puts B in its place and plays NextMission. Taking C leaves C
    // there, so CompleteMission plays.
    RefreshIndex(static_cast<int>(place - _memberKeysToDisplay.begin()),
                 *place != key ? SwapAnimationType::NextMission : SwapAnimationType::CompleteMission);
}

void AchievementBoardGroupPresenter::RefreshIndex(int index, SwapAnimationType animationType) {
    // A cell out of sight needs no animation: its key is already replaced, and FillCell reads it
    // when the cell comes into view.
    if (!FindShownItem(index)) return;
    Framework::InputIgnoreFlagUtils::WithInputIgnore(SwapAsync(index, animationType), *_inputIgnoreFlag, *this);
}

Task<> AchievementBoardGroupPresenter::SwapAsync(int index, SwapAnimationType animationType) {
    auto& cell = *FindShownItem(index)->GetComponent<UIAchievementBoardMemberBaseCellPresenter>();
    co_await IfAlive(*this, cell.PlayAnimationAsync(animationType));
    // Looked up again because the item may have left the view during the animation.
    if (ListViewItem* item = FindShownItem(index)) FillCell(*item, index);
}

void AchievementBoardGroupPresenter::Describe(ComponentRecord<AchievementBoardGroupPresenter>& record) {
    using Self = AchievementBoardGroupPresenter;
    record.Injects<&Self::_progressChecker, &Self::_achievementMemberTable, &Self::_achievementApi, &Self::_transactor,
                   &Self::_gainFlow, &Self::_rewardReceiveFlow, &Self::_designSettings, &Self::_alert,
                   &Self::_inputIgnoreFlag, &Self::_diContainer>();
}

}
