/*
 * Keeps cells just for the items near the visible part of a scrolled grid. Fill works out the
 * range of indices from the position of the content, releases cells outside of it to the pool and
 * asks the provider for those that are missing. Changes of the count go through
 * RefreshAllShownItems, which starts over with all cells. Until Initialize has set a provider,
 * nothing is filled.
 */
#include "Engine/Interface/GridView.h"

#include <algorithm>
#include <cmath>

#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<GridView> registeredGridView;
}

ScrollRect& GridView::Scroll() const { return *GetComponent<ScrollRect>(); }

void GridView::Initialize(int itemCount, ItemProvider provider) {
    for (const ListViewTemplate& each : ItemTemplates) {
        if (each.Original) each.Original->SetActive(false);
    }
    RectTransform& content = Content();
    // Anchors and pivot meet in the upper left corner, so that position 0 is the start of the grid
    // and the size delta is the size itself. SizeContent and KeepWithinEnds count on this.
    content.SetAnchorMin({0, 1});
    content.SetAnchorMax({0, 1});
    content.SetPivot({0, 1});
    content.SetAnchoredPosition({0, 0});
    RefreshItemSize();
    _provider = std::move(provider);
    SetItemCount(itemCount);
}

void GridView::RefreshItemSize() {
    if (ItemTemplates.empty() || !ItemTemplates[0].Original) return;
    _itemSize = ItemTemplates[0].Original->GetRectTransform().Size();
}

void GridView::SetFixedCount(int count) {
    if (count == _fixedCount) return;
    // At least 1, as rows, columns and groups are found by dividing by it.
    _fixedCount = std::max(1, count);
    RefreshAllShownItems();
}

void GridView::SetItemCount(int count, ListPosition position) {
    _itemCount = std::max(0, count);
    if (position == ListPosition::Reset && Scroll().Content) {
        // Without this, a scroll still under way would carry the grid off from its start again.
        Scroll().Velocity = {};
        Scroll().ShiftContent(-Content().AnchoredPosition());
    }
    RefreshAllShownItems();
}

// The order matters: the position is limited by the new content size, and Fill reads the position.
void GridView::RefreshAllShownItems() {
    if (!_provider) return;
    ReleaseAll();
    SizeContent();
    KeepWithinEnds();
    Fill();
}

// Fill asks the provider again because the index is no longer among the shown ones. Items without
// a cell are left as they are.
void GridView::RefreshItem(int index) {
    const auto shown = _shown.find(index);
    if (shown == _shown.end()) return;
    _pool.Release(*shown->second);
    _shown.erase(shown);
    Fill();
}

ListViewItem& GridView::NewListViewItem(int templateIndex) {
    return _pool.Take(ItemTemplates, templateIndex, Content());
}
ListViewItem& GridView::NewListViewItem(std::string_view templateName) {
    return NewListViewItem(FindTemplate(ItemTemplates, templateName));
}

ListViewItem* GridView::FindShownItem(int index) const {
    const auto shown = _shown.find(index);
    return shown == _shown.end() ? nullptr : shown->second;
}

// With 3 columns, cells of 100 by 100 and 10 between them, index 7 is in column 1 and row 2 and
// lies at 110, 220, plus the outer padding.
Vector2 GridView::PlaceOf(int index) const {
    const Vector2 cell = _itemSize + ItemPadding;
    return {static_cast<float>(Padding.Left) + static_cast<float>(ColumnOf(index)) * cell.x,
            static_cast<float>(Padding.Top) + static_cast<float>(RowOf(index)) * cell.y};
}

void GridView::MoveToItem(int index, Vector2 offset) {
    const Vector2 place = PlaceOf(std::clamp(index, 0, std::max(0, _itemCount - 1)));
    Scroll().Velocity = {};
    // Content moves left and up to show later cells, so x is subtracted and y is added.
    // KeepWithinEnds may then hold the cell back from the wanted place near the ends.
    Scroll().ShiftContent(Vector2{offset.x - place.x, place.y + offset.y} - Content().AnchoredPosition());
    KeepWithinEnds();
    Fill();
}

void GridView::SizeContent() {
    const int groups = (_itemCount + _fixedCount - 1) / _fixedCount;
    const Vector2 counts = IsVertical() ? Vector2{static_cast<float>(_fixedCount), static_cast<float>(groups)}
                                        : Vector2{static_cast<float>(groups), static_cast<float>(_fixedCount)};
    const Vector2 padding{static_cast<float>(Padding.Left + Padding.Right),
                          static_cast<float>(Padding.Top + Padding.Bottom)};
    // The last cell has no padding after it. Without items this gets negative along the scrolled
    // axis, hence the limit at 0 below.
    const Vector2 cells = counts * (_itemSize + ItemPadding) - ItemPadding;
    Content().SetSizeDelta(padding + Vector2{std::max(0.0f, cells.x), std::max(0.0f, cells.y)});
}

void GridView::ReleaseAll() {
    _refused.clear();
    // The first one last, since the newest free cell is taken first.
    for (auto shown = _shown.rbegin(); shown != _shown.rend(); ++shown) _pool.Release(*shown->second);
    _shown.clear();
}

void GridView::KeepWithinEnds() {
    const Vector2 position = Content().AnchoredPosition();
    const Vector2 room = Content().Size() - Viewport().Size();
    // The x position runs from 0 down to minus the room, y from 0 up to it. Content smaller than
    // the view stays at 0.
    const Vector2 kept{std::clamp(position.x, -std::max(0.0f, room.x), 0.0f),
                       std::clamp(position.y, 0.0f, std::max(0.0f, room.y))};
    if (kept != position) Scroll().ShiftContent(kept - position);
}

void GridView::Fill() {
    const Vector2 position = Content().AnchoredPosition();
    const float begin =
        IsVertical() ? position.y - static_cast<float>(Padding.Top) : -position.x - static_cast<float>(Padding.Left);
    const float length = IsVertical() ? Viewport().Size().y : Viewport().Size().x;
    const Vector2 cell = _itemSize + ItemPadding;
    // Keeps the division in groupAt away from zero when cells have no size.
    const float step = std::max(1.0f, IsVertical() ? cell.y : cell.x);
    const int groups = (_itemCount + _fixedCount - 1) / _fixedCount;
    const auto groupAt = [&](float place) { return std::clamp(static_cast<int>(std::floor(place / step)), 0, groups); };
    // Whole groups, widened by DistanceForNew on both sides. With 3 columns, a step of 100, begin
    // 450, length 600 and a distance of 200, groups 2 to 12 are needed, so first is 6 and end is
    // 39, or the item count if that is less.
    const int first = groupAt(begin - DistanceForNew) * _fixedCount;
    const int end = std::min(_itemCount, (groupAt(begin + length + DistanceForNew) + 1) * _fixedCount);

    // Released before the loop asks for new cells, so that the pool can hand these out again.
    std::erase_if(_shown, [&](const auto& shown) {
        if (shown.first >= first && shown.first < end) return false;
        _pool.Release(*shown.second);
        return true;
    });
    // A refusal is remembered while its index stays in range. Without it the provider would be
    // asked again at each Fill; once scrolled away and back, the item gets another chance.
    std::erase_if(_refused, [&](int index) { return index < first || index >= end; });
    for (int index = first; index < end; ++index) {
        if (_shown.contains(index) || std::ranges::find(_refused, index) != _refused.end()) continue;
        ListViewItem* item = _provider(*this, index, RowOf(index), ColumnOf(index));
        if (!item) {
            _refused.push_back(index);
            continue;
        }
        item->ItemIndex = index;
        item->Row = RowOf(index);
        item->Column = ColumnOf(index);
        const Vector2 place = PlaceOf(index);
        LayoutGroup::PlaceChild(item->Rectangle(), Axis::Horizontal, place.x, _itemSize.x);
        LayoutGroup::PlaceChild(item->Rectangle(), Axis::Vertical, place.y, _itemSize.y);
        _shown.emplace(index, item);
    }
    _pool.HideReleased();
}

// Reads the scroll position anew each time, so scrolling needs no notice to bring in cells.
void GridView::OnLateUpdate() {
    if (_provider) Fill();
}

void GridView::OnRectangleChanged() {
    if (!_provider) return;
    KeepWithinEnds();
    Fill();
}

void GridView::Describe(ComponentRecord<GridView>& record) {
    using Self = GridView;
    record.Requires<ScrollRect>();
    record.Fields<&Self::ItemTemplates, &Self::FixedKind>();
    record.Field("FixedCount", &Self::_fixedCount);
    record.Fields<&Self::Padding, &Self::ItemPadding, &Self::DistanceForNew>();
}

}
