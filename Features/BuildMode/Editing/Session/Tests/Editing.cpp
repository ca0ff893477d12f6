/*
 * Checks the recorder together with the real model and selection. One test undoes and redoes the
 * adding of a block, the other breaks off a drag and makes sure that nothing of it gets into the
 * next record.
 */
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
    // Adding, attaching and deselecting were one record, so a single undo has used up everything.
    EXPECT_FALSE(recorder.AvailableUndo());
    recorder.Redo();
    EXPECT_EQ(built, model.AnalyzeStructureModel());
    // Without this, two empty structures would pass the comparison above.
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
    // The move is still open here, with no EndMove, so the abort has to end it along with the
    // record.
    recorder.ForceAbortRecordWithUndo();
    EXPECT_TRUE(dragged);
    EXPECT_EQ(1, Get<BuildModeModel>().Manager().GetBlockCount());

    const auto tapped = recorder.StartRecord();
    selection.SelectMinimum(cube);
    // The token is there only because the forced abort has closed the first record.
    recorder.EndRecord(*tapped);
    recorder.Undo();
    // The tap moved nothing. Had the broken-off move been left behind, this undo could shift the
    // cube away from (2, 2, 0).
    EXPECT_EQ(UMeter3(2, 2, 0), PoseOf(cube).PosMin);
}

}
