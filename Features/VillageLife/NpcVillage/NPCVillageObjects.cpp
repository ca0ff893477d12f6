/*
 * Fills a village with walls, decorations, waypoints and usable objects from the model sets of the
 * mode. The shared base makes a root at the village's corner in OnStart and hands it to Create,
 * where each creator places its children in local coordinates. Walls and waypoints exist when
 * Create returns; decorations and interaction objects are loaded by tasks that go on afterwards.
 * OnDestroy cancels those tasks and destroys the root with all that hangs on it.
 */
#include "Features/VillageLife/NpcVillage/NPCVillageObjects.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Records/VillageModels.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Features/VillageLife/NpcVillage/NPCInteractionBehaviour.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

namespace {

// The base class is not registered, being abstract: it leaves Create to the four creators here.
const RegisterComponent<VillageColliderCreator> registeredVillageColliderCreator;
const RegisterComponent<NPCVillageDecoTemplateCreator> registeredNPCVillageDecoTemplateCreator;
const RegisterComponent<NPCVillageWaypointCreator> registeredNPCVillageWaypointCreator;
const RegisterComponent<VillageInteractionObjectCreator> registeredVillageInteractionObjectCreator;

template <class Model>
void Place(Transform& object, const Model& model, Quaternion rotation) {
    // Models measure from the village's corner, so everything is set relative to the root and not
    // to the world.
    object.SetLocalPosition(model.Position);
    object.SetLocalRotation(rotation);
    object.SetLocalScale(model.Scale);
}

Transform& AddChild(const std::string& name, Transform& root) {
    Transform& child = SceneObject::Create(name).GetTransform();
    child.SetParent(&root);
    return child;
}

// While it still stands as it was made, so that the box turns and grows with it.
void AddBoxAround(SceneObject& object) {
    const Vector3 place = object.GetTransform().Position();
    // Starts from a small box at the object's own place, so that an object without renderers still
    // gets a collider.
    Bounds bounds{place, Vector3::One / 2};
    for (const Renderer* renderer : object.GetComponentsInChildren<Renderer>()) {
        bounds = bounds.Encapsulating(renderer->WorldBounds());
    }
    auto& box = object.AddComponent<BoxCollider>();
    // Turns the world height of the centre into one relative to the object: standing at y = 2 with
    // bounds centred at y = 2.9, it gets 0.9. Sideways the box stays centred on the object, even
    // if its renderers lean to one side.
    box.SetCenter({0, bounds.Center.y - place.y, 0});
    box.SetSize(bounds.Size());
}

}

void NPCVillageObjectCreator::OnStart() {
    Transform& root = AddChild(Class().Name, *_worldRoot);
    root.SetPosition(_coordTranslator->ToFloating(_inputs->VillageRecord->ChunkMin()).ToUnit3F());
    // Kept so that OnDestroy can remove the whole root, including what arrives under it later.
    _root = root.Owner();
    Create(root);
}

void NPCVillageObjectCreator::OnDestroy() {
    // Cancelled before the root is destroyed, so that a load still under way does not go on to
    // place its object there.
    _life.CancelAndDispose();
    Destroy(_root.Get());
}

void NPCVillageObjectCreator::Describe(ComponentRecord<NPCVillageObjectCreator>& record) {
    using Self = NPCVillageObjectCreator;
    record.Injects<&Self::_worldRoot, &Self::_coordTranslator, &Self::_inputs>();
}

void VillageColliderCreator::Create(Transform& root) {
    for (const VillageColliderModel& model : *_models) {
        Transform& wall = AddChild("Village Box Collider", root);
        Place(wall, model, model.Rotation());
        wall.Owner().Layer = DisguiseColliderLayer;
        auto& box = wall.Owner().AddComponent<BoxCollider>();
        box.SetCenter(model.ColliderCenter);
        box.SetSize(model.ColliderSize);
    }
}

void VillageColliderCreator::Describe(ComponentRecord<VillageColliderCreator>& record) {
    // The base's OnStart needs its own injected fields, so each creator has to take over the
    // base's description too.
    record.Extends<NPCVillageObjectCreator>();
    record.Injects<&VillageColliderCreator::_models>();
}

void NPCVillageDecoTemplateCreator::Create(Transform& root) {
    // The loads are not awaited, so decorations appear in whatever order they finish. Each task
    // gets its own copy of the model.
    for (const NPCVillageDecoTemplateModel& model : *_models) SpawnDecoTemplate(model, root, Life());
}

Task<> NPCVillageDecoTemplateCreator::SpawnDecoTemplate(NPCVillageDecoTemplateModel model, Handle<Transform> root,
                                                        CancellationToken token) {
    const Handle<SceneObject> original =
        co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<SceneObject>(model.CataloguedKey));
    // The mode may have ended during the load; stopping here keeps the template from being
    // instantiated under a root that is gone.
    token.ThrowIfRequested();
    Place(Templates::Instantiate(*original, root.Get()).GetTransform(), model, model.Rotation);
}

void NPCVillageDecoTemplateCreator::Describe(ComponentRecord<NPCVillageDecoTemplateCreator>& record) {
    record.Extends<NPCVillageObjectCreator>();
    record.Injects<&NPCVillageDecoTemplateCreator::_models>();
}

void NPCVillageWaypointProvider::RegisterAll(const Transform& parent) {
    for (int i = 0; i < parent.ChildCount(); ++i) {
        Transform& waypoint = parent.GetChild(i);
        // A name already present keeps its first waypoint, since emplace does not overwrite. If
        // two children are called Gate, Get returns the one with the lower index.
        _waypoints.emplace(waypoint.Owner().Name, waypoint);
    }
}

Transform& NPCVillageWaypointProvider::Get(const std::string& name) const {
    const auto found = _waypoints.find(name);
    if (found == _waypoints.end()) throw KeyNotFoundException("No place of the village is called " + name);
    return *found->second;
}

void NPCVillageWaypointCreator::Create(Transform& root) {
    for (const NPCVillageWaypointModel& model : *_models) {
        AddChild(model.Name, root).SetLocalPosition(model.Position);
    }
    // Must follow the loop, as it only sees children that exist now. The root belongs to this
    // creator alone, so nothing but waypoints is registered.
    _provider->RegisterAll(root);
}

void NPCVillageWaypointCreator::Describe(ComponentRecord<NPCVillageWaypointCreator>& record) {
    using Self = NPCVillageWaypointCreator;
    record.Extends<NPCVillageObjectCreator>();
    record.Injects<&Self::_models, &Self::_provider>();
}

void VillageInteractionObjectCreator::Create(Transform& root) {
    for (const VillageInteractionObjectModel& model : *_models) SpawnAsync(model, root, Life());
}

Task<> VillageInteractionObjectCreator::SpawnAsync(VillageInteractionObjectModel model, Handle<Transform> root,
                                                   CancellationToken token) {
    // Nobody else may have his name, or he could not speak.
    const VillageInteractionObjectWish wish{model.Key, model.Name.empty() ? Guid::New().ToString() : model.Name};
    // Both ways take the same wish, root and token; only the Pipo way needs the template as well.
    const Handle<SceneObject> object =
        _spawner->IsPipo(model.Key)
            ? co_await IfAlive(*this, _spawner->SpawnPipoAsync(_npcPipoTemplate, wish, root, token))
            : co_await IfAlive(*this, _spawner->SpawnAsync(wish, root, token));
    if (_createCollider) AddBoxAround(*object);
    Place(object->GetTransform(), model, model.Rotation);
    object->Name = wish.Name;
    // Raised last, so listeners find the object placed and named. They get the name from the
    // model, which is empty for a nameless object, and not the generated one.
    _eventBus->OnSpawnedInteractionObject(*object, model.Name);
}

void VillageInteractionObjectCreator::Describe(ComponentRecord<VillageInteractionObjectCreator>& record) {
    using Self = VillageInteractionObjectCreator;
    record.Extends<NPCVillageObjectCreator>();
    record.Fields<&Self::_npcPipoTemplate, &Self::_createCollider>();
    record.Injects<&Self::_models, &Self::_spawner, &Self::_eventBus>();
}

}
