/*
 * Times packing of segment blocks, path search, clustering and coordinate translation. Packing and
 * translation have a plain counterpart, a byte copy and bare integer arithmetic, that shows how
 * much the types add. Inputs are built before the loops, and results are passed to DoNotOptimize
 * or written to memory that the compiler must treat as observed.
 */
#include <benchmark/benchmark.h>

#include <cstring>
#include <random>
#include <vector>

#include "Base/Geometry/AStar.h"
#include "Base/Geometry/CoordTranslator.h"
#include "Base/Geometry/KMeans.h"
#include "Base/Geometry/SegmentBlock.h"
#include "Engine/Jobs/JobPool.h"

namespace Nimb::Base {
namespace {

constexpr int BlockCount = 1'000'000;
constexpr int PlaceCount = 1'000'000;

std::vector<SegmentBlock> MakeBlocks() {
    std::vector<SegmentBlock> blocks(BlockCount);
    for (int i = 0; i < BlockCount; ++i) blocks[static_cast<std::size_t>(i)].BlockKey = i;
    return blocks;
}

void PackBlocks(benchmark::State& state) {
    const std::vector<SegmentBlock> blocks = MakeBlocks();
    for (auto _ : state) benchmark::DoNotOptimize(SegmentBlock::ToBytes(blocks));
}
BENCHMARK(PackBlocks)->Unit(benchmark::kMicrosecond);

void UnpackBlocks(benchmark::State& state) {
    const std::vector<std::uint8_t> bytes = SegmentBlock::ToBytes(MakeBlocks());
    for (auto _ : state) benchmark::DoNotOptimize(SegmentBlock::FromBytes(bytes));
}
BENCHMARK(UnpackBlocks)->Unit(benchmark::kMicrosecond);

// The lower bound for the two benchmarks above: one allocation and one copy of as many bytes as
// the packed blocks take.
void CopyBlockBytes(benchmark::State& state) {
    const std::vector<std::uint8_t> bytes = SegmentBlock::ToBytes(MakeBlocks());
    for (auto _ : state) benchmark::DoNotOptimize(std::vector<std::uint8_t>(bytes));
}
BENCHMARK(CopyBlockBytes)->Unit(benchmark::kMicrosecond);

void SearchPathAcrossVillage(benchmark::State& state) {
    WalkableSpots spots;
    for (const CChunk2& chunk : CellShape::CellRect) AStarUtils::AddChunkSpot(spots.Edges, spots.Centers, chunk);
    const CMeter2 start(1, 1), goal(1150, 1150);
    // Start and goal are added as spots of their own, next to the edges and centers of the chunks,
    // before the search begins.
    AStarUtils::AddInnerSpot(spots.Inners, start);
    AStarUtils::AddInnerSpot(spots.Inners, goal);
    for (auto _ : state) {
        const auto path = AStarJob::SearchPath(start, goal, spots);
        // An empty path would come back quickly and look like a good time, so it is reported as an
        // error.
        if (path.empty()) state.SkipWithError("There must be a way across a village without buildings.");
    }
}
BENCHMARK(SearchPathAcrossVillage)->Unit(benchmark::kMillisecond)->UseRealTime();

void ClusterPoints(benchmark::State& state) {
    // A fixed seed and the raw output of the generator give the same points on each run and
    // platform. Braces evaluate from left to right, so x is drawn before z.
    std::mt19937 random(1);
    std::vector<Vector2Int> points(100'000);
    for (Vector2Int& point : points) point = {static_cast<int>(random() % 1152), static_cast<int>(random() % 1152)};
    // The pool is shared by the whole process, so its size is kept here and put back after the
    // loop.
    const int threadCount = JobPool::Shared().ThreadCount();
    // The calling thread works as well.
    JobPool::Shared().SetThreadCount(static_cast<int>(state.range(0)) - 1);
    // With the argument 8 the pool has 7 threads beside the caller; with 1 it has none and the
    // caller works alone.
    for (auto _ : state) benchmark::DoNotOptimize(KMeansJob::ClusterByInitRandom(points, 16, 1, 100));
    JobPool::Shared().SetThreadCount(threadCount);
}
BENCHMARK(ClusterPoints)->ArgName("threads")->Arg(1)->Arg(8)->Unit(benchmark::kMillisecond)->UseRealTime();

void TranslateCoordinates(benchmark::State& state) {
    CoordTranslator translator(GZone2(6, 12));
    // Makes the compiler treat the translator as unknown, so it can't work out the offset in
    // advance.
    benchmark::DoNotOptimize(translator);
    std::vector<GChunk2> places(PlaceCount, GChunk2(500, 700));
    std::vector<FMeter2> translated(PlaceCount);
    // Lets the address escape, without which ClobberMemory would not have to keep the writes to
    // this buffer.
    benchmark::DoNotOptimize(translated.data());
    for (auto _ : state) {
        for (std::size_t i = 0; i < places.size(); ++i) translated[i] = translator.ToFloating(places[i]);
        benchmark::ClobberMemory();
    }
}
BENCHMARK(TranslateCoordinates)->Unit(benchmark::kMicrosecond);

void TranslatePlainIntegers(benchmark::State& state) {
    struct Pair {
        int X, Z;
    };
    // Hidden from the compiler in the same way as the translator, to keep the comparison fair.
    Pair origin{432, 1152};
    benchmark::DoNotOptimize(origin);
    std::vector<Pair> places(PlaceCount, Pair{500, 700}), translated(PlaceCount);
    benchmark::DoNotOptimize(translated.data());
    for (auto _ : state) {
        for (std::size_t i = 0; i < places.size(); ++i) {
            // For the place used here this gives (500 - 432) * 12 = 816 and (700 - 1152) * 12 =
            // -5424.
            translated[i] = {(places[i].X - origin.X) * 12, (places[i].Z - origin.Z) * 12};
        }
        benchmark::ClobberMemory();
    }
}
BENCHMARK(TranslatePlainIntegers)->Unit(benchmark::kMicrosecond);

}
}
