/*
 * Declares a block list with category tabs and a colour palette. It decides which blocks pass, and
 * leaves sorting, loading and the opening of details to UIBlockCollectionList.
 */
#pragma once

#include <unordered_map>

#include "Data/Tables/Blocks/BlockCategoryTable.h"
#include "Features/Collections/Inventory/UIBlockCollectionList.h"

namespace Nimb::Framework {
class UIElementTabButtonGroup;
}

namespace Nimb::Game {

class UIBlockInventoryColorPalettePresenter;
class UIPanelBlockInventoryModel;

// All blocks by category. Those of members also by colour.
class UIBlockCollectionInventoryPanelPresenter : public UIBlockCollectionList {
public:
    void OnStart() override;
    // He may have got some blocks since he saw it last.
    void OnEnable() override;
    static void Describe(ComponentRecord<UIBlockCollectionInventoryPanelPresenter>& record);

private:
    void BuildTabs();
    const Data::BlockCategoryInfo& SelectedCategory() const;
    void SelectCategory(int index);
    void RefreshScrollViewItems();

    Handle<Framework::UIElementTabButtonGroup> _categoryTabButtonGroup;
    Handle<UIBlockInventoryColorPalettePresenter> _colorPalettePresenter;
    Container* _container = nullptr;
    const TextRepo* _textRepo = nullptr;
    const BlockCategoryTable* _categoryTable = nullptr;
    // Holds the key of the selected category, which tells SelectCategory what is being left.
    UIPanelBlockInventoryModel* _model = nullptr;

    // Filled in OnStart before the tabs are built, and in the same order, so that the index of a
    // tab is also the index of its category here.
    std::vector<BlockCategoryKey> _categories;
    // An entry is written when its category is left.
    std::unordered_map<BlockCategoryKey, float> _scrollPositions;
    Subscriptions _tabs;
};

}
