/*
 * Builds the rows of a creator's market and fills their cells. In the chosen order the provider
 * sorts the records and the best seller is then pulled to the front; in the random order they are
 * shuffled and none is raised. The guid remembered while the rows are made later decides which
 * cell template a row gets. The owner and order have to be set before the rows are made.
 */
#include "Features/CreatorStudio/Market/UIBlueprintMarketListPresenter.h"

#include <algorithm>

#include "Base/Collections/Shuffle.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BlueprintCatalog/BlueprintEventBus.h"
#include "Features/BlueprintCatalog/Lists/UIBlueprintMarketCellPresenter.h"
#include "Game/Openers/Blueprints.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIBlueprintMarketListPresenter> registeredUIBlueprintMarketListPresenter;

// Looks only at the first record of a row, so the row must hold one. A record of another type
// makes the cast throw.
const PublishedBlueprintRecord& RecordOf(const BlueprintListItem& row) {
    return dynamic_cast<const PublishedBlueprintRecord&>(*row.All().front());
}

// Later ones are better.
bool SellsWorse(const BlueprintListItem& first, const BlueprintListItem& other) {
    const auto &a = RecordOf(first), &b = RecordOf(other);
    // With 5 sales against 3, the one with 3 is worse. With 5 each, the one created later is
    // worse, so the older one wins.
    return a.PurchasedCount != b.PurchasedCount ? a.PurchasedCount < b.PurchasedCount : a.CreatedTime > b.CreatedTime;
}

}

void UIBlueprintMarketListPresenter::Construct(BlueprintEventBus& events) {
    // Making the rows anew would shuffle them again under the player's eyes, so a random list
    // keeps them. The order is read when the event comes, not when subscribing.
    _changes = events.OnRefresh.Subscribe(
        [this](BlueprintGuid) { RefreshList(_order == Order::Random ? Rows::Kept : Rows::Anew, ListPosition::Kept); });
}

void UIBlueprintMarketListPresenter::SetOwner(const UserInfoRecord& owner, Order order) {
    _owner = owner;
    _order = order;
}

BlueprintGuid UIBlueprintMarketListPresenter::RaiseBestSeller(BlueprintListItems& rows) {
    const auto best = std::ranges::max_element(rows, SellsWorse);
    // With no rows, or no sales at all, the rows stay as they are and the default guid is
    // returned.
    if (best == rows.end() || RecordOf(*best).PurchasedCount < 1) return {};
    const BlueprintGuid guid = RecordOf(*best).Guid;
    // Rows cannot be assigned, since their sizes never change.
    BlueprintListItems sorted{*best};
    // The others keep their order. Sales of 0, 3, 1 become 3, 0, 1.
    for (const BlueprintListItem& row : rows) {
        if (RecordOf(row).Guid != guid) sorted.push_back(row);
    }
    // Swapping exchanges the storage of the two lists, so no single row has to be assigned.
    rows.swap(sorted);
    return guid;
}

BlueprintListItems UIBlueprintMarketListPresenter::MakeRows(const SortedPublishedBlueprintListProvider& provider,
                                                            BlueprintListSortType sortType, RewardsFirst rewardsFirst) {
    BlueprintListItems rows;
    auto records = provider.GetSortedList(sortType, rewardsFirst);
    if (_order == Order::Random) Shuffle(records);
    for (const auto& record : records) rows.emplace_back(record, ButtonSizeOf(*record, *_attractions));
    // Set at each making of the rows, so that a best seller from an earlier load does not keep its
    // mark. A random list clears it.
    _bestBlueprintGuid = _order == Order::Random ? BlueprintGuid() : RaiseBestSeller(rows);
    return rows;
}

int UIBlueprintMarketListPresenter::TemplateOf(const BlueprintListItem& row) const {
    // Double rows use templates 2 and 3, the others 0 and 1. The higher of each pair is for the
    // best seller, so a double best seller gets 3.
    const int first = row.ButtonSize == BlueprintButtonSize::Double ? 2 : 0;
    return row.All().front()->Guid == _bestBlueprintGuid ? first + 1 : first;
}

void UIBlueprintMarketListPresenter::LoadCell(const ListViewItem& cell, const BlueprintListItem& row) {
    cell.GetComponent<UIBlueprintMarketCellPresenter>()->LoadContents(row.All().front(), _owner);
}

void UIBlueprintMarketListPresenter::ShowBlueprint(BlueprintGuid guid) {
    FocusBlueprint(guid);
    // A blueprint that the set does not hold opens no popup.
    if (const auto blueprint = _blueprints->TryGet(guid)) {
        _blueprintDetailPopupOpener->OpenAsync(blueprint, _owner, NameEditable::No);
    }
}

void UIBlueprintMarketListPresenter::Describe(ComponentRecord<UIBlueprintMarketListPresenter>& record) {
    using Self = UIBlueprintMarketListPresenter;
    record.Extends<UIPublishedBlueprintListPresenterBase>();
    record.Injects<&Self::_blueprints, &Self::_attractions, &Self::_blueprintDetailPopupOpener>();
    record.Construct(&Self::Construct);
}

}
