/*
 * Tests how the gaps in a structure are counted and filled, and how a wait for pending requests
 * ends. In the fixture, noTrack and noEngine are the replacements for track and engine, and a
 * replacement in a structure marks a place where the special block is missing. The player owns two
 * tracks and no engine, so he can close some of the gaps alone and needs others for the rest.
 */
#include <gtest/gtest.h>

#include "Data/Tables/Blocks/BlockPiecePriceTable.h"
#include "Features/BuildingDetail/Filling/FillAttractionPendingRequests.h"
#include "Features/BuildingDetail/Filling/FillSpecialBlockContext.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Game {

namespace {

constexpr BlockKey brick(1), track(2), engine(3), noTrack(12), noEngine(13);

BlockDetailInfo Special(BlockKey key, BlockKey replacement, int price) {
    BlockDetailInfo block;
    block.Key = key;
    block.AltBlockKey = replacement;
    block.Grade = BlockGrade::C;
    block.BlockPiecePrice = BlockPiece(price);
    return block;
}
BlockDetailInfo Normal(BlockKey key) {
    BlockDetailInfo block;
    block.Key = key;
    return block;
}
// Its height tells blocks of one kind apart.
BlockNode At(BlockKey key, int height) { return {key, BlockPlacement(BlockCoord3{0, height, 0})}; }

}

class Filling : public testing::Test {
protected:
    // The members below are built from this table and from each other, so their order of
    // declaration matters.
    const BlockDetailTable blocks{
        {Normal(brick), Special(track, noTrack, 10), Special(engine, noEngine, 50), Normal(noTrack), Normal(noEngine)}};
    const ReplacementBlockTable replacements{blocks};
    const BlockPiecePriceTable prices{blocks, replacements};
    SpecialBlockInventory inventory{{{track, 2}}};
    FillSpecialBlockContext context{inventory, replacements, blocks, prices};
};

TEST_F(Filling, TakesBlocksFromThePlayerAndFromOthers) {
    using enum FillSpecialBlockContext::FilledState;
    // Five of the six blocks count, as the brick is neither special nor a replacement. The track
    // at height 1 is in place already; three tracks and one engine are missing.
    context.Reset(
        StructureModel({At(brick, 0), At(track, 1), At(noTrack, 2), At(noTrack, 3), At(noEngine, 4), At(noTrack, 5)}));
    EXPECT_EQ(5, context.TotalCount());
    EXPECT_EQ(1, context.CurrentFilledCount());
    EXPECT_EQ((std::vector{track, engine}), context.GetSortedBlockKeys());

    // Gaps are closed in the order of the structure, so height 2 comes before height 3.
    EXPECT_EQ(At(track, 2), context.Fill(track));
    EXPECT_EQ(At(track, 3), context.Fill(track));
    // The inventory still says 2, but both have been used in this context, which leaves none for
    // the gap at height 5.
    EXPECT_EQ(NotEnoughBlock, context.GetFilledState(track)) << "The inventory does not know yet.";
    EXPECT_EQ((std::vector<IndexedBlockNode>{{5, At(track, 5)}}), context.FillToOriginal(track, 1));
    EXPECT_EQ(Complete, context.GetFilledState(track));
    EXPECT_EQ(1, context.GetFilledByHelpCount(track)) << "The player has filled the others.";
    EXPECT_EQ((std::vector{engine, track}), context.GetSortedBlockKeys());
    // Four tracks at 10 each make 40, the one that stood there from the start included. The engine
    // at 50 is still missing and adds nothing.
    EXPECT_EQ(BlockPiece(40), context.AcquireBlockPiece());
    EXPECT_FALSE(context.AllFilled());

    // The track that came from help at index 5 is not among them. Taking the list also empties it,
    // as the next line shows.
    EXPECT_EQ((std::vector<IndexedBlockNode>{{2, At(track, 2)}, {3, At(track, 3)}}), context.TakeUnsentBlocks());
    EXPECT_TRUE(context.TakeUnsentBlocks().empty());
}

TEST_F(Filling, NeedsNothingWhereNothingIsMissing) {
    context.Reset(StructureModel({At(brick, 0)}));
    EXPECT_TRUE(context.AllFilled());
    EXPECT_TRUE(context.GetSortedBlockKeys().empty());
    EXPECT_TRUE(context.TakeUnsentBlocks().empty());
}

TEST(FillAttractionPendingRequests, WaitForThoseThatAreOnTheirWay) {
    FillAttractionPendingRequests requests;
    EXPECT_TRUE(requests.WaitForRequest().IsCompleted());
    Subscription first = requests.BeginRequest(), second = requests.BeginRequest();
    // Waits for the two requests begun so far. The third begins later and does not hold this task
    // up, though it still counts as pending at the end.
    const Task<> both = requests.WaitForRequest();
    const Subscription third = requests.BeginRequest();
    second.Dispose();
    EXPECT_FALSE(both.IsCompleted());
    first.Dispose();
    EXPECT_TRUE(both.IsCompleted());
    EXPECT_TRUE(requests.HasPendingRequests());
}

}
