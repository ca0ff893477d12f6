/*
 * Shows the player's blueprints while their block data is still arriving. When the view asks for
 * the cell behind the last entry, a request starts for more; its answer refills the entries and a
 * signal asks the panel to refresh, which brings up the next last cell. Once everything is loaded,
 * that place can go to the suggestion cell. Sorting and deleting take the same path of filling
 * first and signalling afterwards.
 */
#include "Features/BuildingCatalog/List/BuildingCatalogThumbnailListDecorator_Blueprint.h"

#include <algorithm>

#include "Engine/Injection/SignalBus.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildingCatalog/List/BuildingCatalogEntries.h"
#include "Features/BuildingCatalog/List/UIBuildingCatalogThumbnailPresenter.h"

namespace Nimb::Game {

namespace {

// Of the row, behind that of an entry.
constexpr int loadingCell = 1, suggestionCell = 2;

}

BuildingCatalogThumbnailListDecorator_Blueprint::BuildingCatalogThumbnailListDecorator_Blueprint(
    const Services& services, const BlueprintServices& blueprintServices, ListView& list, OnSelectItem onSelectItem,
    std::function<void()> onSelectSuggestion, BlueprintItemSortType sortType)
    : BuildingCatalogThumbnailListDecorator(services, list, BuildingType::Attraction, std::move(onSelectItem)),
      _blueprints(blueprintServices),
      _onSelectSuggestion(std::move(onSelectSuggestion)),
      _sortType(sortType) {
    _deletion = _blueprints.PanelSignals.Subscribe<BuildingCatalogDeletedBlueprintSignal>([this](const auto&) {
        Fill();
        RequestRefresh(ListPosition::Kept);
    });
    // Filled without a signal, as the creator can read Items as soon as the constructor returns.
    Fill();
}

void BuildingCatalogThumbnailListDecorator_Blueprint::Fill() {
    SetItems(BuildingCatalogEntries::GetFilledBlueprintInfoRecords(_sortType, _blueprints.Blueprints,
                                                                   _blueprints.Structures));
}

void BuildingCatalogThumbnailListDecorator_Blueprint::SetSortType(BlueprintItemSortType sortType) {
    _sortType = sortType;
    Fill();
    RequestRefresh(ListPosition::Reset);
}

void BuildingCatalogThumbnailListDecorator_Blueprint::RequestRefresh(ListPosition position) const {
    _blueprints.PanelSignals.Fire(BuildingCatalogRequestRefreshListSignal{position});
}

// Searches the full sorted records, not just the loaded entries, so the result can lie beyond the
// end of Items.
int BuildingCatalogThumbnailListDecorator_Blueprint::IndexOf(BlueprintSource source) const {
    const auto& records = _blueprints.Blueprints.GetSortedBlueprintItemRecordList(_sortType);
    const auto found =
        std::ranges::find(records, source, [](const auto& blueprint) { return blueprint->BlueprintSource; });
    return found == records.end() ? -1 : static_cast<int>(found - records.begin());
}

ListViewItem* BuildingCatalogThumbnailListDecorator_Blueprint::OnGetItemByRowColumn(int index) {
    // Only the index right behind the entries is special. With 20 entries, 0 to 19 go to the base
    // class, and so does 21, which gets null there.
    if (index != std::ssize(Items())) return BuildingCatalogThumbnailListDecorator::OnGetItemByRowColumn(index);
    if (ShouldRequest()) {
        // The view may ask for this cell repeatedly while data is under way, and one request at a
        // time is enough.
        if (!_request.IsRunning()) RequestAdditionalDataAndUpdateAsync();
        return &List().NewListViewItem(loadingCell);
    }
    if (!UsedSuggestionCell()) return nullptr;
    ListViewItem& cell = List().NewListViewItem(suggestionCell);
    cell.GetComponent<UIBuildingCatalogSuggestionThumbnailPresenter>()->LoadContents(_onSelectSuggestion);
    return &cell;
}

Task<> BuildingCatalogThumbnailListDecorator_Blueprint::RequestAsync() {
    // Not while the row is being filled.
    co_await IfAlive(*this, Yield());
    // The number of loaded entries marks where the next page begins. This works because Fill keeps
    // an unbroken beginning of the same sorted records.
    co_await _blueprints.Structures.GetBlueprintAsync(
        _blueprints.Blueprints.GetRequestBlueprintGuids(_sortType, Items().size()));
}

Task<> BuildingCatalogThumbnailListDecorator_Blueprint::RequestAdditionalDataAndUpdateAsync() {
    // Remembers sort type and size to tell whether anything changed during the wait. Going from 20
    // entries to 40 refreshes in place, from 0 to 20 resets the position, and 20 to 20 stops,
    // unless the sort type changed meanwhile.
    const std::pair before(_sortType, Items().size());
    co_await IfAlive(*this, _request.Run([this] { return RequestAsync(); }));
    Fill();
    // Otherwise it would ask without end for what the server does not know.
    if (std::pair(_sortType, Items().size()) == before) co_return;
    RequestRefresh(before.second == 0 ? ListPosition::Reset : ListPosition::Kept);
}

}
