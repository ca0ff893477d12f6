/*
 * Turns a flat list of blocks into rows, with as many cells as the width allows, and feeds them to
 * a recycling list view. LoadContents rebuilds the rows and tells the list their number; the list
 * then calls GetItem for the rows it needs. The favourites and the infinite flag are kept because
 * cells are filled later, long after LoadContents may have returned.
 */
#include "Features/BuildMode/Editing/Lists/BlockInventoryScrollView.h"

#include <algorithm>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Objects/Templates.h"
#include "Features/BuildMode/Editing/Lists/UIPanelBlockInventoryModel.h"
#include "Features/BuildMode/Structures/IBuildModeBlockInventory.h"
#include "Framework/Widgets/Lists/ListViews.h"
#include "Game/Previews/Blocks/UIBlockItemCell.h"

namespace Nimb::Game {

void BlockInventoryScrollView::LoadContents(const std::vector<BlockKey>& blocks, const std::vector<BlockKey>& favorites,
                                            bool infinite) {
    _favorites = favorites;
    _infinite = infinite;
    _activeOnEmpty->SetActive(blocks.empty());
    const auto isSpecial = [this](BlockKey block) { return (*_blockDetailTable)[block].IsSpecialBlock(); };
    // Splits at the first normal block, so the special ones must come first in the input. One that
    // follows a normal block would land among the normal rows.
    const auto firstNormal = std::ranges::find_if_not(blocks, isSpecial);
    _rows.clear();
    AddRows({blocks.begin(), firstNormal}, RowType::SpecialBlockTitle);
    AddRows({firstNormal, blocks.end()}, RowType::NormalBlockTitle);
    // The list is initialized once, on the first load. Its callback reads the current rows through
    // this object, so later loads only pass a new count. The rows must be complete before either
    // call.
    if (std::exchange(_isInitialized, true)) {
        _listView->SetItemCount(static_cast<int>(_rows.size()), ListPosition::Kept);
    } else {
        _listView->Initialize(static_cast<int>(_rows.size()),
                              [this](ListView& list, int index) { return GetItem(list, index); });
    }
    Framework::SetFullContentsSize(*_listView, _rows, [](const Row& row) { return static_cast<int>(row.Type); });
    // A row in sight may keep its index and yet hold other blocks now.
    _listView->RefreshAllShownItems();
}

void BlockInventoryScrollView::AddRows(const std::vector<BlockKey>& blocks, RowType title) {
    // Without blocks there is no title either.
    if (blocks.empty()) return;
    if (_model->SelectedCategoryKey == BlockCategoryKey::All) _rows.push_back({title});
    const auto columns = static_cast<std::size_t>(CountColumns());
    for (std::size_t first = 0; first < blocks.size(); first += columns) {
        // The last row may be short: 13 blocks in 5 columns give rows of 5, 5 and 3.
        const std::size_t end = std::min(first + columns, blocks.size());
        _rows.push_back(
            {RowType::NormalBlock,
             {blocks.begin() + static_cast<std::ptrdiff_t>(first), blocks.begin() + static_cast<std::ptrdiff_t>(end)}});
    }
}

int BlockInventoryScrollView::CountColumns() const {
    const float width = _listView->Viewport().GetRect().width;
    // One padding is added to the width because the last cell needs none behind it. With 144 and
    // 12, a width of 768 gives 780 / 156 = 5 columns, and 767 gives 4. At least one column is
    // kept, or the loop in AddRows would never advance.
    return std::max(1, static_cast<int>((width + _itemPadding) / (_itemWidthSize + _itemPadding)));
}

ListViewItem* BlockInventoryScrollView::GetItem(ListView& list, int index) {
    const Row& row = _rows[static_cast<std::size_t>(index)];
    // The number of the row type picks the kind of item, so the order of RowType matters to the
    // list's setup.
    ListViewItem& item = list.NewListViewItem(static_cast<int>(row.Type));
    if (row.Type == RowType::NormalBlock) FillRow(item, row.Blocks);
    return &item;
}

void BlockInventoryScrollView::FillRow(ListViewItem& item, const std::vector<BlockKey>& blocks) {
    Transform& row = item.GetTransform();
    // A recycled row keeps the cells it got before, and only missing ones are made. The third cell
    // starts at 2 * 156 = 312.
    while (row.ChildCount() < std::ssize(blocks)) {
        const float left = static_cast<float>(row.ChildCount()) * (_itemWidthSize + _itemPadding);
        RectTransform& cell = Templates::Instantiate(*_cellTemplate, &row, *_container).GetRectTransform();
        LayoutGroup::PlaceChild(cell, Axis::Horizontal, left, _itemWidthSize);
        LayoutGroup::PlaceChild(cell, Axis::Vertical, 0, _itemWidthSize);
    }
    for (int i = 0; i < row.ChildCount(); ++i) {
        SceneObject& cell = row.GetChild(i).Owner();
        // Cells left over from a longer row are hidden, not destroyed, so the row can use them
        // again.
        cell.SetActive(i < std::ssize(blocks));
        if (i >= std::ssize(blocks)) continue;
        const BlockKey block = blocks[static_cast<std::size_t>(i)];
        // The list may be filled while it is about to be shown.
        cell.GetComponentInChildren<UIBlockItemCell>(Inactive::Included)
            ->LoadContents(block, {.Favorite = std::ranges::find(_favorites, block) != _favorites.end(),
                                   .IsNew = _model->IsNewBlock(block),
                                   .HidePrice = _infinite,
                                   .Amount = _inventory->Count(block)});
    }
}

void BlockInventoryScrollView::Describe(ComponentRecord<BlockInventoryScrollView>& record) {
    using Self = BlockInventoryScrollView;
    record.Fields<&Self::_listView, &Self::_cellTemplate, &Self::_activeOnEmpty, &Self::_itemWidthSize,
                  &Self::_itemPadding>();
    record.Injects<&Self::_blockDetailTable, &Self::_inventory, &Self::_model, &Self::_container>();
}

namespace {
const RegisterComponent<BlockInventoryScrollView> registeredBlockInventoryScrollView;
}

}
