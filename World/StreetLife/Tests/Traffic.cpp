/*
 * Checks the paths across nodes by themselves, then lets whole road nets run and watches the cars.
 * The fixture lays rails from a drawn map, fills them with vehicles and advances only the mover,
 * with a fixed frame time. After every step it compares each car with the road tiles, with its own
 * last place and with the other cars, and gathers the results in a Journey. The tests then judge
 * only that summary.
 */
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
        // One offset on each side of the middle, so a mix-up of left and right can't go unnoticed.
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

// Seen from above.
bool Touch(const Matrix4x4& car, const Matrix4x4& other) {
    // Cars count as rectangles of 5.2 by 2.5. They are apart as soon as the gap between their
    // middles, measured along a side of either one, exceeds what both reach in that direction. Two
    // parallel cars abreast are apart from a gap of more than 1.25 + 1.25 = 2.5.
    constexpr float halfLength = 2.6f, halfWidth = 1.25f;
    const Vector3 between = other.Position() - car.Position();
    // Half the extent of a turned rectangle along the axis. The absolute values make it the same
    // for both ends.
    const auto reach = [](const Matrix4x4& place, Vector3 axis) {
        return halfLength * std::abs(Dot(place.MultiplyVector(Vector3::Forward), axis)) +
               halfWidth * std::abs(Dot(place.MultiplyVector(Vector3::Right), axis));
    };
    return std::ranges::none_of(std::array{&car, &other}, [&](const Matrix4x4* place) {
        return std::ranges::any_of(std::array{Vector3::Forward, Vector3::Right}, [&](Vector3 side) {
            const Vector3 axis = place->MultiplyVector(side);
            return std::abs(Dot(between, axis)) > reach(car, axis) + reach(other, axis);
        });
    });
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
        // Rails come before the vehicles, which are then created for the same place {0, 0}.
        _world.CreateSystem<VehicleRailFactory>().Create({0, 0}, roads);
        factory.Create({0, 0}, _settings);
        return factory;
    }
    void Step() {
        // The frame time has to be set before the update that is meant to use it.
        Time::BeginFrame(0.1f);
        _mover.Update();
    }
    template <class Visit>
    void ForEachVehicle(Visit visit) {
        // Pedestrians are left out, so the journey is about cars alone.
        EntityQuery(_entities, With<const VehicleComponent, const LocalToWorld>().Without<PedestrianComponent>())
            .ForEach(
                [&](Entity entity, const VehicleComponent&, const LocalToWorld& place) { visit(entity, place.Value); });
    }

    struct Journey {
        // Touches are counted per pair and step: two cars overlapping for a second add 10.
        int CarCount = 0, TouchCount = 0;
        // In seconds.
        float LongestStop = 0;
        bool KeepsToRoads = true;
    };
    Journey DriveTenMinutes(const RoadTileMap& roads) {
        Populate(roads);
        std::set<std::pair<int, int>> tiles;
        for (const RoadTileModel& tile : roads) tiles.emplace(tile.PositionX, tile.PositionZ);
        struct Stop {
            Vector3 Place;
            int Since = 0;
        };
        std::map<Entity, Stop> stops;
        Journey journey;
        // 6000 steps of 0.1 seconds are 600 seconds.
        for (int step = 0; step < 6000; ++step) {
            Step();
            std::vector<Matrix4x4> cars;
            ForEachVehicle([&](Entity entity, const Matrix4x4& car) {
                const Vector3 place = car.Position();
                // A car at x = 30, z = 6 is on tile 2,0. Once a car has left the roads, the result
                // stays false.
                journey.KeepsToRoads &=
                    tiles.contains({static_cast<int>(place.x / 12), static_cast<int>(place.z / 12)});
                Stop& stop = stops[entity];
                // Place only changes after more than 0.01 has been covered since it was noted.
                // Slow creeping therefore adds up over several steps and doesn't count as standing
                // still.
                if (Distance(stop.Place, place) > 0.01f) stop = {place, step};
                journey.LongestStop = std::max(journey.LongestStop, static_cast<float>(step - stop.Since) * 0.1f);
                // The list holds only cars visited earlier in this step, so each pair is compared
                // once and no car with itself.
                for (const Matrix4x4& other : cars) journey.TouchCount += Touch(car, other);
                cars.push_back(car);
            });
        }
        journey.CarCount = static_cast<int>(stops.size());
        return journey;
    }

    // Members are built in this order: the world has to come before the references taken from it,
    // and the vehicle catalog before the materials made from it.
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

TEST_F(Traffic, KeepsToItsLanesAndNeverGetsStuck) {
    const RoadTileMap roads = DrawRoads({
        "#################################",
        "#    #    #     #     #    #    #",
        "#    #    #######     #    #    #",
        "########  #     #     ######    #",
        "#      #  #     #     #    #    #",
        "#      #  #     #######    ######",
        "########  #     #     #    #    #",
        "#      #  #     #     #    #    #",
        "#      #######################  #",
        "#      #  #     #     #         #",
        "#      #  #     #     ###########",
        "########  #     #     #          ",
    });
    const Journey journey = DriveTenMinutes(roads);
    // With no cars at all, the checks below would pass without showing anything.
    EXPECT_GT(journey.CarCount, 70);
    EXPECT_TRUE(journey.KeepsToRoads);
    EXPECT_EQ(0, journey.TouchCount);
    EXPECT_LT(journey.LongestStop, 60);
}

TEST_F(Traffic, FlowsOnWideRoads) {
    // Where roads lie side by side, each tile is a crossing of its own.
    const Journey journey =
        DriveTenMinutes(DrawRoads({"########", "########", "##    ##", "##    ##", "########", "########"}));
    EXPECT_GT(journey.CarCount, 10);
    EXPECT_TRUE(journey.KeepsToRoads);
    EXPECT_LT(journey.LongestStop, 60);
}

}
}
