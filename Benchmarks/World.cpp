/*
 * Sets two systems of the entity world against plain loops over arrays of the same size: culling
 * 10,000 bounds, and gathering the matrices of 100,000 boxes. The plain versions show roughly what
 * the bare work costs, so the gap is the price of entities, queries and draw lists. Worlds,
 * entities and cameras are set up before the timed loops. Real time is measured, so waiting for
 * other threads would count too.
 */
#include <benchmark/benchmark.h>

#include <cstring>

#include "Base/Geometry/FrustumPlanes.h"
#include "Engine/Entities/RenderMesh.h"
#include "Engine/Entities/World.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/DrawList.h"
#include "Engine/Rendering/Mesh.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/EntityBuilder.h"
#include "World/Core/InstancedRenderSystem.h"
#include "World/Core/RenderGroupCullSystem.h"
#include "World/Core/RenderMaskProvider.h"

// What the drawn world does in every frame before the graphics card gets to work.
namespace Nimb::Game {
namespace {

constexpr int GroupCount = 10'000;
// In a hundred buildings.
constexpr int BuildingCount = 100, BoxesPerBuilding = 1000;

// Lays the groups out in a square of 100 by 100 boxes that touch each other. Group 205 stands in
// column 5 of row 2, with its lower corner at x = 60 and z = 24.
RenderBounds BoundsOf(int group) {
    const Vector3 place{static_cast<float>(group % 100) * 12, 0, static_cast<float>(group / 100) * 12};
    return {place, place + Vector3{12, 20, 12}};
}

// Looks at a part of the groups.
FrustumFrameBuffer MakeFrustum() {
    auto& camera = SceneObject::Create<Camera>("Camera");
    camera.GetTransform().SetPosition({600, 300, -200});
    camera.GetTransform().SetRotation(Quaternion::Euler(45, 0, 0));
    FrustumFrameBuffer frustum;
    frustum.Update(camera);
    // The camera is needed for the update alone. It is removed at once, so that it does not remain
    // in the scene for the benchmarks that follow.
    DestroyImmediate(&camera.Owner());
    return frustum;
}

void CullGroups(benchmark::State& state) {
    Engine::World world("World");
    const RenderMaskProvider masks;
    const FrustumFrameBuffer frustum = MakeFrustum();
    auto& system = world.CreateSystem<RenderGroupCullSystem>(masks, frustum);
    EntityManager& entities = world.Entities();
    const auto* archetype = entities.CreateArchetype<RenderGroup, RenderBounds, ActiveRenderGroup>();
    for (int i = 0; i < GroupCount; ++i) {
        BuildEntity(entities, archetype).SetRenderGroup(RenderMask::All).Set(BoundsOf(i));
    }
    // Neither bounds nor frustum change between rounds, so each update meets the same groups in
    // the same places.
    for ([[maybe_unused]] auto _ : state) system.Update();
    state.SetItemsProcessed(state.iterations() * GroupCount);
}
BENCHMARK(CullGroups)->Name("Cull 10,000 render groups")->UseRealTime();

void CullPlainBoxes(benchmark::State& state) {
    const FrustumPlanes planes(MakeFrustum().Get());
    std::vector<RenderBounds> boxes;
    for (int i = 0; i < GroupCount; ++i) boxes.push_back(BoundsOf(i));
    std::vector<LOD> levels(boxes.size());
    for ([[maybe_unused]] auto _ : state) {
        for (std::size_t i = 0; i < boxes.size(); ++i) {
            const auto inside = planes.Inside(boxes[i].Min, boxes[i].Max);
            // A box that is only partly in view counts as visible. There is no choice of level by
            // distance here, just in or out.
            levels[i] = inside == FrustumPlanes::InsideResult::Out ? LOD::Culled : LOD::MostDetailed;
        }
        // Makes the results count as used, or the compiler could drop the loop that computes them.
        benchmark::DoNotOptimize(levels.data());
    }
    state.SetItemsProcessed(state.iterations() * GroupCount);
}
BENCHMARK(CullPlainBoxes)->Name("Cull 10,000 render groups, arrays")->UseRealTime();

void GatherBoxes(benchmark::State& state) {
    Engine::World world("World");
    const RenderMaskProvider masks;
    auto& system = world.CreateSystem<MeshBufferRenderSystem>(masks);
    EntityManager& entities = world.Entities();
    Material paint("Nimb/NimbTofu");
    paint.EnableInstancing = true;
    // One group for all hundred buildings. It is active at Basic, the same level at which the
    // buildings are its members below.
    const Entity group = entities.CreateEntity(ActiveRenderGroup{LOD::Basic});
    const auto* archetype =
        entities.CreateArchetype<RenderMesh, LocalToWorldBuffer, MaterialPropertyBuffer, RenderMember>();
    for (int i = 0; i < BuildingCount; ++i) {
        const Entity building = BuildEntity(entities, archetype)
                                    .SetRenderMesh(&Mesh::Cube(), &paint)
                                    .SetRenderMember(group, LOD::Basic)
                                    .GetEntity();
        // Only the number of elements matters here, so they keep their initial values. A hundred
        // buildings with 1000 each make the 100,000 instances.
        entities.GetBuffer<LocalToWorldBuffer>(building).resize(BoxesPerBuilding);
        entities.GetBuffer<MaterialPropertyBuffer>(building).resize(BoxesPerBuilding);
    }
    auto& camera = SceneObject::Create<Camera>("Camera");
    // Must be set before the first update, and the camera is destroyed only after the last one.
    system.ActiveCamera = &camera;
    for ([[maybe_unused]] auto _ : state) {
        system.Update();
        // Emptied in each round so that draws do not pile up from one update to the next. The
        // clearing is part of the measured time.
        FrameDraws().clear();
    }
    DestroyImmediate(&camera.Owner());
    state.SetItemsProcessed(state.iterations() * BuildingCount * BoxesPerBuilding);
}
BENCHMARK(GatherBoxes)->Name("Gather 100,000 instances")->UseRealTime();

void CopyPlainMatrices(benchmark::State& state) {
    // Copies the matrices alone, without the material properties that the entities above carry as
    // well. With sixteen floats to a matrix that is 6.4 MB a round.
    const std::vector<Matrix4x4> from(BuildingCount * BoxesPerBuilding);
    std::vector<Matrix4x4> to(from.size());
    for ([[maybe_unused]] auto _ : state) {
        std::memcpy(to.data(), from.data(), from.size() * sizeof(Matrix4x4));
        benchmark::DoNotOptimize(to.data());
    }
    state.SetItemsProcessed(state.iterations() * BuildingCount * BoxesPerBuilding);
}
BENCHMARK(CopyPlainMatrices)->Name("Gather 100,000 instances, plain copy")->UseRealTime();

}
}
