/*
 * Declares the tab list of the costume shop, which turns a picked button into a store and a
 * category for its owner's callback. The owner calls Init first and then LoadContents; after that
 * a tab can be selected by store and category, or the current one selected again.
 */
#pragma once

#include <functional>
#include <vector>

#include "Base/Types/CostumeTypes.h"
#include "Data/Tables/Shops/ItemStoreTables.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Shop/Fwd.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"

namespace Nimb::Game {

class CostumeShopRedDotFlagRepo;

struct CostumeShopTab {
    ItemStoreInfo Store;
    CostumeCategoryType Category{};
};

// One tab for the limited store, and for each other store that is open one for each kind of clothes.
class UICostumeShopTabListPresenter : public Component {
public:
    void Init(std::function<void(const CostumeShopTab&)> onSelectTab) { _onSelectTab = std::move(onSelectTab); }
    void LoadContents(bool selectFirstTab);
    void SelectTab(const ItemStoreKey& store, CostumeCategoryType category);
    void ForceSelectCurrentTab();

    void OnDestroy() override;
    static void Describe(ComponentRecord<UICostumeShopTabListPresenter>& record);

private:
    void Construct();
    void ListStore(ItemStoreShopType type, const std::vector<Handle<Framework::UIElementTabButton>>& buttons);
    void HandleOnSelectTab(int index);
    void ShowNewDots();
    // The player has seen what is in it.
    void SetCheck();

    Handle<Framework::UIElementTabButtonGroup> _tabButtonGroup;
    // The place of a button in its list decides which category it gets.
    std::vector<Handle<Framework::UIElementTabButton>> _limitedButtons, _mileageButtons, _standardButtons;
    Handle<SceneObject> _mileageSubTitle, _standardSubTitle;
    CostumeShopRedDotFlagRepo* _costumeShopRedDotFlagRepo = nullptr;
    const ItemStoreTable* _itemStoreTable = nullptr;
    const IClock* _clock = nullptr;
    std::function<void(const CostumeShopTab&)> _onSelectTab;
    std::vector<CostumeShopTab> _tabs;
    // Entry i is the button of _tabs[i]; whatever changes one list must change the other in the
    // same way.
    std::vector<Framework::UIElementTabButton*> _shownButtons;
    // Empty until the first selection. It is a copy, so it still names the tab to check off after
    // LoadContents has cleared _tabs.
    std::optional<CostumeShopTab> _selectedTab;
    Subscription _selection;
};

}
