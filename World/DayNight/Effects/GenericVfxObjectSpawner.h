#pragma once

#include <optional>
#include <unordered_map>

#include "Base/Scenes/CustomLighting.h"
#include "Base/Scenes/InstanceMaterialCollection.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/DayNight/Effects/GenericVfxEvent.h"

namespace Nimb::Game {

// Shows the effects that the clips of an animator ask for. They end with the state that began them, and with its clip.
class GenericVfxObjectSpawner : public Component, public ICustomLightRenderer {
public:
    // Clips call these by name. One without its event is an error.
    void SpawnVfxObject(GenericVfxEvent* event);
    void DestroyVfxObject(GenericVfxEvent* event);
    void DestroyVfxObjectAll();
    // Of 60 a second.
    void JumpToFrame(int frame);

    void ApplyLighting(const CustomLighting& lighting) override;
    void OnEnable() override;
    void OnDisable() override { _subscriptions.Dispose(); }
    void OnDestroy() override;
    static void Describe(ComponentRecord<GenericVfxObjectSpawner>& record);

private:
    struct SpawnedVfxObject {
        bool DetachParticlesOnDestroy;
        int StateHash;
    };
    static constexpr int AnyState = -1;

    Task<> SpawnAsync(Handle<GenericVfxEvent> event);
    void Spawn(const SceneObject& original, const GenericVfxEvent::EventData& data);
    void TakeMaterials(const SceneObject& object);
    void ReturnMaterial(const SceneObject& object);

    void HandleOnStateChanged(int hash);
    void HandleOnStateEntered();
    void DestroyVfxUnderParent(const Transform& root, int hash);
    void Remove(SceneObject& object);
    void Detach(SceneObject& object);
    Task<> DestroyWhenFaded(Handle<SceneObject> object);

    std::vector<Handle<Transform>> _spawnRoots;
    Handle<Animator> _animator;
    Handle<SceneObject> _detachedEffectRoot;
    std::optional<CustomLighting> _latestCustomLighting;
    std::unordered_map<const SceneObject*, SpawnedVfxObject> _spawnedObjectInfos;
    InstanceMaterialCollection _materialCollection;
    Subscriptions _subscriptions;
};

}
