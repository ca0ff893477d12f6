#pragma once

#include "Engine/Entities/World.h"
#include "Engine/Objects/Component.h"
#include "World/Core/Fwd.h"

namespace Nimb::Game {

// Pairs a scene object with an entity, which holds the object's transform and goes with the object.
class NimbSceneObjectEntity : public Component {
public:
    // Objects that never were active go without OnDestroy.
    ~NimbSceneObjectEntity() override { Release(); }

    static NimbSceneObjectEntity& AddComponent(SceneObject& object, World& world, Entity entity);
    // With a new entity that has nothing but the transform.
    static NimbSceneObjectEntity& AddComponent(SceneObject& object, World& world);

    // The archetype of the entity has a Transform.
    void Init(World& world, Entity entity);
    Engine::Entity Entity() const { return _entity; }

    void OnDestroy() override { Release(); }

private:
    void Release();

    Handle<World> _world;
    Engine::Entity _entity;
};

}
