/*
 * Turns the selected thing by two rings in place of the three axis handles. OnDragStarted casts a
 * ray to choose the ring and remembers the finger, the line of sight and the rotation; OnDrag then
 * turns the thing and places the rings anew. The base's _held stays empty and _heldRing does its
 * work, so OnDragStarted and OnDragCompleted replace the base methods without calling them.
 */
#include "Features/MapEditor/Editing/Handles/PlayMapInstanceRotateHandler.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Base/Scenes/SceneObjects.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Physics/Physics.h"
#include "Engine/Rendering/Camera.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorAssets.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorRootProvider.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceEdited.h"

namespace Nimb::Game {

namespace {

constexpr float rotateSpeed = 0.3f, rotateStep = 45;

SceneObject& MakeRing(const SceneObject& original, Transform& root) {
    SceneObject& ring = Templates::Instantiate(original, &root);
    LayerHelper::SetLayer(ring, DisguiseColliderLayer);
    return ring;
}

// Counter-clockwise on the screen, in degrees.
float AngleBetween(Vector2 from, Vector2 to) {
    // atan2 keeps the sign and the whole range up to 180 degrees: from (1, 0) to (0, 1) the cross
    // is 1 and the dot 0, which gives 90.
    const float cross = from.x * to.y - from.y * to.x;
    return std::atan2(cross, Dot(from, to)) * 180 / std::numbers::pi_v<float>;
}

}

void PlayMapInstanceRotateHandler::CreateTouchObjects() {
    Transform& root = _services.Root.Root();
    _fixedRing = MakeRing(*_services.Pivots.FixedAxisTemplate, root);
    _freeRing = MakeRing(*_services.Pivots.FreeAxisTemplate, root);
    PlaceHandles();
}

void PlayMapInstanceRotateHandler::DestroyObjects() {
    Destroy(std::exchange(_fixedRing, nullptr).Get());
    Destroy(std::exchange(_freeRing, nullptr).Get());
}

void PlayMapInstanceRotateHandler::PlaceHandles() {
    const Vector3 size = TargetInstance().RendererLocalBounds().Size(), scale = Target().LocalScale();
    const float largest = std::max({size.x * scale.x, size.y * scale.y, size.z * scale.z}), distance = CameraDistance();
    const auto place = [&](const SceneObject& ring, float ratio, Quaternion rotation) {
        // A ring is never smaller than the thing's largest side. With a side of 4 and a ratio of
        // 0.2, a camera 10 away leaves the ring at 4, and one 50 away makes it 10.
        ring.GetTransform().SetLocalScale(Vector3::One * std::max(largest, distance * ratio));
        ring.GetTransform().SetPositionAndRotation(GetTouchObjectCenter(), rotation);
    };
    place(*_fixedRing, _services.Pivots.FixedScaleRatioByCameraDistance, Target().Rotation());
    // Seen as a circle from everywhere.
    place(*_freeRing, _services.Pivots.FreeScaleRatioByCameraDistance,
          _services.Camera->GetTransform().Rotation() * Quaternion::Euler(90, 0, 0));
}

void PlayMapInstanceRotateHandler::UnSelectInstance() {
    _heldRing = Ring::None;
    PlayMapInstanceEditHandler::UnSelectInstance();
}

PlayMapInstanceRotateHandler::Ring PlayMapInstanceRotateHandler::FindRing(Vector2 position) const {
    std::array<Engine::RaycastHit, 32> buffer;
    constexpr float farthest = 10'000;
    const Ray ray = _services.Camera->ScreenPointToRay({position.x, position.y, 0});
    const int count = Physics::RaycastAll(ray, farthest, buffer, {.Layers = LayerMask(DisguiseColliderLayer)});
    const auto hits = std::span(buffer).first(static_cast<std::size_t>(count));
    // Sorted by distance so that the first match is the nearest ring or the thing itself; other
    // colliders on the layer are passed over.
    std::ranges::sort(hits, {}, &Engine::RaycastHit::Distance);
    for (const Engine::RaycastHit& hit : hits) {
        const Transform& touched = hit.Collider->GetTransform();
        if (touched.IsChildOf(_fixedRing->GetTransform())) return Ring::Fixed;
        if (touched.IsChildOf(_freeRing->GetTransform()) || touched.IsChildOf(Target())) return Ring::Free;
    }
    return Ring::None;
}

bool PlayMapInstanceRotateHandler::OnDragStarted(Vector2 position) {
    _heldRing = HasTarget() ? FindRing(position) : Ring::None;
    if (_heldRing == Ring::None) return false;
    _startPoint = position;
    _startDirection = (Target().Position() - _services.Camera->GetTransform().Position()).Normalized();
    _startRotation = Target().Rotation();
    return true;
}

void PlayMapInstanceRotateHandler::OnDrag(Vector2 from, Vector2 to) {
    if (_heldRing == Ring::Fixed) {
        TurnAboutAxis(from, to);
    } else {
        TurnFreely(to);
    }
    PlaceHandles();
}

void PlayMapInstanceRotateHandler::TurnAboutAxis(Vector2 from, Vector2 to) {
    const Vector2 center = GetScreenPosition(GetTouchObjectCenter());
    // The line of sight runs against the thing's up when the camera is above it. Turning about
    // that up leaves it in place, so the side seen does not change within a drag.
    const bool isSeenFromAbove = Dot(_startDirection, Target().Up()) < 0;
    const float angle = AngleBetween(from - center, to - center);
    _angleDelta += isSeenFromAbove ? -angle : angle;
    float turn = std::exchange(_angleDelta, 0.0f);
    if (IsFixedRotateAngle) {
        // Whole steps are taken and the rest waits for the next movement: 100 degrees turn by 90
        // and keep 10, -50 turn by -45 and keep -5.
        const float whole = std::trunc(turn / rotateStep) * rotateStep;
        _angleDelta = turn - whole;
        turn = whole;
    }
    // Multiplied on the right, the turn is about the thing's own up and not the world's.
    Target().SetRotation(Target().Rotation() * Quaternion::AngleAxis(turn, Vector3::Up));
}

// Reckoned from the start of the drag, so that the way back leads back.
void PlayMapInstanceRotateHandler::TurnFreely(Vector2 to) {
    const auto toAngle = [this](float pixels) {
        const float angle = pixels * rotateSpeed;
        return IsFixedRotateAngle ? std::floor(angle / rotateStep) * rotateStep : angle;
    };
    // A level axis at right angles to the line of sight: (0, 0, 1) gives (1, 0, 0).
    const Vector3 across = Vector3(_startDirection.z, 0, -_startDirection.x).Normalized();
    // Sideways movement turns about the line of sight and vertical movement about the level axis;
    // without steps, 100 pixels give 30 degrees. Both stand left of the start rotation and so act
    // in the world's axes.
    Target().SetRotation(Quaternion::AngleAxis(toAngle(_startPoint.x - to.x), _startDirection) *
                         Quaternion::AngleAxis(toAngle(to.y - _startPoint.y), across) * _startRotation);
}

void PlayMapInstanceRotateHandler::OnDragCompleted() {
    if (std::exchange(_heldRing, Ring::None) == Ring::None || !HasTarget()) return;
    // A rest of less than a step must not leak into the next drag.
    _angleDelta = 0;
    TargetInstance().ApplyTransform();
}

void PlayMapInstanceRotateHandler::InitInstance() {
    if (!HasTarget()) return;
    Target().SetLocalRotation(Quaternion::Identity);
    TargetInstance().ApplyTransform();
}

}
