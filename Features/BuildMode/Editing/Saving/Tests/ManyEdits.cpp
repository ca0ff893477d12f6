/*
 * Makes 500 random edits, undoes them all and does them all again, and compares the structure, the
 * bill and the lamp stock at both ends. An edit adds a block, or moves or removes one that stands.
 * The generator has a fixed seed, so a failure can be repeated.
 */
#include <random>

#include "Features/BuildMode/Editing/Saving/Tests/PurchaseTest.h"

namespace Nimb::Game {

// A player who does anything at any place, as far as the editor lets him, and can afford it.
class ManyEdits : public PurchaseTest {
protected:
    struct State {
        StructureModel Structure;
        BlockPiece PiecesLeft;
        int LampsLeft;
        friend bool operator==(const State&, const State&) = default;
    };

    ManyEdits() {
        // Enough for 500 edits that add one block each at most: 500 cubes cost 2,000 pieces, and
        // 500 lamps are half the stock.
        wallet.BlockPiece = {10'000, 0};
        inventory.Set(Lamp, 1000);
        Get<BuildModeModel>().Initialize(StructureModel::Empty);
    }
    State Now() {
        return {Get<BuildModeModel>().AnalyzeStructureModel(), shown, Get<IBuildModeBlockInventory>().Count(Lamp)};
    }

    // Gives 0 to end - 1. The end must be above zero, or the remainder divides by zero.
    int Below(int end) { return static_cast<int>(random() % static_cast<unsigned>(end)); }
    void MoveSelected() {
        Recalculate();
        // Parts of the shell stay on their grid. Where nothing stands on the ground, a lamp carries them along.
        const BlockGroup::Pointer group = Get<BlockGroupSystem>().Selected();
        if (!group->IsBuilding() && group->Blocks().size() > 1) return;
        const int step = group->IsBuilding() ? 4 : 1;
        // A building lands on 2 or 6 across and on 2, 6, 10 or 14 along; a lamp on 2 to 9 and 2 to
        // 17. Both stand at height 0, 4 or 8.
        const UMeter3 place(2 + step * Below(8 / step), 2 + step * Below(16 / step), 4 * Below(3));
        Get<BuildModeModel>().Move({place, {Dir3::Up, Below(4)}});
        Recalculate();
    }
    void Add() {
        Get<IBlockPurchaseContext>().SpawnBlock(Below(2) ? Cube : Lamp);
        MoveSelected();
        Get<BlockSelection>().UndoUntilDeselect();
    }
    void Change(Entity block) {
        const BuildCommandScope record(recorder);
        Get<BlockSelection>().SelectMinimum(block);
        if (Below(3) == 0) return Get<BlockSelection>().RemoveSelected();
        recorder.StartMove();
        MoveSelected();
        recorder.EndMove();
        Get<BlockSelection>().UndoUntilDeselect();
    }
    void Edit() {
        const std::vector<Entity> blocks = Blocks();
        // An empty structure forces an Add, which also keeps Below from being called with zero.
        if (blocks.empty() || Below(2)) {
            Add();
        } else {
            Change(blocks[static_cast<std::size_t>(Below(static_cast<int>(blocks.size())))]);
        }
        Recalculate();
    }

    IBuildCommandRecorder& recorder = Get<IBuildCommandRecorder>();
    std::mt19937 random{7};
};

TEST_F(ManyEdits, AreUndoneAndDoneAgainExactlyWithTheirBill) {
    const State start = Now();
    for (int i = 0; i < 500; ++i) Edit();
    const State end = Now();
    int steps = 0;
    for (; recorder.AvailableUndo(); ++steps) recorder.Undo();
    EXPECT_EQ(start, Now());
    while (recorder.AvailableRedo()) recorder.Redo();
    EXPECT_EQ(end, Now());
    // Without this the test would pass even if nearly all edits had been refused.
    EXPECT_GT(steps, 150);
    EXPECT_NE(start, end);
}

}
