/*
 * Rebuilds the sample buildings with the systems of build mode, without any screens, to show that
 * a player could have built them. The fixture fills a container with the block tables and the
 * build area, and the tests resolve the systems from it. Blocks are created through the structure
 * manager, then Recalculate brings magnets, space and collisions up to date, and after that a
 * placement can be judged. The railway tests use the same path, lay a ring of tracks and pass the
 * analysed structure on to the code that makes rails for trains.
 */
#include <gmock/gmock.h>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Entities/World.h"
#include "Engine/Injection/Container.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BlockTransformSystem.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Features/BuildMode/Structures/MagnetOccupancySystem.h"
#include "Features/BuildMode/Structures/Placement/DecoPlacementFinderSystem.h"
#include "Features/BuildMode/Structures/SpaceOccupancySystem.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"
#include "Features/BuildMode/Structures/StructureSystems.h"
#include "Model/Events/GameEventBus.h"
#include "Server/Content/BuildingFiles.h"
#include "Server/Content/BuildingShapes.h"
#include "Server/Content/GameRules.h"
#include "World/Catalogs/WorldCatalogs.h"
#include "World/Core/BlockInfoMapProvider.h"
#include "World/Core/Components/Blocks.h"
#include "World/StreetLife/Trains/TrainRailData.h"
#include "World/StreetLife/Trains/TrainRailFactory.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// The buildings of the sample world in the hands of build mode.
class SampleBuildings : public testing::Test {
protected:
    // Runs after all members are initialised, so the tables, the signals and the area are already
    // bound when the systems are installed.
    SampleBuildings() {
        StructureSystems::DeclareSignals(container);
        StructureSystems::InstallBindings(container);
    }
    // Done in the body of the destructor, while the bound objects still exist; the members go
    // after it.
    ~SampleBuildings() override { container.Dispose(); }

    // The tests use the names of the shapes alone, so any key does for their blocks. The real
    // blocks come from the rules.
    std::vector<BuildingShape> Shapes() const {
        return MakeBuildingShapes([](std::string_view) { return BlockKey(1); });
    }
    std::string NameOf(BlockKey block) const { return blocks[block].Detail.CodeName; }
    // As build mode does it after each change.
    void Recalculate() {
        // The order matters: blocks that were moved get their new transforms first, and the
        // collision state, which decides whether a placement is valid, comes last. The selected
        // group is left out of the magnets, so that a held block does not take the ones it is
        // meant to use.
        container.Resolve<BlockTransformSystem>().UpdateImmediately();
        container.Resolve<MagnetOccupancySystem>().Recalculate(SelectedGroup::Excluded);
        container.Resolve<SpaceOccupancySystem>().Recalculate();
        container.Resolve<CollisionStateSystem>().UpdateCollisionState();
    }
    // Lifts the block out of the finished building and asks whether it may be put back in the same
    // place. The first round settles everything with nothing held, the second leaves the block's
    // group out. The group stays selected afterwards, so the caller has to deselect the last one.
    bool CanStandWhereItIs(Entity block) {
        auto& groups = container.Resolve<BlockGroupSystem>();
        groups.Deselect();
        Recalculate();
        groups.SelectMinimumGroup(block);
        Recalculate();
        return container.Resolve<CollisionStateSystem>().IsPlacementValid();
    }

    // The members from here on depend on their order: the rules read the files, the block table
    // needs rules, templates and colliders, and the container refers to what stands above it.
    const FileTree files = CompleteFiles(ReadTree(FindResource("SampleWorld") / "PatchData"));
    const GameRules rules{files};
    const LoadedAsset templates = ReadBlockTemplates();
    const BlockCustomColliderTable colliders{std::vector<BlockCustomColliderInfo>()};
    BlockRichTable blocks{rules.Get<BlockDetailTable>(), dynamic_cast<const BlockTemplateTable&>(*templates),
                          colliders};
    BlockInfoMapProvider blockInfos{blocks};
    SignalBus signals;
    BuildArea area;
    Container container;
    // Exists for the sake of its initialiser, which fills the container before the constructor
    // body runs and before derived fixtures resolve anything for their own members.
    Binding& bound = (container.BindSingle(signals), container.BindSingle(blocks), container.BindSingle(blockInfos),
                      container.BindInterfacesSingle<BuildArea>(area));
};

TEST_F(SampleBuildings, StayAsTheyAreWhenTheyAreEdited) {
    auto& manager = container.Resolve<StructureManagerSystem>();
    for (const BuildingShape& shape : Shapes()) {
        const StructureModel saved = rules.Structure(shape.Name);
        // Without this the blocks of the previous building would be analysed as well.
        manager.Reset();
        manager.CreateBlockEntities(saved.Blocks());
        // The order of the blocks may change, but a lost, doubled or turned block fails.
        EXPECT_THAT(manager.AnalyzeStructure(), testing::UnorderedElementsAreArray(saved.Blocks())) << shape.Name;
    }
}

TEST_F(SampleBuildings, AreBuiltByHand) {
    int all = 0, byGame = 0;
    for (const BuildingShape& shape : Shapes()) {
        const BuildingBlueprint steps = rules.Blueprint(shape.Name);
        EXPECT_EQ(rules.Structure(shape.Name), steps.GetStructure()) << shape.Name;
        // All steps done by hand must come before those the game plays: hand, hand, game passes,
        // while hand, game, hand does not.
        EXPECT_TRUE(std::ranges::is_partitioned(steps.Steps, std::not_fn(&BuildingBlueprint::Step::AutoPlay)))
            << shape.Name << " has something that hangs in the air.";
        all += steps.TotalBlockCount();
        for (const BuildingBlueprint::Step& step : steps) {
            if (!step.AutoPlay) continue;
            byGame += step.Count();
            // It leans on a slope, where nothing can stand.
            for (const BlockNode& block : step) EXPECT_EQ("Chimney", NameOf(block.BlockKey)) << shape.Name;
        }
    }
    // Less than a tenth of the blocks may be placed by the game, counted over all buildings
    // together. Of 200 blocks 19 would pass and 20 would fail.
    EXPECT_LT(10 * byGame, all);
}

TEST_F(SampleBuildings, AreTaughtInTheirOwnSteps) {
    for (const BuildTutorialInfo& tutorial : rules.Get<BuildTutorialTable>()) {
        const BuildingBlueprint steps = rules.Blueprint(tutorial.TutorialTemplate);
        // TryDirect works on the blueprint it is given, so it gets a copy that can be compared
        // with the untouched one.
        BuildingBlueprint directed = steps;
        EXPECT_TRUE(tutorial.TryDirect(directed)) << tutorial.TutorialTemplate;
        EXPECT_EQ(steps, directed);
        EXPECT_EQ(steps.Steps.size(), tutorial.Steps.size());
    }
}

TEST_F(SampleBuildings, HaveNoBlockThatPlayersCouldNotPutThere) {
    auto& manager = container.Resolve<StructureManagerSystem>();
    for (const auto& [name, width] :
         {std::pair{"Bakery", 24}, {"Windmill", 24}, {"FountainSquare", 36}, {"Grove", 12}, {"TrainLoop", 72}}) {
        // The area is set before the blocks are created, because its size differs from building to
        // building.
        area.Set({{}, {width, width, 100}});
        manager.Reset();
        for (const Entity block : manager.CreateBlockEntities(rules.Structure(name).Blocks())) {
            EXPECT_TRUE(CanStandWhereItIs(block))
                << name << " " << NameOf(container.Resolve<BlockPropertyGetter>().GetBlockComponent(block).Key);
        }
        // The last block is still selected and must not be held when the next building begins.
        container.Resolve<BlockGroupSystem>().Deselect();
    }
}

// Trains only run where the ends of tracks meet and from the middle of a track, to the metre.
class Railways : public SampleBuildings {
protected:
    static constexpr BlockKey straight{233}, curve{234}, locomotive{235};

    Railways() { area.Set({{}, {36, 36, 100}}); }

    // The position is the lowest corner of the block, with the height as the third number; the
    // turn is in quarters around the upright axis.
    Entity Put(BlockKey block, const UMeter3& min, int quarterTurns) {
        return manager.CreateBlockEntity(block, BlockTransform(min, {Dir3::Up, quarterTurns}));
    }
    const BlockTransform& PoseOf(Entity block) {
        return container.Resolve<BlockPropertyGetter>().GetBlockTransform(block);
    }
    // Everything is settled once before the block is taken up and once while it is held, as in
    // CanStandWhereItIs.
    void Select(Entity block) {
        Recalculate();
        container.Resolve<BlockGroupSystem>().SelectMinimumGroup(block);
        Recalculate();
    }
    // In the building as it is saved.
    void LayRails() {
        EntityManager& entities = world.Entities();
        const Entity building = entities.CreateEntity(entities.CreateArchetype<BlockBufferElement, Transform>());
        entities.SetObject(building, SceneObject::Create("Building").GetTransform());
        for (const BlockNode& block : manager.AnalyzeStructure()) {
            entities.GetBuffer<BlockBufferElement>(building).emplace_back(block, false);
            // The train is an object of its own and not part of the building, so it is moved to
            // where the locomotive block lies. The rails later look for their start from there.
            if (block.BlockKey == locomotive) block.Placement.Place(train.GetTransform());
        }
        // Comes last, since the factory needs the complete list of blocks in the building; what it
        // makes ends up in rails.
        world.CreateSystem<TrainRailFactory>(events, rails).Create();
    }

    StructureManagerSystem& manager = container.Resolve<StructureManagerSystem>();
    World world{"Railway"};
    Model::GameEventBus events;
    // Stands before the rail data, which is built from it.
    const LoadedAsset catalog =
        AssetKind::Find(typeid(TrainRailCatalog))->Read(ReadFile(FindResource("Art/TrainRailCatalog.asset")))({});
    TrainRailData rails{dynamic_cast<const TrainRailCatalog&>(*catalog)};
    SceneObject& train = SceneObject::Create("Train");
};

TEST_F(Railways, RunWhereTheyAreLaidByHand) {
    // Each track is 4 wide, so a side has corners at 3 and 15 and straight tracks at 7 and 11.
    // Four curves and eight straight tracks make 12.
    constexpr int near = 3, far = near + 12, trackCount = 12;
    const Entity bend = Put(curve, {near, near, 0}, 3);
    Put(curve, {far, near, 0}, 2), Put(curve, {far, far, 0}, 1), Put(curve, {near, far, 0}, 0);
    for (const int along : {near + 4, near + 8}) {
        for (const int side : {near, far}) Put(straight, {side, along, 0}, 0);
        Put(straight, {along, near, 0}, 1);
    }
    const UMeter3 place(near + 4, far, 0);
    // Laid outside the loop, because the locomotive is to be attached to this very track.
    const Entity track = Put(straight, place, 1);
    Put(straight, {near + 8, far, 0}, 1);

    // The ring reaches from 3 to 19, so the locomotive starts beside it and has to be moved onto
    // the track.
    const Entity held = Put(locomotive, {25, 25, 0}, 0);
    Select(held);
    auto& finder = container.Resolve<DecoPlacementFinderSystem>();
    // Gives the middle of one of the 4 by 4 fields on top of a track, in floating-point units
    // where the second number is the height.
    const auto touch = [](const UMeter3& min, int x, int z) {
        return ToFloat(min.ToUnit()) + Vector3{static_cast<float>(x) + 0.5f, 1, static_cast<float>(z) + 0.5f};
    };
    int places = 0;
    for (int x = 0; x < 4; ++x) {
        for (int z = 0; z < 4; ++z) {
            EXPECT_FALSE(finder.CanAttachToBlock(locomotive, bend, touch(PoseOf(bend).PosMin, x, z), Dir3::Up));
            if (!finder.TryAttachToBlock(track, touch(place, x, z), Dir3::Up)) continue;
            ++places;
            // Wherever the finger touches, the locomotive snaps to the same pose: at (7, 15, 1),
            // one above the track and turned like it.
            EXPECT_EQ(BlockTransform(place + UMeter3(0, 0, 1), {Dir3::Up, 1}), PoseOf(held)) << x << " " << z;
        }
    }
    EXPECT_EQ(14, places) << "Wherever the track is touched, but for two corners.";
    // Attaching has moved the held block, so the collision state is out of date until this.
    Recalculate();
    EXPECT_TRUE(container.Resolve<CollisionStateSystem>().IsPlacementValid());

    LayRails();
    const NodeData start = rails.GetStartNodeData(train);
    ASSERT_TRUE(start.DoubleNextPoint);
    NodeData way = start;
    // Each step leads from the current pair of points to the next track. After 12 steps the way
    // must equal the start, or the ring has a gap or was followed wrongly.
    for (int i = 0; i < trackCount; ++i) way = rails.GetNextNodeData(*way.PrevPoint, *way.NextPoint);
    EXPECT_EQ(start, way) << "Once around.";
}

}
