/*
 * Lists the client benchmarks by name and registers each with Google Benchmark during static
 * initialisation. Measure then makes the chosen one over a generated house, and keeps Prepare and
 * Cleanup outside the timed loop.
 */
#include "Benchmarks/Client/BenchmarkDef.h"

#include <benchmark/benchmark.h>

#include <array>
#include <random>

namespace Nimb::Benchmarks {

std::span<const BenchmarkDef> BenchmarkDef::List() {
    // Static, because the returned span only points at the array.
    static constexpr std::array<BenchmarkDef, 7> all{{{"Compress", &MakeCompressBenchmark},
                                                      {"Decompress", &MakeDecompressBenchmark},
                                                      {"NativeCompress", &MakeNativeCompressBenchmark},
                                                      {"NativeDecompress", &MakeNativeDecompressBenchmark},
                                                      {"ConvertStructure", &MakeConvertStructureBenchmark},
                                                      {"OpenXml", &MakeOpenXmlBenchmark},
                                                      {"ReadSqlite", &MakeReadSqliteBenchmark}}};
    return all;
}

namespace {

// A house of 5,000 blocks in layers, for machines without the game's data.
class MadeUpStructures : public IStructureRepo {
public:
    Base::StructureModel LoadBuildingTemplate(std::string_view) override { return _house; }

private:
    static Base::StructureModel Build() {
        // The fixed seed gives the same numbers, 1000 to 1029, in the same order on each run, so
        // that results can be compared.
        std::mt19937 random(7);
        std::vector<Base::BlockNode> blocks;
        for (int i = 0; i < 5000; ++i) {
            // Layers of 20 by 20, two apart: block 4999 is at x 38, z 18 and y 24, in the
            // thirteenth layer, which is only half full.
            const auto x = static_cast<std::int16_t>(i % 20 * 2), z = static_cast<std::int16_t>(i / 20 % 20 * 2),
                       y = static_cast<std::int16_t>(i / 400 * 2);
            blocks.emplace_back(Base::SegmentBlock(static_cast<int>(1000 + random() % 30), x, z, y, 0));
        }
        return Base::StructureModel(std::move(blocks));
    }

    const Base::StructureModel _house = Build();
};

void Measure(benchmark::State& state, MakeBenchmark make) {
    MadeUpStructures structures;
    // Made after structures and so destroyed before it, as a benchmark may keep the reference.
    const std::unique_ptr<IBenchmark> measured = make(structures);
    measured->Prepare();
    for (auto _ : state) measured->Run();
    measured->Cleanup();
}

const bool registered = [] {
    for (const BenchmarkDef& def : BenchmarkDef::List()) {
        const std::string name = std::string("Client/") + def.Name;
        benchmark::RegisterBenchmark(name.c_str(), &Measure, def.Make)->Unit(benchmark::kMicrosecond);
    }
    return true;
}();

}

}
