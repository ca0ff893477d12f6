#include <gmock/gmock.h>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Injection/Container.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Structures/BlockGroupSystem.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BlockTransformSystem.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"
#include "Features/BuildMode/Structures/MagnetOccupancySystem.h"
#include "Features/BuildMode/Structures/SpaceOccupancySystem.h"
#include "Features/BuildMode/Structures/StructureManagerSystem.h"
#include "Features/BuildMode/Structures/StructureSystems.h"
#include "Server/Content/BuildingFiles.h"
#include "Server/Content/BuildingShapes.h"
#include "Server/Content/GameRules.h"
#include "World/Core/BlockInfoMapProvider.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// The buildings of the sample world in the hands of build mode.
class SampleBuildings : public testing::Test {
protected:
    SampleBuildings() {
        StructureSystems::DeclareSignals(container);
        StructureSystems::InstallBindings(container);
    }
    ~SampleBuildings() override { container.Dispose(); }

    std::vector<BuildingShape> Shapes() const {
        return MakeBuildingShapes([](std::string_view) { return BlockKey(1); });
    }
    std::string NameOf(BlockKey block) const { return blocks[block].Detail.CodeName; }
    // As build mode does it after each change.
    void Recalculate() {
        container.Resolve<BlockTransformSystem>().UpdateImmediately();
        container.Resolve<MagnetOccupancySystem>().Recalculate(SelectedGroup::Excluded);
        container.Resolve<SpaceOccupancySystem>().Recalculate();
        container.Resolve<CollisionStateSystem>().UpdateCollisionState();
    }
    bool CanStandWhereItIs(Entity block) {
        auto& groups = container.Resolve<BlockGroupSystem>();
        groups.Deselect();
        Recalculate();
        groups.SelectMinimumGroup(block);
        Recalculate();
        return container.Resolve<CollisionStateSystem>().IsPlacementValid();
    }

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
    Binding& bound = (container.BindSingle(signals), container.BindSingle(blocks), container.BindSingle(blockInfos),
                      container.BindInterfacesSingle<BuildArea>(area));
};

TEST_F(SampleBuildings, StayAsTheyAreWhenTheyAreEdited) {
    auto& manager = container.Resolve<StructureManagerSystem>();
    for (const BuildingShape& shape : Shapes()) {
        const StructureModel saved = rules.Structure(shape.Name);
        manager.Reset();
        manager.CreateBlockEntities(saved.Blocks());
        EXPECT_THAT(manager.AnalyzeStructure(), testing::UnorderedElementsAreArray(saved.Blocks())) << shape.Name;
    }
}

TEST_F(SampleBuildings, AreBuiltByHand) {
    int all = 0, byGame = 0;
    for (const BuildingShape& shape : Shapes()) {
        const BuildingBlueprint steps = rules.Blueprint(shape.Name);
        EXPECT_EQ(rules.Structure(shape.Name), steps.GetStructure()) << shape.Name;
        all += steps.TotalBlockCount();
        for (const BuildingBlueprint::Step& step : steps) {
            if (!step.AutoPlay) continue;
            byGame += step.Count();
            // It leans on a slope, where nothing can stand.
            for (const BlockNode& block : step) EXPECT_EQ("Chimney", NameOf(block.BlockKey)) << shape.Name;
        }
    }
    EXPECT_LT(10 * byGame, all);
}

TEST_F(SampleBuildings, AreTaughtInTheirOwnSteps) {
    for (const BuildTutorialInfo& tutorial : rules.Get<BuildTutorialTable>()) {
        const BuildingBlueprint steps = rules.Blueprint(tutorial.TutorialTemplate);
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
        area.Set({{}, {width, width, 100}});
        manager.Reset();
        for (const Entity block : manager.CreateBlockEntities(rules.Structure(name).Blocks())) {
            EXPECT_TRUE(CanStandWhereItIs(block))
                << name << " " << NameOf(container.Resolve<BlockPropertyGetter>().GetBlockComponent(block).Key);
        }
        container.Resolve<BlockGroupSystem>().Deselect();
    }
}

}
