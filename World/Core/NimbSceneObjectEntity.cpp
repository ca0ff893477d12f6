/*
 * Ties a scene object and an entity together from both sides: Init puts the object's transform on
 * the entity, and Release destroys the entity when the object goes. Release forgets the world and
 * the entity afterwards, so the destructor does nothing more when OnDestroy has run before it.
 */
#include "World/Core/NimbSceneObjectEntity.h"

#include "Engine/Objects/SceneObject.h"
#include "World/Core/Components/SceneLinks.h"

namespace Nimb::Game {

NimbSceneObjectEntity& NimbSceneObjectEntity::AddComponent(SceneObject& object, World& world, Engine::Entity entity) {
    auto& added = object.AddComponent<NimbSceneObjectEntity>();
    added.Init(world, entity);
    return added;
}

NimbSceneObjectEntity& NimbSceneObjectEntity::AddComponent(SceneObject& object, World& world) {
    EntityManager& entities = world.Entities();
    return AddComponent(object, world, entities.CreateEntity(entities.CreateArchetype<Transform>()));
}

void NimbSceneObjectEntity::Init(World& world, Engine::Entity entity) {
    _world = world;
    _entity = entity;
    world.Entities().SetObject<Transform>(entity, GetTransform());
}

void NimbSceneObjectEntity::Release() {
    // The world may have ended before the object, and then there is no entity left to destroy.
    if (_world && _world->IsCreated()) {
        EntityManager& entities = _world->Entities();
        // Else the object would be destroyed once more.
        if (entities.Exists(_entity)) entities.RemoveComponent<NeedDestroyHybridStateComponent>(_entity);
        entities.DestroyEntity(_entity);
    }
    _world = nullptr;
    _entity = Engine::Entity::Null;
}

}
