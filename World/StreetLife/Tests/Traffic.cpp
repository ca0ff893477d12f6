#include <gmock/gmock.h>

#include <map>
#include <set>

#include "Data/Tables/Pipos/PipoColorTables.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Entities/World.h"
#include "Engine/Tasks/FrameTime.h"
#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Catalogs/VehicleCatalog.h"
#include "World/Core/Components/StreetLife.h"
#include "World/StreetLife/Rails/VehicleRailFactory.h"
#include "World/StreetLife/Tests/Roads.h"
#include "World/StreetLife/Vehicles/NodePaths.h"
#include "World/StreetLife/Vehicles/VehicleEntityFactory.h"
#include "World/StreetLife/Vehicles/VehicleMaterials.h"
#include "World/StreetLife/Vehicles/VehicleUpdateSystem.h"
#include "World/StreetLife/Walkers/PipoSpawnSystem.h"

namespace Nimb::Game::Tests {
namespace {

TEST(NodePaths, JoinTheLanesOfTheRoads) {
    using enum RoadDirection;
    for (const RoadDirection to : {Backward, Left, Forward, Right}) {
        for (const float offset : {2.0f, -5.0f}) {
            SCOPED_TRACE(EnumName(to) + " at " + std::to_string(offset));
            // Where one leaves, seen from outside, is to the right of the middle as well.
            const Vector3 expected = RotationFromBackward(Opposite(to)) * Vector3{offset, 0, 6};
            const PathPoint start = CrossNode(Backward, to, 0, offset), end = CrossNode(Backward, to, 1, offset);
            EXPECT_LT(Distance(start.Position, {offset, 0, -6}), 1e-4f);
            EXPECT_LT(Distance(end.Position, expected), 1e-4f);
            const Vector3 heading = Quaternion::AngleAxis(end.Angle, Vector3::Up) * Vector3::Forward;
            EXPECT_LT(Distance(heading, RotationFromBackward(Opposite(to)) * Vector3::Forward), 1e-4f);
        }
    }
}

// Drives in steps of a tenth of a second.
class Traffic : public testing::Test {
protected:
    Traffic() {
        _vehicles.Vehicles.resize(2);
        _settings.VehiclePerRoad = 0.5f;
    }

    VehicleEntityFactory& Populate(const RoadTileMap& roads) {
        auto& pipos = _world.CreateSystem<PipoSpawnSystem>(_pipoCatalog, _skinColors, _hairColors);
        auto& factory = _world.CreateSystem<VehicleEntityFactory>(_vehicles, _materials, pipos);
        _world.CreateSystem<VehicleRailFactory>().Create({0, 0}, roads);
        factory.Create({0, 0}, _settings);
        return factory;
    }
    void Step() {
        Time::BeginFrame(0.1f);
        _mover.Update();
    }
    template <class Visit>
    void ForEachVehicle(Visit visit) {
        EntityQuery(_entities, With<const VehicleComponent, const LocalToWorld>().Without<PedestrianComponent>())
            .ForEach([&](Entity entity, const VehicleComponent&, const LocalToWorld& place) {
                visit(entity, place.Value.Position());
            });
    }

    World _world{"World"};
    EntityManager& _entities = _world.Entities();
    VehicleCatalog _vehicles;
    VehicleMaterials _materials{_vehicles};
    PipoStreetCatalog _pipoCatalog;
    PipoStreetSkinColorTable _skinColors{{}};
    PipoStreetHairColorTable _hairColors{{}};
    StreetObjectSettings _settings;
    VehicleUpdateSystem& _mover = _world.CreateSystem<VehicleUpdateSystem>();
};

TEST_F(Traffic, KeepsToTheRoadsAndNeverGetsStuck) {
    const RoadTileMap roads = DrawRoads({
        "###########  ",
        "#    #    #  ",
        "#    #    ###",
        "########  #  ",
        "#    # #  #  ",
        "#    # ####  ",
        "######       ",
    });
    Populate(roads);
    std::set<std::pair<int, int>> tiles;
    for (const RoadTileModel& tile : roads) tiles.emplace(tile.PositionX, tile.PositionZ);
    std::map<Entity, std::pair<Vector3, int>> still;
    int touching = 0;
    constexpr int stepCount = 4 * 60 * 10;
    for (int step = 0; step < stepCount; ++step) {
        Step();
        std::vector<Vector3> places;
        ForEachVehicle([&](Entity vehicle, Vector3 place) {
            ASSERT_TRUE(tiles.contains({static_cast<int>(place.x) / 12, static_cast<int>(place.z) / 12}));
            auto& [last, since] = still[vehicle];
            if (Distance(last, place) > 0.01f) since = step;
            last = place;
            ASSERT_LT(step - since, 600) << "stands still for a minute";
            for (const Vector3 other : places) touching += Distance(other, place) < 3.5f;
            places.push_back(place);
        });
    }
    ASSERT_GT(still.size(), 10);
    // Only those that began too close to a crossing may do so for a moment.
    EXPECT_LT(touching, stepCount / 100);
}

}
}
