#pragma once

#include <vector>

#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Features/Shop/Fwd.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"

namespace Nimb::Game {

class CashShopTabPresenter;

// The shop: a row of tabs, and the cards of one of them. Tabs without anything to buy have no button.
class UICashShopPanelPresenter : public Component {
public:
    // What a kind of tab is made from.
    struct MerchandiseTypeToTemplate {
        CashShopTabKey Type = CashShopTabKey::Recommend;
        Handle<SceneObject> Template;

        static void Describe(Record<MerchandiseTypeToTemplate>& record);
    };

    // False for a tab without a button.
    bool TrySelectTab(CashShopTabKey tabKey);
    void SelectFirstTab() { _tabButtonGroup->SelectTab(0); }
    bool IsSelected(CashShopTabKey tabKey) const;
    // Selects the tab that sells the group, and rolls to its card.
    bool TryFocusGroup(MerchandiseGroupKey groupKey);
    // Drops the cards of what is over.
    void RefreshCurrentTab();
    // Whether cards of the selected tab may open a popup.
    bool ShowsDetails() const;

    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UICashShopPanelPresenter>& record);

private:
    using Tab = Handle<CashShopTabPresenter>;

    void AddTab(const CashShopTabInfo& info);
    void ChangeTab(int index);
    void ShowCurrentTab();
    void SetTabs();
    void SortTabs();
    void ShowButton(int index) const;
    void UpdateTabDots() const;
    Task<> ScrollToAsync(MerchandiseGroupKey groupKey);

    Handle<Framework::UIElementTabButtonGroup> _tabButtonGroup;
    Handle<RectTransform> _contentRoot;
    std::vector<MerchandiseTypeToTemplate> _contentTemplates;
    Container* _diContainer = nullptr;
    const CashShopScriptRecord* _cashShopScriptRecord = nullptr;
    MerchandiseAvailabilityRepo* _availabilityRepo = nullptr;
    CashShopPanelNewDotService* _newDotService = nullptr;
    CashShopImageRepo* _imageRepo = nullptr;
    const TextRepo* _textRepo = nullptr;

    // All of the catalogue.
    std::vector<Tab> _tabs;
    // Those with a button, in its order.
    std::vector<Tab> _shownTabs;
    Tab _currentTab;
    Subscriptions _subscriptions;
};

}
