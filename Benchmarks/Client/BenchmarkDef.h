#pragma once

#include <memory>
#include <span>

#include "Base/Records/StructureModel.h"

// Work that the game does at home, measured on the data of the game.
namespace Nimb::Benchmarks {

struct IStructureRepo {
    virtual ~IStructureRepo() = default;
    virtual Base::StructureModel LoadBuildingTemplate(std::string_view name) = 0;
};

struct IBenchmark {
    virtual ~IBenchmark() = default;
    // What is measured, any number of times between the other two.
    virtual void Run() = 0;
    virtual void Prepare() = 0;
    virtual void Cleanup() {}
};

using MakeBenchmark = std::unique_ptr<IBenchmark> (*)(IStructureRepo& structures);

std::unique_ptr<IBenchmark> MakeCompressBenchmark(IStructureRepo& structures);
std::unique_ptr<IBenchmark> MakeDecompressBenchmark(IStructureRepo& structures);
std::unique_ptr<IBenchmark> MakeNativeCompressBenchmark(IStructureRepo& structures);
std::unique_ptr<IBenchmark> MakeNativeDecompressBenchmark(IStructureRepo& structures);
std::unique_ptr<IBenchmark> MakeConvertStructureBenchmark(IStructureRepo& structures);
std::unique_ptr<IBenchmark> MakeOpenXmlBenchmark(IStructureRepo& structures);
std::unique_ptr<IBenchmark> MakeReadSqliteBenchmark(IStructureRepo& structures);

struct BenchmarkDef {
    const char* Name;
    MakeBenchmark Make;

    static std::span<const BenchmarkDef> List();
};

}
