/*
 * Checks collecting books, their blocks, the rewards for them and the pipo collections. Books and
 * member sets are parsed apart and then joined by the rich table, which finds the blocks of a book
 * and the book of a block. The remaining tests cover the sorting, labels and seasons of pipo
 * collections and the validation of a reward row.
 */
#include "Base/Types/TimeParsing.h"
#include "Data/Tables/Collections/CollectingBookRichTable.h"
#include "Data/Tables/Collections/PipoCollectionTable.h"
#include "Data/Tables/Tests/ValidatorTest.h"

namespace Nimb::Data {

class Collections : public ValidatorTest {
protected:
    // The rows are out of order on purpose: Sortby 10, 20 and 30 must bring the keys to 1, 2, 3.
    // Books 2 and 3 share member set 7.
    std::shared_ptr<CollectingBookTable> books = Parse<CollectingBookTable>(R"([
        {"Key":3,"Sortby":30,"BlockMemberSetKey":7}, {"Key":1,"Sortby":10,"BlockMemberSetKey":3,"SeasonKey":""},
        {"Key":2,"Sortby":20,"BlockMemberSetKey":7}])");
    // Block 100 is in two sets, and set 9 is used by no book.
    std::shared_ptr<CollectingBookGroupMemberSetTable> members = Parse<CollectingBookGroupMemberSetTable>(
        R"([{"Key":7,"BlockKey":100},{"Key":3,"BlockKey":100},{"Key":3,"BlockKey":200},{"Key":9,"BlockKey":300}])");
};

TEST_F(Collections, LieBesideEachOther) {
    std::string keys;
    for (const CollectingBookInfo& book : *books) keys += book.Key.ToString() + " ";
    EXPECT_EQ("1 2 3 ", keys);
    EXPECT_EQ(SeasonKey::Empty, (*books)[BlockGroupKey(1)]->SeasonKey);
    EXPECT_EQ(BlockGroupKey(2), books->Next(BlockGroupKey(1))->Key);
    EXPECT_EQ(BlockGroupKey(2), books->Prev(BlockGroupKey(3))->Key);
    EXPECT_EQ(nullptr, books->Prev(BlockGroupKey(1)));
    EXPECT_EQ(nullptr, books->Next(BlockGroupKey(3)));
    EXPECT_EQ(-1, books->IndexOf(BlockGroupKey(4)));
    // Stepping past either end and asking for the index of an unknown key leave no message. Only a
    // step from an unknown key does, as the next lines show.
    EXPECT_EQ("", TakeLog());
    EXPECT_EQ(nullptr, books->Prev(BlockGroupKey(4)));
    EXPECT_EQ("[CollectingBookTable] 주어진 키에 해당하는 값을 찾지 못했습니다: 4 (BlockGroupKey)\n", TakeLog());
}

TEST_F(Collections, AskForBlocks) {
    EXPECT_EQ((std::vector{BlockGroupMemberSetKey(7), BlockGroupMemberSetKey(3)}), (*members)[BlockKey(100)]);
    const CollectingBookRichTable table(*books, *members);
    EXPECT_EQ(2U, table[BlockGroupKey(1)].GroupMemberInfos.Count());
    // The addresses are equal because the rich table refers to the rows of the member table, which
    // therefore has to outlive it.
    EXPECT_EQ(&(*members)[2], &table[BlockGroupKey(1)][BlockKey(200)]);
    EXPECT_THROW(table[BlockGroupKey(2)][BlockKey(200)], KeyNotFoundException);
    EXPECT_THROW(table[BlockGroupKey(4)], KeyNotFoundException);
    // Block 100 is in sets 7 and 3, in that order. The answer is book 2, the first one with set 7,
    // although book 1 with set 3 sorts before it.
    EXPECT_EQ(BlockGroupKey(2), table.TryGetCollectingBookRichInfoByBlockKey(BlockKey(100))->Info.Key);
    // Block 300 has a set but no book, and block 400 has not even a set. Both give null instead of
    // throwing.
    EXPECT_EQ(nullptr, table.TryGetCollectingBookRichInfoByBlockKey(BlockKey(300)));
    EXPECT_EQ(nullptr, table.TryGetCollectingBookRichInfoByBlockKey(BlockKey(400)));
    const auto noMembers = Parse<CollectingBookGroupMemberSetTable>("[]");
    // A book whose set has no members already makes the constructor throw.
    EXPECT_THROW(CollectingBookRichTable(*books, *noMembers), KeyNotFoundException);
}

TEST_F(Collections, RewardTheirPlayers) {
    using Validator = CollectingBookRewardCurrencyRowTypeValidator;
    // An empty fault means that the row is valid, so a price of zero crystals is allowed.
    EXPECT_EQ("", Fault<Validator>(CollectingBookRewardCurrency{BlockPiece(1), Crystal(0)}));
    EXPECT_NE("", Fault<Validator>(CollectingBookRewardCurrency{BlockPiece(0), Crystal(-1)}));
}

TEST_F(Collections, OfPiposAreMarkedWhileTheyAreNew) {
    const auto collections = Parse<PipoCollectionTable>(R"([
        {"Key":"Old","SortOrder":2,"PerkEntry":[1,2,3,4,5]},
        {"Key":"New","SortOrder":1,"PerkEntry":[1,2,3,4],"SeasonKey":"Snow",
         "UpdateLabelTerm":{"StartDate":"2024-01-01T00:00:00Z","EndDate":"2024-02-01T00:00:00Z"}}])");
    const PipoCollectionInfo &first = (*collections)[0], &second = (*collections)[1];
    EXPECT_EQ("New", first.Key.ToString());
    const UtcTime february = ClockUtils::ParseDateTime("2024-02-01T00:00:00Z");
    // The last instant of the term still counts, and one second later the label is gone. A
    // collection without a term has no label.
    EXPECT_TRUE(first.CheckUpdateLabel(february));
    EXPECT_FALSE(first.CheckUpdateLabel(february.AddSeconds(1)));
    EXPECT_FALSE(second.CheckUpdateLabel(february));
    // Four perk entries are incomplete, five are complete.
    EXPECT_TRUE(first.IsIncomplete() && !second.IsIncomplete());
    const auto seasons = Parse<SeasonTable>(R"([{"Key":"Snow"}])");
    EXPECT_EQ(&(*seasons)[0], first.TryGetSeasonInfo(*seasons));
    EXPECT_EQ(nullptr, second.TryGetSeasonInfo(*seasons));
}

}
