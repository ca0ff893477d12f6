#include <random>

#include "Features/BuildMode/Editing/Session/BlockSelection.h"
#include "Features/BuildMode/Editing/Session/BuildCommandRecorder.h"
#include "Features/BuildMode/Editing/Session/BuildModeModel.h"
#include "Features/BuildMode/Editing/Tests/EditingTest.h"
#include "Features/BuildMode/Structures/Placement/BuildingPlacementFinderSystem.h"

namespace Nimb::Game {

TEST_F(EditingTest, ABlockComesBackWhereItWasPut) {
    auto& recorder = Get<IBuildCommandRecorder>();
    auto& model = Get<BuildModeModel>();
    {
        const BuildCommandScope record(recorder);
        Get<BlockSelection>().SelectSingle(model.AddBlock(Cube, {}, EditedBlockId::Undefined));
        Get<BuildingPlacementFinderSystem>().AttachToGround({3, 3});
        Get<BlockSelection>().ForceDeselect();
    }
    const StructureModel built = model.AnalyzeStructureModel();
    recorder.Undo();
    EXPECT_EQ(0, model.Manager().GetBlockCount());
    EXPECT_FALSE(recorder.AvailableUndo());
    recorder.Redo();
    EXPECT_EQ(built, model.AnalyzeStructureModel());
    EXPECT_EQ(1, built.Count());
}

TEST_F(EditingTest, ADragThatCameToNothingMovesNoOtherBlock) {
    const Entity cube = Place(Cube, {2, 2, 0});
    auto& recorder = Get<IBuildCommandRecorder>();
    auto& selection = Get<BlockSelection>();
    // A new block is dragged over the plot and back into the bar.
    const auto dragged = recorder.StartRecord();
    selection.SelectSingle(Get<BuildModeModel>().AddBlock(Cube, {}, EditedBlockId::Undefined));
    recorder.StartMove();
    recorder.ForceAbortRecordWithUndo();
    EXPECT_TRUE(dragged);
    EXPECT_EQ(1, Get<BuildModeModel>().Manager().GetBlockCount());

    const auto tapped = recorder.StartRecord();
    selection.SelectMinimum(cube);
    recorder.EndRecord(*tapped);
    recorder.Undo();
    EXPECT_EQ(UMeter3(2, 2, 0), PoseOf(cube).PosMin);
}

TEST_F(EditingTest, ManyEditsAreUndoneAndDoneAgainExactly) {
    auto& recorder = Get<IBuildCommandRecorder>();
    auto& model = Get<BuildModeModel>();
    auto& selection = Get<BlockSelection>();
    std::mt19937 random(7);
    const auto below = [&](int end) { return static_cast<int>(random() % static_cast<unsigned>(end)); };
    const auto moveSelected = [&] {
        // Parts of the shell stay on their grid. Where nothing stands on the ground, a lamp carries them along.
        const BlockGroup::Pointer group = Get<BlockGroupSystem>().Selected();
        if (!group->IsBuilding() && group->Blocks().size() > 1) return;
        const int step = group->IsBuilding() ? 4 : 1;
        const UMeter3 place(2 + step * below(8 / step), 2 + step * below(16 / step), below(9));
        model.Move({place, {Dir3::Up, below(4)}});
    };
    std::vector<StructureModel> states{model.AnalyzeStructureModel()};
    for (int edit = 0; edit < 300; ++edit) {
        const std::vector<Entity> blocks = Blocks();
        {
            const BuildCommandScope record(recorder);
            const int kind = blocks.empty() ? 0 : below(3);
            if (kind == 0) {
                selection.SelectSingle(model.AddBlock(below(2) ? Cube : Lamp, {}, EditedBlockId::Undefined));
                moveSelected();
            } else {
                selection.SelectMinimum(blocks[static_cast<std::size_t>(below(static_cast<int>(blocks.size())))]);
                if (kind == 1) {
                    recorder.StartMove();
                    moveSelected();
                    recorder.EndMove();
                } else {
                    selection.RemoveSelected();
                }
            }
            selection.ForceDeselect();
        }
        Recalculate();
        const StructureModel state = model.AnalyzeStructureModel();
        // A move to the same place is none.
        if (recorder.AvailableUndo() && !(state == states.back())) states.push_back(state);
    }
    const StructureModel end = states.back();
    while (recorder.AvailableUndo()) recorder.Undo();
    EXPECT_EQ(states.front(), model.AnalyzeStructureModel());
    while (recorder.AvailableRedo()) recorder.Redo();
    EXPECT_EQ(end, model.AnalyzeStructureModel());
    EXPECT_GT(states.size(), 200U);
}

}
