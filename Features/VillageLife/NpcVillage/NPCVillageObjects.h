#pragma once

#include <map>
#include <string>

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Cancellation.h"
#include "Features/VillageLife/Fwd.h"
#include "Features/VillageLife/NpcVillage/VillageInteractionObjectSpawner.h"

namespace Nimb::Base {
struct NPCVillageDecoTemplateModel;
struct NPCVillageDecoTemplateModelSet;
struct NPCVillageWaypointModelSet;
struct VillageColliderModelSet;
struct VillageInteractionObjectModel;
struct VillageInteractionObjectModelSet;
}

// What stands in a village of non-player characters besides its buildings. Each of these puts one kind of it into its
// place, and takes it away with the mode.
namespace Nimb::Game {

class NPCVillageObjectCreator : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<NPCVillageObjectCreator>& record);

protected:
    // The root stands at the corner of the village, from which the file measures.
    virtual void Create(Transform& root) = 0;
    CancellationToken Life() const { return _life.Token(); }

private:
    Named<Transform, "WorldRoaming"> _worldRoot;
    const ICoordTranslator* _coordTranslator = nullptr;
    const PipoControlModeInputModel* _inputs = nullptr;
    Handle<SceneObject> _root;
    CancellationSource _life;
};

// Walls that nobody sees.
class VillageColliderCreator : public NPCVillageObjectCreator {
public:
    static void Describe(ComponentRecord<VillageColliderCreator>& record);

private:
    void Create(Transform& root) override;

    const VillageColliderModelSet* _models = nullptr;
};

class NPCVillageDecoTemplateCreator : public NPCVillageObjectCreator {
public:
    static void Describe(ComponentRecord<NPCVillageDecoTemplateCreator>& record);

private:
    void Create(Transform& root) override;
    Task<> SpawnDecoTemplate(NPCVillageDecoTemplateModel model, Handle<Transform> root, CancellationToken token);

    const NPCVillageDecoTemplateModelSet* _models = nullptr;
};

// Places of the village that have a name.
class NPCVillageWaypointProvider : public Object {
public:
    // All children of the parent.
    void RegisterAll(const Transform& parent);
    // Throws a KeyNotFoundException.
    Transform& Get(const std::string& name) const;

private:
    std::map<std::string, Handle<Transform>> _waypoints;
};

class NPCVillageWaypointCreator : public NPCVillageObjectCreator {
public:
    static void Describe(ComponentRecord<NPCVillageWaypointCreator>& record);

private:
    void Create(Transform& root) override;

    const NPCVillageWaypointModelSet* _models = nullptr;
    NPCVillageWaypointProvider* _provider = nullptr;
};

// The people, and whatever else the player can use there.
class VillageInteractionObjectCreator : public NPCVillageObjectCreator {
public:
    static void Describe(ComponentRecord<VillageInteractionObjectCreator>& record);

private:
    void Create(Transform& root) override;
    Task<> SpawnAsync(VillageInteractionObjectModel model, Handle<Transform> root, CancellationToken token);

    Handle<SceneObject> _npcPipoTemplate;
    // So that they can be tapped, and nobody walks through them.
    bool _createCollider = false;
    const VillageInteractionObjectModelSet* _models = nullptr;
    VillageInteractionObjectSpawner* _spawner = nullptr;
    VillageInteractionObjectEventBus* _eventBus = nullptr;
};

}
