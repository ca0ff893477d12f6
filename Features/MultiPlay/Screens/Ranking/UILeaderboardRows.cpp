/*
 * Keeps the leaderboard rows with the chosen player and fills a cell whenever the list view asks
 * for an index. ShowRows swaps the rows and redraws, while a tap goes through HandleOnClickPlayer,
 * which changes the choice, refreshes the rows concerned and then raises OnClickPlayer. The choice
 * is held by Mid and not by index, so new rows in another order keep it.
 */
#include "Features/MultiPlay/Screens/Ranking/UILeaderboardRows.h"

#include <algorithm>

namespace Nimb::Game {

void UILeaderboardRows::OnAwake() {
    _listView->Initialize(0, [this](ListView& list, int index) { return OnGetItemByIndex(list, index); });
}

void UILeaderboardRows::ShowRows(std::vector<LeaderboardRow> rows, ListPosition position) {
    _rows = std::move(rows);
    // The list view learns just a number here, so the cells that stay in view need the refresh
    // below to get their new contents.
    _listView->SetItemCount(static_cast<int>(_rows.size()), position);
    _listView->RefreshAllShownItems();
}

std::optional<int> UILeaderboardRows::IndexOf(const Mid& mid) const {
    const auto row = std::ranges::find(_rows, mid, &LeaderboardRow::Mid);
    return row == _rows.end() ? std::nullopt : std::optional(static_cast<int>(row - _rows.begin()));
}

void UILeaderboardRows::RefreshRow(const Mid& mid) {
    if (const auto index = IndexOf(mid)) _listView->RefreshItem(*index);
}

ListViewItem* UILeaderboardRows::OnGetItemByIndex(ListView& list, int index) {
    // std::ssize is signed, so the comparison with an int holds for an empty list too: index 0
    // gives nullptr there.
    if (index < 0 || index >= std::ssize(_rows)) return nullptr;
    ListViewItem& item = list.NewListViewItem();
    auto& cell = *item.GetComponent<UILeaderboardPlayerListCellPresenter>();
    if (item.InjectOnce(*_diContainer)) Prepare(cell);
    const LeaderboardRow& row = _rows[static_cast<std::size_t>(index)];
    cell.LoadContents(index, row, SelectionOf(row.Mid));
    return &item;
}

void UILeaderboardRows::Prepare(UILeaderboardPlayerListCellPresenter& cell) {
    cell.OnClickPlayer = [this](const Mid& mid) { HandleOnClickPlayer(mid); };
}

void UILeaderboardRows::HandleOnClickPlayer(const Mid& mid) {
    // With A chosen, a tap on A leaves nobody chosen, and a tap on B chooses B and redraws both.
    // The choice is settled before RefreshRow, because a redrawn cell asks SelectionOf for its
    // state.
    const auto before = std::exchange(_selected, std::nullopt);
    if (before != mid) _selected = mid;
    if (before) RefreshRow(*before);
    RefreshRow(mid);
    OnClickPlayer(_selected);
}

void UILeaderboardRows::Describe(ComponentRecord<UILeaderboardRows>& record) {
    using Self = UILeaderboardRows;
    record.Fields<&Self::_listView>();
    record.Injects<&Self::_diContainer>();
}

}
