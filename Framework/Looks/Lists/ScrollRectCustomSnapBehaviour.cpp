/*
 * Makes a horizontal list come to rest on an item after a drag. Positions are fractional item
 * indices: 2.25 lies a quarter of the way from item 2 to item 3. Init reads the first position and
 * needs a shown item. During a drag OnLateUpdate follows the content and measures its speed;
 * afterwards it moves the content towards the target index, which OnEndDrag or SetSnapTarget has
 * chosen.
 */
#include "Framework/Looks/Lists/ScrollRectCustomSnapBehaviour.h"

#include <algorithm>
#include <cmath>

#include "Engine/Core/SmoothDamp.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Framework {

using CustomSnap = ScrollRectCustomSnapBehaviour;

namespace {

// Halves go to the even neighbour.
int Round(float index) { return static_cast<int>(std::nearbyint(index)); }

// How far the content has to be moved before the next item is nearer. A swipe that way shortens it to nothing.
float ThresholdFor(float swipe) { return 0.5f - 0.5f * std::clamp(swipe, 0.0f, 1.0f); }

const RegisterComponent<CustomSnap> registeredCustomSnap;

}

void CustomSnap::OnAwake() {
    _scrollRect = GetComponent<ScrollRect>();
    _listView = GetComponent<ListView>();
}

void CustomSnap::Init() {
    _smoothDampedIndex = CurrentIndex();
    _targetIndex = Round(_smoothDampedIndex);
    // The scroll rectangle must not roll on by itself, since OnLateUpdate moves the content after
    // a drag.
    _scrollRect->Inertia = false;
}

// The distance from the left edge of the viewport to that of the first shown item. Subtracting the
// rectangle's x makes it independent of the viewport's pivot.
float CustomSnap::FirstItemPosition() const {
    const auto leftOf = [](const RectTransform& rectangle) { return rectangle.WorldCorners()[0]; };
    const RectTransform& view = _listView->Viewport();
    return view.InverseTransformPoint(leftOf(_listView->ShownItem(0).Rectangle())).x - view.GetRect().x;
}

float CustomSnap::CurrentIndex() const {
    const ListViewItem& first = _listView->ShownItem(0);
    return ContentLocalPosToIndex(FirstItemPosition(), first.Rectangle().Size().x, first.Padding, first.ItemIndex);
}

void CustomSnap::SetCurrentIndex(float index) {
    const ListViewItem& first = _listView->ShownItem(0);
    const float place = IndexToContentLocalPos(index, first.Rectangle().Size().x, first.Padding, first.ItemIndex);
    // Shifts by the difference between the wanted and the present place of the same item.
    _scrollRect->ShiftContent({place - FirstItemPosition(), 0});
}

void CustomSnap::OnBeginDrag(PointerEventData&) {
    _isDragging = true;
    _dragBeginIndex = CurrentIndex();
}

void CustomSnap::OnLateUpdate() {
    if (_listView->ShownItemCount() == 0) return;
    if (_isDragging) {
        const float index = CurrentIndex();
        // In items a second. The lower bound avoids a division by zero when no time has passed,
        // and the last value becomes the starting speed of the glide.
        _smoothDampVel = (index - _smoothDampedIndex) / std::max(Time::Delta(), 0.001f);
        _smoothDampedIndex = index;
        return;
    }
    _smoothDampedIndex = SmoothDamp(_smoothDampedIndex, static_cast<float>(_targetIndex), _smoothDampVel,
                                    _smoothDampRate, Time::Delta());
    const bool isWithinEnds =
        _smoothDampedIndex >= 0 && _smoothDampedIndex <= static_cast<float>(_listView->ItemCount() - 1);
    // Beyond the first or last item the content is left where it is.
    if (isWithinEnds) SetCurrentIndex(_smoothDampedIndex);
}

// Moves the target by one item at most, however far the drag went. From index 2 to 2.35 with a
// swipe of 0.4, the threshold is 0.5 - 0.2 = 0.3, so the target is 3. Without a swipe it is 0.5,
// and the list returns to 2.
void CustomSnap::OnEndDrag(PointerEventData&) {
    _isDragging = false;
    const float moved = CurrentIndex() - _dragBeginIndex;
    const float swipe = _smoothDampVel * _velocitySnapThresholdMultiplier;
    _targetIndex = Round(_dragBeginIndex);
    if (moved < -ThresholdFor(-swipe)) {
        --_targetIndex;
    } else if (moved > ThresholdFor(swipe)) {
        ++_targetIndex;
    }
}

int CustomSnap::GetSnapNearestItemIndex() const {
    const int first = _listView->ShownItem(0).ItemIndex;
    // Limited to the items now shown: with items 3 to 6 on view, 7.2 gives 6.
    return std::clamp(Round(_smoothDampedIndex), first, first + _listView->ShownItemCount() - 1);
}

// Jumps next to the new target and glides over the last item only. From target 2 to 9 it jumps to
// 8, and from 9 to 2 it jumps to 3. The same target again causes no jump.
void CustomSnap::SetSnapTarget(int index) {
    index = std::clamp(index, 0, std::max(_listView->ItemCount() - 1, 0));
    if (_targetIndex > index) {
        JumpTo(index + 1);
    } else if (_targetIndex < index) {
        JumpTo(index - 1);
    }
    _targetIndex = index;
    // Speed left from an earlier drag would distort the glide.
    _smoothDampVel = 0;
}

void CustomSnap::JumpTo(int index) {
    _listView->MoveToItem(index);
    // Without this, the next late update would pull the list back to the old place.
    _smoothDampedIndex = static_cast<float>(index);
}

void CustomSnap::Describe(ComponentRecord<CustomSnap>& record) {
    using Self = CustomSnap;
    record.Requires<ScrollRect>();
    record.Requires<ListView>();
    record.Fields<&Self::_velocitySnapThresholdMultiplier, &Self::_smoothDampRate>();
}

}
