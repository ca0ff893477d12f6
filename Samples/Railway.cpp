/*
 * Lays a closed loop of track, derives the rails from it, and drives a train of four cars around
 * it. BuildAsync waits for the block bundle, then LayTracks shows each track and also records it
 * in the buffer of an entity, for TrainRailFactory to work from. The cars come last, because Start
 * looks up their first track in _rails. From then on each RailCar moves by itself in OnUpdate, and
 * only their equal pace keeps the train together.
 */
#include "Data/Files/PathTranslator.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Entities/World.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Rendering/Light.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Quality.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/Assets/AssetCatalogUtils.h"
#include "Framework/Assets/BlockTemplateLoader.h"
#include "Model/Events/GameEventBus.h"
#include "Samples/CityEffects.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/Components/Blocks.h"
#include "World/StreetLife/Trains/TrainRailData.h"
#include "World/StreetLife/Trains/TrainRailFactory.h"

// A train that finds its way around a loop of tracks.
namespace Nimb::Samples {

using namespace Game;

namespace {

constexpr BlockKey straightTrack(233), curvedTrack(234), locomotive(235), wagon(236), roundTree(216), flowers(221);

// Tracks are four metres long. The corners lie at the ends of the loop.
std::vector<BlockNode> LayLoop(int width, int length) {
    std::vector<BlockNode> tracks;
    const auto add = [&](BlockKey key, int x, int z, float yaw) {
        const FixedRotation turn = FixedRotation::Round(Quaternion::Euler(0, yaw, 0));
        // Eight grid steps make one track of four metres, so x = 3 becomes step 24, which is 12
        // metres.
        tracks.emplace_back(key, BlockPlacement(BlockCoord3(x * 8, z * 8, 0), turn.Pack()));
    };
    // Straight tracks fill the sides between the corners, along z at yaw 0 and along x at yaw 90.
    // LayLoop(8, 5) lays 2 * 7 + 2 * 4 = 22 of them, which makes 26 tracks with the corners.
    for (int x = 1; x < width; ++x) add(straightTrack, x, 0, 90), add(straightTrack, x, length, 90);
    for (int z = 1; z < length; ++z) add(straightTrack, 0, z, 0), add(straightTrack, width, z, 0);
    // Unturned, the curve joins the sides towards +x and -z, which suits the corner at (0,
    // length). Each further 90 degrees suits the next corner, clockwise from above.
    add(curvedTrack, 0, 0, 270), add(curvedTrack, width, 0, 180);
    add(curvedTrack, width, length, 90), add(curvedTrack, 0, length, 0);
    return tracks;
}

// One car of the train. All of them go at the same speed.
class RailCar : public Component {
public:
    // Must be called before the first update, as _rails is null until then. AddCar places the car
    // first, since the search for its track begins with its object. The 0.5 matches that place,
    // the middle of a track.
    void Start(const Game::TrainRailData& rails) {
        _rails = &rails;
        _way = rails.GetStartNodeData(Owner());
        _travelled = 0.5f;
    }
    void OnUpdate() override {
        constexpr float tracksPerSecond = 2;
        // _travelled runs from 0 to 1 along one track, and what is left over carries on to the
        // next. After a slow frame of one second, 0.5 becomes 2.5, so two tracks are passed and
        // 0.5 remains.
        for (_travelled += Time::Delta() * tracksPerSecond; _travelled > 1; --_travelled) {
            _way = _rails->GetNextNodeData(*_way.PrevPoint, *_way.NextPoint);
        }
        const Vector3 from = ToFloat(*_way.PrevPoint), to = ToFloat(*_way.NextPoint);
        // Blending twice gives a quadratic curve that is pulled towards Middle. On a corner from
        // (30, 20) to (32, 18) in x and z, halfway gives (31, 20) and (32, 19), which puts the car
        // at (31.5, 19.5). The point called behind lies further along, so the difference points
        // the way the car goes.
        const Vector3 before = Lerp(from, Middle(), _travelled), behind = Lerp(Middle(), to, _travelled);
        GetTransform().SetPositionAndRotation(Lerp(before, behind, _travelled),
                                              Quaternion::LookRotation(behind - before, Vector3::Up));
    }

private:
    // Of the track: its ends lie two metres from there.
    Vector3 Middle() const {
        // Track centres lie on multiples of 4 metres. On a corner, each coordinate comes from the
        // end that has such a multiple: (30, 20) and (32, 18) give (32, 20). A straight track has
        // the same x or z at both ends, and its middle is their average.
        const Vector3Int from = *_way.PrevPoint, to = *_way.NextPoint;
        const auto choose = [](int a, int b) { return static_cast<float>(a == b || a % 4 == 0 ? a : b); };
        if (from.x == to.x || from.z == to.z) return (ToFloat(from) + ToFloat(to)) * 0.5f;
        return {choose(from.x, to.x), static_cast<float>(from.y), choose(from.z, to.z)};
    }

    // Belongs to Railway, whose children the cars are.
    const Game::TrainRailData* _rails = nullptr;
    Game::NodeData _way;
    float _travelled = 0;
};

class Railway : public Component {
public:
    void OnStart() override { BuildAsync(); }

private:
    Task<> BuildAsync() {
        const auto blocks = co_await AssetCatalogUtils::LoadAssetBundleAsync("ArtAssets_Blocks_Placeholder");
        if (!IsAlive()) co_return;
        Container& container = Scenes::Active().GetContainer();
        container.BindValue(BlockAssetBundle(blocks));
        _blocks = container.Instantiate<BlockTemplateLoader>();
        LayTracks(LayLoop(8, 5));
        // The first four places lie inside the loop, which spans 32 by 20 metres, and the last two
        // outside.
        for (const Vector3 place :
             {Vector3{6, 0, 6}, {11, 0, 14}, {21, 0, 7}, {23, 0, 14}, {-11, 0, 12}, {12, 0, 27}}) {
            Plant(roundTree, place);
            Plant(flowers, place + Vector3{4, 0, 1});
        }
        // The cars start at x = 20, 16, 12 and 8, one to a track. They face +x, so the locomotive
        // is in front.
        for (int car = 0; car < 4; ++car) AddCar(car == 0 ? locomotive : wagon, static_cast<float>(20 - car * 4));
    }

    void LayTracks(const std::vector<BlockNode>& tracks) {
        EntityManager& entities = _world.Entities();
        const Entity building = entities.CreateEntity(entities.CreateArchetype<Game::BlockBufferElement, Transform>());
        entities.SetObject(building, GetTransform());
        for (const BlockNode& track : tracks) {
            entities.GetBuffer<Game::BlockBufferElement>(building).emplace_back(track, false);
            SceneObject& shown = _blocks->Instantiate(track.BlockKey, GetTransform(), SegmentRenderMode::Simple);
            track.Placement.Place(shown.GetTransform());
        }
        // Comes after the loop, when the buffer holds every track.
        _world.CreateSystem<Game::TrainRailFactory>(_events, _rails).Create();
    }

    void Plant(BlockKey key, Vector3 place) {
        _blocks->Instantiate(key, GetTransform(), SegmentRenderMode::Simple).GetTransform().SetPosition(place);
    }

    void AddCar(BlockKey block, float x) {
        Transform& car = SceneObject::Create("Car", &GetTransform()).GetTransform();
        car.SetPositionAndRotation({x, 1, 0}, Quaternion::Euler(0, 90, 0));
        _blocks->Instantiate(block, car, SegmentRenderMode::Simple);
        car.Owner().AddComponent<RailCar>().Start(_rails);
    }

    World _world{"Railway"};
    Model::GameEventBus _events;
    Game::TrainRailData _rails{*AssetCatalog::Instance().Load<Game::TrainRailCatalog>("TrainRailCatalog")};
    Engine::Owned<BlockTemplateLoader> _blocks;
};

void AddMeadow() {
    // Static, because the renderer is handed only a pointer to it.
    static Material grass{"Nimb/TextureOnly"};
    grass.SetColor("_Color", {0.55f, 0.78f, 0.4f});
    auto& meadow = SceneObject::Create<MeshRenderer>("Meadow");
    meadow.Owner().AddComponent<MeshFilter>().SharedMesh = Mesh::Quad();
    meadow.GetTransform().SetEulerAngles({90, 0, 0});
    meadow.GetTransform().SetLocalScale({500, 500, 1});
    meadow.SetSharedMaterial(&grass);
}

void BuildRailway(Scene& scene) {
    static const PathTranslator files(FindResource("SampleWorld/PatchData"));
    static TableLoader loader(files);
    TableInstaller::InstallBindings(scene.GetContainer(), loader);
    SceneObject::Create<Railway>("Railway");
    AddMeadow();
    Light& sun = SceneObject::Create<Light>("Sun");
    sun.GetTransform().SetEulerAngles({44, 232, 0});
    sun.Shadows = LightShadows::Hard;
    Quality().ShadowDistance = 150;
    Camera& camera = SceneObject::Create<Camera>("Camera");
    camera.FieldOfView = 40;
    camera.Owner().AddComponent<CityEffects>();
    const Quaternion turn = Quaternion::Euler(35, 20, 0);
    // Steps back 40 metres along the view from a point near the middle of the loop, so the camera
    // looks at that point whatever the turn.
    camera.GetTransform().SetPositionAndRotation(Vector3{16, 0, 9} - turn * Vector3{0, 0, 40}, turn);
}

const RegisterScene registeredRailway("railway", BuildRailway);

}

}
