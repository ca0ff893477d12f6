/*
 * Checks how buying, erasing, undoing and outside payments move the bill and the lamp stock. The
 * tests start from the 10 pieces and two lamps of the fixture, act through the purchase context,
 * the recorder or the model, and compare the last amount signalled with what should be left. Some
 * count the events as well, because blocks that come or go together must be reckoned once.
 */
#include "Features/BuildMode/Editing/Saving/Tests/PurchaseTest.h"
#include "Features/BuildMode/Editing/Session/RemoveActionMode.h"
#include "Model/Transactions/Commands/WalletCommands.h"

namespace Nimb::Game {

class Purchases : public PurchaseTest {};

// Each cube takes 4 pieces: 10 become 6, and then 2.
TEST_F(Purchases, ShowWhatWouldBeLeft) {
    EXPECT_TRUE(Buy(Cube, {3, 3}));
    EXPECT_EQ(BlockPiece(6), shown);
    EXPECT_TRUE(Buy(Cube, {7, 3}));
    EXPECT_EQ(BlockPiece(2), shown);
    // The third cube costs 4 and 2 are left, so the shop is asked for the missing 2. The
    // expectation has to be set before the purchase that meets it.
    EXPECT_CALL(notEnough, AskAndGotoBlockPieceShop(BlockPiece(2)));
    EXPECT_FALSE(Buy(Cube, {3, 7}));
    EXPECT_EQ(2, Get<BuildModeModel>().Manager().GetBlockCount());

    Get<IBuildCommandRecorder>().Undo();
    EXPECT_EQ(BlockPiece(6), shown);
    Get<IBuildCommandRecorder>().Redo();
    EXPECT_EQ(BlockPiece(2), shown);
    Get<SignalBus>().Fire(BlockPurchaseClearSignal());
    EXPECT_EQ(BlockPiece(10), shown) << "It is saved, and the wallet will follow.";
}

TEST_F(Purchases, CountWhatThePlayerBuysMeanwhile) {
    EXPECT_TRUE(Buy(Cube, {3, 3}));
    // The record changes first and the notification follows. The placed cube still counts, so 110
    // - 4 = 106 are shown.
    wallet.BlockPiece = {110, 0};
    const auto payment = Transaction::Of<UpdateBlockPieceCommand>(TransactionType{}, wallet.BlockPiece, true);
    notifier.NotifyCommand(payment, CommitResults(1));
    EXPECT_EQ(BlockPiece(106), shown);
}

TEST_F(Purchases, CountSpecialBlocksOnly) {
    auto& stock = Get<IBuildModeBlockInventory>();
    EXPECT_TRUE(Buy(Lamp, {3, 3}) && Buy(Lamp, {5, 5}));
    EXPECT_EQ(0, stock.Count(Lamp));
    // Lamps are paid from the stock, so the wallet still shows all 10.
    EXPECT_EQ(BlockPiece(10), shown);
    EXPECT_FALSE(Buy(Lamp, {7, 7}));
    // The refused third lamp left no step behind, so this takes back the second one and the stock
    // goes from 0 to 1.
    Get<IBuildCommandRecorder>().Undo();
    EXPECT_EQ(1, stock.Count(Lamp));
}

TEST_F(Purchases, RefreshTheStockOnceForAllThatComesOrGoesTogether) {
    int changes = 0;
    const Subscription counting = Get<IBuildModeBlockInventory>().OnChangeInventory.Subscribe([&] { ++changes; });
    {
        // The scope makes one step of both lamps. It has to end before the undo below.
        const BuildCommandScope record(Get<IBuildCommandRecorder>());
        Get<BuildModeModel>().AddStructure(
            StructureModel({{Lamp, BlockCoord3(UMeter3(3, 3, 0))}, {Lamp, BlockCoord3(UMeter3(5, 5, 0))}}));
    }
    EXPECT_EQ(1, changes);
    Get<IBuildCommandRecorder>().Undo();
    // Both lamps go in one batch: one more event, and the stock is back at 2.
    EXPECT_EQ(2, changes);
    EXPECT_EQ(2, Get<IBuildModeBlockInventory>().Count(Lamp));
}

TEST_F(Purchases, CostNothingBeforeTheBlockHasItsPlace) {
    auto& purchases = Get<IBlockPurchaseContext>();
    purchases.SpawnBlock(Cube);
    // Nothing stands below the cube here, so it cannot be confirmed.
    Get<BuildModeModel>().Move({{6, 6, 5}, {}});
    EXPECT_FALSE(purchases.TryConfirmSpawnedBlock()) << "It hangs in the air.";
    EXPECT_TRUE(purchases.TryRemoveSpawnedBlock());
    EXPECT_EQ(BlockPiece(10), shown);
    EXPECT_EQ(0, Get<BuildModeModel>().Manager().GetBlockCount());
    purchases.SpawnBlock(Cube);
    purchases.SpawnBlock(Cube);
    EXPECT_EQ(1, Get<BuildModeModel>().Manager().GetBlockCount()) << "The first one was given up.";
}

TEST_F(Purchases, CountOthersOfTheKindThatWaitsForItsPlace) {
    auto& purchases = Get<IBlockPurchaseContext>();
    EXPECT_TRUE(Buy(Cube, {3, 3}));
    const Entity first = Blocks().front();
    purchases.SpawnBlock(Cube);
    Get<BuildingPlacementFinderSystem>().AttachToGround({7, 3});
    Get<BuildModeModel>().Manager().RemoveBlock(first);
    // The first cube is gone and the second is not confirmed yet, so nothing is charged although a
    // cube is still there.
    EXPECT_EQ(BlockPiece(10), shown);
    EXPECT_TRUE(purchases.TryConfirmSpawnedBlock());
    EXPECT_EQ(BlockPiece(6), shown);
    Get<IBuildCommandRecorder>().Undo();
    // One cube stands after the undo too, so the bill remains 10 - 4 = 6.
    EXPECT_EQ(1, Get<BuildModeModel>().Manager().GetBlockCount());
    EXPECT_EQ(BlockPiece(6), shown);
}

TEST_F(Purchases, OfABlockInTheHandEndBeforeTheEraserTakesAnother) {
    container.BindSingle<RemoveActionMode>();
    auto& eraser = Get<RemoveActionMode>();
    auto& recorder = Get<IBuildCommandRecorder>();
    const auto count = [this] { return Get<BuildModeModel>().Manager().GetBlockCount(); };
    // Three undos empty the structure in each round, so the lamp starts from the same state as the
    // cube.
    for (const BlockKey held : {Cube, Lamp}) {
        EXPECT_TRUE(Buy(Cube, {3, 3}));
        const Entity first = Blocks().front();
        const Entity second = Get<IBlockPurchaseContext>().SpawnBlock(held);
        IPlacementFinder& finder = held == Cube ? Get<BuildingPlacementFinderSystem>() : Decorations();
        finder.AttachToGround({7, 3});
        Recalculate();
        // The block in the hand is settled as a step of its own before the other is erased. With
        // the first purchase that makes three steps, and the undos below leave 2, 1 and 0 blocks.
        eraser.HandleBlockClickedSignal({first, {}});
        EXPECT_EQ(std::vector{second}, Blocks());
        recorder.Undo();
        EXPECT_EQ(2, count());
        recorder.Undo();
        EXPECT_EQ(1, count());
        recorder.Undo();
        EXPECT_EQ(0, count());
        EXPECT_EQ(BlockPiece(10), shown);
    }
    const Entity held = Get<IBlockPurchaseContext>().SpawnBlock(Cube);
    // A held block that is clicked itself just disappears.
    eraser.HandleBlockClickedSignal({held, {}});
    EXPECT_EQ(0, count());
}

TEST_F(Purchases, AreReckonedOnceForAllThatComesOrGoesTogether) {
    int bills = 0;
    const Subscription counting = Get<SignalBus>().Subscribe<UIBlockPieceOverrideSignal>([&](const auto&) { ++bills; });
    const BlockGeometry cube{{4, 4, 4}, {}, true};
    std::vector<BlockNode> tower;
    for (int floor = 0; floor < 2; ++floor) {
        // The cubes stand at heights 0 and 4, the second on top of the first.
        tower.emplace_back(Cube, BlockTransform({2, 2, 4 * floor}, {}).ToPlacement(cube));
    }
    const std::vector<Entity> blocks = Get<BuildModeModel>().AddStructure(StructureModel(tower));
    Recalculate();
    EXPECT_EQ(1, bills);
    // Two cubes cost 8 of the 10 pieces, in a single bill.
    EXPECT_EQ(BlockPiece(2), shown);
    Select(blocks.front());
    {
        const BuildCommandScope record(Get<IBuildCommandRecorder>());
        // The lower cube is selected and the upper one goes with it, so the bill returns to 10 at
        // once.
        Get<BlockSelection>().RemoveSelected();
    }
    EXPECT_EQ(2, bills);
    EXPECT_EQ(BlockPiece(10), shown);
    Get<IBuildCommandRecorder>().Undo();
    EXPECT_EQ(3, bills);
    EXPECT_EQ(BlockPiece(2), shown);
    Get<IBuildCommandRecorder>().Redo();
    EXPECT_EQ(4, bills);
    EXPECT_EQ(BlockPiece(10), shown);
}

}
