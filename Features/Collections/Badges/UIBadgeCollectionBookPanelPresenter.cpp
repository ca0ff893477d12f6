/*
 * Fills a grid with the badges that are owned or belong to a season running now, and pads it with
 * empty cells. Construct sets up the grid and the refresh signal. Refresh then rebuilds the key
 * list, the count text and the number of cells, and the grid calls back into GetCell, which reads
 * that same list by index. A click on a cell comes back here and opens the detail popup on the
 * whole list.
 */
#include "Features/Collections/Badges/UIBadgeCollectionBookPanelPresenter.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Collections/Badges/UIBadgeCollectionBookCellPresenter.h"
#include "Features/Collections/Books/CollectionSignals.h"
#include "Game/Hud/Opening.h"
#include "Game/Openers/Details.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Game {

void UIBadgeCollectionBookPanelPresenter::Construct(SignalBus& signals) {
    // The grid starts with no items, since the list is not built yet; Refresh sets the real count.
    _gridView->Initialize(0, [this](GridView&, int index, int, int) { return GetCell(index); });
    _refresh = signals.Subscribe<CollectionPanelRefresh>([this](const auto&) { Refresh(); });
}

bool UIBadgeCollectionBookPanelPresenter::IsOfThisSeason(const BadgeItemInfo& badge) const {
    if (!badge.SeasonKey) return false;
    // A season without a term gives nothing here, and its badges then count as out of season.
    const auto term = (*_seasonTable)[*badge.SeasonKey].TermInfo.TryGetFromTo();
    return term && term->Contains(ClockUtils::Now(*_clock));
}

void UIBadgeCollectionBookPanelPresenter::ListBadges() {
    _badgeKeys.clear();
    for (const BadgeItemInfo& badge : *_badgeItemTable) {
        if (_badgeInventory->HasItem(badge.Key) || IsOfThisSeason(badge)) _badgeKeys.push_back(badge.Key);
    }
    // Badges with equal SortBy stay in table order, so the list does not shuffle between
    // refreshes.
    std::ranges::stable_sort(_badgeKeys, {}, [this](BadgeKey badge) { return (*_badgeItemTable)[badge].SortBy; });
}

int UIBadgeCollectionBookPanelPresenter::MinRowCount() const {
    // Taken as zero below when the padding is larger than the viewport, so the row count never
    // goes negative.
    const float room = _gridView->Viewport().Size().y - static_cast<float>(_gridView->Padding.Top);
    // Whole rows only: with 960 of room, cells 200 high and a gap of 20, 960 / 220 is cut down to
    // 4.
    return static_cast<int>(std::max(room, 0.0f) / (_gridView->ItemSize().y + _gridView->ItemPadding.y));
}

void UIBadgeCollectionBookPanelPresenter::Refresh() {
    // Must come before the grid is touched, because GetCell reads the new keys.
    ListBadges();
    // Counted over the table and not over _badgeKeys, which also holds badges of this season that
    // are not owned.
    const auto owned = std::ranges::count_if(
        *_badgeItemTable, [this](const BadgeItemInfo& badge) { return _badgeInventory->HasItem(badge.Key); });
    _myBadgeCountText->Text = TextRepoUtils::Format(*_textRepo, BadgeCollectionTextKeys::MyBadgeCountFormat, owned);
    const int columns = _gridView->FixedCount();
    // Rounds up to full rows: 10 badges in 4 columns give (10 + 3) / 4 = 3 rows. If there is room
    // for 4 rows, the grid gets 16 cells, the last 6 of them empty.
    const int rows = (static_cast<int>(_badgeKeys.size()) + columns - 1) / columns;
    _gridView->SetItemCount(columns * std::max(rows, MinRowCount()), ListPosition::Kept);
    // Ownership and new marks can change while the count stays the same, so the shown cells are
    // filled again too.
    _gridView->RefreshAllShownItems();
}

ListViewItem* UIBadgeCollectionBookPanelPresenter::GetCell(int index) {
    ListViewItem& item = _gridView->NewListViewItem();
    auto& cell = *item.GetComponent<UIBadgeCollectionBookCellPresenter>();
    // Items come back for reuse with the flag already set; the handler is bound once per item, the
    // contents on each call.
    if (!std::exchange(item.IsInitialized, true)) {
        cell.Init(*_newBadgeItemRegistry, [this](BadgeKey badge) { HandleOnClick(badge); });
    }
    if (index < std::ssize(_badgeKeys)) {
        const BadgeKey badge = _badgeKeys[static_cast<std::size_t>(index)];
        cell.LoadContents((*_badgeItemTable)[badge], _badgeInventory->HasItem(badge));
    } else {
        cell.LoadContents_Empty();
    }
    return &item;
}

void UIBadgeCollectionBookPanelPresenter::HandleOnClick(BadgeKey badge) {
    auto* opener = FindOrAlert<IBadgeDetailPopupOpener>({_diContainer});
    // The popup gets a position, not a key, so it must be the position in the very list passed
    // along with it.
    const auto index = std::ranges::find(_badgeKeys, badge) - _badgeKeys.begin();
    if (opener) opener->OpenAsync(_badgeKeys, static_cast<int>(index));
}

void UIBadgeCollectionBookPanelPresenter::Describe(ComponentRecord<UIBadgeCollectionBookPanelPresenter>& record) {
    using Self = UIBadgeCollectionBookPanelPresenter;
    record.Fields<&Self::_gridView, &Self::_myBadgeCountText>();
    record.Injects<&Self::_badgeItemTable, &Self::_badgeInventory, &Self::_newBadgeItemRegistry, &Self::_seasonTable,
                   &Self::_textRepo, &Self::_clock, &Self::_diContainer>();
    record.Construct(&Self::Construct);
}

namespace {
const RegisterComponent<UIBadgeCollectionBookPanelPresenter> registeredUIBadgeCollectionBookPanelPresenter;
}

}
