/*
 * Shows the blocks of one category at a time, chosen by tabs, with a colour palette as a further
 * filter for membership blocks. OnStart gathers the categories, builds a tab for each and selects
 * the first. A selection runs SelectCategory, which stores the scroll position of the category
 * being left and restores that of the new one. A change of tab or colour ends in
 * RefreshScrollViewItems, which passes a filter to Show of the base class.
 */
#include "Features/Collections/Inventory/UIBlockCollectionInventoryPanelPresenter.h"

#include "Data/Tables/Blocks/BlockDetailInfo.h"
#include "Data/Tables/Blocks/BlockMembershipTable.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Rendering/Sprite.h"
#include "Features/BuildMode/Editing/Lists/BlockInventoryScrollView.h"
#include "Features/BuildMode/Editing/Lists/Colors/UIBlockInventoryColorPalettePresenter.h"
#include "Features/BuildMode/Editing/Lists/UIPanelBlockInventoryModel.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"

namespace Nimb::Game {

using Framework::Reselection;

void UIBlockCollectionInventoryPanelPresenter::OnStart() {
    // The base class subscribes to taps here. Without this call a tapped block would open nothing.
    UIBlockCollectionList::OnStart();
    for (const BlockCategoryInfo& category : *_categoryTable) {
        if (category.Type == BlockCategoryType::Normal || category.Type == BlockCategoryType::Membership) {
            _categories.push_back(category.CategoryKey);
        }
    }
    BuildTabs();
    _tabs += _colorPalettePresenter->OnClickColor.Subscribe([this](const auto&) { RefreshScrollViewItems(); });
    // Must follow BuildTabs, which subscribes SelectCategory to the tabs. Selected earlier, the
    // first tab would fill no list.
    _categoryTabButtonGroup->SelectTab(0, Reselection::Forced);
}

void UIBlockCollectionInventoryPanelPresenter::OnEnable() {
    // The panel can be enabled before OnStart has selected a tab. There is no category to show
    // then, and SelectedCategory would throw.
    if (_categoryTabButtonGroup->ActiveIndex() >= 0) RefreshScrollViewItems();
}

void UIBlockCollectionInventoryPanelPresenter::BuildTabs() {
    auto& tabs = *_categoryTabButtonGroup;
    tabs.Resize(static_cast<int>(_categories.size()), *_container);
    for (int i = 0; i < tabs.Count(); ++i) {
        const BlockCategoryInfo& category = (*_categoryTable)[_categories[static_cast<std::size_t>(i)]];
        tabs[i].SetText((*_textRepo)[category.Name]);
        if (!category.Icon.empty()) tabs[i].SetIconAsync(AssetCatalog::Instance().LoadAsync<Sprite>(category.Icon));
    }
    _tabs += tabs.OnSelectTab.Subscribe([this](int index) { SelectCategory(index); });
}

const BlockCategoryInfo& UIBlockCollectionInventoryPanelPresenter::SelectedCategory() const {
    // With no active tab the index is negative and the cast turns it into a huge number, so at()
    // throws.
    return (*_categoryTable)[_categories.at(static_cast<std::size_t>(_categoryTabButtonGroup->ActiveIndex()))];
}

void UIBlockCollectionInventoryPanelPresenter::SelectCategory(int index) {
    if (index < 0) return;
    // Has to come before the model gets its new key, since the model still names the category
    // being left. Leave one at 0.4 and 0.4 is stored under its key, to be used on return.
    _scrollPositions[_model->SelectedCategoryKey] = _scrollView->NormalizedScrollPosition();
    // Reads the active tab and not the index passed in, so the group must have changed its active
    // index before it tells of the selection.
    _model->SelectedCategoryKey = SelectedCategory().CategoryKey;
    _colorPalettePresenter->Owner().SetActive(SelectedCategory().Type == BlockCategoryType::Membership);
    RefreshScrollViewItems();
    const auto position = _scrollPositions.find(_model->SelectedCategoryKey);
    // Set after the refresh, which loads new contents into the scroll view. A category without a
    // stored position starts at 1.
    _scrollView->SetNormalizedScrollPosition(position == _scrollPositions.end() ? 1 : position->second);
}

void UIBlockCollectionInventoryPanelPresenter::RefreshScrollViewItems() {
    const BlockCategoryInfo& category = SelectedCategory();
    const bool isForMembers = category.Type == BlockCategoryType::Membership;
    const bool isAll = Base::IsAll(category.CategoryKey);
    const BlockColorKey color = _colorPalettePresenter->SelectedColorInfo().ColorInfo.Key;
    // The filter refers to locals of this method. That is enough, because Show calls it only while
    // it runs.
    Show([&](const BlockDetailInfo& block) {
        // The membership test holds even when isAll lifts the test of the category, so membership
        // blocks don't appear there unless the category is for members. Colour counts only for
        // members.
        return block.IsMembership == isForMembers && (isAll || block.Category == category.CategoryKey) &&
               (!isForMembers || block.ColorKey == color);
    });
}

void UIBlockCollectionInventoryPanelPresenter::Describe(
    ComponentRecord<UIBlockCollectionInventoryPanelPresenter>& record) {
    using Self = UIBlockCollectionInventoryPanelPresenter;
    record.Extends<UIBlockCollectionList>();
    record.Fields<&Self::_categoryTabButtonGroup, &Self::_colorPalettePresenter>();
    record.Injects<&Self::_container, &Self::_textRepo, &Self::_categoryTable, &Self::_model>();
}

namespace {
const RegisterComponent<UIBlockCollectionInventoryPanelPresenter> registeredUIBlockCollectionInventoryPanelPresenter;
}

}
