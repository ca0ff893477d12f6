/*
 * Checks the tables of the four kinds of buildings, the levels that go with them, and the
 * BuildingTable that joins them all. The fixture parses the eight tables and passes them on by
 * reference, so that a row found through the joint table can be compared by address with one from
 * its own table. Several lookups make up rows for missing keys and log that once, so the order of
 * lookups and log checks within a test matters. The later tests parse tables of their own for
 * unlocking, mastery and happiness.
 */
#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Buildings/BuildingTextRepo.h"
#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"
#include "Data/Tables/Buildings/HappinessPointDataTable.h"
#include "Data/Tables/Buildings/ShopMasteryApplyTable.h"
#include "Data/Tables/Tests/TableTest.h"
#include "Data/Texts/Tests/TextsOfTest.h"

namespace Nimb::Data {

class Buildings : public TableTest {
protected:
    static BuildingLevelKey At(const char* key, int level) { return {BuildingKey(key), Level(level)}; }

    std::shared_ptr<SpecialBuildingTable> special = Parse<SpecialBuildingTable>(R"([{"BuildingKey":"pSpacePort"}])");
    std::shared_ptr<ResidenceBuildingTable> residences = Parse<ResidenceBuildingTable>("[]");
    // Out of order on purpose: the tests expect the shops sorted by SortBy.
    std::shared_ptr<ShopBuildingTable> shops = Parse<ShopBuildingTable>(
        R"([{"BuildingKey":"sC","SortBy":30},{"BuildingKey":"sA","SortBy":10},{"BuildingKey":"sB","SortBy":20,"Name":"Bakery"}])");
    std::shared_ptr<AttractionBuildingTable> attractions =
        Parse<AttractionBuildingTable>(R"([{"BuildingKey":"aAttraction2x2"}])");
    std::shared_ptr<SpecialBuildingLevelTable> specialLevels =
        Parse<SpecialBuildingLevelTable>(R"([{"BuildingKey":"pSpacePort","Level":1}])");
    std::shared_ptr<ResidenceLevelTable> residenceLevels = Parse<ResidenceLevelTable>("[]");
    std::shared_ptr<ShopLevelTable> shopLevels = Parse<ShopLevelTable>(R"([
        {"BuildingKey":"sA","Level":1}, {"BuildingKey":"sA","Level":2,"BuildingTemplate":"Hut"},
        {"BuildingKey":"sA","Level":3}, {"BuildingKey":"sB","Level":1,"LevelUpCost":{"NeedTime":60}}])");
    std::shared_ptr<AttractionLevelTable> attractionLevels = Parse<AttractionLevelTable>("[]");
    // Dereferences all the tables above, so it must be declared after them.
    BuildingTable buildings{*special,       *residences,      *shops,      *attractions,
                            *specialLevels, *residenceLevels, *shopLevels, *attractionLevels};
};

TEST_F(Buildings, AreFoundByTheFirstLetterOfTheirKeys) {
    std::string keys;
    for (const BuildingInfo* building : buildings.Iterate()) keys += building->BuildingKey.ToString() + " ";
    // The kinds follow one another, special buildings first and attractions last. Within the
    // shops, SortBy decides.
    EXPECT_EQ("pSpacePort sA sB sC aAttraction2x2 ", keys);
    // Index 1 is the position after sorting. In the file sB comes third.
    EXPECT_EQ(&(*shops)[1], &buildings[BuildingKey("sB")]);
    EXPECT_EQ(1, shops->IndexOf(BuildingKey("sB")));
    // IndexOf neither makes up a row nor logs, as the empty log below shows.
    EXPECT_EQ(-1, shops->IndexOf(BuildingKey("sD")));
    EXPECT_EQ("", TakeLog());
    // No kind of building has keys that start with x, so there is no table that could make up a
    // row.
    EXPECT_THROW(buildings[BuildingKey("xTent")], Exception);
}

TEST_F(Buildings, AreMadeUpOnceWhenMissing) {
    const BuildingInfo& missing = buildings[BuildingKey("aSwing")];
    EXPECT_EQ("[BuildingTableBase] 주어진 키에 해당하는 값을 찾지 못했습니다: aSwing (BuildingKey)\n", TakeLog());
    EXPECT_EQ("ERROR: fieldName=Icon, traceId=aSwing", missing.Icon);
    EXPECT_EQ(UChunk2(4, 4), missing.Size());
    // The joint table left the made-up row in the table of attractions, where it is found again
    // without a second line in the log.
    EXPECT_EQ(&missing, &(*attractions)[BuildingKey("aSwing")]);
    // Here the made-up row is counted, unlike in the block tables: one from the file and this one.
    EXPECT_EQ(2, attractions->Count());
    EXPECT_EQ("", TakeLog());
    // The key of a shop can't become an attraction. It is refused before a row is added, so the
    // count below stays at 2.
    EXPECT_THROW((*attractions)[BuildingKey("sD")], InvalidCastException);
    EXPECT_EQ(2, attractions->Count());
}

TEST_F(Buildings, HaveLevelsUpToTheLastRow) {
    const BuildingLevelList levels = buildings.GetLevelList(BuildingKey("sA"));
    EXPECT_EQ(Level(3), levels.MaxLevel());
    EXPECT_EQ(Level(2), levels.GetByLevelFrom(Level(2)).Level);
    // A row describes the step up from its level, so the step to level 2 is found in the row of
    // level 1.
    EXPECT_EQ(Level(1), levels.GetByLevelTo(Level(2)).Level);
    EXPECT_EQ(Level(3), levels.TryGetNextLevelInfo(2)->Level);
    EXPECT_EQ(nullptr, levels.TryGetNextLevelInfo(3));
    EXPECT_EQ(std::nullopt, levels.GetByLevelFrom(Level(1)).BuildingTemplate);
    // Row 3 names no template and takes over the one of row 2. Row 1 has no earlier row to take
    // one from and stays empty.
    EXPECT_EQ("Hut", levels.GetByLevelFrom(Level(3)).BuildingTemplate);

    EXPECT_FALSE(buildings.IsMaxLevel(At("sA", 2)));
    // A level past the last one counts as the highest instead of throwing.
    EXPECT_TRUE(buildings.IsMaxLevel(At("sA", 4)));
    const auto takesTime = [](const BuildingLevelInfo& level) { return level.NeedTime() > Seconds::Zero; };
    // The row of sB is the one with a NeedTime above zero. Comparing addresses shows that the
    // table's own row comes back, not a copy.
    EXPECT_EQ(&buildings[At("sB", 1)], buildings.FirstOrDefault(takesTime));
    EXPECT_EQ(nullptr, buildings.FirstOrDefault([](const BuildingLevelInfo&) { return false; }));
}

TEST_F(Buildings, LogLevelsThatTheyDoNotHave) {
    // Each of the three faults has its own message, so the log is taken after each lookup. The
    // made-up rows ask for a lot, such as 999'999 seconds here and account level 99 below.
    EXPECT_EQ(Seconds(999'999), buildings[At("sA", 0)].NeedTime());
    EXPECT_EQ("[BuildingLevelTableBase] 주어진 레벨이 0입니다: (sA, 0)\n", TakeLog());
    EXPECT_EQ("ERROR: fieldName=BuildingTemplate, traceId=sA", buildings[At("sA", 4)].BuildingTemplate);
    EXPECT_EQ("[BuildingLevelTableBase] 주어진 레벨이 만렙을 넘어갑니다: (sA, 4)\n", TakeLog());
    EXPECT_EQ(Level(99), (*specialLevels)[At("Home", 1)].Condition.AccountDevelopmentLevel);
    EXPECT_EQ("[BuildingLevelTableBase] 주어진 키에 해당하는 값을 찾지 못했습니다: Home (BuildingKey)\n", TakeLog());
    // For a building without levels any level is the highest. After the lookup above, this adds
    // nothing to the log.
    EXPECT_TRUE(buildings.IsMaxLevel(At("Home", 1)));
    EXPECT_EQ("", TakeLog());
}

TEST_F(Buildings, RefuseLevelsThatAreTornApart) {
    // In turn: the rows of sA split by another building, a gap, a wrong order, a level given
    // twice, a start at 0, and a start far above 1. In the fourth case three rows end at level 3,
    // so comparing the count with the last level would not be enough.
    for (const char* rows : {
             R"([{"BuildingKey":"sA","Level":1},{"BuildingKey":"sB","Level":1},{"BuildingKey":"sA","Level":2}])",
             R"([{"BuildingKey":"sA","Level":1},{"BuildingKey":"sA","Level":3}])",
             R"([{"BuildingKey":"sA","Level":2},{"BuildingKey":"sA","Level":1}])",
             R"([{"BuildingKey":"sA","Level":1},{"BuildingKey":"sA","Level":1},{"BuildingKey":"sA","Level":3}])",
             R"([{"BuildingKey":"sA","Level":0}])",
             R"([{"BuildingKey":"sA","Level":2000000000}])",
         }) {
        EXPECT_THROW(Parse<ShopLevelTable>(rows), ArgumentException) << rows;
    }
}

TEST_F(Buildings, SayWhatTheyDoByTheirKind) {
    const auto table = Parse<SpecialBuildingTable>(R"([
        {"BuildingKey":"pA","ActivityType":"Map","VillageBuff":{"PerkCount":[[7,1],[],[8,3]]},"SegmentSkin":"Sand"},
        {"BuildingKey":"pB","OnClick":"Shop","ActivityType":"Map"}])");
    const SpecialBuildingInfo& first = (*table)[0];
    // Without an OnClick the panel is named by the activity. The second row has both, and there
    // OnClick wins.
    EXPECT_EQ("Map", first.PanelName());
    EXPECT_EQ("Shop", (*table)[1].PanelName());
    // Buff 8 stands behind an empty entry, which must not end the search. Buff 9 is in no entry
    // and gives 0.
    EXPECT_EQ(2, first.GetVillageBuffStep(VillageBuffKey(8)));
    EXPECT_EQ(0, first.GetVillageBuffStep(VillageBuffKey(9)));
    EXPECT_FALSE((*table)[1].HasVillageBuff());
    EXPECT_EQ(SegmentSkinKey("Sand"), first.SegmentSkinKeyOrDefault());
    EXPECT_EQ(SegmentSkinKey::Default, (*table)[1].SegmentSkinKeyOrDefault());

    AttractionBuildingInfo attraction;
    attraction.SecondBlueprintButtonSize = {40, BlueprintButtonSize::Double};
    // The second size applies from its height on: 39.5 is still below, 40 is enough.
    EXPECT_EQ(BlueprintButtonSize::Normal, attraction.ResolveBlueprintButtonSize(39.5F));
    EXPECT_EQ(BlueprintButtonSize::Double, attraction.ResolveBlueprintButtonSize(40));
    // A height of 0 turns the second size off. It doesn't mean that all heights reach it.
    attraction.SecondBlueprintButtonSize.Height = 0;
    EXPECT_EQ(BlueprintButtonSize::Normal, attraction.ResolveBlueprintButtonSize(40));
}

TEST_F(Buildings, AreCalledByTheirNames) {
    Texts texts{{"$client.Common.FormatHome", "The home of {0}"}, {"Bakery", "Sweet Corner"}};
    const TextRepo repo(std::make_unique<TextsOfTest>(texts));
    const BuildingTextRepo names(repo, buildings);
    EXPECT_EQ("The home of Ann", names.FormatHome("Ann"));
    // The shop's Name is a key into the texts, not the text to show.
    EXPECT_EQ("Sweet Corner", names.Name(BuildingKey("sB")));
    // sB has no description, which gives an empty text rather than an error.
    EXPECT_EQ("", names.Desc(BuildingKey("sB")));
}

TEST_F(Buildings, AreMasteredByPoints) {
    ShopBuildingInfo shop;
    shop.MasteryApplyLv = {MasteryPoint(100), MasteryPoint(300), MasteryPoint(600)};
    // The level is the number of thresholds reached: 299 passes just the 100, and 600 passes all
    // three. More points than that add no level.
    for (const auto [points, level] : {std::pair(0, 0), {100, 1}, {299, 1}, {600, 3}, {10'000, 3}}) {
        EXPECT_EQ(Level(level), shop.GetMasteryLevelFromPoint(MasteryPoint(points))) << points;
    }
    const auto mastery = Parse<ShopMasteryApplyTable>(R"([{"BuildingTier":1,"BaseRewardStack":[5,6]}])");
    EXPECT_EQ(6, (*mastery)[BuildingTier(1)].BaseRewardStack[1]);
    // A tier that isn't listed gives a row with tier 0 instead of throwing.
    EXPECT_EQ(BuildingTier(0), (*mastery)[BuildingTier(9)].BuildingTier);
}

TEST_F(Buildings, AreUnlockedWithTheLevelsOfThePlayer) {
    const auto flags = Parse<BuildingUnlockFlagTable>(R"([
        {"BuildingKey":"sA","DefaultMaxBuildAmount":1,"NewMaxBuild":[{"Level":5,"Amount":2},{"Level":10,"Amount":3}]},
        {"BuildingKey":"aA"}, {"BuildingKey":"sB","NewMaxBuild":[{"Level":5,"Amount":2}]}])");
    // The last step that the player's level reaches sets the maximum, so level 9 still has the 2
    // of level 5. Below the first step the default of 1 holds.
    for (const auto [level, most] : {std::pair(4, 1), {5, 2}, {9, 2}, {10, 3}, {50, 3}}) {
        EXPECT_EQ(most, flags->CurrentMax(BuildingKey("sA"), Level(level))) << level;
    }
    // sB has no default, so there is no maximum until its first step at level 5. That differs from
    // a maximum of 0.
    EXPECT_EQ(std::nullopt, flags->CurrentMax(BuildingKey("sB"), Level(4)));
    EXPECT_EQ(2, flags->CurrentMax(BuildingKey("sB"), Level(5)));
    EXPECT_EQ("", TakeLog());

    // sC has no row. Asking for it makes one up, which changes the answers that follow.
    EXPECT_EQ(std::nullopt, flags->CurrentMax(BuildingKey("sC"), Level(5)));
    // The made-up sC is now listed among the shops, and aA is left out because its first letter
    // makes it an attraction.
    EXPECT_EQ(std::vector({BuildingKey("sA"), BuildingKey("sB"), BuildingKey("sC")}), (*flags)[BuildingType::Shop]);
    // Count keeps to the three rows of the file, though Contains below finds sC as well.
    EXPECT_EQ(3, flags->Count());
    EXPECT_TRUE(flags->Contains(BuildingKey("sC")));
    EXPECT_EQ("[BuildingUnlockFlagTable] 주어진 키에 해당하는 값을 찾지 못했습니다: sC (BuildingKey)\n", TakeLog());
}

TEST_F(Buildings, SupplyBlockPiecesByHappiness) {
    const auto table = Parse<HappinessPointDataTable>(R"([
        {"HappinessPoint":300,"BlockPiece":3},{"HappinessPoint":600,"BlockPiece":6},{"HappinessPoint":100}])");
    // Rows are sorted by points, whatever their order in the file. The index runs from the lowest
    // up, but iteration starts at the highest.
    EXPECT_EQ(HappinessPoint(100), (*table)[0].HappinessPoint);
    EXPECT_EQ(HappinessPoint(600), table->begin()->HappinessPoint);
    struct Case {
        int Point, Reached, Next, Level;
    };
    // 350 has reached 300 and heads for 600, at index 1 of the sorted rows. At the last row the
    // next one is that row itself, so 600 and 9000 get the same answer.
    for (const Case& expected : {Case{350, 300, 600, 1}, {600, 600, 600, 2}, {9000, 600, 600, 2}, {100, 100, 300, 0}}) {
        const HappinessPoint point(expected.Point);
        EXPECT_EQ(HappinessPoint(expected.Reached), table->GetByHappinessPoint(point).HappinessPoint);
        EXPECT_EQ(HappinessPoint(expected.Next), table->GetNextByHappinessPoint(point).HappinessPoint);
        EXPECT_EQ(expected.Level, table->GetHappinessPointLevel(point));
    }
    EXPECT_EQ("", TakeLog());
    // 50 is below the lowest row. The answer is a substitute with 0 points, not the row of 100
    // that comes next, and the case is logged.
    EXPECT_EQ(HappinessPoint(0), table->GetNextByHappinessPoint(HappinessPoint(50)).HappinessPoint);
    EXPECT_EQ("[HappinessPointDataTable] 처리되지 않은 케이스입니다: 50 HappinessPoint\n", TakeLog());
}

}
