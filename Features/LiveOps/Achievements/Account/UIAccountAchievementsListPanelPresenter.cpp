/*
 * Shows the account's achievements as a list with two cells per row, and the total progress beside
 * it. OnStart fixes the order of the groups once, and the list view then asks GetRow for each row
 * by index: row 0 holds the groups that are almost done, the later rows hold the members in pairs.
 * A claim from a cell runs through _flow into ClaimRewardAsync, which commits the answer,
 * refreshes the shown rows and totals, and then presents the reward.
 */
#include "Features/LiveOps/Achievements/Account/UIAccountAchievementsListPanelPresenter.h"

#include "Data/Tables/Achievements/AchievementAccountTable.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Injection/Container.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/LiveOps/Achievements/Account/UIAccountAchievementsListCellPresenter.h"
#include "Features/LiveOps/Achievements/Progress/AchievementGroupProgressChecker.h"
#include "Game/Openers/Flows.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/UserApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace {

// Handed to NewListViewItem as the number of the row kind, so the order here has to fit the kinds
// set up in the list view.
enum AchievementRow { Pair, AlmostDone, NothingAlmostDone };

const RegisterComponent<UIAccountAchievementsListPanelPresenter> registeredUIAccountAchievementsListPanelPresenter;

}

void UIAccountAchievementsListPanelPresenter::OnStart() {
    // Has to exist before Initialize, since GetRow reads it.
    _order.emplace(*_achievements, *_progressChecker);
    // Rounds up, so that an odd last group gets a row of its own: 5 members make (5 + 1) / 2 = 3
    // pairs, and with row 0 the list has 4 rows.
    const int pairs = (static_cast<int>(_order->Members.size()) + 1) / 2;
    _listView->Initialize(1 + pairs, [this](ListView& view, int index) { return GetRow(view, index); });
    RefreshProgress();
}

ListViewItem* UIAccountAchievementsListPanelPresenter::GetRow(ListView& view, int index) {
    const bool isFirst = index == 0;
    // This kind of row is returned before the lookup of cells, so it needs none.
    if (isFirst && _order->AlmostDone.empty()) return &view.NewListViewItem(NothingAlmostDone);
    ListViewItem& item = view.NewListViewItem(isFirst ? AlmostDone : Pair);
    // Has to come before the cells are filled, because their LoadContents uses injected services.
    item.InjectOnce(*_container);
    const auto& groups = isFirst ? _order->AlmostDone : _order->Members;
    // Row 0 is not part of the pairs, hence the index - 1: row 1 starts at member 0, row 3 at
    // member 4.
    const std::size_t left = isFirst ? 0 : static_cast<std::size_t>(index - 1) * 2;
    const auto show = [&](UIAccountAchievementsListCellPresenter& cell, std::size_t place) {
        cell.Init([this](const AchievementAccountInfo& achievement) {
            _flow.Run([&] { return ClaimRewardAsync(achievement); });
        });
        // A place past the end passes null, which hides the cell. With 5 members the right cell of
        // the last row asks for place 5 and stays empty.
        cell.LoadContents(place < groups.size() ? groups[place] : nullptr);
    };
    const auto cells = item.GetComponent<UIAccountAchievementsListCellDoubleViewPresenter>()->Cells();
    show(cells.first, left);
    show(cells.second, left + 1);
    return &item;
}

void UIAccountAchievementsListPanelPresenter::RefreshProgress() const {
    const float rate = _progressChecker->GetReceivedAchievementRate();
    _progressGauge->FillAmount = rate;
    // The cast cuts off the fraction, so a rate of 0.996 reads 99%, not 100%.
    _rateText->Text = std::to_string(static_cast<int>(rate * 100)) + "%";
    _countText->Text = TextRepoUtils::Format(*_textRepo, AchievementTextKeys::AccountAchievementCompleteCount,
                                             _progressChecker->GetReceivedAchievementCount());
}

Task<> UIAccountAchievementsListPanelPresenter::ClaimRewardAsync(const AchievementAccountInfo& achievement) {
    // The panel may be closed while the server answers, and the code below uses its members, so
    // the wait is tied to the panel's life.
    const auto [answer, commits] = co_await IfAlive(
        *this, CommitAsync(*_transactor, _userApi->ReceiveAccountAchievementRewardAsync(achievement.Key)));
    // After a failure the rows and totals stay as they are and no reward is presented.
    if (answer.Failed()) co_return;
    // Rows and totals are brought up to date first, so they don't wait for the reward flow to end.
    _listView->RefreshAllShownItems();
    RefreshProgress();
    co_await _rewardReceiveFlow->RunAsync({answer.Response.Result().itemupdateresult(), commits}, {});
}

void UIAccountAchievementsListPanelPresenter::Describe(
    ComponentRecord<UIAccountAchievementsListPanelPresenter>& record) {
    using Self = UIAccountAchievementsListPanelPresenter;
    record.Fields<&Self::_listView, &Self::_progressGauge, &Self::_rateText, &Self::_countText>();
    record.Injects<&Self::_achievements, &Self::_progressChecker, &Self::_userApi, &Self::_transactor,
                   &Self::_rewardReceiveFlow, &Self::_textRepo, &Self::_container>();
}

}
