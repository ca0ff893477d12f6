#pragma once

#include <deque>
#include <optional>

#include "Engine/Interface/ListItems.h"
#include "Engine/Interface/ScrollRect.h"

namespace Nimb::Engine {

enum class ListPosition { Kept, Reset };

// Shows a long list by few cells: only the rows in sight exist, and those that leave it are used again. The cells lie
// in the content of the scroll view on its object, from the top down or, when that only goes sideways, from left to
// right.
//
// The content begins with the first cell that exists, so that a list may be as long as numbers go. Once all sizes are
// set it is as large as the whole list, so that the place of a row is known before its cell exists.
class ListView : public Component, public IBeginDragHandler, public IEndDragHandler {
public:
    // Gives the cell for a row, made by NewListViewItem, or null when there is none.
    using ItemProvider = std::function<ListViewItem*(ListView& view, int index)>;

    std::vector<ListViewTemplate> ItemTemplates;
    // How far outside of the view new cells are made. They go a little farther out.
    float DistanceForNew = 200;

    // Whether the list comes to rest with a row at its beginning.
    bool IsSnapEnabled = false;
    // Where the row and the view meet: 0 at their beginnings, 0.5 in their middles.
    float SnapAlignment = 0;
    // Seconds that the way takes.
    float SnapSmoothTime = 0.2f;
    // Faster lists still roll.
    float SnapVelocityThreshold = 150;
    // Nearer than this, the row is there.
    float SnapFinishThreshold = 0.1f;

    Event<> OnBeginDragList;
    Event<> OnEndDragList;
    Event<int> OnSnapNearestChanged;
    Event<int> OnSnapItemFinished;

    void Initialize(int itemCount, ItemProvider provider);
    void SetItemCount(int count, ListPosition position = ListPosition::Reset);
    int ItemCount() const { return _itemCount; }
    // Fills the cells in sight anew.
    void RefreshAllShownItems();
    void RefreshItem(int index);
    ListViewItem& NewListViewItem(int templateIndex = 0);
    ListViewItem& NewListViewItem(std::string_view templateName);

    // Puts the beginning of the row at this distance from the beginning of the view.
    void MoveToItem(int index, float offset = 0);
    // Rolls there. Needs snapping to be enabled.
    void SnapToItem(int index);
    void FinishSnapAtOnce();
    void ClearSnapTarget() { _snapTarget.reset(); }
    int SnapNearestItemIndex() const { return _nearest; }

    int ShownItemCount() const { return static_cast<int>(_shown.size()); }
    // By its place among those that exist.
    ListViewItem& ShownItem(int position) const { return *_shown.at(static_cast<std::size_t>(position)).Item; }
    // Null when the row has no cell now.
    ListViewItem* FindShownItem(int index) const;

    // Of a row whose cell may not exist yet, with the space behind it.
    void SetItemSize(int index, float size, float padding);
    // The cell has changed its rectangle.
    void OnItemSizeChanged(int index);

    bool IsVertical() const { return Scroll().Vertical; }
    ScrollRect& Scroll() const;
    RectTransform& Content() const { return *Scroll().Content; }
    RectTransform& Viewport() const { return Scroll().ViewportRectangle(); }
    // How many cells were ever made.
    int CreatedItemCount() const { return _pool.CreatedCount(); }

    void OnBeginDrag(PointerEventData&) override;
    void OnEndDrag(PointerEventData&) override { OnEndDragList(); }
    void OnLateUpdate() override;
    void OnRectangleChanged() override;
    static void Describe(ComponentRecord<ListView>& record);

private:
    struct Shown {
        ListViewItem* Item;
        int Index;
        // Along the direction of the list, from the beginning of the content.
        float Start;
        float Size;
        float End() const { return Start + Size + Item->Padding; }
    };
    struct KnownSize {
        float Size;
        float Padding;
    };

    float SizeOf(const ListViewItem& item) const;
    float ViewSize() const;
    // How far the view is from the beginning of the content.
    float Offset() const;
    void Shift(float offsetChange);

    bool KnowsAllSizes() const { return std::ssize(_knownSizes) >= _itemCount; }
    float KnownStart(int index) const;
    int KnownIndexAt(float place) const;

    std::optional<Shown> Make(int index, float start);
    void Place(const Shown& shown) const;
    void ReleaseAll();
    void ReleaseDistant();
    bool AddAtEnd();
    bool AddAtStart();
    // Makes the cells that are missing and drops those that are far away.
    void Fill();
    // Gives all cells their places, beginning with the first.
    void PlaceAll();
    void SizeContent();
    // Begins anew with this row, at a distance from the beginning of the view.
    void StartAt(int index, float distance);
    // Leaves no room before the first row or behind the last one.
    void KeepWithinEnds();
    void PrepareRectangles() const;

    void UpdateNearest();
    void UpdateSnap();
    float DistanceToSnap(int index) const;
    float OffsetWithinEnds(float offset) const;

    ItemProvider _provider;
    int _itemCount = 0;
    std::deque<Shown> _shown;
    ListItemPool _pool;
    // A row for which there was no cell. It is not asked for again until something changes.
    std::optional<int> _refused;

    std::vector<KnownSize> _knownSizes;
    // Where each row begins; made anew after a size has changed.
    mutable std::vector<float> _knownStarts;

    int _nearest = 0;
    std::optional<int> _snapTarget;
    float _snapVelocity = 0;
    bool _isSnapped = false;
};

}
