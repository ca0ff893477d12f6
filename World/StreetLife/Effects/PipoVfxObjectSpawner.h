#pragma once

#include <unordered_map>
#include <vector>

#include "Base/Scenes/AnimationLayerBehaviour.h"
#include "Base/Types/FlagOwner.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/Pipos/IPipoAnimationEffects.h"
#include "World/StreetLife/Effects/PipoVfxEvent.h"

namespace Nimb::Game {

// Puts effects on a Pipo, mostly because its animation says so, and takes them off when the animation goes on. Errors
// of effects that animations ask for are logged.
class PipoVfxObjectSpawner : public Component, public IPipoAnimationEffects {
public:
    // One after the other. Throw what loading throws, and an IndexOutOfRangeException for a point that the skeleton
    // does not have; the rest is left out then.
    Task<> SpawnVfxObject(PipoVfxEvent* event);
    void DestroyVfxObject(PipoVfxEvent* event);
    void DestroyVfxObjectAll();
    void JumpToFrame(int frame);

    void SetIgnoreDestroyVfxAllFromAnimationEvent(bool ignore) override { _ignoresDestroyAll = ignore; }
    // Until all that animations asked for is there.
    Task<> WaitForLoadComplete();
    void Clear();

    // These stay until their owner takes them off, and follow the skeleton.
    Task<> SpawnExternVfx(FlagOwner key, PipoVfxEvent& event);
    void DestroyExternVfx(const FlagOwner& key);
    void DestroyExternVfxWithCategory(const std::string& category);
    bool IsExternVfxSpawned(const PipoVfxEvent& event) const;

    void OnAwake() override;
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<PipoVfxObjectSpawner>& record);

private:
    struct SpawnedVfxObject {
        bool DetachParticlesOnDestroy = false;
        // The state of the animator that it belongs to.
        int StateHash = 0;
    };
    struct ExternVfxInfo {
        FlagOwner Key;
        Handle<Engine::SceneObject> SceneObject;
        Handle<Transform> TransformToCopy;
        std::string Category;
    };

    void SpawnFromAnimation(PipoVfxEvent* event);
    void DestroyAllFromAnimation();
    void HandleOnStateChanged(int stateHash);
    void HandleOnStateEntered();
    Transform& FindSpawnRoot(const PipoVfxEvent::EventData& data) const;
    void DestroyVfxUnderParent(Transform* point, std::optional<int> stateHash = std::nullopt);
    void TryDestroy(SceneObject& effect);
    void Detach(SceneObject& effect);
    void RemoveExternVfx(FunctionRef<bool(const ExternVfxInfo&)> matches);

    Handle<PipoBaseSkeleton> _skeleton;
    Handle<Animator> _animator;
    Handle<Transform> _detachedEffectRoot;
    bool _ignoresDestroyAll = false;
    int _loadCount = 0;
    std::vector<Handle<Transform>> _possibleSpawnRoots;
    std::unordered_map<const SceneObject*, SpawnedVfxObject> _spawnedObjectInfos;
    std::vector<ExternVfxInfo> _spawnedExternVfx;
    Subscriptions _whileEnabled, _whileAlive;
};

}
