/*
 * Plays long stretches of village life in simulated time, which advances by the length of each
 * step and not by the clock. Pan flies the camera across the island, times each frame and looks
 * for villages that exist twice or entities that stay behind. TenMinutesOfTraffic lets the streets
 * run while TrafficWatch samples the cars at intervals. Each runs for a single iteration, and its
 * totals become counters at the end.
 */
#include <benchmark/benchmark.h>

#include <ctime>
#include <map>
#include <set>

#include "Base/Geometry/CoordTranslator.h"
#include "Benchmarks/Village/VillageStage.h"
#include "Engine/Entities/Transforms/Transforms.h"
#include "Engine/Injection/Container.h"
#include "Engine/Rendering/Graphics.h"
#include "Server/Content/Island.h"
#include "World/Core/Components/Land.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/StreetLife.h"

// What happens in the villages over minutes, as fast as the machine can play it.
namespace Nimb::Game::Benchmarks {
namespace {

struct VillageCounts {
    std::set<VillageGuid> Seen;
    int Twice = 0;

    // Twice grows when two entities carry the same village in one look: for A, B, A it rises by
    // one. Seeing A again in a later look does not count, since now starts out empty each time.
    void Look(EntityManager& entities) {
        std::set<VillageGuid> now;
        EntityQuery(entities, With<const VillageGuidComponent>()).ForEach([&](const VillageGuidComponent& village) {
            Twice += !now.insert(village.Value).second;
        });
        Seen.merge(now);
    }
};

// What the main thread itself works, however busy the machine is with others.
double WorkedMilliseconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

// The average of the centres of all village cells. There must be at least one cell, as the sum is
// multiplied by one divided by their number.
XZ MiddleOfTheIsland(const ICoordTranslator& coords) {
    const auto& cells = Server::Island::VillageCells();
    XZ sum;
    for (const GCell2& cell : cells) sum += XZ(coords.ToFloating(cell).Center().ToUnit3F());
    return sum * (1 / static_cast<float>(cells.size()));
}

// Until all that is out of sight has been given up.
void Settle(VillageStage& stage) {
    // A thousand steps of 0.33 s make 330 simulated seconds, played without drawing.
    for (int i = 0; i < 1000; ++i) stage.Step(0.33f);
}

// Right across the island, over some thirty villages, at four kilometres in twenty seconds and from as high up as
// villages can be seen. The server takes 50 ms to describe each one.
void Pan(benchmark::State& state) {
    constexpr int frameCount = 2300;
    // 200 m in a second are about 3.33 m in a frame of a sixtieth. The 2300 frames thus cover some
    // 7.7 km in about 38 simulated seconds.
    const XZ step = XZ(3, 1).Normalize() * (4000.0f / 20 * VillageStage::FrameLength);
    VillageStage stage;
    const XZ middle = MiddleOfTheIsland(stage.Services().Resolve<ICoordTranslator>());
    // Half the way back from the middle, so that frame 1150 is right above it.
    const XZ start = middle - step * (frameCount / 2.0f);
    stage.SetCameraDistance(1000);
    stage.MoveCamera(start);
    Settle(stage);
    // Counted after settling at the start of the route. The camera returns there and settles again
    // before the second count, so the two can be compared.
    const int entityCount = stage.CountEntities();
    Times times, work;
    VillageCounts villages;
    for ([[maybe_unused]] auto _ : state) {
        for (int i = 1; i <= frameCount; ++i) {
            stage.MoveCamera(start + step * static_cast<float>(i));
            // Taken around the same frame as the elapsed time. The two differ where the thread
            // waits or has to make way for others.
            const double begin = WorkedMilliseconds();
            times.Measure([&] { stage.Frame(); });
            work.Add(WorkedMilliseconds() - begin);
            // Three looks in a simulated second, 115 in all, outside both timings. A village that
            // comes and goes between two looks is not noticed.
            if (i % 20 == 0) villages.Look(stage.Entities());
        }
    }
    stage.MoveCamera(start);
    Settle(stage);
    state.counters["median ms"] = times.Median();
    state.counters["longest ms"] = times.Longest();
    state.counters["longest work ms"] = work.Longest();
    state.counters["work over 5 ms"] = work.CountLongerThan(5);
    state.counters["over twice the median"] = times.CountLongerThan(2 * times.Median());
    state.counters["villages"] = static_cast<double>(villages.Seen.size());
    state.counters["villages twice"] = villages.Twice;
    state.counters["entities before"] = entityCount;
    state.counters["entities after"] = stage.CountEntities();
}
BENCHMARK(Pan)->Name("Pan over the villages, our part")->Iterations(1)->Unit(benchmark::kMillisecond);

// Looks after all cars of the world.
class TrafficWatch {
public:
    // The road tiles are gathered once, here, so the roads must already be in the world. Cars on a
    // tile added later would count as off the road.
    explicit TrafficWatch(EntityManager& entities) : _entities(entities) {
        EntityQuery(entities, With<const RoadTileMember, const LocalToWorld>())
            .ForEach([&](const RoadTileMember&, const LocalToWorld& place) { _roads.insert(TileAt(place)); });
    }

    void Look(double seconds) {
        std::vector<Matrix4x4> places;
        EntityQuery(_entities, With<const VehicleComponent, const LocalToWorld>().Without<PedestrianComponent>())
            .ForEach([&](Entity car, const VehicleComponent&, const LocalToWorld& place) {
                const Vector3 position = place.Value.Position();
                if (!_roads.contains(TileAt(place))) OffRoad.insert(car);
                // An entry that exists is left as it is, so a known car keeps its last position
                // and the time since when it stands. More than a centimetre of movement between
                // two looks restarts that time: a car that last moved at 10 s has stood for 2.5 s
                // at 12.5 s.
                auto& [last, since] = _stops.try_emplace(car, position, seconds).first->second;
                if (Distance(last, position) > 0.01f) since = seconds;
                last = position;
                LongestStop = std::max(LongestStop, seconds - since);
                // Compares with the cars already visited in this look only, so that each pair is
                // tested once.
                for (const Matrix4x4& other : places) Touching += Touch(place.Value, other);
                places.push_back(place.Value);
            });
        Seen += static_cast<int>(places.size());
    }

    // A set, so a car counts once however often it is found off the road. Touching and Seen, in
    // contrast, grow with each look.
    std::set<Entity> OffRoad;
    double LongestStop = 0;
    int Touching = 0, Seen = 0;

private:
    // Cars are 5.4 m long and 2.7 m wide, and pass each other 4 m apart.
    static bool Touch(const Matrix4x4& car, const Matrix4x4& other) {
        // Measures the way to the other car along this car's own axes. The limits lie a little
        // below its length and width, and cars passing 4 m apart stay well outside the 2.5 m.
        const Vector3 from = other.Position() - car.Position();
        const Vector3 ahead = car.MultiplyVector(Vector3::Forward), right = car.MultiplyVector({1, 0, 0});
        return std::abs(Dot(from, ahead)) < 5 && std::abs(Dot(from, right)) < 2.5f;
    }
    static std::pair<int, int> TileAt(const LocalToWorld& place) {
        const Vector3 position = place.Value.Position();
        // Tiles are 12 m wide. Rounding down instead of cutting off puts x = -1 in tile -1;
        // otherwise the tiles on both sides of zero would become one.
        return {static_cast<int>(std::floor(position.x / 12)), static_cast<int>(std::floor(position.z / 12))};
    }

    EntityManager& _entities;
    std::set<std::pair<int, int>> _roads;
    std::map<Entity, std::pair<Vector3, double>> _stops;
};

void TenMinutesOfTraffic(benchmark::State& state) {
    constexpr int stepsPerSecond = 20, stepCount = 600 * stepsPerSecond;
    VillageStage stage;
    TrafficWatch watch(stage.Entities());
    for ([[maybe_unused]] auto _ : state) {
        for (int i = 0; i < stepCount; ++i) {
            stage.Step(1.0f / stepsPerSecond);
            if (i % 5 == 0) watch.Look(static_cast<double>(i) / stepsPerSecond);
        }
    }
    // Seen adds up the cars of all 2400 looks, so dividing by the looks gives the average: 24,000
    // sightings are 10 cars.
    state.counters["cars"] = watch.Seen / (stepCount / 5.0);
    state.counters["walkers"] = EntityQuery(stage.Entities(), With<const PedestrianComponent>()).Count();
    state.counters["off the road"] = static_cast<double>(watch.OffRoad.size());
    state.counters["longest stop s"] = watch.LongestStop;
    // Touching pairs for every hundred sightings: 12 pairs among 24,000 sightings give 0.05.
    state.counters["touching %"] = 100.0 * watch.Touching / watch.Seen;
}
BENCHMARK(TenMinutesOfTraffic)->Name("Ten minutes of traffic")->Iterations(1)->Unit(benchmark::kMillisecond);

}
}
