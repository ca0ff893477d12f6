#include <benchmark/benchmark.h>

#include "Benchmarks/Village/VillageStage.h"
#include "Engine/Entities/EntityQuery.h"
#include "Engine/Injection/Container.h"
#include "World/Buildings/Combining/SegmentCombineSystem.h"
#include "World/Core/Components/Blocks.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"

// How long the buildings in sight remain boxes, and how much of a frame their details take.
namespace Nimb::Game::Benchmarks {
namespace {

struct SeenBuildings {
    int Boxes = 0, Detailed = 0;

    explicit SeenBuildings(EntityManager& entities) {
        EntityQuery(entities, With<const ActiveRenderGroup, const BlockBufferElement>().Without<StashedComponent>())
            .ForEach([this](const ActiveRenderGroup& group) {
                Boxes += group.LOD == LOD::Basic;
                Detailed += group.LOD == LOD::Detailed;
            });
    }
};

void MeasureDetails(benchmark::State& state, VillageStage& stage) {
    Times times;
    int begin = 0, end = 0;
    for (int i = 1; i <= VillageStage::FramesUntilDetailed; ++i) {
        const double start = Times::Now();
        stage.Step();
        // From the first one after the village was built.
        if (begin > 0) times.Add(Times::Now() - start);
        const SeenBuildings seen(stage.Entities());
        if (seen.Boxes == 0) continue;
        if (begin == 0) begin = i;
        end = i;
    }
    state.counters["frames"] = end - begin + 1;
    state.counters["buildings"] = SeenBuildings(stage.Entities()).Detailed;
    state.counters["median ms"] = times.Median();
    state.counters["longest ms"] = times.Longest();
}

void FirstDetails(benchmark::State& state) {
    for ([[maybe_unused]] auto _ : state) {
        VillageStage stage(0);
        MeasureDetails(state, stage);
    }
}
BENCHMARK(FirstDetails)->Name("Village, from boxes to details")->Iterations(1)->Unit(benchmark::kMillisecond);

// Nothing else begins meanwhile, so what frames take beyond the median is the price of the details.
void DetailsAgain(benchmark::State& state) {
    VillageStage stage;
    for ([[maybe_unused]] auto _ : state) {
        stage.Services().Resolve<SegmentCombineSystem>().DiscardAllRenderers();
        MeasureDetails(state, stage);
    }
}
BENCHMARK(DetailsAgain)->Name("Village, details once more")->Iterations(1)->Unit(benchmark::kMillisecond);

}
}
