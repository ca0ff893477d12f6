/*
 * Sets up handles around the selected thing, finds the one under the finger and holds it until the
 * drag ends. Selecting creates the handles, and UpdateHandles keeps them at the thing's sides
 * while none is held. OnDragStarted sets _held and OnDragCompleted clears it and applies the
 * transform. The derived handlers change the thing in between, and may call Held and Travel only
 * while _held is set.
 */
#include "Features/MapEditor/Editing/Handles/PlayMapInstanceEditHandler.h"

#include "Base/Scenes/SceneObjects.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Physics/Physics.h"
#include "Engine/Rendering/Camera.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorRootProvider.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceEdited.h"

namespace Nimb::Game {

namespace {

using enum InstanceEditTouchObjectType;
constexpr InstanceEditTouchObjectType allTypes[] = {Up, Right, Forward};
// Of the camera's distance: how large a handle is, and how far it stands from the thing.
constexpr float handleScale = 0.01f, handleOffset = 0.02f;

// The enumerator's value is the slot in the templates and in _touchObjects, so all three must keep
// one order.
std::size_t IndexOf(InstanceEditTouchObjectType type) { return static_cast<std::size_t>(type); }

}

// Gives back a reference into the vector, so callers can change one component in place and must
// pass a variable, not a temporary.
float& ComponentOf(Vector3& vector, InstanceEditTouchObjectType type) {
    if (type == Up) return vector.y;
    return type == Right ? vector.x : vector.z;
}

Transform& PlayMapInstanceEditHandler::Target() const { return _target->GetTransform(); }

void PlayMapInstanceEditHandler::OnSelectInstance(PlayMapInstanceEdited& instance) {
    // The old handles have to go first, as CreateTouchObjects would overwrite their slots and
    // leave the objects in the scene.
    UnSelectInstance();
    _target = instance;
    CreateTouchObjects();
}

void PlayMapInstanceEditHandler::UnSelectInstance() {
    _held.reset();
    _target = nullptr;
    DestroyObjects();
}

void PlayMapInstanceEditHandler::CreateTouchObjects() {
    // The base Originals yields null pointers, so a derived class has to override either that or
    // this whole method.
    const HandleTemplates originals = Originals();
    for (const Type type : allTypes) {
        SceneObject& object = Templates::Instantiate(*originals[IndexOf(type)], &_services.Root.Root());
        LayerHelper::SetLayer(object, DisguiseColliderLayer);
        _touchObjects[IndexOf(type)] = object.GetTransform();
        SetTouchObjectPosition(type);
    }
}

void PlayMapInstanceEditHandler::DestroyObjects() {
    for (Handle<Transform>& object : _touchObjects) {
        if (const auto gone = std::exchange(object, nullptr)) Destroy(&gone->Owner());
    }
}

void PlayMapInstanceEditHandler::UpdateHandles() {
    if (_target && !_held) PlaceHandles();
}

void PlayMapInstanceEditHandler::PlaceHandles() {
    // One under the finger stays there.
    for (const Type type : allTypes) {
        if (_held != type) SetTouchObjectPosition(type);
    }
}

void PlayMapInstanceEditHandler::SetTouchObjectPosition(Type type) {
    const float distance = CameraDistance();
    const Vector3 direction = GetDirectionByType(type);
    Transform& handle = HandleOf(type);
    // At a distance of 20 the scale is 0.2 and the gap below is 0.4.
    handle.SetLocalScale(Vector3::One * (handleScale * distance));
    // The second argument must not run along the direction, so the upper handle takes the thing's
    // forward and the others its up.
    handle.SetPositionAndRotation(GetTouchObjectCenter() + direction * (HalfExtent(type) + handleOffset * distance),
                                  Quaternion::LookRotation(direction, type == Up ? Target().Forward() : Target().Up()));
}

Vector3 PlayMapInstanceEditHandler::GetDirectionOfAxis(Type type) const {
    if (type == Up) return Target().Up();
    return type == Right ? Target().Right() : Target().Forward();
}

Vector3 PlayMapInstanceEditHandler::GetDirectionByType(Type type) const {
    const Vector3 axis = GetDirectionOfAxis(type);
    // The axis points away from the camera when this product is positive. From z = -10, a thing at
    // the origin with forward (0, 0, 1) gives 10, so its handle goes to the -z side.
    const bool isBehind = Dot(Target().Position() - _services.Camera->GetTransform().Position(), axis) > 0;
    return isBehind ? -axis : axis;
}

float PlayMapInstanceEditHandler::HalfExtent(Type type) const {
    Vector3 extents = _target->RendererLocalBounds().Extents, scale = Target().LocalScale();
    return ComponentOf(extents, type) * ComponentOf(scale, type);
}

float PlayMapInstanceEditHandler::CameraDistance() const {
    return (_services.Camera->GetTransform().Position() - Target().Position()).Length();
}

Vector3 PlayMapInstanceEditHandler::GetTouchObjectCenter() const {
    return Target().TransformPoint(_target->RendererLocalBounds().Center);
}

Vector2 PlayMapInstanceEditHandler::GetScreenPosition(Vector3 world) const {
    const Vector3 point = _services.Camera->WorldToScreenPoint(world);
    return {point.x, point.y};
}

// Projects the finger's movement onto the screen image of one unit along the handle. If that image
// is (50, 0), a movement of (100, 30) gives 5000 / 2500 = 2 units.
float PlayMapInstanceEditHandler::Travel(Vector2 from, Vector2 to) const {
    const Transform& handle = HandleOf(*_held);
    const Vector2 metre =
        GetScreenPosition(handle.Position()) - GetScreenPosition(handle.Position() - handle.Forward());
    // An axis that points at the player leads nowhere on his screen.
    constexpr float shortest = 1;
    const float length = metre.Length();
    return length < shortest ? 0 : Dot(to - from, metre) / (length * length);
}

std::optional<InstanceEditTouchObjectType> PlayMapInstanceEditHandler::FindTouched(Vector2 position) const {
    std::array<Engine::RaycastHit, 32> hits;
    constexpr float farthest = 10'000;
    const Ray ray = _services.Camera->ScreenPointToRay({position.x, position.y, 0});
    const int count = Physics::RaycastAll(ray, farthest, hits, {.Layers = LayerMask(DisguiseColliderLayer)});
    std::optional<Type> nearest;
    float distance = farthest;
    // The nearest hit is searched for without relying on the order of the hits, and only colliders
    // under one of the handles count.
    for (const Engine::RaycastHit& hit : std::span(hits).first(static_cast<std::size_t>(count))) {
        for (const Type type : allTypes) {
            const auto& handle = _touchObjects[IndexOf(type)];
            if (!handle || hit.Distance >= distance || !hit.Collider->GetTransform().IsChildOf(*handle)) continue;
            nearest = type;
            distance = hit.Distance;
        }
    }
    return nearest;
}

bool PlayMapInstanceEditHandler::OnDragStarted(Vector2 position) {
    _held = _target ? FindTouched(position) : std::nullopt;
    return _held.has_value();
}

void PlayMapInstanceEditHandler::OnDragCompleted() {
    // The hold ends even if the thing is gone, and nothing is applied when no handle was held.
    if (!std::exchange(_held, std::nullopt) || !_target) return;
    _target->ApplyTransform();
}

}
