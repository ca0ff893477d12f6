#pragma once

#include <functional>
#include <vector>

#include "Features/BuildingCatalog/BuildingItem.h"

namespace Nimb::Game {

// Turns entries into the cells of the row. Here all of them are known from the start.
class BuildingCatalogThumbnailListDecorator : public Object {
public:
    using OnSelectItem = std::function<void(const BuildingItem&)>;

    struct Services {
        Container& DiContainer;
        BuildingUnlockConditionSummaryRepo& Summaries;
        const IBuildingConstructionChecker& Constructions;
        Framework::IPipelineSystemFactory& Pipelines;
    };

    BuildingCatalogThumbnailListDecorator(const Services& services, ListView& list, BuildingType catalogType,
                                          OnSelectItem onSelectItem)
        : _services(services), _list(list), _catalogType(catalogType), _onSelectItem(std::move(onSelectItem)) {}

    const std::vector<BuildingItem>& Items() const { return _items; }
    void SetItems(std::vector<BuildingItem> items) { _items = std::move(items); }
    int IndexOf(const BuildingItem& item) const;
    // As the player is told it.
    virtual int TotalItemCount() const { return 0; }
    // Whether a cell with other ways to build stands at the end.
    virtual bool UsedSuggestionCell() const { return false; }

    // The offset is that of the current entry from the beginning of the row.
    void RefreshList(std::optional<int> currentIndex, float offset, ListPosition position);
    // Null when the row has no such cell.
    virtual ListViewItem* OnGetItemByRowColumn(int index);

protected:
    virtual bool HasLastCell() const { return false; }
    ListView& List() const { return *_list; }

private:
    void ReconnectPipeline(const ListViewItem& cell, const BuildingKey& key) const;

    const Services& _services;
    const Handle<ListView> _list;
    const BuildingType _catalogType;
    const OnSelectItem _onSelectItem;
    std::vector<BuildingItem> _items;
};

}
