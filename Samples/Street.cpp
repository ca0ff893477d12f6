/*
 * Builds the "street" scene: a grid of roads with traffic, a lawn, a light and a camera that looks
 * down on a crossing. BuildStreet first binds the tables and the services of the world and only
 * then creates the Street component, which is injected with two of them. Its OnStart lays out the
 * tiles and hands the same map to the road factory and to the vehicles.
 */
#include "Base/Geometry/Cell.h"
#include "Base/Geometry/FrustumPlanes.h"
#include "Base/Geometry/TileMap.h"
#include "Data/Files/PathTranslator.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Rendering/Light.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Quality.h"
#include "Engine/Rendering/Renderer.h"
#include "Samples/CityEffects.h"
#include "World/Catalogs/RoadCatalogs.h"
#include "World/Core/RoamingSystems.h"
#include "World/Core/RoamingWorld.h"
#include "World/Land/RoadEntityFactory.h"
#include "World/StreetLife/StreetLifeInstaller.h"
#include "World/StreetLife/Vehicles/VehicleSpawnService.h"

// A few blocks of roads from nearby, with all that moves on them.
namespace Nimb::Samples {

using namespace Base;

namespace {

constexpr int BlockCount = 3, TilesPerBlock = 5;

// Crossroads at equal distances.
RoadTileMap LayRoads() {
    // The last coordinate is 3 * 5 = 15 and both loops include it, so roads run at 0, 5, 10 and 15
    // and the outer blocks are closed too. That makes 112 tiles: 64 in each direction, less the 16
    // crossings counted twice.
    constexpr int Last = BlockCount * TilesPerBlock;
    std::vector<RoadTileModel> tiles;
    for (int x = 0; x <= Last; ++x) {
        for (int z = 0; z <= Last; ++z) {
            const bool isAlongX = z % TilesPerBlock == 0, isAlongZ = x % TilesPerBlock == 0;
            if (!isAlongX && !isAlongZ) continue;
            // One bit for each neighbour that the road goes on to: 1 towards smaller x, 2 towards
            // smaller z, 4 towards larger x, 8 towards larger z. Tile (2, 0) gets 1 + 4 = 5, the
            // corner (0, 0) gets 4 + 8 = 12 and the crossing (5, 5) gets 15. The comparisons with
            // 0 and Last keep roads from leading off the grid.
            const int sides = (isAlongX && x > 0 ? 1 : 0) + (isAlongZ && z > 0 ? 2 : 0) +
                              (isAlongX && x < Last ? 4 : 0) + (isAlongZ && z < Last ? 8 : 0);
            tiles.emplace_back(CChunk2(x, z), ConnectionDigitArray(sides), 1, 0, false);
        }
    }
    return RoadTileMap(tiles);
}

class Street : public Component {
public:
    void OnStart() override {
        const RoadTileMap roads = LayRoads();
        // Roads and traffic must get the same origin and tiles, or vehicles would leave the roads.
        _roads->Create({0, 0}, roads.RoadTileModels());
        _traffic->Create({0, 0}, roads);
        AddLawn();
    }
    static void Describe(ComponentRecord<Street>& record) {
        using Self = Street;
        record.Injects<&Self::_roads, &Self::_traffic>();
    }

private:
    void AddLawn() {
        constexpr float Size = 1000;
        auto& lawn = SceneObject::Create<MeshRenderer>("Lawn");
        lawn.Owner().AddComponent<MeshFilter>().SharedMesh = Mesh::Quad();
        lawn.GetTransform().SetEulerAngles({90, 0, 0});
        lawn.GetTransform().SetLocalScale({Size, Size, 1});
        _grass.SetColor("_Color", {0.55f, 0.78f, 0.4f});
        lawn.SetSharedMaterial(&_grass);
    }

    Game::RoadEntityFactory* _roads = nullptr;
    Game::VehicleSpawnService* _traffic = nullptr;
    // The renderer is given the address of this material, so it is a member: a local one in
    // AddLawn would be gone on return.
    Material _grass{"Nimb/TextureOnly"};
};

void BindTables(Container& container) {
    const auto files = std::make_shared<Data::PathTranslator>(FindResource("SampleWorld") / "PatchData");
    container.BindSingle(files);
    container.BindSingle<Data::TableLoader>();
    // The loader is resolved right here, so it has to be bound before, and the files with it.
    Data::TableInstaller::InstallBindings(container, container.Resolve<Data::TableLoader>());
}

void BuildStreet(Scene& scene) {
    Container& container = scene.GetContainer();
    BindTables(container);
    // Everything is near enough to be in sight.
    container.BindSingle<FrustumFrameBuffer>();
    Game::RoamingWorld::InstallBindings(container);
    Game::StreetLifeInstaller::InstallBindings(container);
    container.BindSingle(*AssetCatalog::Instance().Load<Game::RoadCatalogRepo>("RoadCatalogRepo"));
    Game::RoamingSystems::Bind<Game::RoadEntityFactory>(container);
    SceneObject::Create<Street>("Street");
    SceneObject::Create<Light>("Sun");
    Quality().ShadowDistance = 300;
    Camera& camera = SceneObject::Create<Camera>("Camera");
    camera.FieldOfView = 42;
    camera.NearClipPlane = 5;
    camera.Owner().AddComponent<CityEffects>();
    const Quaternion turn = Quaternion::Euler(40, 30, 0);
    // 5 * 12 + 6 is 66 on both axes: with tiles 12 units wide, the middle of tile (5, 5), where
    // two roads cross. The camera is then moved back by 75 along its own line of sight, which
    // keeps the crossing in the middle of the picture whatever the turn.
    const Vector3 crossing{TilesPerBlock * 12 + 6, 0, TilesPerBlock * 12 + 6};
    camera.GetTransform().SetPositionAndRotation(crossing - turn * Vector3{0, 0, 75}, turn);
}

const RegisterScene registeredStreet("street", BuildStreet);

}

}
