/*
 * Feeds a list view from a vector of entries. RefreshList tells the view how many cells there are,
 * and the view's owner then passes each index it asks for to OnGetItemByRowColumn, which fills a
 * cell from the shared services. A derived class may add one cell behind the entries.
 */
#include "Features/BuildingCatalog/List/BuildingCatalogThumbnailListDecorator.h"

#include <algorithm>

#include "Features/BuildingCatalog/List/BuildingCatalogEntries.h"
#include "Features/BuildingCatalog/List/UIBuildingCatalogThumbnailPresenter.h"
#include "Framework/Assets/BuildingLevelKeySource.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Game/Rules/Construction/BuildingConstructionChecker.h"
#include "Game/Rules/Construction/BuildingUnlockSource.h"

namespace Nimb::Game {

int BuildingCatalogThumbnailListDecorator::IndexOf(const BuildingItem& item) const {
    const auto found = std::ranges::find(_items, item);
    return found == _items.end() ? -1 : static_cast<int>(found - _items.begin());
}

void BuildingCatalogThumbnailListDecorator::RefreshList(std::optional<int> currentIndex, float offset,
                                                        ListPosition position) {
    // HasLastCell counts as 0 or 1: twelve entries with a last cell make 13.
    _list->SetItemCount(static_cast<int>(_items.size()) + HasLastCell(), position);
    // Only a reset scrolls, to the current entry or else the first. An empty list has nowhere to
    // move to.
    if (position == ListPosition::Reset && !_items.empty()) _list->MoveToItem(currentIndex.value_or(0), offset);
}

ListViewItem* BuildingCatalogThumbnailListDecorator::OnGetItemByRowColumn(int index) {
    // The last cell, whose index equals the number of entries, gets null here, so a class that
    // announces one must create it itself.
    if (index < 0 || index >= std::ssize(_items)) return nullptr;
    const BuildingItem& item = _items[static_cast<std::size_t>(index)];
    ListViewItem& cell = _list->NewListViewItem();
    cell.InjectOnce(_services.DiContainer);
    ReconnectPipeline(cell, item.BuildingKey);
    cell.GetComponent<UIBuildingCatalogThumbnailPresenter>()->LoadContents(
        item, _services.Constructions.Summarize(item.BuildingKey), _services.Summaries[item.BuildingKey], _onSelectItem,
        _catalogType);
    return &cell;
}

// Gives the cell's pipeline the key and the same unlock summary that its thumbnail is loaded with.
// Both sources must be added before Reconnect, which ends the chain.
void BuildingCatalogThumbnailListDecorator::ReconnectPipeline(const ListViewItem& cell, const BuildingKey& key) const {
    Handle<Framework::PlugConnectBehaviour> connection = cell.GetComponent<Framework::PlugConnectBehaviour>();
    _services.Pipelines.Build(*cell.GetComponent<Framework::PipelineDefComponent>())
        .Add(Framework::SourceOption_BuildingKey{key})
        .Add(SourceOption_BuildingUnlockSummary{_services.Summaries[key]})
        .Reconnect(connection);
}

}
