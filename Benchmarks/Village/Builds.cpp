/*
 * Measures how long the factory takes to create one village in a running stage, and how long the
 * combiner takes to turn a few hundred blocks into meshes. Both draw their services and data from
 * a VillageStage that is set up before the timed loop. The village is cleared away and created
 * anew in each round, while the blocks are gathered once and combined again and again.
 */
#include <benchmark/benchmark.h>

#include "Base/Geometry/CoordTranslator.h"
#include "Benchmarks/Village/VillageStage.h"
#include "Engine/Injection/Container.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Core/Components/Blocks.h"
#include "World/Core/WorldEntities.h"
#include "World/Meshes/StructureMeshCombiner.h"
#include "World/Streaming/VillageFactory.h"

// What a village costs when it comes into sight.
namespace Nimb::Game::Benchmarks {
namespace {

void BuildVillage(benchmark::State& state) {
    VillageStage stage;
    const auto& village = stage.Services().Resolve<Model::VillageRecord>();
    auto& factory = stage.Services().Resolve<IVillageFactory>();
    const FCell2 cell = stage.Services().Resolve<ICoordTranslator>().ToFloating(village.CellCoord());
    Times building, firstFrame;
    for ([[maybe_unused]] auto _ : state) {
        // Clearing the cell and the step after it count in the benchmark's own time but in none of
        // the counters, which hold the creation and the first frame after it separately.
        DestroyAllEntities(stage.RoamingWorld(), cell);
        stage.Step();
        building.Measure([&] { factory.Create(cell, village); });
        firstFrame.Measure([&] { stage.Step(); });
    }
    state.counters["median ms"] = building.Median();
    state.counters["longest ms"] = building.Longest();
    state.counters["next frame ms"] = firstFrame.Median();
    state.counters["buildings"] = static_cast<double>(std::ranges::distance(village.SegmentRecordSet));
}
BENCHMARK(BuildVillage)->Name("Build one village")->Iterations(20)->Unit(benchmark::kMillisecond);

// Goes from one entity's blocks to the next and cuts the last buffer short: with 300 taken of 400,
// a buffer of 250 gives 100. After that missing is 0 and further buffers add nothing. The result
// is shorter than count if the world holds fewer blocks, so the benchmark reports the real number.
std::vector<BlockBufferElement> TakeBlocks(EntityManager& entities, std::size_t count) {
    std::vector<BlockBufferElement> taken;
    EntityQuery(entities, With<const BlockBufferElement>()).ForEach([&](const std::vector<BlockBufferElement>& blocks) {
        const std::size_t missing = std::min(blocks.size(), count - taken.size());
        taken.insert(taken.end(), blocks.begin(), blocks.begin() + static_cast<std::ptrdiff_t>(missing));
    });
    return taken;
}

void CombineBuilding(benchmark::State& state) {
    VillageStage stage;
    auto& combiner = stage.Services().Resolve<StructureMeshCombiner>();
    const std::vector<BlockBufferElement> blocks = TakeBlocks(stage.Entities(), 400);
    int vertexCount = 0;
    for ([[maybe_unused]] auto _ : state) {
        const MeshCombineResult meshes = combiner.CombineMeshImmediately(blocks);
        // Starts over in each round, so that the counter shows the vertices of one combination and
        // not their sum.
        vertexCount = 0;
        for (const MeshAndMaterial& item : meshes) vertexCount += item.Mesh->VertexCount();
    }
    state.counters["blocks"] = static_cast<double>(blocks.size());
    state.counters["vertices"] = vertexCount;
}
BENCHMARK(CombineBuilding)->Name("Combine a building of 400 blocks")->Unit(benchmark::kMillisecond);

}
}
