/*
 * Ties a cross in the interface to a thing in the world, in both directions. While the player
 * drags, the cross leads: its position becomes a ray, and the thing goes where that ray lands.
 * Otherwise the thing leads, and OnLateUpdate puts the cross back over it. _isDragging decides
 * which of the two holds.
 */
#include "Features/MapEditor/Editing/Handles/MoveInstanceHandle.h"

#include "Base/Geometry/CameraTranslator.h"
#include "Engine/Input/PointerEventData.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Physics/Physics.h"
#include "Engine/Rendering/Camera.h"
#include "Features/MapEditor/Editing/Areas/PlayMapBorder.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceEdited.h"
#include "Framework/Looks/Pointers/DragButton.h"

namespace Nimb::Game {

void MoveInstanceHandle::OnAwake() {
    _crosshairGroup->Owner().SetActive(false);
    _moveButton->DragCallback = [this](const PointerEventData& data) {
        const Vector3 place = data.PressCamera()->ScreenToWorldPoint({data.Position.x, data.Position.y, 0});
        SetHandleAndMoveTarget({place.x, place.y});
    };
    _moveButton->EndDragCallback = [this](const PointerEventData&) { ApplyTransform(); };
}

void MoveInstanceHandle::OnSelectInstance(PlayMapInstanceEdited& instance) {
    _target = instance;
    _isDragging = false;
    _crosshairGroup->Owner().SetActive(true);
    // Places the cross at once instead of at the next late update. It needs _isDragging cleared
    // first, or it would return without doing anything.
    OnLateUpdate();
}

void MoveInstanceHandle::Close() {
    _target = nullptr;
    _isDragging = false;
    if (_crosshairGroup) _crosshairGroup->Owner().SetActive(false);
}

// Moves the group by the gap between button and finger, so that the button ends under the finger.
// With the button at (300, 120), the group at (300, 200) and the finger at (350, 150), the group
// goes to (350, 230).
void MoveInstanceHandle::SetHandleAndMoveTarget(Vector2 handlePosition) {
    if (!_target) return;
    _isDragging = true;
    const Vector3 button = _moveButton->GetTransform().Position(), group = _crosshairGroup->Position();
    _crosshairGroup->SetPosition(group + Vector3(handlePosition.x - button.x, handlePosition.y - button.y, 0));
    MoveTarget();
}

void MoveInstanceHandle::MoveTarget() {
    // The border may change the place, so the thing can lag behind the cross. After the drag the
    // cross returns to it.
    _target->GetTransform().SetPosition(_border->KeepInside(PlaceUnderCrosshair()));
}

Vector3 MoveInstanceHandle::PlaceUnderCrosshair() const {
    const Ray ray = _cameraTranslator->UIPositionToWorldRay(_crosshairGroup->Position());
    const Plane ground{Vector3::Up, 0};
    float distance = 0;
    // Of a finger that points to the sky, the thing keeps its place.
    if (!ground.Raycast(ray, distance)) return _target->GetTransform().Position();
    // The search ends at the ground, at height 0. Something in the world layer before that, such
    // as a roof, wins; otherwise the point on the ground is taken.
    const auto hit = Physics::Raycast(ray, distance, {.Layers = LayerMask(WorldLayer)});
    return hit ? hit->Point : ray.GetPoint(distance);
}

// The moves before this only shift the scene object; the target's own ApplyTransform runs once, at
// the end.
void MoveInstanceHandle::ApplyTransform() {
    _isDragging = false;
    if (_target) _target->ApplyTransform();
}

void MoveInstanceHandle::OnLateUpdate() {
    if (!_target || _isDragging) return;
    const Vector2 place = _cameraTranslator->WorldPositionToUIPosition(_target->GetTransform().Position());
    _crosshairGroup->SetPosition({place.x, place.y, _crosshairGroup->Position().z});
}

void MoveInstanceHandle::Describe(ComponentRecord<MoveInstanceHandle>& record) {
    using Self = MoveInstanceHandle;
    record.Fields<&Self::_moveButton, &Self::_crosshairGroup>();
    record.Injects<&Self::_cameraTranslator, &Self::_border>();
}

namespace {
const RegisterComponent<MoveInstanceHandle> registeredMoveInstanceHandle;
}

}
