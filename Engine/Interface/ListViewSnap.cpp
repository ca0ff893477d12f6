/*
 * Brings the list to rest with a row at the snap place, either one that was asked for or the
 * nearest. UpdateNearest picks the nearest from the shown cells at the end of a frame, and
 * UpdateSnap rolls towards it in the next one. _snapVelocity carries the motion from frame to
 * frame, and _isSnapped keeps the end from being reported twice.
 */
#include <cmath>

#include "Engine/Core/SmoothDamp.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

void ListView::OnBeginDrag(PointerEventData&) {
    _snapTarget.reset();
    OnBeginDragList();
}

void ListView::SnapToItem(int index) {
    _snapTarget = std::clamp(index, 0, std::max(0, _itemCount - 1));
    // Lets the arrival be reported even if the list already rests at this row.
    _isSnapped = false;
    Scroll().Velocity = {};
}

void ListView::FinishSnapAtOnce() {
    if (!IsSnapEnabled || _shown.empty()) return;
    // Read first, since MoveToItem clears the target.
    const int target = _snapTarget.value_or(_nearest);
    MoveToItem(target, SnapAlignment * (ViewSize() - _shown.front().Size));
}

void ListView::UpdateNearest() {
    int nearest = 0;
    float distance = 1e30f;
    for (const Shown& shown : _shown) {
        const float own = std::abs(DistanceToSnap(shown.Index));
        // Of two rows equally near, the earlier one stays.
        if (own >= distance) continue;
        distance = own;
        nearest = shown.Index;
    }
    if (std::exchange(_nearest, nearest) != nearest) OnSnapNearestChanged(nearest);
}

float ListView::DistanceToSnap(int index) const {
    const Shown& first = _shown.front();
    const Shown& last = _shown.back();
    const Shown& reference = index < first.Index ? first : index > last.Index ? last : _shown[index - first.Index];
    // Rows without a cell are taken to be as large as the nearest one that has one.
    const float extent = reference.End() - reference.Start;
    const float start = reference.Start + static_cast<float>(index - reference.Index) * extent;
    // How far the offset must grow: a row of 100 at 300, in a view of 500 with alignment 0.5 and
    // offset 0, gives 300 - 200 = 100.
    return start + SnapAlignment * (reference.Size - ViewSize()) - Offset();
}

void ListView::UpdateSnap() {
    ScrollRect& scroll = Scroll();
    if (!IsSnapEnabled || scroll.IsDragging()) {
        _isSnapped = false;
        _snapVelocity = 0;
        return;
    }
    if (!_snapTarget && scroll.Velocity.Length() > SnapVelocityThreshold) return;
    scroll.Velocity = {};
    const int target = _snapTarget.value_or(_nearest);
    // Limited to the ends, so that a row which cannot reach the snap place still counts as
    // reached.
    const float distance = OffsetWithinEnds(Offset() + DistanceToSnap(target)) - Offset();
    if (std::abs(distance) > SnapFinishThreshold) {
        _isSnapped = false;
        return Shift(SmoothDamp(0, distance, _snapVelocity, SnapSmoothTime, Time::UnscaledDelta()));
    }
    Shift(distance);
    _snapVelocity = 0;
    // Cleared before the event, so that a handler may set a new target.
    _snapTarget.reset();
    if (!std::exchange(_isSnapped, true)) OnSnapItemFinished(target);
}

}
