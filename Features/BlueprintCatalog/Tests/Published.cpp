/*
 * Tests the order of a creator's published blueprints and the bookkeeping of their rewards. The
 * fixture holds one set of records and one reward record; Publish adds to the first, Update
 * changes the second, and List reads both as they stand at that moment and returns the rows as
 * text.
 */
#include <gtest/gtest.h>

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Features/BlueprintCatalog/Published/PublishedBlueprintRewardRecord.h"
#include "Features/BlueprintCatalog/Published/SortedPublishedBlueprintListProvider.h"
#include "Framework/System/Badges/RedDotFlag.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"
#include "Protocol/Entities/Blueprint.pb.h"

namespace Nimb::Game {

using enum BlueprintRewardType;

// Starts each test with no blueprints, no rewards and a table of one small and one large building.
class PublishedBlueprints : public testing::Test {
protected:
    BlueprintGuid Publish(std::string name, std::string building, int likes, int sales) {
        Protocol::ProtoSaleBlueprintSimpleInfo info;
        const BlueprintGuid guid(Guid::New());
        info.set_blueprintguidbytes(guid.ToByteString());
        info.set_blueprintname(std::move(name));
        info.set_buildingkey(std::move(building));
        info.set_likecount(likes);
        info.set_buycount(sales);
        // Each blueprint is one second younger than the one before, so the order of the calls
        // decides the newest and breaks ties.
        info.set_createunixtimesec(++time);
        records.Add(std::make_shared<PublishedBlueprintRecord>(info));
        return guid;
    }
    // Names in one row stand together and a space ends the row. Small blueprints are paired, so "D
    // C BA " is three rows.
    std::string List(BlueprintListSortType type, RewardsFirst rewardsFirst = RewardsFirst::No) {
        const SortedPublishedBlueprintListProvider provider(records, *attractions, {&rewards});
        std::string text;
        for (const BlueprintListItem& row : provider.Get(type, Pairs::Yes, rewardsFirst)) {
            for (const auto& blueprint : row.All()) text += blueprint->Name;
            text += ' ';
        }
        return text;
    }
    using Pairs = SortedPublishedBlueprintListProvider::Pairs;

    int time = 0;
    PublishedBlueprintRecordSet records;
    const std::shared_ptr<AttractionBuildingTable> attractions = TableLoadUtils::ParseTable<AttractionBuildingTable>(
        R"([{"BuildingKey":"aSmall","BlueprintButtonSize":"Half"},{"BuildingKey":"aLarge"}])");
    Framework::RedDotFlag flag;
    // Declared after flag because its constructor already runs Update, which sets the flag.
    PublishedBlueprintRewardRecord rewards{{}, flag};
};

TEST_F(PublishedBlueprints, StandInTheOrderThatTheirCreatorWants) {
    const BlueprintGuid a = Publish("A", "aSmall", 1, 5);
    Publish("B", "aSmall", 7, 0);
    Publish("C", "aLarge", 1, 9);
    const BlueprintGuid d = Publish("D", "aSmall", 0, 0);
    // X would lead all three orders, but it is hidden next and must not appear in any.
    Publish("X", "aSmall", 99, 99);
    (*(--records.end()))->State = BlueprintState::Hidden;
    EXPECT_EQ("D C BA ", List(BlueprintListSortType::Newest));
    // A and C have one like each, so the newer C goes first. A is small and shares its row with D.
    EXPECT_EQ("B C AD ", List(BlueprintListSortType::LikeCount));
    // B and D have no sales; D is newer, moves ahead of B and joins A.
    EXPECT_EQ("C AD B ", List(BlueprintListSortType::PurchasedCount));
    rewards.Update(
        {{.BlueprintGuid = a, .RewardType = SellReward, .SalesCount = 2}, {.BlueprintGuid = d, .RewardType = GradeUp}});
    // D has a grade reward and A one for sales, so they lead in that order. B and C have none and
    // stay sorted by likes.
    EXPECT_EQ("DA B C ", List(BlueprintListSortType::LikeCount, RewardsFirst::Yes));
    // 3 is one past the last order.
    EXPECT_THROW(List(static_cast<BlueprintListSortType>(3)), ArgumentOutOfRangeException);
}

// The two sell rewards of the house become one: 2 + 3 paid and 1 + 0 unpaid sales make 6, and the
// higher grade, 2, stays. The sums run over all kinds: 6 + 10 + 20 experience is 36, and 3 + 4
// credit is 7. The tower has only unpaid sales, so Find knows its reward and TryGet does not.
TEST_F(PublishedBlueprints, ShowOneRewardAndAddUpTheRest) {
    const BlueprintGuid house(Guid::New()), tower(Guid::New());
    rewards.Update({{house, Registration, 0, 0, 1, CreatorExp(6), CreatorCredit(0)},
                    {house, SellReward, 2, 1, 1, CreatorExp(10), CreatorCredit(3)},
                    {house, SellReward, 3, 0, 2, CreatorExp(20), CreatorCredit(4)},
                    {tower, SellReward, 0, 4, 1, CreatorExp(0), CreatorCredit(0)}});
    EXPECT_TRUE(flag.Value());
    EXPECT_EQ(Registration, rewards.TryGet(house)->RewardType);
    EXPECT_EQ(6, rewards.Find(house, SellReward)->TotalSalesCount());
    EXPECT_EQ(2, rewards.Find(house, SellReward)->Grade);
    EXPECT_EQ(CreatorExp(36), rewards.CalculateSum().Exp);
    EXPECT_EQ(CreatorCredit(7), rewards.CalculateSum().CreatorCredit);
    EXPECT_FALSE(rewards.TryGet(tower)) << "Nobody has bought it for a reward.";
    EXPECT_TRUE(rewards.Find(tower, SellReward));
    // An empty answer clears what was there and puts the dot out.
    rewards.Update({});
    EXPECT_FALSE(flag.Value());
}

}
