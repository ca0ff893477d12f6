/*
 * Turns the position and presses of one pointer into events for scene objects. Each look below the
 * pointer updates the hovered objects, a press fixes the targets for click and drag, movement may
 * start a drag, and release or cancel ends it. Handlers run in the middle of these steps and may
 * cancel the press, so state is changed before an event is sent and checked again after it.
 */
#include "Engine/Input/EventPointer.h"

#include <algorithm>

#include "Engine/Input/EventSystem.h"

namespace Nimb::Engine {

using PointerEvents::FindTarget;
using PointerEvents::Send;

namespace {

bool Contains(const std::vector<Handle<SceneObject>>& objects, const Handle<SceneObject>& object) {
    return std::ranges::find(objects, object) != objects.end();
}

}

EventPointer::EventPointer(int id, Vector2 position) { StartData(id, position); }

void EventPointer::StartData(int id, Vector2 position) {
    _data = MakeOwned<PointerEventData>();
    _data->PointerId = id;
    _data->Position = _data->PressPosition = position;
}

void EventPointer::BeginFrame() {
    // A finger that lifts right after a movement still has its speed.
    if (!std::exchange(_hasMoved, false)) _data->Delta = {};
    // Objects may have moved under a pointer that stands still.
    LookBelow();
}

void EventPointer::MoveTo(Vector2 position, int dragThreshold) {
    const bool hasMoved = position != _data->Position;
    // Holds the last step and not the sum of a frame: moving from 0 to 3 to 7 leaves 4.
    if (hasMoved) _data->Delta = position - _data->Position;
    _hasMoved |= hasMoved;
    _data->Position = position;
    LookBelow();
    if (!_isPressed || !hasMoved) return;
    if (!_data->IsDragging && StartsDrag(dragThreshold)) {
        // Set before the event, so that a cancel from within the handler also ends the drag.
        _data->IsDragging = true;
        Send(_data->DragTarget.Get(), &IBeginDragHandler::OnBeginDrag, *_data);
    }
    if (_data->IsDragging) Drag();
}

void EventPointer::LookBelow() {
    const std::vector<RaycastResult> hits = Raycaster::RaycastAll(_data->Position);
    _data->CurrentRaycast = hits.empty() ? RaycastResult() : hits.front();
    std::vector<Handle<SceneObject>> below;
    SceneObject* hit = _data->CurrentRaycast.Target.Get();
    // The parents of the hit object count as entered too, the innermost first.
    for (Transform* at = hit ? &hit->GetTransform() : nullptr; at; at = at->Parent()) below.emplace_back(at->Owner());
    Enter(std::move(below));
}

void EventPointer::Enter(std::vector<Handle<SceneObject>> objects) {
    // Replaced before any event goes out, so a nested call compares with the new state. Going from
    // icon, button, panel to panel alone sends exits to icon and button and nothing to panel.
    const std::vector<Handle<SceneObject>> previous = std::exchange(_entered, objects);
    for (const Handle<SceneObject>& object : previous) {
        if (!Contains(objects, object)) Send(object.Get(), &IPointerExitHandler::OnPointerExit, *_data);
    }
    for (const Handle<SceneObject>& object : objects) {
        if (!Contains(previous, object)) Send(object.Get(), &IPointerEnterHandler::OnPointerEnter, *_data);
    }
}

void EventPointer::Press(EventSystem& system) {
    // Ends a press that is still open, so that its targets get their up and end events.
    Cancel();
    // Copied because StartData replaces the data, which leaves nothing of an earlier press.
    const RaycastResult below = _data->CurrentRaycast;
    SceneObject* hit = below.Target.Get();
    StartData(Id(), Position());
    _data->CurrentRaycast = _data->PressRaycast = below;
    _isPressed = true;
    _clickTarget = FindTarget<IPointerClickHandler>(hit);
    _data->PressTarget = FindTarget<IPointerDownHandler>(hit);
    // An object that handles clicks but not presses still counts as pressed.
    if (!_data->PressTarget) _data->PressTarget = _clickTarget;
    _data->DragTarget = FindTarget<IDragHandler>(hit);
    // Kept for Release, which compares it to see whether a drag has taken the press away.
    _firstPressTarget = _data->PressTarget;
    system.Select(FindTarget<ISelectHandler>(hit));
    if (_isPressed) Send(_data->PressTarget.Get(), &IPointerDownHandler::OnPointerDown, *_data);
    if (_isPressed) Send(_data->DragTarget.Get(), &IInitializePotentialDragHandler::OnInitializePotentialDrag, *_data);
}

bool EventPointer::StartsDrag(int dragThreshold) const {
    if (!_data->DragTarget) return false;
    // The threshold itself is enough: with 10, a distance of 10 starts the drag. Without the
    // threshold the first movement does.
    return !_data->UseDragThreshold ||
           Distance(_data->Position, _data->PressPosition) >= static_cast<float>(dragThreshold);
}

void EventPointer::Drag() {
    // What is dragged by another object than the pressed one, such as a button in a scroll view, is not clicked.
    if (_data->PressTarget && _data->PressTarget != _data->DragTarget) {
        // Cleared before the event, so that Release sends no second up and sees no click.
        Send(std::exchange(_data->PressTarget, nullptr).Get(), &IPointerUpHandler::OnPointerUp, *_data);
    }
    if (_isPressed) Send(_data->DragTarget.Get(), &IDragHandler::OnDrag, *_data);
}

void EventPointer::Release() {
    if (!std::exchange(_isPressed, false)) return;
    const Handle<SceneObject> hit = _data->CurrentRaycast.Target;
    // Decided before the up event, whose handler may change the scene. Pressing a button's label
    // and releasing on its icon is a click if both lead to the same click handler.
    const bool isClick = _clickTarget && _data->PressTarget == _firstPressTarget &&
                         _clickTarget == FindTarget<IPointerClickHandler>(hit.Get());
    Send(_data->PressTarget.Get(), &IPointerUpHandler::OnPointerUp, *_data);
    if (isClick) Send(_clickTarget.Get(), &IPointerClickHandler::OnPointerClick, *_data);
    // Goes to what lies below the pointer, and before the dragged object hears of the end.
    if (_data->IsDragging) Send(FindTarget<IDropHandler>(hit.Get()), &IDropHandler::OnDrop, *_data);
    EndPress();
}

// Sends up and end of drag like Release, but no click and no drop.
void EventPointer::Cancel() {
    if (!std::exchange(_isPressed, false)) return;
    Send(_data->PressTarget.Get(), &IPointerUpHandler::OnPointerUp, *_data);
    EndPress();
}

void EventPointer::EndPress() {
    // All press state is cleared before the last event, so its handler finds no drag in progress.
    const Handle<SceneObject> dragged = std::exchange(_data->DragTarget, nullptr);
    _data->PressTarget = nullptr;
    if (std::exchange(_data->IsDragging, false)) Send(dragged.Get(), &IEndDragHandler::OnEndDrag, *_data);
}

// Sends an exit to everything still entered.
void EventPointer::Leave() { Enter({}); }

}
