#pragma once

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Entities/World.h"
#include "Engine/Injection/Argument.h"
#include "Protocol/CellSimple.h"
#include "World/Streaming/Explore/Fwd.h"

namespace Nimb::Game {

// Shows each village as one enlarged building, the one that its owner has chosen to stand for it.
class VillageExploreObjectFactory : public Object {
public:
    VillageExploreObjectFactory(Named<World, "WorldExplore"> world, Named<Transform, "WorldExplore"> root,
                                StructureMeshCombiner& meshes, BuildingTemplateCachedLoader& buildings,
                                const ICoordTranslator& coords, const CellGroundRepo& ground,
                                const VillageExploreSettings& settings, const VillageExploreAssetCatalog& assets,
                                const UserRecord& player, const VillageExploreStreamerEventBus& events);

    // What the server has told of the zone's cells. The others are marked as empty.
    void Create(const FZone2& zone, const std::vector<Protocol::CellSimple>& cells);

private:
    struct Site {
        FZone2 Zone;
        FCell2 Cell;
        // The render group of all that stands there.
        Entity Group;
    };

    void CreateOwnedVillage(const Site& site, const Protocol::CellSimple& summary);
    void CreateEmptyVillage(const Site& site);
    Entity CreateGroup(const Site& site, const Protocol::CellSimple& summary);
    void CreatePlate(const Site& site, bool isOwn);
    void CreateLight(const Site& site);
    void AddSignatureBuilding(const StructureModel& structure, Transform& parent);
    // Lets the object stand on the globe, and go with its zone.
    void Attach(SceneObject& object, const Site& site);

    EntityManager& Entities() { return _world.Entities(); }

    World& _world;
    Transform& _root;
    StructureMeshCombiner& _meshes;
    const BuildingTemplate* _home;
    const ICoordTranslator& _coords;
    const CellGroundRepo& _ground;
    const float _signatureSize;
    const VillageExploreAssetCatalog& _assets;
    const UserRecord& _player;
    const VillageExploreStreamerEventBus& _events;
};

}
