/*
 * Plays frames of the busy village and splits their cost in several ways. OurPart divides a frame
 * by the steps of the frame loop, and EachSystem updates the systems one at a time. WholeFrame
 * draws into an offscreen target, and StillPicture does the same after replacing the scene's
 * renderers with one merged mesh per material. These last two share RunFrames, so their counters
 * can be laid side by side.
 */
#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <fstream>
#include <map>
#include <set>

#include "Base/Scenes/SceneObjects.h"
#include "Benchmarks/Village/VillageStage.h"
#include "Engine/Entities/SystemGroup.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/DrawRecorder.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/GraphicsContext.h"
#include "Engine/Rendering/Mesh.h"
#include "Engine/Rendering/Renderer.h"
#include "World/Streaming/WorldManager.h"

// What a frame of the busy village takes, what of that is ours, and what the same triangles would take at least.
namespace Nimb::Game::Benchmarks {
namespace {

constexpr int FrameCount = 100;

void Report(benchmark::State& state, const Times& times) {
    state.counters["median ms"] = times.Median();
    state.counters["p95 ms"] = times.At(0.95);
}

void RunFrames(benchmark::State& state, VillageStage& stage) {
    Times times;
    // The device's totals cover more than this loop, so only the difference between two readings
    // counts. Divided by the iterations it gives averages: 50,000 draws more after 100 frames are
    // reported as 500.
    const DrawStatistics before = GraphicsDevice::Current().Statistics();
    for ([[maybe_unused]] auto _ : state) times.Measure([&] { stage.Frame(); });
    const DrawStatistics after = GraphicsDevice::Current().Statistics();
    Report(state, times);
    const auto frames = static_cast<double>(state.iterations());
    state.counters["draws"] = static_cast<double>(after.Draws - before.Draws) / frames;
    state.counters["instances"] = static_cast<double>(after.Instances - before.Instances) / frames;
    state.counters["triangles"] = static_cast<double>(after.Triangles - before.Triangles) / frames;
    state.counters["uploaded"] = static_cast<double>(after.UploadedBytes - before.UploadedBytes) / frames;
}

// The second number in statm is the resident memory in pages, taken here as 4096 bytes each:
// 25,000 pages give 102.4. Where the file cannot be opened both numbers stay 0, and so does the
// result.
double MegabytesInUse() {
    std::ifstream file("/proc/self/statm");
    long all = 0, resident = 0;
    file >> all >> resident;
    return static_cast<double>(resident) * 4096 / 1e6;
}

// Where the time of a frame goes, by the steps of the frame loop.
class Steps {
public:
    // A span of time is booked under the step that ends it. If input comes 2 ms after Begin and
    // physics 5 ms after it, "until input" gets 2 and "until physics" 3. What follows the last
    // step goes to "drawing" when End is called.
    Steps() {
        Listen(FrameLoop::Step::Input, "until input");
        Listen(FrameLoop::Step::Physics, "until physics");
        Listen(FrameLoop::Step::Tick, "until tick");
        Listen(FrameLoop::Step::Tweens, "until tweens");
        Listen(FrameLoop::Step::LateTick, "until late tick");
        Listen(FrameLoop::Step::Draw, "until drawing");
    }
    void Begin() { _last = Times::Now(); }
    void End() { Take("drawing"); }
    void Report(benchmark::State& state) const {
        for (const auto& [name, times] : _times) state.counters[name + " ms"] = times.Median();
    }

private:
    void Listen(FrameLoop::Step step, const char* name) {
        // The callback keeps the address of this object, so a Steps must stay in its place as long
        // as it listens.
        _steps += FrameLoop::On(step).Subscribe([this, name] { Take(name); });
    }
    void Take(const std::string& name) {
        const double now = Times::Now();
        // The exchange returns the previous moment and stores the new one in the same go, so the
        // spans of a frame join without gap or overlap.
        _times[name].Add(now - std::exchange(_last, now));
    }

    std::map<std::string, Times> _times;
    double _last = 0;
    // Declared last and therefore destroyed first, before the map that the callbacks write to.
    Subscriptions _steps;
};

// All but the work of the graphics card and its driver.
void OurPart(benchmark::State& state) {
    VillageStage stage;
    // These frames run before Steps begins to listen, so they appear in neither set of times.
    for (int i = 0; i < 20; ++i) stage.Frame();
    Steps steps;
    Times times;
    for ([[maybe_unused]] auto _ : state) {
        times.Measure([&] {
            // Without this the first span would reach back to the end of the previous frame, and
            // in the first round to the zero of the clock.
            steps.Begin();
            stage.Frame();
            steps.End();
        });
    }
    Report(state, times);
    steps.Report(state);
    state.counters["megabytes"] = MegabytesInUse();
}
BENCHMARK(OurPart)->Name("Village, our part of a frame")->Iterations(FrameCount)->Unit(benchmark::kMillisecond);

template <class Group>
void MeasureSystems(benchmark::State& state, World& world) {
    // In milliseconds. Systems with a median at or below this get no counter, which keeps the
    // table short.
    constexpr double leastShown = 0.02;
    for (ComponentSystem* system : world.GetExistingSystem<Group>()->Systems()) {
        Times times;
        // Each system runs twenty times in a row with no other system in between, so these medians
        // need not add up to the time of a frame.
        for (int i = 0; i < 20; ++i) times.Measure([&] { system->Update(); });
        if (times.Median() > leastShown) state.counters[system->ToString() + " ms"] = times.Median();
    }
}

void EachSystem(benchmark::State& state) {
    VillageStage stage;
    stage.Frame();
    for ([[maybe_unused]] auto _ : state) {
        MeasureSystems<InitializationSystemGroup>(state, stage.RoamingWorld());
        MeasureSystems<SimulationSystemGroup>(state, stage.RoamingWorld());
        MeasureSystems<PresentationSystemGroup>(state, stage.RoamingWorld());
    }
}
BENCHMARK(EachSystem)->Name("Village, each system")->Iterations(1)->Unit(benchmark::kMillisecond);

void WholeFrame(benchmark::State& state) {
    // As the first local it is opened before the stage and closed after it.
    const auto context = GraphicsContext::OpenOffscreen(1280, 720);
    VillageStage stage;
    for (int i = 0; i < 5; ++i) stage.Frame();
    RunFrames(state, stage);
}
BENCHMARK(WholeFrame)->Name("Village, a whole frame")->Iterations(FrameCount)->Unit(benchmark::kMillisecond);

// All triangles of one material in one mesh.
struct Still {
    std::vector<Vector3> Vertices, Normals;
    std::vector<Vector2> Uv;
    std::vector<std::uint32_t> Triangles;

    // Appends one submesh, moved to its place in the world. All vertices of the mesh are copied,
    // and the corners are shifted by the number already there: after a mesh of 24 vertices, corner
    // 0 becomes 24.
    void Add(const Mesh& mesh, int subMesh, const Matrix4x4& place) {
        const auto first = static_cast<std::uint32_t>(Vertices.size());
        for (const Vector3 vertex : mesh.Vertices()) Vertices.push_back(place.MultiplyPoint3x4(vertex));
        for (const Vector3 normal : mesh.Normals()) Normals.push_back(place.MultiplyVector(normal));
        // Fills up for a mesh without normals, as the later line does for texture coordinates.
        // Both lists must be as long as Vertices, or the values of the next mesh would land on the
        // wrong vertices.
        Normals.resize(Vertices.size());
        Uv.insert(Uv.end(), mesh.Uv().begin(), mesh.Uv().end());
        Uv.resize(Vertices.size());
        for (const std::uint32_t corner : mesh.Triangles(subMesh)) Triangles.push_back(first + corner);
    }
};

// Records the draws of one frame and merges them by material. The recorder must exist before the
// frame is played. Draws without a mesh or a camera and meshes that cannot be read are left out.
std::map<const Material*, Still> TakeStills(VillageStage& stage) {
    const DrawRecorder recorder;
    stage.Frame();
    std::map<const Material*, Still> stills;
    // Shadow maps draw the same things once more.
    std::set<std::tuple<const Mesh*, int, float, float, float>> known;
    for (const RecordedDraw& draw : recorder.Draws) {
        if (!draw.Mesh || !draw.Camera || !draw.Mesh->IsReadable()) continue;
        for (const Matrix4x4& place : draw.Matrices) {
            const Vector3 at = place.Position();
            // A submesh at exactly the same position is taken once. Rotation, scale and material
            // are not part of the comparison.
            if (!known.emplace(draw.Mesh, draw.SubMesh, at.x, at.y, at.z).second) continue;
            stills[draw.Material].Add(*draw.Mesh, draw.SubMesh, place);
        }
    }
    return stills;
}

// The same triangles, light and camera, with one mesh that never changes for each material.
void StillPicture(benchmark::State& state) {
    const auto context = GraphicsContext::OpenOffscreen(1280, 720);
    VillageStage stage;
    std::map<const Material*, Still> stills = TakeStills(stage);
    // Must come before the still renderers are created, as they would be switched off with the
    // rest. The loop walks a copy of the list, so changes to the original cannot disturb it.
    for (Renderer* renderer : std::vector(Renderer::All())) renderer->SetEnabled(false);
    stage.Services().Resolve<WorldManager>().ShowWorldRoaming(false);
    // Owns the merged meshes until the function ends, as the filters below are only pointed at
    // them.
    std::vector<Engine::Owned<Mesh>> meshes;
    for (auto& [material, still] : stills) {
        Mesh& mesh = *meshes.emplace_back(MakeOwned<Mesh>());
        mesh.SetVertices(std::move(still.Vertices));
        mesh.SetNormals(std::move(still.Normals));
        mesh.SetUv(std::move(still.Uv));
        mesh.SetTriangles(std::move(still.Triangles));
        auto& renderer = SceneObject::Create<MeshRenderer>("Still");
        renderer.Owner().AddComponent<MeshFilter>().SharedMesh = mesh;
        renderer.SetSharedMaterial(const_cast<Material*>(material));
    }
    // Keeps work done once for the new meshes out of the measured frames.
    for (int i = 0; i < 5; ++i) stage.Frame();
    RunFrames(state, stage);
}
BENCHMARK(StillPicture)
    ->Name("Village, one static mesh for each material")
    ->Iterations(FrameCount)
    ->Unit(benchmark::kMillisecond);

}
}
