/*
 * Works out sizes, scroll positions and durations for bringing a list item to the middle of the
 * view. Cells exist only for shown items, so the place of a distant one is reckoned from the
 * nearest shown cell and the size of the first template. Distances are taken along the scrolling
 * axis, which lets the same code serve vertical and horizontal lists.
 */
#include "Framework/Widgets/Lists/ListViews.h"

#include <cmath>

#include "Base/Interface/RectTransformUtils.h"
#include "Engine/Interface/GridView.h"

namespace Nimb::Framework {

namespace {

float Along(const ListView& list, Vector2 size) { return list.IsVertical() ? size.y : size.x; }

void SetSizeLike(ListView& list, int index, int templateIndex) {
    const ListViewTemplate& original = list.ItemTemplates.at(static_cast<std::size_t>(templateIndex));
    list.SetItemSize(index, Along(list, original.Original->GetRectTransform().Size()), original.Padding);
}

// Needs at least one shown item, which the caller checks. With items 3 to 6 shown, index 10 gives
// item 6; on a tie the earlier one stays.
const ListViewItem& FindNearestShownItem(const ListView& list, int index) {
    const ListViewItem* nearest = &list.ShownItem(0);
    for (int i = 1; i < list.ShownItemCount(); ++i) {
        const ListViewItem& item = list.ShownItem(i);
        if (std::abs(item.ItemIndex - index) < std::abs(nearest->ItemIndex - index)) nearest = &item;
    }
    return *nearest;
}

}

void SetFullContentsSize(ListView& list) {
    for (int i = 0; i < list.ItemCount(); ++i) SetSizeLike(list, i, 0);
    // Refreshing once after the loop lays out the shown cells with all sizes already known.
    list.RefreshAllShownItems();
}

// The place in the vector is the item's index. Items beyond its end keep the size they had.
void SetFullContentsSize(ListView& list, const std::vector<int>& templateIndices) {
    for (std::size_t i = 0; i < templateIndices.size(); ++i) {
        SetSizeLike(list, static_cast<int>(i), templateIndices[i]);
    }
    list.RefreshAllShownItems();
}

Vector2 CalculateFocusPosition(ListView& list, int index) {
    // Sizes every item like the first template, which also replaces sizes set earlier from other
    // templates.
    SetFullContentsSize(list);
    const RectTransform& content = list.Content();
    const RectTransform& viewport = list.Viewport();
    const Vector3 position = content.LocalPosition();
    // Without a shown cell there is nothing to measure from, so the content stays where it is.
    if (list.ShownItemCount() == 0) return {position.x, position.y};

    const ListViewItem& shown = FindNearestShownItem(list, index);
    const ListViewTemplate& original = list.ItemTemplates.front();
    const float step = Along(list, original.Original->GetRectTransform().Size()) + original.Padding;
    // With cells of 100 and padding of 10 a step is 110, so item 12 lies 330 past a shown item 9.
    // The way is negative for items before the shown one.
    const float way = static_cast<float>(index - shown.ItemIndex) * step;
    const Vector2 middle = shown.Rectangle().GetRect().Center();
    // Lists run down, or to the right.
    const Vector3 target = shown.Rectangle().LocalPosition() + Vector3{middle.x, middle.y, 0} +
                           (list.IsVertical() ? Vector3{0, -way, 0} : Vector3{way, 0, 0});
    // The target is in the content's space and the middle in the viewport's, so it is converted
    // before the two are compared.
    const Vector3 inView = viewport.InverseTransformPoint(content.TransformPoint(target));
    const Vector2 distance = viewport.GetRect().Center() - Vector2{inView.x, inView.y};
    // Only the scrolling axis moves; the other keeps its present position.
    const Vector2 wanted =
        Vector2{position.x, position.y} + (list.IsVertical() ? Vector2{0, distance.y} : Vector2{distance.x, 0});
    const Rect bounds = RectTransformUtils::CalculateContentBounds(viewport, content);
    // Near either end the limits win, so the first and last items may stand off the middle.
    return {std::clamp(wanted.x, bounds.Min().x, bounds.Max().x), std::clamp(wanted.y, bounds.Min().y, bounds.Max().y)};
}

float CalculateFocusDuration(const ListView& list, Vector2 targetPosition, float defaultDuration) {
    const Vector3 position = list.Content().LocalPosition();
    const float way = std::abs(Along(list, targetPosition - Vector2{position.x, position.y}));
    // With a view of 500 and a default of 0.3, a way of 1000 takes 0.6. The viewport must have a
    // length above zero.
    return way * defaultDuration / Along(list, list.Viewport().Size());
}

void MovePanelToItemCenterByIndex(ListView& list, int itemIndex) {
    const float view = Along(list, list.Viewport().Size());
    const float item = Along(list, list.ItemTemplates.front().Original->GetRectTransform().Size());
    // Half of the free room goes before the item: a view of 500 and an item of 100 give an offset
    // of 200.
    list.MoveToItem(itemIndex, (view - item) / 2);
}

void MovePanelToItemCenterByIndex(GridView& grid, int itemIndex) {
    const Vector2 room = (grid.Viewport().Size() - grid.ItemSize()) / 2;
    // The vertical part is negated because y grows upwards while rows run down: a room of 150 by
    // 200 becomes 150 and -200.
    grid.MoveToItem(itemIndex, {room.x, -room.y});
}

}
