/*
 * Checks the tables of villages: continents, resource props, tiles, site groups, prices and buffs.
 * Most tests parse a few JSON rows straight into a table and then ask for keys that exist, are
 * missing or lie on a boundary. The resource prop tests share a fixture that joins three tables
 * and plays the part of the restricted area checker itself. Where a table makes up a row for a
 * missing key, the log is compared too, because some lookups must stay silent and others must
 * complain.
 */
#include "Data/Tables/Tests/TableTest.h"
#include "Data/Tables/Village/Continents.h"
#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Data/Tables/Village/LandPriceTables.h"
#include "Data/Tables/Village/ResourcePropRichTable.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "Data/Tables/Village/RestrictAreaTables.h"
#include "Data/Tables/Village/SiteGroupTable.h"
#include "Data/Tables/Village/TileTables.h"
#include "Data/Tables/Village/TimePriceTables.h"
#include "Data/Tables/Village/VillageBuffTable.h"
#include "Data/Tables/Village/VillageInteractionObjectTable.h"

namespace Nimb::Data {

using Villages = TableTest;

TEST_F(Villages, LieOnTheContinentsOfTheirWorlds) {
    // An output stream does not create folders, so this one must exist before the file is written.
    std::filesystem::create_directories(folder / "Continents");
    // The stream is a temporary that closes at the end of this statement, so the text is on disk
    // before the repo reads it.
    std::ofstream(folder / "Continents" / "Continent0518.json") << R"({"Islands":[{"Title":"Home","MinX":-6}]})";
    ContinentRepo continents = MakeContinentRepo(pathTranslator);
    EXPECT_EQ(-6, (*continents[WorldId(1)])[IslandTitle("Home")]->MinX);
    // Only one continent file was written, so the other world has none to load.
    EXPECT_THROW(continents[WorldId(0)], FileNotFoundException);
}

// Prop 10 lies in the core of the restricted area around site 3.
class ResourceProps : public TableTest, IRestrictAreaChecker {
protected:
    // Site 3 is the only restricted one; other sites keep the reward of their own prop.
    std::optional<RestrictAreaKey> TryGetRestrictArea(VillageSiteIndex site) const override {
        return site == VillageSiteIndex(3) ? std::optional(RestrictAreaKey(1)) : std::nullopt;
    }
    ResourcePropKey GetCorePropKey(RestrictAreaKey) const override { return ResourcePropKey(10); }
    VillageSiteIndex GetCorePropSiteIndex(RestrictAreaKey) const override { return VillageSiteIndex(3); }

    // Puts each site into group 5, which offers both prop groups, so that tests vary just the
    // index and the prop.
    static SiteLayout Site(int index, int prop) {
        SiteLayout site;
        site.Index = VillageSiteIndex(index);
        site.PropKey = ResourcePropKey(prop);
        site.GroupIndex = SiteGroupIndex(5);
        return site;
    }

    // These tables must stay declared before props, which keeps references to them. Members are
    // built in the order of declaration.
    std::shared_ptr<ResourcePropGroupTable> groups =
        Parse<ResourcePropGroupTable>(R"([{"GroupKey":1,"PropKeys":[10]},{"GroupKey":2,"PropKeys":[20,21]}])");
    std::shared_ptr<ResourcePropCollectTable> collects = Parse<ResourcePropCollectTable>(
        R"([{"SiteGroupIndex":5,"ResourceProp":[{"GroupKey":1,"Reward":100},{"GroupKey":2,"Reward":200}]},
            {"SiteGroupIndex":6,"ResourceProp":[{"GroupKey":2,"Reward":100}]}])");
    // Both rewards can be collected once, so a count of 0 means untouched and 1 means finished.
    std::shared_ptr<ResourcePropCollectRewardTable> rewards =
        Parse<ResourcePropCollectRewardTable>(R"([{"Key":100,"CollectingCount":1},{"Key":200,"CollectingCount":1}])");
    ResourcePropRichTable props{*groups, *collects, *rewards, *this};
};

TEST_F(ResourceProps, GiveWhatTheirSiteOffers) {
    // Prop 21 is in prop group 2, and site group 5 gives reward 200 for that.
    EXPECT_EQ(ResourcePropCollectRewardKey(200), props.GetRewardInfo(Site(1, 21)).Key);
    // Site 3 is restricted, so the core's prop 10 decides instead of 21: prop group 1, reward 100.
    EXPECT_EQ(ResourcePropCollectRewardKey(100), props.GetRewardInfo(Site(3, 21)).Key);
    // The look still comes from the site's own prop 21, unlike the reward. The flag asks for the
    // default blueprint, which holds while the count 0 is below 1.
    EXPECT_EQ((SitePropKey{ResourcePropKey(21), SiteGroupIndex(5), true}), props.GetSitePropKey(Site(3, 21), 0));
    EXPECT_EQ((SitePropKey{ResourcePropKey(21), SiteGroupIndex(5), false}), props.GetSitePropKey(Site(3, 21), 1));

    // Prop 99 is in no group, which leads through the error key to a made-up reward with a
    // collecting count of 0. Such a site can be cleaned at once and keeps its default blueprint at
    // any count.
    const ResourcePropCollectRewardInfo& nothing = props.GetRewardInfo(Site(1, 99));
    EXPECT_TRUE(nothing.IsCleanEnable(0));
    EXPECT_TRUE(props.GetSitePropKey(Site(1, 99), 1).UseDefaultBlueprint);
    // Props without a reward are an ordinary case, so looking them up must not write to the log.
    EXPECT_EQ("", TakeLog());
}

TEST_F(ResourceProps, AreCollectedBeforeTheirSiteIsCleaned) {
    const ResourcePropCollectRewardInfo& reward = (*rewards)[ResourcePropCollectRewardKey(100)];
    EXPECT_FALSE(reward.IsCleanEnable(0));
    EXPECT_TRUE(reward.IsCleanEnable(1));
    // One of one is left, so the share is 1.0: it tells how much remains, not how much is done.
    EXPECT_EQ(std::pair(1, 1.0f), reward.GetRemainCountAndProgress(0));
    // The row names no price, and there is no first currency to return.
    EXPECT_THROW(reward.GetCollectPrice(), InvalidOperationException);
}

TEST_F(ResourceProps, StandInGroups) {
    const std::vector<ResourcePropGroupKey> both{ResourcePropGroupKey(1), ResourcePropGroupKey(2)};
    // The groups are expected in the order in which the row lists them.
    EXPECT_EQ(both, collects->GetPropGroupKeys(SiteGroupIndex(5)));
    EXPECT_EQ(1, collects->GetGroupRewardCounts(SiteGroupIndex(6)));
    // Group 6 has a single prop group, which makes the random choice certain.
    EXPECT_EQ(ResourcePropGroupKey(2), collects->GetRandomPropGroupKey(SiteGroupIndex(6)));
    EXPECT_THROW(collects->GetRandomPropGroupKey(SiteGroupIndex(7)), ArgumentOutOfRangeException);

    // Prop 10 stands in two groups, which would leave its reward undecided. The log names the
    // second row by its index, 1.
    EXPECT_THROW(Parse<ResourcePropGroupTable>(R"([{"GroupKey":1,"PropKeys":[10]},{"GroupKey":2,"PropKeys":[10]}])"),
                 ArgumentException);
    EXPECT_THAT(TakeLog(), testing::HasSubstr("Village_ResourcePropGroup[1].PropKeys: 10 is there already"));
}

TEST_F(ResourceProps, MarkWhatIsMissing) {
    const auto table = Parse<ResourcePropTable>("[]");
    EXPECT_EQ("Error-7:CompleteCollect", (*table)[ResourcePropKey(7)].Blueprint.CompleteCollect.ToString());
    // Both lookups must return the same object: the made-up row is kept, not built anew.
    EXPECT_EQ(&(*table)[ResourcePropKey(7)], &(*table)[ResourcePropKey(7)]);
    // Key 7 was asked for three times but is logged once.
    EXPECT_EQ("[ResourcePropTable] 주어진 키에 해당하는 값을 찾지 못했습니다: 7 (ResourcePropKey)\n", TakeLog());
}

TEST_F(Villages, FindTilesByPosition) {
    // Keys are out of order, 2 to 4 are left out and 5 comes twice; the later row wins.
    const auto tiles = Parse<RoadTileTable>(R"([{"Key":0},{"Key":5,"Icon":"Old"},{"Key":1},{"Key":5,"Icon":"New"}])");
    EXPECT_EQ("New", (*tiles)[5].Icon);
    // Counts the four rows given, not the three different keys or the six positions from 0 to 5.
    EXPECT_EQ(4, tiles->Count());
    // Key 3 is a gap between known keys and 9 lies past the last. Both give null, and neither is
    // logged.
    EXPECT_EQ(nullptr, tiles->TryGetValue(3));
    EXPECT_EQ(nullptr, tiles->TryGetValue(9));
    EXPECT_EQ("", TakeLog());
    // The index operator gives an error row where TryGetValue gives null, and it does log.
    EXPECT_EQ("Error_RoadTile", (*tiles)[3].Icon);
    EXPECT_EQ("Error_RoadTile", (*tiles)[255].Icon);
    EXPECT_THAT(TakeLog(), testing::HasSubstr("찾지 못했습니다: 255"));
    // Unlike the road tiles above, this table refuses to be empty.
    EXPECT_THROW(Parse<SiteTileTable>("[]"), ArgumentException);
}

TEST_F(Villages, UnlockSiteGroupsByLevel) {
    // The position in UnlockLevel is the index of the site group: group 3 opens at level 2, groups
    // 2 and 4 at level 4.
    const auto table = Parse<SiteGroupTable>(R"([{"Layout":"Island","UnlockLevel":[1,1,4,2,4]}])");
    const SiteGroupUnlockLevelInfo& groups = (*table)[VillageLayoutName("Island")];
    EXPECT_FALSE(groups.IsLocked(3, Level(2)));
    // Gives all groups that open at the next level at which anything opens. From level 1 that is
    // level 2 with group 3; from level 3 it is level 4 with groups 2 and 4.
    EXPECT_EQ(std::vector{SiteGroupIndex(3)}, groups.GetNextLockedIndices(Level(1)));
    EXPECT_EQ(std::vector({SiteGroupIndex(2), SiteGroupIndex(4)}), groups.GetNextLockedIndices(Level(3)));
    EXPECT_THAT(groups.GetNextLockedIndices(Level(4)), testing::IsEmpty());
    // The locked group 2 does not hide group 3 behind it.
    EXPECT_EQ(SiteGroupBitField(0b11101),
              groups.GetUnlockedAdjacentSiteGroupsWithExtra(SiteGroupBitField(0b01101), Level(2)));
    // Five levels are listed, so 4 is the last valid index.
    EXPECT_THROW(groups.IsLocked(5, Level(1)), IndexOutOfRangeException);
    // No error row is made up for an unknown layout.
    EXPECT_THROW((*table)[VillageLayoutName("Sea")], KeyNotFoundException);
}

TEST_F(Villages, TellOfRestrictedAreasInOrder) {
    const auto dialogues = Parse<RestrictDialogueTable>(
        R"([{"RestrictAreaType":"Ruin","PlayOrder":1,"DiscoverDialogue":"First"},
            {"RestrictAreaType":"Ruin","PlayOrder":2,"DiscoverDialogue":"Second"}])");
    // The type and the order together form the key, so rows of one type do not collide.
    const RestrictDialogueKey second{RestrictAreaType("Ruin"), 2}, third{RestrictAreaType("Ruin"), 3};
    EXPECT_EQ("Second", (*dialogues)[second].DiscoverDialogue);
    // Null marks the end of the dialogues for a type.
    EXPECT_EQ(nullptr, dialogues->TryGetValue(third));
}

TEST_F(Villages, PriceLandByWhatIsOwned) {
    const auto steps = Parse<SiteCleanPriceTable>(R"([{"OwnedChunk":5},{"OwnedChunk":10},{"OwnedChunk":20}])");
    // Each pair is the land owned and the step expected for it. A step holds from its own number
    // up to just before the next; less than the first step still gets the first, and more than the
    // last gets the last.
    for (const auto [owned, step] : {std::array{0, 5}, {9, 5}, {10, 10}, {19, 10}, {20, 20}, {500, 20}}) {
        EXPECT_EQ(step, steps->Get(owned).OwnedChunk) << owned;
    }
    const auto villages = Parse<VillagePriceTable>(
        R"([{"Relocation":{"PriceCrystal":1}},{"Relocation":{"PriceCrystal":2}},{"Relocation":{"PriceCrystal":3}}])");
    // The second row is for the owner of one village, hence 2.
    EXPECT_EQ(Crystal(2), villages->GetRelocationPrice());
    EXPECT_THROW(Parse<VillagePriceTable>("[{}]"), ArgumentException);
}

TEST_F(Villages, PriceTimeByItsSource) {
    const auto global = Parse<GlobalTimePriceTable>(
        R"([{"TimeRangeSec":60,"PriceCrystal":10},{"TimeRangeSec":600,"PriceCrystal":50}])");
    const auto cleanRobot = Parse<CleanRobotTimePriceTable>(R"([{"TimeRangeSec":60,"PriceCrystal":3}])");
    const TimePriceTable prices(*global, *cleanRobot);
    // 61 seconds no longer fit the range of 60, so the price of the 600 range applies in full.
    EXPECT_EQ(Crystal(50), prices.GetTimePriceCalculator(TimePriceSourceType::Global).CalculateTimePrice(Seconds(61)));
    // The robot's only range ends at 60, and longer times still cost what the last range does.
    EXPECT_EQ(Crystal(3),
              prices.GetTimePriceCalculator(TimePriceSourceType::CleanRobot).CalculateTimePrice(Seconds(61)));
    EXPECT_THROW(prices.GetTimePriceCalculator(TimePriceSourceType(2)), ArgumentOutOfRangeException);
}

TEST_F(Villages, HaveBuffsAndCharacters) {
    const auto buffs = Parse<VillageBuffTable>(R"([{"Key":1,"Param":[15,3]},{"Key":2}])");
    // Param gives the first of the listed numbers.
    EXPECT_EQ(15, (*buffs)[VillageBuffKey(1)].Param());
    // A row that exists without parameters throws, whereas the missing key 3 gets a made-up row
    // whose parameter is -1.
    EXPECT_THROW((*buffs)[VillageBuffKey(2)].Param(), InvalidOperationException);
    EXPECT_EQ(-1, (*buffs)[VillageBuffKey(3)].Param());
    EXPECT_THROW(Parse<VillageBuffTable>(R"([{"Key":1},{"Key":1}])"), ArgumentException);

    const auto objects = Parse<VillageInteractionObjectTable>(
        R"([{"Key":1,"PipoPresetKey":{"_container":{"_hasValue":true,"_value":7}}},{"Key":2}])");
    EXPECT_TRUE((*objects)[VillageInteractionObjectKey(1)].IsPipo());
    EXPECT_FALSE((*objects)[VillageInteractionObjectKey(2)].IsPipo());
    EXPECT_EQ("ERROR: fieldName=ArtAsset, traceId=3", (*objects)[VillageInteractionObjectKey(3)].ArtAsset);
}

}
