/*
 * Tests the rules behind the lists and figures of the catalog on small tables written as JSON. The
 * fixture builds a list of shops once, and a test then changes the unlock states in the checker
 * and asks again which shop comes first. The other tests need no catalog: they compare what a
 * building gives, which blocks are lacking and how an amount is written.
 */
#include <gtest/gtest.h>

#include "Base/Records/StructureModel.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Features/BuildingCatalog/Detail/BuildingGains.h"
#include "Features/BuildingCatalog/List/BuildingCatalogEntries.h"
#include "Features/BuildingCatalog/List/UIElementBuildRequirementPresenter.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Game {

using TableLoadUtils::ParseTable;

namespace {

// A building without an entry in States counts as Locked, so a test names only the states it cares
// about.
struct UnlocksOfTest : IBuildingUnlockConditionChecker {
    BuildingUnlockConditionSummary Summarize(const BuildingKey& building) const override {
        const auto state = States.find(building);
        return {.State = state == States.end() ? BuildingUnlockState::Locked : state->second};
    }
    bool CanBuildMore(const BuildingKey&) const override { return true; }
    Level GetUnlockLevel(const BuildingKey&) const override { return {}; }

    std::map<BuildingKey, BuildingUnlockState> States;
};

}

class BuildingCatalogs : public testing::Test {
protected:
    std::string First() {
        // The repo remembers summaries. Without this a second call would still see the states from
        // before the test changed them.
        summaries.ClearCache();
        return BuildingCatalogEntries::ChooseFirst(items, summaries).BuildingKey.ToString();
    }

    const std::shared_ptr<SpecialBuildingTable> special = ParseTable<SpecialBuildingTable>("[]");
    const std::shared_ptr<ResidenceBuildingTable> residences = ParseTable<ResidenceBuildingTable>("[]");
    const std::shared_ptr<ShopBuildingTable> shops = ParseTable<ShopBuildingTable>(R"([
        {"BuildingKey":"sCafe","SortBy":2,"RewardItems":{"Currency":{"GreenEssence":120},"VeskMasterExp":8}},
        {"BuildingKey":"sBakery","SortBy":1},{"BuildingKey":"sFlorist","SortBy":2}])");
    const std::shared_ptr<AttractionBuildingTable> attractions = ParseTable<AttractionBuildingTable>(
        R"([{"BuildingKey":"aPlot","RewardItems":{"Currency":{"GreenEssence":10},"VeskMasterExp":8}}])");
    const std::shared_ptr<SpecialBuildingLevelTable> specialLevels = ParseTable<SpecialBuildingLevelTable>("[]");
    const std::shared_ptr<ResidenceLevelTable> residenceLevels = ParseTable<ResidenceLevelTable>("[]");
    const std::shared_ptr<ShopLevelTable> shopLevels = ParseTable<ShopLevelTable>("[]");
    const std::shared_ptr<AttractionLevelTable> attractionLevels = ParseTable<AttractionLevelTable>("[]");
    // Members are initialized in the order of their declaration: the tables come before this one,
    // and items comes last because it reads both buildings and unlocks.
    const BuildingTable buildings{*special,       *residences,      *shops,      *attractions,
                                  *specialLevels, *residenceLevels, *shopLevels, *attractionLevels};
    const std::shared_ptr<BuildingUnlockFlagTable> unlocks = ParseTable<BuildingUnlockFlagTable>(
        R"([{"BuildingKey":"sFlorist"},{"BuildingKey":"sCafe"},{"BuildingKey":"aPlot"},{"BuildingKey":"sBakery"}])");
    UnlocksOfTest checker;
    BuildingUnlockConditionSummaryRepo summaries{checker};
    const std::vector<BuildingItem> items =
        BuildingCatalogEntries::ListBuildings(*unlocks, buildings, BuildingType::Shop);
};

TEST_F(BuildingCatalogs, ListOneTypeInItsOrder) {
    std::string keys;
    for (const BuildingItem& item : items) keys += item.BuildingKey.ToString() + " ";
    // sBakery has SortBy 1 and leads. sFlorist and sCafe both have 2, and sFlorist goes first
    // because the unlock table names it first, although the shop table has sCafe before it. aPlot
    // is no shop and drops out.
    EXPECT_EQ("sBakery sFlorist sCafe ", keys) << "Ties stay as the table of conditions has them.";
}

TEST_F(BuildingCatalogs, BeginWithWhatThePlayerIsNearestTo) {
    using enum BuildingUnlockState;
    const BuildingKey bakery("sBakery"), florist("sFlorist"), cafe("sCafe");
    // States is still empty, so all three are Locked and the first of the list wins.
    EXPECT_EQ("sBakery", First());
    checker.States = {{bakery, CanNotBuildMore}, {florist, Locked}, {cafe, LockedByPerkPipo}};
    // LockedByPerkPipo goes before both Locked and CanNotBuildMore, though sCafe is last in the
    // list.
    EXPECT_EQ("sCafe", First());
    checker.States[florist] = LockedByLevel;
    // LockedByLevel is nearer than LockedByPerkPipo.
    EXPECT_EQ("sFlorist", First());
    checker.States[cafe] = LockedByPerkPipoCompleted;
    // LockedByPerkPipoCompleted is nearer still than LockedByLevel.
    EXPECT_EQ("sCafe", First());
    checker.States[florist] = checker.States[cafe] = Buildable;
    // Two are Buildable, so the order of the list decides again.
    EXPECT_EQ("sFlorist", First());
    // An empty list has no first building, and the caller gets an exception instead of an empty
    // item.
    EXPECT_THROW(BuildingCatalogEntries::ChooseFirst({}, summaries), InvalidOperationException);
}

TEST_F(BuildingCatalogs, TellWhatBlocksAreWorth) {
    const BuildingGains cafe(buildings[BuildingKey("sCafe")]), plot(buildings[BuildingKey("aPlot")]);
    EXPECT_EQ(GreenEssence(120), cafe.GreenEssence);
    EXPECT_EQ(VeskMasterExp(8), cafe.VeskMasterExp);
    // The row of aPlot says 8, but an attraction without blocks gives no experience.
    EXPECT_EQ(VeskMasterExp(0), plot.VeskMasterExp);
    const BuildingGains built(buildings[BuildingKey("aPlot")], BlockPiece(100), BlockPieceSettings({0.5, 0.1}));
    // The 10 of the row and 100 pieces at 0.5 make 10 + 50 = 60.
    EXPECT_EQ(GreenEssence(60), built.GreenEssence);
    // 100 pieces at 0.1 make 10. The 8 of the row is not added.
    EXPECT_EQ(VeskMasterExp(10), built.VeskMasterExp);
}

TEST(SpecialBlocks, AreMissingAsFarAsThePlayerLacksThem) {
    const auto blocks =
        ParseTable<BlockDetailTable>(R"([{"Key":1,"Grade":"Normal"},{"Key":2,"Grade":"S"},{"Key":3,"Grade":"B"}])");
    std::vector<BlockNode> nodes(4, BlockNode(BlockKey(1), {}));
    nodes.insert(nodes.end(), 3, BlockNode(BlockKey(2), {}));
    nodes.push_back(BlockNode(BlockKey(3), {}));
    SpecialBlockInventory inventory;
    inventory.Set(BlockKey(2), 1);
    inventory.Set(BlockKey(3), 1);
    // The model needs three of block 2 and the player has one, so two are missing. Block 3 is
    // covered by the one in the inventory. Block 1 is not owned at all, but its grade is Normal
    // and it is not reported.
    const std::vector<BlockKeyAndAmount> expected{{BlockKey(2), 2}};
    EXPECT_EQ(expected, FindMissingSpecialBlocks(StructureModel(nodes), *blocks, inventory));
}

TEST(BuildRequirements, ColorOnlyWhatIsNotEnough) {
    const auto text = &UIElementBuildRequirementPresenter::BuildAmountText;
    // Having just as many as needed is enough. Below that only the owned amount is colored, not
    // the slash or the need.
    EXPECT_EQ("5/5", text(5, 5, Color::Red));
    EXPECT_EQ("<color=#FF0000>4</color>/5", text(4, 5, Color::Red));
}

}
