/*
 * Keeps cells for the rows around the view and moves the scrolled content along with them. _shown
 * holds these rows in rising order, with places counted from the beginning of the content. StartAt
 * builds the set anew from one row; after that OnLateUpdate snaps, lets Fill add and drop cells at
 * both ends, and looks for the nearest row. PlaceAll may renumber all places, and then shifts the
 * content by the same amount so that the cells stand still in the view.
 */
#include "Engine/Interface/ListView.h"

#include <algorithm>
#include <cmath>

#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<ListView> registeredListView;

// Cells go farther out than they come in, so that a finger that trembles does not make and drop them.
constexpr float ExtraDistanceForDrop = 100;

}

ScrollRect& ListView::Scroll() const { return *GetComponent<ScrollRect>(); }

float ListView::SizeOf(const ListViewItem& item) const {
    const Vector2 size = item.Rectangle().Size();
    return IsVertical() ? size.y : size.x;
}
float ListView::ViewSize() const { return IsVertical() ? Viewport().Size().y : Viewport().Size().x; }
// Scrolling on moves the content up, to a greater y, or to the left, to a smaller x. Hence the
// sign: a content at x = -300 has an offset of 300. Shift turns it back in the same way.
float ListView::Offset() const {
    const Vector2 position = Content().AnchoredPosition();
    return IsVertical() ? position.y : -position.x;
}
void ListView::Shift(float offsetChange) {
    if (offsetChange != 0) Scroll().ShiftContent(IsVertical() ? Vector2{0, offsetChange} : Vector2{-offsetChange, 0});
}

// Offset() reads the anchored position directly, which works only while the content hangs at the
// beginning of the view by its pivot and anchors.
void ListView::PrepareRectangles() const {
    const auto setPivot = [](RectTransform& rectangle, Vector2 pivot) {
        // A new pivot alone would move the rectangle, so its position follows: with a size delta
        // of 200, going from 0.5 to 0 takes 100 off.
        const Vector2 moved = rectangle.SizeDelta() * (pivot - rectangle.Pivot());
        const Vector2 position = rectangle.AnchoredPosition() + moved;
        rectangle.SetPivot(pivot);
        rectangle.SetAnchoredPosition(position);
    };
    setPivot(Viewport(), {0, 1});
    RectTransform& content = Content();
    content.SetAnchorMin(IsVertical() ? Vector2{0, 1} : Vector2{0, 0});
    content.SetAnchorMax(IsVertical() ? Vector2{1, 1} : Vector2{0, 1});
    content.SetPivot({0, 1});
    content.SetSizeDelta({0, 0});
    content.SetAnchoredPosition({0, 0});
}

void ListView::Initialize(int itemCount, ItemProvider provider) {
    PrepareRectangles();
    for (const ListViewTemplate& each : ItemTemplates) {
        if (each.Original) each.Original->SetActive(false);
    }
    // Of the rows that were there before.
    _knownSizes.clear();
    _knownStarts.clear();
    // Set before the count, since SetItemCount already asks it for cells.
    _provider = std::move(provider);
    SetItemCount(itemCount);
}

// With Kept, the first shown row stays at its distance from the beginning of the view. If that row
// is gone, the last one takes its place there. A negative count is taken as 0.
void ListView::SetItemCount(int count, ListPosition position) {
    _itemCount = std::max(0, count);
    _refused.reset();
    _snapTarget.reset();
    if (position == ListPosition::Reset || _shown.empty()) return StartAt(0, 0);
    // A copy, because StartAt empties _shown.
    const Shown first = _shown.front();
    const bool isThere = first.Index < _itemCount;
    StartAt(isThere ? first.Index : _itemCount - 1, isThere ? first.Start - Offset() : 0);
}

void ListView::RefreshAllShownItems() {
    _refused.reset();
    _shown.empty() ? StartAt(0, 0) : StartAt(_shown.front().Index, _shown.front().Start - Offset());
}

void ListView::RefreshItem(int index) {
    const auto shown = std::ranges::find(_shown, index, &Shown::Index);
    if (shown == _shown.end()) return;
    // Released before the new one is asked for, so that the pool can give the same cell back and
    // it is never switched off.
    _pool.Release(*shown->Item);
    if (const auto made = Make(index, shown->Start)) {
        *shown = *made;
    } else {
        _shown.erase(shown);
    }
    // The new cell may differ in size, so the rows after it move before Fill judges where the ends
    // are.
    PlaceAll();
    Fill();
}

ListViewItem& ListView::NewListViewItem(int templateIndex) {
    return _pool.Take(ItemTemplates, templateIndex, Content());
}
ListViewItem& ListView::NewListViewItem(std::string_view templateName) {
    return NewListViewItem(FindTemplate(ItemTemplates, templateName));
}

ListViewItem* ListView::FindShownItem(int index) const {
    const auto shown = std::ranges::find(_shown, index, &Shown::Index);
    return shown == _shown.end() ? nullptr : shown->Item;
}

void ListView::MoveToItem(int index, float offset) {
    _snapTarget.reset();
    // Otherwise the list would roll on from the row it was just put at.
    Scroll().Velocity = {};
    StartAt(std::clamp(index, 0, std::max(0, _itemCount - 1)), offset);
}

void ListView::SetItemSize(int index, float size, float padding) {
    if (index < 0 || index >= _itemCount) return;
    // Rows before it that had no entry yet get a size and padding of 0.
    if (std::ssize(_knownSizes) <= index) _knownSizes.resize(static_cast<std::size_t>(index) + 1);
    _knownSizes[static_cast<std::size_t>(index)] = {size, padding};
    // Each start is a sum over the rows before it, so one size moves all later ones. KnownStart
    // makes them anew when next asked.
    _knownStarts.clear();
}

void ListView::OnItemSizeChanged(int index) {
    const auto shown = std::ranges::find(_shown, index, &Shown::Index);
    if (shown == _shown.end()) return;
    shown->Size = SizeOf(*shown->Item);
    // Keeps the table in step with the cell, since PlaceAll takes the first start from the table
    // and the others from the cells.
    if (KnowsAllSizes()) SetItemSize(index, shown->Size, shown->Item->Padding);
    PlaceAll();
    Fill();
}

// Running sums: rows of 50 and 80, each with a padding of 10, give starts of 0 and 60, and 150 for
// a third. The index must have an entry, which callers make sure of through KnowsAllSizes.
float ListView::KnownStart(int index) const {
    if (_knownStarts.empty()) {
        float start = 0;
        for (const KnownSize& known : _knownSizes) {
            _knownStarts.push_back(start);
            start += known.Size + known.Padding;
        }
    }
    return _knownStarts[static_cast<std::size_t>(index)];
}

int ListView::KnownIndexAt(float place) const {
    // This call also fills _knownStarts, which the search below reads directly.
    if (place <= KnownStart(0)) return 0;
    // Finds the first row that starts after the place; the one before it holds the place. With
    // starts of 0, 60 and 150, a place of 100 gives row 1. Beyond the end it gives the last row.
    const auto behind = std::ranges::upper_bound(_knownStarts.begin(), _knownStarts.begin() + _itemCount, place);
    return static_cast<int>(behind - _knownStarts.begin()) - 1;
}

// Gives nothing without a provider, or for the row refused last, so that Fill does not ask for
// that one in every frame.
std::optional<ListView::Shown> ListView::Make(int index, float start) {
    if (_refused == index || !_provider) return std::nullopt;
    ListViewItem* item = _provider(*this, index);
    if (!item) {
        _refused = index;
        return std::nullopt;
    }
    item->ItemIndex = index;
    // Measured only now, after the provider has filled the cell.
    return Shown{item, index, start, SizeOf(*item)};
}

void ListView::Place(const Shown& shown) const {
    RectTransform& rectangle = shown.Item->Rectangle();
    // Across the list, the cell stays as its template has it.
    const auto along = [&](Vector2 across, float value) {
        return IsVertical() ? Vector2{across.x, value} : Vector2{value, across.y};
    };
    const float begin = IsVertical() ? 1.0f : 0.0f;
    // Remembered because the size depends on the anchors and would change with them; SetSize below
    // brings it back.
    const Vector2 size = rectangle.Size();
    if (rectangle.AnchorMin() != along(rectangle.AnchorMin(), begin) ||
        rectangle.AnchorMax() != along(rectangle.AnchorMax(), begin)) {
        rectangle.SetAnchorMin(along(rectangle.AnchorMin(), begin));
        rectangle.SetAnchorMax(along(rectangle.AnchorMax(), begin));
        rectangle.SetSize(along(rectangle.Size(), IsVertical() ? size.y : size.x));
    }
    rectangle.SetPivot(along(rectangle.Pivot(), begin));
    // Rows go down while y goes up: a start of 120 becomes y = -120.
    rectangle.SetAnchoredPosition(along(rectangle.AnchoredPosition(), IsVertical() ? -shown.Start : shown.Start));
}

void ListView::ReleaseAll() {
    // The first one last, since the newest free cell is taken first.
    for (; !_shown.empty(); _shown.pop_back()) _pool.Release(*_shown.back().Item);
}

void ListView::ReleaseDistant() {
    // By default cells are made up to 200 outside of the view and dropped beyond 300.
    const float distance = DistanceForNew + ExtraDistanceForDrop;
    // One always stays to tell where the list is.
    while (_shown.size() > 1 && _shown.front().End() < Offset() - distance) {
        _pool.Release(*_shown.front().Item);
        _shown.pop_front();
    }
    while (_shown.size() > 1 && _shown.back().Start > Offset() + ViewSize() + distance) {
        _pool.Release(*_shown.back().Item);
        _shown.pop_back();
    }
}

bool ListView::AddAtEnd() {
    const Shown& last = _shown.back();
    if (last.Index >= _itemCount - 1 || last.End() >= Offset() + ViewSize() + DistanceForNew) return false;
    const int index = last.Index + 1;
    // With all sizes known the start comes from the table, otherwise from the end of the cell
    // before.
    const auto made = Make(index, KnowsAllSizes() ? KnownStart(index) : last.End());
    if (!made) return false;
    _shown.push_back(*made);
    Place(*made);
    return true;
}

bool ListView::AddAtStart() {
    const Shown& first = _shown.front();
    if (first.Index <= 0 || first.Start <= Offset() - DistanceForNew) return false;
    const int index = first.Index - 1;
    // The start depends on the size, which is known only once the cell exists. Made at 0, its
    // End() is size plus padding: 50 and 10 before a first start of 0 give -60. PlaceAll later
    // brings this back to 0.
    auto made = Make(index, 0);
    if (!made) return false;
    made->Start = KnowsAllSizes() ? KnownStart(index) : first.Start - made->End();
    _shown.push_front(*made);
    Place(*made);
    return true;
}

void ListView::Fill() {
    if (_shown.empty()) return;
    // After a long jump, the rows between would all be made and dropped again one by one. With a
    // view of 500 and a distance of 200, the list begins anew when its first cell starts more than
    // 1200 after the offset, or its last ends more than 700 before it.
    const bool isFarAway = KnowsAllSizes() && (_shown.front().Start > Offset() + 2 * ViewSize() + DistanceForNew ||
                                               _shown.back().End() < Offset() - ViewSize() - DistanceForNew);
    if (isFarAway) {
        const int index = KnownIndexAt(Offset());
        return StartAt(index, KnownStart(index) - Offset());
    }
    // Dropped first, so that one cell can serve at both ends.
    ReleaseDistant();
    while (AddAtEnd()) ReleaseDistant();
    while (AddAtStart()) ReleaseDistant();
    PlaceAll();
    _pool.HideReleased();
}

void ListView::PlaceAll() {
    if (!_shown.empty()) {
        const float begin = KnowsAllSizes() ? KnownStart(_shown.front().Index) : 0;
        // If a row was added at -60, all starts grow by 60 and so does the offset. When the sizes
        // have just become known, this moves the first cell from 0 to its place in the whole list.
        const float moved = begin - _shown.front().Start;
        _shown.front().Start = begin;
        for (std::size_t i = 1; i < _shown.size(); ++i) _shown[i].Start = _shown[i - 1].End();
        for (const Shown& shown : _shown) Place(shown);
        Shift(moved);
    }
    SizeContent();
}

// The padding behind the last row does not count, in either case.
void ListView::SizeContent() {
    float size = 0;
    if (KnowsAllSizes() && _itemCount > 0) {
        size = KnownStart(_itemCount - 1) + _knownSizes[static_cast<std::size_t>(_itemCount - 1)].Size;
    } else if (!_shown.empty()) {
        size = _shown.back().Start + _shown.back().Size;
    }
    const Vector2 delta = IsVertical() ? Vector2{0, size} : Vector2{size, 0};
    if (Content().SizeDelta() != delta) Content().SetSizeDelta(delta);
}

void ListView::StartAt(int index, float distance) {
    // Released before any row is made, so that the cells on screen can serve again; they stay
    // switched on until HideReleased.
    ReleaseAll();
    if (_itemCount > 0) {
        const float start = KnowsAllSizes() ? KnownStart(index) : 0;
        if (const auto made = Make(index, start)) {
            _shown.push_back(*made);
            // Brings the offset to start - distance, which puts the row at that distance from the
            // beginning of the view.
            Shift(start - distance - Offset());
            while (AddAtEnd()) continue;
            while (AddAtStart()) continue;
            PlaceAll();
            KeepWithinEnds();
        }
    }
    // There are no rows, or the provider had no cell for this one.
    if (_shown.empty()) {
        Shift(-Offset());
        SizeContent();
    }
    _pool.HideReleased();
    UpdateNearest();
}

// An end limits the offset only while its row has a cell. The beginning is applied last and wins:
// rows of 300 in a view of 500 give -200 first, then 0. Needs at least one shown cell.
float ListView::OffsetWithinEnds(float offset) const {
    const Shown& last = _shown.back();
    const Shown& first = _shown.front();
    if (last.Index == _itemCount - 1) offset = std::min(offset, last.Start + last.Size - ViewSize());
    if (first.Index == 0) offset = std::max(offset, first.Start);
    return offset;
}

void ListView::KeepWithinEnds() {
    const float change = OffsetWithinEnds(Offset()) - Offset();
    if (change == 0) return;
    // Going back may uncover room before the first cell. If the last row, 50 long, was put at the
    // beginning of a view of 500, the offset goes back by 450 and earlier rows must fill that.
    Shift(change);
    while (AddAtStart()) continue;
    PlaceAll();
    // The rows before may be fewer than it takes to fill the view.
    Shift(OffsetWithinEnds(Offset()) - Offset());
}

void ListView::OnLateUpdate() {
    if (_shown.empty()) return;
    // Snapping moves the content, so it comes before Fill, which makes cells for the new place.
    // The nearest row is then chosen among the cells that remain.
    UpdateSnap();
    Fill();
    UpdateNearest();
}

void ListView::OnRectangleChanged() {
    // A layout may give the list its size only after it was filled.
    if (_shown.empty()) return;
    Fill();
    KeepWithinEnds();
}

void ListView::Describe(ComponentRecord<ListView>& record) {
    using Self = ListView;
    // Scroll() follows the component without a check, so it has to be on the object.
    record.Requires<ScrollRect>();
    record.Fields<&Self::ItemTemplates, &Self::DistanceForNew, &Self::IsSnapEnabled, &Self::SnapAlignment,
                  &Self::SnapSmoothTime, &Self::SnapVelocityThreshold, &Self::SnapFinishThreshold>();
}

}
