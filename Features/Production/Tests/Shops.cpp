/*
 * Tests how a shop's production is summed up from its staff, the last entry told by the server and
 * the time since. The fixture builds small tables from JSON and a clock that moves only when a
 * test sets it. A test places its Pipos, usually tells an entry, then summarizes at a chosen
 * moment and compares. One stack takes 60 seconds, and at level one ten stacks make an item.
 */
#include <gtest/gtest.h>

#include "Base/Time/Clock.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Buildings/ShopMasteryApplyTable.h"
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Features/Production/Shops/ShopProductionSummarizeService.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

using TableLoadUtils::ParseTable;
using enum ShopProductionState;

// A bakery where an item of 100 pieces takes ten minutes. The seller adds a tenth to it, the teacher eight points to
// the team's five for each Pipo, and the apprentice is not enough of a team.
class Shops : public testing::Test {
protected:
    static constexpr PerkKey Seller{1}, Teacher{2}, Apprentice{3};

    // The segment links the shop's guid to the bakery's key, and each Pipo exists at level one but
    // works nowhere until Place is called.
    Shops() {
        const auto segment = std::make_shared<SegmentRecord>();
        segment->Guid = shop;
        segment->BuildingKey = bakery;
        segments.Add(segment);
        for (const PerkKey pipo : {Seller, Teacher, Apprentice}) {
            pipos.Add(std::make_shared<PerkPipoRecord>(PerkPipoGuid{me, pipo}, Level::One));
        }
    }
    void Place(PerkKey pipo, bool skipTalentApply = false) {
        // The number of Pipos already placed serves as the next slot: the first goes to slot 0,
        // the second to slot 1.
        production.PlacePipoInSegmentSlot(shop, {me, pipo}, production.GetPlacedPipoCount(shop), skipTalentApply);
    }
    void Tell(int items, int stacks, int bonus = 0) {
        ShopProductionRecord::ShopProductionEntry entry;
        entry.LastProducedItemCount = items;
        entry.LastStackSize = stacks;
        // The entry always dates from begin, so the time given to SummarizeAfter is exactly what
        // has passed since.
        entry.LastUpdateTime = begin;
        entry.BonusBlockPiece = BlockPiece(bonus);
        production.UpdateProductionEntry(shop, entry);
    }
    ShopProductionSummary SummarizeAfter(Milliseconds time) {
        clock.Time = begin + time;
        return service.Summarize(shop);
    }

    const UtcTime begin{1'800'000'000'000};
    const Mid me{"me"};
    const SegmentGuid shop{Guid::New()};
    const BuildingKey bakery{"sBakery"};
    FixedClock clock{begin};
    ShopProductionRecord production;
    SegmentRecordSet segments;
    PerkPipoRecordSet pipos{me};
    const std::shared_ptr<ShopBuildingTable> shops = ParseTable<ShopBuildingTable>(
        R"([{"BuildingKey":"sBakery","BuildingTier":1,"MasteryApplyLv":[5,15],
             "Sale":{"RewardItems":{"Currency":{"BlockPiece":100}}}}])");
    // The arrays go by team level. Level one, from 5 points, needs 10 stacks for an item and
    // stores 5 items. Level two, from 15 points, needs 5 stacks and stores 8.
    const std::shared_ptr<ShopMasteryApplyTable> masteries =
        ParseTable<ShopMasteryApplyTable>(R"([{"BuildingTier":1,"BaseRewardStack":[10,5],"BaseMaxStorage":[5,8]}])");
    const std::shared_ptr<PerkPipoDetailTable> details = ParseTable<PerkPipoDetailTable>(
        R"([{"Key":1,"Talent":1,"MasteryPoint":[5]},{"Key":2,"Talent":2,"MasteryPoint":[5]},
            {"Key":3,"MasteryPoint":[1]}])");
    const std::shared_ptr<PerkPipoFashionTable> fashion =
        ParseTable<PerkPipoFashionTable>(R"([{"Key":1},{"Key":2},{"Key":3}])");
    const std::shared_ptr<PerkPipoTalentTable> talents = ParseTable<PerkPipoTalentTable>(
        R"([{"Key":1,"Param":[10],"TalentType":"AddBonusCoinGetRatio"},
            {"Key":2,"Param":[8],"TalentType":"AddTeamMastery"}])");
    const PerkPipoRichTable perks{*details, *fashion, *talents};
    // Members are initialized in the order of their declaration, so the service has to stay below
    // everything it is built from.
    const ShopProductionSummarizeService service{
        BuildingSettings{{Seconds(60)}}, production, segments, pipos, *shops, *masteries, perks, clock};
};

// In 1830 seconds 30 stacks are finished. With the 4 told they make 34, which is 3 more items and
// 4 stacks, so the present item began at 1800 - 240 = 1560. The coins are 4 * 100, the 5 told as
// bonus and 10 for each of the 3 new items, 435 in all. The whole span counts 44 stacks back from
// the clock: 1830 - 2640 = -810.
TEST_F(Shops, GoOnFromWhatTheServerHasSaid) {
    Place(Seller);
    Tell(1, 4, 5);
    const ShopProductionSummary summary = SummarizeAfter(Seconds(1830));
    EXPECT_EQ(4, summary.ProducedItemCount);
    EXPECT_EQ(UtcFromTo(begin + Seconds(1560), Seconds(600)), summary.CurrentProduceTimeFromTo);
    EXPECT_EQ(BlockPiece(435), summary.ReceivableBlockPiece);
    EXPECT_EQ(10, summary.BonusBlockPieceRatio);
    EXPECT_EQ(BlockPiece(550), summary.MaxCoinStorage);
    EXPECT_EQ(UtcFromTo(begin - Seconds(810), Seconds(3000)), summary.TotalProduceTimeFromTo);
    EXPECT_EQ(BlockPiece(14'400), summary.BlockPiecePer24Hours);
    EXPECT_EQ(BlockPiece(15'840), summary.TotalBlockPiecePer24Hours());
    EXPECT_EQ(PossibleSettlement, summary.State());
}

// The Apprentice's single point is below the 5 of level one, so a whole day adds nothing to 2 *
// 100 + 5. The span still starts 2 * 10 + 4 = 24 stacks before the clock, which means it moves
// along with it.
TEST_F(Shops, StandStillWithoutATeam) {
    EXPECT_EQ(EmptyPipo, SummarizeAfter(Seconds(0)).State());
    EXPECT_EQ(BlockPiece(500), SummarizeAfter(Seconds(0)).MaxCoinStorage);
    Place(Apprentice);
    Tell(2, 4, 5);
    const ShopProductionSummary summary = SummarizeAfter(Seconds::_1Day);
    EXPECT_EQ(BlockPiece(205), summary.ReceivableBlockPiece);
    EXPECT_EQ(clock.Time - Seconds(24 * 60), summary.TotalProduceTimeFromTo.From);
    EXPECT_EQ(EmptyPipoAndPossibleSettlement, summary.State());
}

// A day would be enough for 144 items, but the count stops at the 5 that level one stores. A told
// count of 7 is already above that and is kept, not cut down.
TEST_F(Shops, StopWhenTheStoreIsFull) {
    Place(Seller);
    Tell(3, 0);
    EXPECT_EQ(MaxProduce, SummarizeAfter(Seconds::_1Day).State());
    EXPECT_EQ(5, SummarizeAfter(Seconds::_1Day).ProducedItemCount);
    // A better team has left.
    Tell(7, 0);
    EXPECT_EQ(MaxProduce, SummarizeAfter(Seconds::_1Hour).State());
    EXPECT_EQ(BlockPiece(700), SummarizeAfter(Seconds::_1Hour).ReceivableBlockPiece);
}

// The clock stands an hour before the entry's time. The negative span counts as none, so only the
// 2 stacks told, 120 seconds, lie behind the present item.
TEST_F(Shops, BeginNowWhenTheServersClockIsAhead) {
    Place(Seller);
    Tell(0, 2);
    const ShopProductionSummary summary = SummarizeAfter(-Milliseconds(Seconds::_1Hour));
    EXPECT_EQ(Progress, summary.State());
    EXPECT_EQ(clock.Time - Seconds(120), summary.CurrentProduceTimeFromTo.From);
}

// With 4 stacks told, the first item is finished after 360 seconds, and until then the talent is
// disabled. After 960 seconds there are 20 stacks: the first item gives 100 and the second 110.
TEST_F(Shops, GetNoBonusForAnItemThatWasBegunBefore) {
    Place(Seller, true);
    Tell(0, 4);
    const ShopProductionSummary before = SummarizeAfter(Seconds(0));
    EXPECT_EQ(0, before.BonusBlockPieceRatio);
    EXPECT_EQ(before.CurrentProduceTimeFromTo, before.PlacedPipos[0]->DisabledTalentFromTo);
    const ShopProductionSummary after = SummarizeAfter(Seconds(960));
    EXPECT_EQ(10, after.BonusBlockPieceRatio);
    EXPECT_EQ(std::nullopt, after.PlacedPipos[0]->DisabledTalentFromTo);
    EXPECT_EQ(BlockPiece(100 + 110), after.ReceivableBlockPiece);
}

// Seller and Teacher give 5 + 5 + 8 = 18 points, enough for level two. Naming the Teacher leaves
// that Pipo out, and the 8 points go too. Apprentice and Teacher reach 1 + 5 + 8 = 14, one short
// of level two, though neither of that pair has to be placed for the question.
TEST_F(Shops, CountTheTalentsOfTheirTeam) {
    Place(Seller);
    Place(Teacher);
    EXPECT_EQ((TeamMasteryInfo{Level(2), MasteryPoint(18), MasteryPoint(8)}), service.GetTeamMasteryInfo(shop));
    EXPECT_EQ((TeamMasteryInfo{Level(1), MasteryPoint(5), MasteryPoint(0)}), service.GetTeamMasteryInfo(shop, Teacher));
    const PerkPipoGuid others[] = {{me, Apprentice}, {me, Teacher}};
    EXPECT_EQ((TeamMasteryInfo{Level(1), MasteryPoint(14), MasteryPoint(8)}),
              service.GetTeamMasteryInfo(bakery, others));
}

}
