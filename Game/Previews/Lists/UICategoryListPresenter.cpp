/*
 * Lays several categories out as one list in which each row of cells is an item. LoadContents
 * turns the categories into a flat table of rows, with an empty edge row at either end, and the
 * list then asks for items by their index in that table. The rows take their cells from shared
 * pools. Their heights and the room between them have to match the grounds that the layout group
 * places, or the cells would drift off them.
 */
#include "Game/Previews/Lists/UICategoryListPresenter.h"

#include "Engine/Interface/Controls.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UICategoryListPresenter> registeredUICategoryListPresenter;

// At the top of the list, in its middle.
SceneObject& AddRowTemplate(Transform& content) {
    RectTransform& row = Controls::AddRectangle("SingleRow", content);
    row.SetAnchorMin({0.5f, 1});
    row.SetAnchorMax({0.5f, 1});
    row.Owner().AddComponent<RowCellProvider>();
    return row.Owner();
}

}

// One gap less than there are columns: 4 cells of 100 with gaps of 10 are 430 wide. An edge row
// has no size, just the room below it.
Vector2 UICategoryListPresenter::Row::Size() const {
    if (!Category) return {};
    const Vector2 cell = Category->CellSize();
    const float step = cell.x + Category->Spacing().x;
    return {static_cast<float>(Category->ColumnCount()) * step - Category->Spacing().x, cell.y};
}

void UICategoryListPresenter::LoadContents(const std::vector<CategoryPresenter*>& categoryPresenters,
                                           Container& diContainer) {
    // Made before the rows are shown, since each item's provider is pointed at it.
    _cellPoolManager.emplace(diContainer, _singlePoolCapacity);
    const Padding& edges = _contentVerticalLayoutGroup->Padding;
    _rows = {{.Padding = static_cast<float>(edges.Top)}};
    for (CategoryPresenter* category : categoryPresenters) {
        category->Owner().SetActive(category->ItemCount() > 0);
        if (category->ItemCount() > 0) AddRows(*category);
    }
    _rows.back().Padding += static_cast<float>(edges.Bottom);
    _rows.emplace_back();
    ShowRows();
}

// The ground is placed by its layout group, and the rows above it by the room between them.
void UICategoryListPresenter::AddRows(CategoryPresenter& category) {
    RectTransform& ground = category.Owner().GetRectTransform();
    ground.SetParent(&_contentVerticalLayoutGroup->GetTransform());
    ground.SetSize({ground.Size().x, category.Height()});

    // The room above a category belongs to the row before it. After a bottom padding of 6, a
    // spacing of 20 and a top padding of 5 make 31.
    if (_rows.back().Category) _rows.back().Padding += _contentVerticalLayoutGroup->Spacing;
    _rows.back().Padding += static_cast<float>(category.Padding().Top);
    for (int i = 0; i < category.RowCount(); ++i) _rows.push_back({&category, i, category.Spacing().y});
    // Replaces the gap between rows, as no further row of this category follows.
    _rows.back().Padding = static_cast<float>(category.Padding().Bottom);
}

void UICategoryListPresenter::ShowRows() {
    _listView->ItemTemplates = {{AddRowTemplate(_listView->Content())}};
    _listView->Initialize(static_cast<int>(_rows.size()),
                          [this](ListView& list, int index) { return OnGetItemByIndex(list, index); });
    // So that the rows stay on their grounds, wherever the list is.
    for (int i = 0; i < _listView->ItemCount(); ++i) {
        const Row& row = _rows[static_cast<std::size_t>(i)];
        _listView->SetItemSize(i, row.Size().y, row.Padding);
    }
    Refresh();
}

ListViewItem* UICategoryListPresenter::OnGetItemByIndex(ListView& listView, int itemIndex) {
    const Row& row = _rows[static_cast<std::size_t>(itemIndex)];
    ListViewItem& item = listView.NewListViewItem();
    item.Padding = row.Padding;
    item.Rectangle().SetSizeDelta(row.Size());
    auto& provider = *item.GetComponent<RowCellProvider>();
    provider.Pools = &*_cellPoolManager;
    // Gives back what the item showed before. It also changes the version, so that a recycling
    // still waiting since OnDisable leaves the new cells alone.
    provider.RecycleAllCells();
    if (row.Category) AddCells(row, provider);
    return &item;
}

void UICategoryListPresenter::AddCells(const Row& row, RowCellProvider& provider) {
    CategoryPresenter& category = *row.Category;
    const Vector2 size = category.CellSize();
    const float step = size.x + category.Spacing().x;
    const int first = row.Index * category.ColumnCount();
    // With 10 items in 4 columns, row 2 starts at item 8 and has 2 cells. Centred, they move in by
    // half a step for each missing cell, here one whole step.
    const int count = std::min(category.ColumnCount(), category.ItemCount() - first);
    float left = category.AlignCenter() ? static_cast<float>(category.ColumnCount() - count) * step / 2 : 0;
    for (int i = first; i < first + count; ++i, left += step) {
        RectTransform& cell = category.GetCell(provider, i).GetRectTransform();
        LayoutGroup::PlaceChild(cell, Axis::Horizontal, left, size.x);
        LayoutGroup::PlaceChild(cell, Axis::Vertical, 0, size.y);
    }
}

void UICategoryListPresenter::Describe(ComponentRecord<UICategoryListPresenter>& record) {
    using Self = UICategoryListPresenter;
    record.Fields<&Self::_listView, &Self::_contentVerticalLayoutGroup, &Self::_singlePoolCapacity>();
}

}
