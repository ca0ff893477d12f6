#include "Features/BuildMode/Editing/Lists/UIBlockInventoryPanelPresenter.h"

#include <algorithm>

#include "Data/Preferences/QueuedMarks.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Sprite.h"
#include "Features/BuildMode/Editing/Lists/BlockFavoriteService.h"
#include "Features/BuildMode/Editing/Lists/BlockInventoryScrollView.h"
#include "Features/BuildMode/Editing/Lists/UIPanelBlockInventoryModel.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Framework/Looks/Selection/UIElementTabButtonGroup.h"
#include "Framework/System/IAlert.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"
#include "Game/Rules/Collections/BlockListSortComparer.h"
#include "Game/Rules/Collections/BlockUnlockedChecker.h"

namespace Nimb::Game {

void UIBlockInventoryPanelPresenter::OnStart() {
    for (const BlockCategoryInfo& category : *_blockCategoryTable) {
        if (category.Type == BlockCategoryType::Normal) _categories.push_back(category.CategoryKey);
    }
    BuildTabs();
    _subscriptions += _signalBus->Subscribe<BlockInventoryCellSelectedSignal>(
        [this](const auto& signal) { HandleCellSelected(signal.BlockKey); });
    _subscriptions += _favorites->OnRemove.Subscribe([this](int) { Refresh(NewMarks::Kept); });
    _subscriptions += _normalCategoryTabButtonGroup->OnSelectTab.Subscribe([this](int index) {
        if (index >= 0) SelectCategory(_categories[static_cast<std::size_t>(index)]);
    });
    _isInitialized = true;
    _normalCategoryTabButtonGroup->SelectTab(0, Framework::Reselection::Forced);
}

void UIBlockInventoryPanelPresenter::BuildTabs() {
    auto& tabs = *_normalCategoryTabButtonGroup;
    tabs.Resize(static_cast<int>(_categories.size()), *_container);
    for (int i = 0; i < std::ssize(_categories); ++i) {
        const BlockCategoryInfo& category = (*_blockCategoryTable)[_categories[static_cast<std::size_t>(i)]];
        tabs[i].SetText((*_textRepo)[category.Name]);
        if (!category.Icon.empty()) tabs[i].SetIconAsync(AssetCatalog::Instance().LoadAsync<Sprite>(category.Icon));
        tabs[i].SetActiveNew(HasNewBlocks(category.CategoryKey));
    }
}

bool UIBlockInventoryPanelPresenter::HasNewBlocks(const BlockCategoryKey& category) const {
    return std::ranges::any_of(*_firstUses, [&](BlockKey block) {
        return category == UIPanelBlockInventoryModel::All || (*_blockRichTable)[block].Detail.Category == category;
    });
}

void UIBlockInventoryPanelPresenter::SelectCategory(const BlockCategoryKey& category) {
    _scrollPositions[_model->SelectedCategoryKey] = _scrollView->NormalizedScrollPosition();
    _model->SelectedCategoryKey = category;
    Refresh(NewMarks::Updated);
    const auto position = _scrollPositions.find(category);
    _scrollView->SetNormalizedScrollPosition(position == _scrollPositions.end() ? 1 : position->second);
}

void UIBlockInventoryPanelPresenter::Refresh(NewMarks newMarks) {
    const std::vector<BlockKey> blocks = FindBlocks();
    if (newMarks == NewMarks::Updated) _model->UpdateNewBlockKey(blocks);
    _scrollView->LoadContents(blocks, _favorites->GetAll(), _inventory->IsInfinite());
}

std::vector<BlockKey> UIBlockInventoryPanelPresenter::FindBlocks() const {
    std::vector<BlockKey> blocks;
    for (const BlockRichInfo& block : *_blockRichTable) {
        const BlockDetailInfo& detail = block.Detail;
        const bool isShown = _model->SelectedCategoryKey == UIPanelBlockInventoryModel::All ||
                             detail.Category == _model->SelectedCategoryKey;
        if (isShown && detail.Existable && !detail.IsMannequin && !detail.IsMembership &&
            _unlockedChecker->IsUnlocked(block.Key())) {
            blocks.push_back(block.Key());
        }
    }
    std::ranges::sort(blocks, [this](BlockKey a, BlockKey b) { return (*_comparer)(a, b); });
    return blocks;
}

void UIBlockInventoryPanelPresenter::HandleCellSelected(BlockKey block) {
    if (!Owner().IsActiveInHierarchy() || _favorites->Remove(block)) return;
    if ((*_blockRichTable)[block].Detail.IsSpecialBlock() && _inventory->Count(block) <= 0) {
        return _alert->Pop(BlockInventoryTextKeys::AlertNotEnoughSpecialBlockForFavorite);
    }
    if (_favorites->IsFull()) return _alert->Pop(BlockInventoryTextKeys::AlertFavoriteBlockFull);
    _favorites->Add(block);
    _model->RemoveNewBlockKey(block);
    Refresh(NewMarks::Kept);
}

void UIBlockInventoryPanelPresenter::OnEnable() {
    if (!_favoriteState) return;
    _favoriteState->SetEditMode(true);
    if (_isInitialized) Refresh(NewMarks::Updated);
}

// Whatever was in the lists is not new any more.
void UIBlockInventoryPanelPresenter::OnDisable() {
    if (!_isInitialized) return;
    _favoriteState->SetEditMode(false);
    _firstUses->RemoveAllToReserve();
    _firstUses->Flush();
    for (int i = 0; i < _normalCategoryTabButtonGroup->Count(); ++i) {
        (*_normalCategoryTabButtonGroup)[i].SetActiveNew(false);
    }
}

void UIBlockInventoryPanelPresenter::Describe(ComponentRecord<UIBlockInventoryPanelPresenter>& record) {
    using Self = UIBlockInventoryPanelPresenter;
    record.Field<&Self::_normalCategoryTabButtonGroup>();
    record.Field<&Self::_scrollView>();
    record.Inject(&Self::_container);
    record.Inject(&Self::_signalBus);
    record.Inject(&Self::_alert);
    record.Inject(&Self::_textRepo);
    record.Inject(&Self::_blockCategoryTable);
    record.Inject(&Self::_blockRichTable);
    record.Inject(&Self::_inventory);
    record.Inject(&Self::_model);
    record.Inject(&Self::_favorites);
    record.Inject(&Self::_favoriteState);
    record.Inject(&Self::_firstUses);
    record.Inject(&Self::_unlockedChecker);
    record.Inject(&Self::_comparer);
}

namespace {
const RegisterComponent<UIBlockInventoryPanelPresenter> registeredUIBlockInventoryPanelPresenter;
}

}
