/*
 * Times the editing core of build mode on piles of cubes: entering, selecting, and dragging one
 * cube or the whole pile. Editor binds the model, the manipulator and the selection into a
 * container, together with block tables from the sample world. Each benchmark builds an Editor of
 * the given size outside the timed loop and then repeats one action. Positions follow from a
 * cube's index alone.
 */
#include <benchmark/benchmark.h>

#include "Data/Tables/Blocks/BlockCategoryTable.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Blueprints/BlueprintDifficultyTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Injection/Container.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Editing/Dragging/Tests/DraggingTest.h"
#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildCommandRecorder.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Session/IBlockPurchaseContext.h"
#include "Features/BuildMode/Editing/Session/IBuildModeServices.h"
#include "Features/BuildMode/Editing/Wheel/EditWheelWidgetEventBus.h"
#include "Features/BuildMode/Steps/BlueprintTutorialCreator.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/StructureSystems.h"
#include "Server/Content/BuildingFiles.h"
#include "Server/Content/GameRules.h"
#include "World/Core/BlockInfoMapProvider.h"

// What the editor works out while a player builds, before any of it is drawn.
namespace Nimb::Game {
namespace {

constexpr BlockKey cube{1};
constexpr int cubeSize = 4, cubesPerRow = 10, cubesPerFloor = cubesPerRow * cubesPerRow;

// Agrees to any block and otherwise does nothing, so that no purchase work enters the measured
// times.
struct NoBill : Object, IBlockPurchaseContext, IBuildModeAlertProcessor {
    using Interfaces = Types<IBlockPurchaseContext, IBuildModeAlertProcessor>;
    bool CanSpawnBlock(BlockKey) override { return true; }
    BlockPiece GetInsufficientBlockPieceToSpawn(BlockKey) const override { return {}; }
    Entity SpawnBlock(BlockKey) override { return {}; }
    bool TryConfirmSpawnedBlock() override { return false; }
    bool TryRemoveSpawnedBlock() override { return false; }
    Entity SpawnBlockImmediately(const BlockNode&) override { return {}; }
    void InvalidBlockPlace() override {}
    void DisabledCopyButton() override {}
    void AlertLockedCopyButton(const BuildModeLockCopyButtonReason&) override {}
};

// The blocks of the sample world, and what is made of them.
struct Blocks {
    // The order of the members matters: the rules are built from the files, the table from rules,
    // templates and colliders, and the infos from the table.
    const Server::FileTree files = Server::ReadTree(FindResource("SampleWorld") / "PatchData");
    const Server::GameRules rules{files};
    const LoadedAsset templates = Server::ReadBlockTemplates();
    const Data::BlockCustomColliderTable colliders{std::vector<Data::BlockCustomColliderInfo>()};
    BlockRichTable table{rules.Get<BlockDetailTable>(), dynamic_cast<const Data::BlockTemplateTable&>(*templates),
                         colliders};
    BlockInfoMapProvider infos{table};
    BlueprintTutorialCreator blueprints{rules.Get<BlockDetailTable>(), rules.Get<Data::BlockCategoryTable>(),
                                        rules.Get<Data::BlueprintDifficultyTable>(),
                                        rules.Get<Data::GeneralSettings>().BuildMode};
};

// Fills a row of ten, then the ten rows of a floor, then goes up. Index 237 is floor 2 and place
// 37, which gives 2 + 4 * 7 = 30 and 2 + 4 * 3 = 14 along the ground and a height of 8.
UMeter3 CornerOf(int index) {
    const int floor = index / cubesPerFloor, inFloor = index % cubesPerFloor;
    return {2 + cubeSize * (inFloor % cubesPerRow), 2 + cubeSize * (inFloor / cubesPerRow), cubeSize * floor};
}

// Cubes without a gap, on a plot that has room for one more row.
class Editor {
public:
    explicit Editor(int cubeCount) {
        StructureSystems::DeclareSignals(_container);
        StructureSystems::InstallBindings(_container);
        // Rows reach from 2 to 42 of the 48. The largest pile, 2500 cubes, is 25 floors or 100
        // high, and cubes added on top end at 104, below the limit of 120.
        _area.Set({{}, {48, 48, 120}});
        _container.BindSingle<BuildModeModel>();
        _container.BindInterfacesSingle<BuildCommandRecorder>();
        _container.BindSingle<BlockSelection>();
        _container.BindInterfacesSingle<NoBill>();
        std::vector<BlockNode> cubes;
        for (int i = 0; i < cubeCount; ++i) cubes.push_back(NodeAt(CornerOf(i)));
        _pile = StructureModel(std::move(cubes));
        Enter();
    }
    // Disposes the container while the tables, signals and area that were bound into it still
    // exist.
    ~Editor() { _container.Dispose(); }

    template <class Service>
    Service& Get() {
        return _container.Resolve<Service>();
    }
    void Enter() {
        Get<BuildModeModel>().Initialize(_pile);
        Get<BlockManipulator>().Recalculate();
    }
    // On top of all others.
    Entity AddCube(int inFloor) { return Get<BuildModeModel>().AddBlock(NodeAt(CornerOf(_pile.Count() + inFloor))); }
    // From above, as far as the middle of a cube in the first floor.
    static Ray RayTo(int inFloor) {
        const UMeter3 corner = CornerOf(inFloor);
        return {{corner.X.ToUnit() + 2.0f, 200, corner.Z.ToUnit() + 2.0f}, Vector3::Down};
    }

private:
    static BlockNode NodeAt(const UMeter3& corner) {
        const BlockGeometry shape{{cubeSize, cubeSize, cubeSize}, {}, true};
        return {cube, BlockTransform(corner, {}).ToPlacement(shape)};
    }

    Blocks _blocks;
    SignalBus _signals;
    BuildArea _area;
    StructureModel _pile;
    Container _container;
    // A member only to have the comma expression run at this point: after the container exists,
    // and before _dragging and the constructor's body use it. The reference kept is that of the
    // last binding.
    Binding& _bound =
        (_container.BindSingle(_signals), _container.BindSingle(_blocks.table), _container.BindSingle(_blocks.infos),
         _container.BindSingle(_blocks.blueprints), _container.BindInterfacesSingle<BuildArea>(_area));
    DraggingParts _dragging{_container};
};

void EnterBuilding(benchmark::State& state) {
    Editor editor(static_cast<int>(state.range()));
    for ([[maybe_unused]] auto _ : state) editor.Enter();
}

void SelectCube(benchmark::State& state) {
    Editor editor(static_cast<int>(state.range()));
    // Both lie side by side on a new floor, as the pile consists of full floors of 100: after 300
    // cubes they take the indices 300 and 301.
    const std::array cubes{editor.AddCube(0), editor.AddCube(1)};
    std::size_t next = 0;
    // Alternates between the two, so that no round selects the cube that is already selected.
    for ([[maybe_unused]] auto _ : state) editor.Get<BlockSelection>().SelectMinimum(cubes[++next % 2]);
}

// Each time to another place.
void Drag(benchmark::State& state, Editor& editor) {
    auto& manipulator = editor.Get<BlockManipulator>();
    // Start and end stay outside the timed loop, so that only the moves between them count.
    manipulator.StartMove();
    int next = 0;
    for ([[maybe_unused]] auto _ : state) {
        // Runs through the first row, 1 to 9 and then 0, so that two rounds in a row never aim at
        // the same place.
        const Ray ray = Editor::RayTo(++next % cubesPerRow);
        manipulator.MoveAlong({ray, ray});
    }
    manipulator.EndMove();
}

void DragCube(benchmark::State& state) {
    Editor editor(static_cast<int>(state.range()));
    editor.Get<BlockSelection>().SelectMinimum(editor.AddCube(0));
    Drag(state, editor);
}

void DragAll(benchmark::State& state) {
    Editor editor(static_cast<int>(state.range()));
    editor.Get<BlockSelection>().SelectMaximum(editor.AddCube(0));
    Drag(state, editor);
}

void Measure(const char* name, void (*measured)(benchmark::State& state)) {
    // The arguments are cube counts, read through state.range(), and the time is wall-clock time.
    // A count that is no multiple of 100 would put the added cubes on a floor already begun.
    benchmark::RegisterBenchmark(name, measured)
        ->Arg(300)
        ->Arg(1000)
        ->Arg(2500)
        ->Unit(benchmark::kMillisecond)
        ->UseRealTime();
}

// Initialising this constant registers the benchmarks before main runs; its value is not read.
[[maybe_unused]] const bool areRegistered = [] {
    Measure("Enter a building of cubes", &EnterBuilding);
    Measure("Select a cube in a building", &SelectCube);
    Measure("Drag a cube over a building", &DragCube);
    Measure("Drag a building of cubes", &DragAll);
    return true;
}();

}
}
