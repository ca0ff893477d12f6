/*
 * Spawns effects when animation clips ask for them and removes them when their state or clip ends.
 * A spawn request loads the templates one by one, places copies under the spawn roots and notes
 * the animator state they belong to. Every removal goes through Remove, which either destroys the
 * object at once or moves it to a separate root until its particles have faded. Materials are
 * swapped for counted copies on spawning and given back before the object is destroyed, so custom
 * lighting can change them without touching the originals.
 */
#include "World/DayNight/Effects/GenericVfxObjectSpawner.h"

#include "Base/Scenes/AnimationLayerBehaviour.h"
#include "Base/Scenes/SceneObjects.h"
#include "Base/Scenes/Tasks.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Animation/AnimationClip.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<GenericVfxObjectSpawner> registeredGenericVfxObjectSpawner;
constexpr DebugLogger genericVfxLogger{"GenericVfxObjectSpawner"};
constexpr const char* destroyAllFunction = "DestroyVfxObjectAll";

// Throws before any task starts. SpawnAsync itself would end silently on a null event.
void CheckVfxEvent(const GenericVfxEvent* event) {
    if (event) return;
    throw MissingObjectException("SpawnVfxObject 애니메이션 이벤트에 GenericVfxEvent 에셋이 지정되어있지 않습니다.");
}

// A copy, since children move while they are removed.
std::vector<Handle<SceneObject>> ChildrenOf(const Transform& root) {
    std::vector<Handle<SceneObject>> children;
    for (int i = 0; i < root.ChildCount(); ++i) children.emplace_back(root.GetChild(i).Owner());
    return children;
}

}

void GenericVfxObjectSpawner::OnEnable() {
    if (!_animator || !_animator->Controller()) return;
    auto* layer = _animator->GetBehaviour<AnimationLayerBehaviour>();
    if (!layer) {
        genericVfxLogger.Error(this, "AnimationLayerBehaviour 가 현재 애니메이터에 존재하지 않습니다.");
        return;
    }
    // A change of state removes the effects of the state passed in; entering one makes sure its
    // clip cleans up at its end. OnDisable disposes of both, so enabling again does not subscribe
    // twice.
    _subscriptions += layer->OnStateChanged.Subscribe([this](int hash) { HandleOnStateChanged(hash); });
    _subscriptions += layer->OnStateEntered.Subscribe([this](int) { HandleOnStateEntered(); });
}

// This root is created without a parent, so it does not go away with this object. Effects still
// fading under it end here.
void GenericVfxObjectSpawner::OnDestroy() { Destroy(_detachedEffectRoot.Get()); }

void GenericVfxObjectSpawner::SpawnVfxObject(GenericVfxEvent* event) {
    CheckVfxEvent(event);
    WithExceptionLogger(SpawnAsync(event));
}

Task<> GenericVfxObjectSpawner::SpawnAsync(Handle<GenericVfxEvent> event) {
    for (std::size_t i = 0; event && i < event->DataList.size(); ++i) {
        const SceneObject* original = co_await event->DataList[i].LoadTemplateAsync();
        // The spawner or the event may have been destroyed during the load, so both are checked
        // before anything is touched.
        if (!IsAlive() || !event) co_return;
        // Ends the whole task, so the entries after a missing one are not spawned.
        if (!original) throw FileNotFoundException("파일을 찾지 못했습니다 (" + event->Name + ")");
        Spawn(*original, event->DataList[i]);
    }
}

void GenericVfxObjectSpawner::Spawn(const SceneObject& original, const GenericVfxEvent::EventData& data) {
    // An index without a root throws, and so does a negative one, which the cast turns into a huge
    // number.
    Transform& root = *_spawnRoots.at(static_cast<std::size_t>(data.VfxIndex));
    SceneObject& object = Templates::Instantiate(original, &root);
    SetLayerRecursively(object, Owner().Layer, Inactive::Skipped);
    TakeMaterials(object);
    // The state is the one current after the load, which may have taken several frames.
    _spawnedObjectInfos[&object] = {data.DetachVfxOnDestroy, _animator->CurrentState().ShortNameHash};
}

void GenericVfxObjectSpawner::TakeMaterials(const SceneObject& object) {
    for (Renderer* renderer : object.GetComponentsInChildren<Renderer>(Inactive::Included)) {
        const Material* shared = renderer->SharedMaterial();
        if (!shared) continue;
        Material& copy = _materialCollection.IncreaseRefCount(*shared);
        // ApplyLighting reaches the copies that exist when it is called, so a later one gets the
        // last lighting here.
        if (_latestCustomLighting) _latestCustomLighting->Apply(copy);
        renderer->SetSharedMaterial(&copy);
    }
}

// The renderers must still hold the copies from TakeMaterials, so this has to run before the
// object is destroyed.
void GenericVfxObjectSpawner::ReturnMaterial(const SceneObject& object) {
    for (const Renderer* renderer : object.GetComponentsInChildren<Renderer>(Inactive::Included)) {
        _materialCollection.DecreaseRefCountWithInstanceMaterial(renderer->SharedMaterial());
    }
}

void GenericVfxObjectSpawner::DestroyVfxObject(GenericVfxEvent* event) {
    CheckVfxEvent(event);
    for (const GenericVfxEvent::EventData& data : event->DataList) {
        // Nobody can have spawned what was never loaded.
        if (data.TemplateName.empty()) continue;
        for (const auto& child : ChildrenOf(*_spawnRoots.at(static_cast<std::size_t>(data.VfxIndex)))) {
            // Looks for the template's name anywhere in the child's name, so "Spark" also removes
            // a "BigSpark" under the same root.
            if (child && child->Name.find(data.TemplateName) != std::string::npos) Remove(*child);
        }
    }
}

void GenericVfxObjectSpawner::DestroyVfxObjectAll() {
    for (const Handle<Transform>& root : _spawnRoots) DestroyVfxUnderParent(*root, AnyState);
}

// Removes the children spawned in the state hash, and those without an entry. With a hash of 7, a
// child of state 7 goes, one of state 9 stays and an unknown one goes. AnyState removes them all.
void GenericVfxObjectSpawner::DestroyVfxUnderParent(const Transform& root, int hash) {
    for (const Handle<SceneObject>& child : ChildrenOf(root)) {
        if (!child) continue;
        const auto spawned = _spawnedObjectInfos.find(child.Get());
        const bool isOfOtherState = spawned != _spawnedObjectInfos.end() && spawned->second.StateHash != hash;
        if (hash == AnyState || !isOfOtherState) Remove(*child);
    }
}

void GenericVfxObjectSpawner::HandleOnStateChanged(int hash) {
    // A state may follow itself.
    if (hash == _animator->CurrentState().ShortNameHash) return;
    for (const Handle<Transform>& root : _spawnRoots) DestroyVfxUnderParent(*root, hash);
}

void GenericVfxObjectSpawner::HandleOnStateEntered() {
    AnimationClip* clip = _animator->CurrentClip();
    // Adds an event at the end of the clip that calls DestroyVfxObjectAll by name. The check keeps
    // it to one event, however often the state is entered.
    if (clip && !clip->HasEvent(destroyAllFunction)) clip->AddEvent({clip->Length, destroyAllFunction, {}});
}

void GenericVfxObjectSpawner::Remove(SceneObject& object) {
    const auto spawned = _spawnedObjectInfos.find(&object);
    const bool isDetached = spawned != _spawnedObjectInfos.end() && spawned->second.DetachParticlesOnDestroy;
    // The map is keyed by address, so an entry left behind could be taken for that of a later
    // object at the same place. The flag is read first because erasing invalidates the iterator.
    if (spawned != _spawnedObjectInfos.end()) _spawnedObjectInfos.erase(spawned);
    if (isDetached) return Detach(object);
    ReturnMaterial(object);
    Destroy(&object);
}

void GenericVfxObjectSpawner::Detach(SceneObject& object) {
    if (!_detachedEffectRoot) _detachedEffectRoot = SceneObject::Create("DetachedEffectRoot - " + Name());
    // Leaving the spawn root also means that later removals no longer find the object, so it is
    // not removed twice.
    object.GetTransform().SetParent(&_detachedEffectRoot->GetTransform(), Keep::WorldPlace);
    WithExceptionLogger(DestroyWhenFaded(object));
}

Task<> GenericVfxObjectSpawner::DestroyWhenFaded(Handle<SceneObject> object) {
    std::vector<Handle<ParticleSystem>> systems;
    for (ParticleSystem* system : object->GetComponentsInChildren<ParticleSystem>(Inactive::Included)) {
        // The loop visits the systems of the children itself, so each stops just its own.
        system->Stop(WithChildren::No);
        systems.emplace_back(system);
    }
    for (const Handle<ParticleSystem>& system : systems) {
        // Waits at least one frame for each system, so three systems take three frames or more. A
        // system that is gone ends its wait.
        do {
            co_await NextFrame();
        } while (system && system->ParticleCount() > 0);
    }
    if (!object) co_return;
    // The copies belong to the collection of this component, which can be used only while it is
    // alive.
    if (IsAlive()) ReturnMaterial(*object);
    Destroy(object.Get());
}

void GenericVfxObjectSpawner::JumpToFrame(int frame) {
    // Frame 90 is 1.5 seconds into the current state. The update by 0 applies the new time at
    // once.
    _animator->PlayInFixedTime(_animator->CurrentState().ShortNameHash, 0, static_cast<float>(frame) / 60);
    _animator->Update(0);
}

void GenericVfxObjectSpawner::ApplyLighting(const CustomLighting& lighting) {
    _latestCustomLighting = lighting;
    for (Material* material : _materialCollection.ExposeInstanceMaterials()) lighting.Apply(*material);
}

void GenericVfxObjectSpawner::Describe(ComponentRecord<GenericVfxObjectSpawner>& record) {
    using Self = GenericVfxObjectSpawner;
    record.Fields<&Self::_spawnRoots, &Self::_animator>();
    record.Operations<&Self::SpawnVfxObject, &Self::DestroyVfxObject>();
    // Must be the name that HandleOnStateEntered writes into the clips, or their last event would
    // find no operation.
    record.Operation(destroyAllFunction, &Self::DestroyVfxObjectAll);
    record.Operations<&Self::JumpToFrame>();
}

}
