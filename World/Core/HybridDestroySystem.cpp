/*
 * Acts on scene objects after their entities have gone, by way of a second component. While an
 * entity has a tag, Remember puts a note on it that points to its scene object. A note found
 * without its tag means that the entity is on its way out, so the object is destroyed or switched
 * off and the note removed.
 */
#include "World/Core/HybridDestroySystem.h"

#include "Engine/Objects/SceneObject.h"
#include "World/Core/Components/SceneLinks.h"

namespace Nimb::Game {

void HybridDestroySystem::OnCreate() {
    // Leaving out entities that have a note already means that each is noted once, not in every
    // frame.
    _toAddDestroy =
        Query(With<const NeedDestroyHybridComponent, const Transform>().Without<NeedDestroyHybridStateComponent>());
    _toAddDisable =
        Query(With<const NeedDisableHybridComponent, const Transform>().Without<NeedDisableHybridStateComponent>());
    _toDestroy = Query(With<const NeedDestroyHybridStateComponent>().Without<NeedDestroyHybridComponent>());
    _toDisable = Query(With<const NeedDisableHybridStateComponent>().Without<NeedDisableHybridComponent>());
}

void HybridDestroySystem::OnUpdate() {
    Remember<NeedDestroyHybridComponent, NeedDestroyHybridStateComponent>(_toAddDestroy);
    Remember<NeedDisableHybridComponent, NeedDisableHybridStateComponent>(_toAddDisable);
    DestroySceneObjects();
    DisableSceneObjects();
}

template <class Tag, class Note>
void HybridDestroySystem::Remember(const EntityQuery& tagged) {
    // Taken as a copy, since adding the note moves the entities out of the very query that found
    // them.
    const NativeArray<Entity> entities = tagged.ToEntities();
    Entities().AddComponent<Note>(entities.Span());
    for (const Entity entity : entities) {
        // With an empty transform handle the entity still gets its note, but without a target,
        // which is why a target is checked before it is switched off.
        if (Transform* transform = Entities().GetComponent<Transform>(entity).Get()) {
            Entities().EditComponent<Note>(entity).Target = transform->Owner();
        }
    }
}

void HybridDestroySystem::DestroySceneObjects() {
    // Copied out before the notes are removed, since the targets are known from nowhere else.
    const auto notes = _toDestroy.ToComponents<NeedDestroyHybridStateComponent>();
    // First, since objects that go destroy what is left of their entities.
    Entities().RemoveComponent<NeedDestroyHybridStateComponent>(_toDestroy);
    for (const NeedDestroyHybridStateComponent& note : notes) Destroy(note.Target.Get());
}

void HybridDestroySystem::DisableSceneObjects() {
    const auto notes = _toDisable.ToComponents<NeedDisableHybridStateComponent>();
    Entities().RemoveComponent<NeedDisableHybridStateComponent>(_toDisable);
    for (const NeedDisableHybridStateComponent& note : notes) {
        if (note.Target) note.Target->SetActive(false);
    }
}

void HybridDestroySystem::OnDestroy() {
    // When the system ends, the tag no longer matters: objects of entities that still live go too.
    // Those noted only for switching off are left alone.
    const EntityQuery all = Query(With<const NeedDestroyHybridStateComponent>());
    for (const NeedDestroyHybridStateComponent& note : all.ToComponents<NeedDestroyHybridStateComponent>()) {
        Destroy(note.Target.Get());
    }
}

}
