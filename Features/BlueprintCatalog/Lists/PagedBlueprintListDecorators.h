#pragma once

#include "Engine/Tasks/OneFlow.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListDecorator.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListPanelServant.h"

// Lists that get longer as the player comes to their end.
namespace Nimb::Game {

class PagedBlueprintListDecorator : public BlueprintListDecorator {
public:
    struct PageServices {
        BlueprintListPanelServant& Servant;
        const BlueprintSettings& Settings;
        CommonPopupOpener& Popups;
    };

protected:
    PagedBlueprintListDecorator(const Services& services, const PageServices& pages, BlueprintOrder order)
        : BlueprintListDecorator(services, order), _pages(pages) {}

    const PageServices& Pages() const { return _pages; }
    // Whether there may be more behind it.
    virtual Task<bool> RequestPageAsync() = 0;
    void SetHasMore(bool hasMore);

private:
    bool HasMore() const override { return _hasMore; }
    void RequestMore() override;
    Task<> LoadPageAsync();
    Task<> RequestAdditionalDataAndUpdateAsync();

    const PageServices _pages;
    bool _hasMore = true;
    OneFlow _request;
};

// What players have drawn, as the server recommends it. The same blueprint may come twice.
class UserBlueprintListDecorator : public PagedBlueprintListDecorator {
public:
    UserBlueprintListDecorator(const Services& services, const PageServices& pages,
                               BlueprintMagazineCategoryKey category, BlueprintListPanelServant::Page firstPage);

private:
    void AddInfo(Record blueprint) override;
    Task<bool> RequestPageAsync() override;

    const BlueprintMagazineCategoryKey _category;
    std::string _lastOrderId;
};

// A category that the server has made up.
class CustomCategoryBlueprintListDecorator : public PagedBlueprintListDecorator {
public:
    CustomCategoryBlueprintListDecorator(const Services& services, const PageServices& pages, CustomMagazinePages order,
                                         const BlueprintListPanelServant::Records& firstPage);

private:
    BlueprintButtonSize GetBlueprintButtonSize(const BlueprintRecord& blueprint) const override;
    Task<bool> RequestPageAsync() override;
    Task<> LeaveAsync();

    CustomMagazinePages _order;
};

// What has been found by its name.
class SearchResultBlueprintListDecorator : public PagedBlueprintListDecorator {
public:
    SearchResultBlueprintListDecorator(const Services& services, const PageServices& pages,
                                       std::vector<BlueprintGuid> blueprintGuids);

private:
    Task<bool> RequestPageAsync() override;

    const std::vector<BlueprintGuid> _blueprintGuids;
    std::size_t _nextIndex = 0;
};

}
