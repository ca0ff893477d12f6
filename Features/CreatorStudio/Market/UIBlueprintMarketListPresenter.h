#pragma once

#include "Engine/Core/Event.h"
#include "Features/CreatorStudio/Published/UIPublishedBlueprintListPresenterBase.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

struct BlueprintEventBus;

// What somebody sells, his best seller first.
class UIBlueprintMarketListPresenter : public UIPublishedBlueprintListPresenterBase {
public:
    enum class Order { Chosen, Random };

    void SetOwner(const UserInfoRecord& owner, Order order);
    // Brings it into view, if it is for sale, and tells more of it.
    void ShowBlueprint(BlueprintGuid guid);
    // The best seller comes to the front, unless nobody has bought anything. The older one of two that are equal.
    static BlueprintGuid RaiseBestSeller(BlueprintListItems& rows);
    static void Describe(ComponentRecord<UIBlueprintMarketListPresenter>& record);

private:
    void Construct(BlueprintEventBus& events);
    BlueprintListItems MakeRows(const SortedPublishedBlueprintListProvider& provider, BlueprintListSortType sortType,
                                RewardsFirst rewardsFirst) override;
    int TemplateOf(const BlueprintListItem& row) const override;
    void LoadCell(const ListViewItem& cell, const BlueprintListItem& row) override;

    const PublishedBlueprintRecordSet* _blueprints = nullptr;
    const AttractionBuildingTable* _attractions = nullptr;
    IBlueprintDetailPopupOpener* _blueprintDetailPopupOpener = nullptr;
    UserInfoRecord _owner;
    Order _order = Order::Chosen;
    BlueprintGuid _bestBlueprintGuid;
    Subscription _changes;
};

}
