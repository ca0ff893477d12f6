#pragma once

#include <array>
#include <optional>

#include "Engine/Core/Rotation.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Features/MapEditor/Editing/Handles/IInstanceEditHandler.h"

namespace Nimb::Engine {
class Camera;
}

namespace Nimb::Game {

class PlayMapBorder;

// The axis of the thing that a handle stands for.
enum class InstanceEditTouchObjectType { Up, Right, Forward };

// Handles at the sides of a thing that the player sees, as large on the screen from wherever he looks.
class PlayMapInstanceEditHandler : public Object, public IInstanceEditHandler {
public:
    struct Services {
        Named<Engine::Camera, "WorldCamera"> Camera;
        const PlayMapEditModePivotContainer& Pivots;
        const PlayMapEditorRootProvider& Root;
        const PlayMapBorder& Border;
    };

    explicit PlayMapInstanceEditHandler(const Services& services) : _services(services) {}

    void OnSelectInstance(PlayMapInstanceEdited& instance) override;
    void UnSelectInstance() override;
    bool OnDragStarted(Vector2 position) override;
    void OnDragCompleted() override;
    void UpdateHandles() override;

protected:
    using Type = InstanceEditTouchObjectType;
    // In the order of the types.
    using HandleTemplates = std::array<const SceneObject*, 3>;

    virtual HandleTemplates Originals() const { return {}; }
    virtual void CreateTouchObjects();
    virtual void DestroyObjects();
    virtual void PlaceHandles();

    PlayMapInstanceEdited& TargetInstance() const { return *_target; }
    Transform& Target() const;
    bool HasTarget() const { return static_cast<bool>(_target); }
    // The one that is held.
    Type Held() const { return *_held; }
    Transform& HandleOf(Type type) const { return *_touchObjects[static_cast<std::size_t>(type)]; }
    Vector2 GetScreenPosition(Vector3 world) const;
    // Along the axis, to the side from which the player looks at the thing.
    Vector3 GetDirectionByType(Type type) const;
    Vector3 GetDirectionOfAxis(Type type) const;
    // From the middle of the thing to its side.
    float HalfExtent(Type type) const;
    Vector3 GetTouchObjectCenter() const;
    float CameraDistance() const;
    // How far a movement of the finger leads along the axis of the held handle.
    float Travel(Vector2 from, Vector2 to) const;
    void SetTouchObjectPosition(Type type);

    const Services& _services;

private:
    std::optional<Type> FindTouched(Vector2 position) const;

    Handle<PlayMapInstanceEdited> _target;
    std::array<Handle<Transform>, 3> _touchObjects;
    std::optional<Type> _held;
};

// The size of the vector along the axis.
float& ComponentOf(Vector3& vector, InstanceEditTouchObjectType type);

}
