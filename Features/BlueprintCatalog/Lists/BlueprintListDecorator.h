#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/ListView.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListItems.h"

namespace Nimb::Game {

enum class BlueprintOrder {
    Kept,
    // A small blueprint waits for a second one.
    Paired,
};

// Turns blueprints into the rows of a list, and rows into cells. Here all of them are known from the start.
class BlueprintListDecorator : public Object {
public:
    using Record = std::shared_ptr<BlueprintRecord>;
    struct Services {
        Container& DiContainer;
        const AttractionBuildingTable& Attractions;
        BlueprintEventBus& Events;
    };

    explicit BlueprintListDecorator(const Services& services, BlueprintOrder order = BlueprintOrder::Kept)
        : _services(services), _order(order) {}

    void Initialize(ListView& list);
    const BlueprintListItems& CurrentBlueprints() const { return _rows; }
    template <class Records>
    void AppendInfos(const Records& blueprints) {
        for (const auto& blueprint : blueprints) AddInfo(blueprint);
    }
    // Null when the row has no cell now.
    SceneObject* GetCell(int itemIndex) const;

protected:
    virtual void AddInfo(Record blueprint);
    virtual BlueprintButtonSize GetBlueprintButtonSize(const BlueprintRecord& blueprint) const;
    // Whether a cell at the end says that more are on their way, and who gets them when it comes into sight.
    virtual bool HasMore() const { return false; }
    virtual void RequestMore() {}

    void RefreshListView(ListPosition position) const;
    // No second one has come.
    void AppendUnpairedHalf();
    // Also the one that waits. Null when there is none.
    Record Find(BlueprintGuid guid) const;
    std::size_t Count() const;
    ListView& List() const { return *_list; }

private:
    ListViewItem* OnGetItemByIndex(int index);

    const Services _services;
    const BlueprintOrder _order;
    Handle<ListView> _list;
    BlueprintListItems _rows;
    Record _unpairedHalf;
    Subscription _refresh;
};

}
