/*
 * Loads the game's tables from the sample world and checks them against each other: rewards
 * against levels, conditions against the land and pipos there are, buildings against their plans.
 * No server or scene is started; a test reads rows through the rules and compares. The helpers of
 * the fixture work out what several tables say together, such as how much land is open at a level.
 * Most failures name the row at fault, so that the data can be put right.
 */
#include <gmock/gmock.h>

#include <set>

#include "Base/Records/VillageLayout.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Buildings/BuildTutorialTable.h"
#include "Data/Tables/Buildings/BuildingLevelTables.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Buildings/HappinessPointDataTable.h"
#include "Data/Tables/Buildings/ShopMasteryApplyTable.h"
#include "Data/Tables/Creators/CreatorExpTable.h"
#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Data/Tables/Pipos/PerkCategoryTable.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Data/Tables/Settings/AddOnAccountCreationSettings.h"
#include "Data/Tables/Village/SiteGroupTable.h"
#include "Data/Tables/Village/VillageBuffTable.h"
#include "Engine/Core/ResourceFiles.h"
#include "Server/Content/GameRules.h"
#include "Server/Content/VillageLayoutFile.h"

namespace Nimb::Server {

using namespace Data;

// What each table says for itself may hold, and yet players could not go on.
class Economy : public testing::Test {
protected:
    // Adds up the areas of the sites whose group is open at this level. A site of 2 by 3 counts as
    // 6, not as one.
    int CountOpenChunks(Level level) const {
        int count = 0;
        for (const SiteLayout& site : land.Sites()) {
            const auto& groups = rules.Get<SiteGroupTable>()[VillageLayoutName("DefaultVillageLayout")];
            if (!groups.IsLocked(site.GroupIndex, level)) count += site.Size.Area();
        }
        return count;
    }
    // Each kind of building keeps its levels in a table of its own. Whatever is neither residence
    // nor shop is looked up among the special buildings.
    std::string FirstTemplateOf(const BuildingKey& building) const {
        const BuildingLevelKey first{building, Level::One};
        switch (BuildingKeyUtils::GetBuildingType(building)) {
            case BuildingType::Residence: return *rules.Get<ResidenceLevelTable>()[first].BuildingTemplate;
            case BuildingType::Shop: return *rules.Get<ShopLevelTable>()[first].BuildingTemplate;
            default: return *rules.Get<SpecialBuildingLevelTable>()[first].BuildingTemplate;
        }
    }
    // Joins the pipos of a new account with those that tutorials give. The set counts a pipo once,
    // even if several tutorials give it.
    int CountPipos() const {
        const auto& first = rules.Get<AddOnAccountCreationSettings>().AddPipo;
        std::set<PerkKey> pipos(first.begin(), first.end());
        for (const BuildTutorialInfo& tutorial : rules.Get<BuildTutorialTable>())
            for (const PerkKey& pipo : tutorial.RewardItems.Pipos()) pipos.insert(pipo);
        return static_cast<int>(pipos.size());
    }

    // Must stand before the rules, which are built from it: members are made in the order in which
    // they are declared. Each test gets a fixture of its own and so loads the tables anew.
    const FileTree files = CompleteFiles(ReadTree(FindResource("SampleWorld") / "PatchData"));
    const GameRules rules{files};
    const VillageLayout land{MakeVillageLayout()};
};

TEST_F(Economy, PaysMoreFromLevelToLevel) {
    // Equal neighbours pass in both lists: steps of 5, 4, 4 are in order, while 4, 5 would make a
    // higher level slower.
    for (const ShopMasteryApplyInfo& shop : rules.Get<ShopMasteryApplyTable>()) {
        // An item takes so many steps of time.
        EXPECT_TRUE(std::ranges::is_sorted(shop.BaseRewardStack, std::greater()));
        EXPECT_TRUE(std::ranges::is_sorted(shop.BaseMaxStorage));
    }
    EXPECT_TRUE(
        std::ranges::is_sorted(rules.Get<HappinessPointDataTable>(), std::greater(), &HappinessPointData::BlockPiece));
}

// A share that is no whole piece would be lost with each item, and the shop would promise more for a day than it pays.
TEST_F(Economy, PaysTalentsInWholePieces) {
    for (const ShopBuildingInfo& shop : rules.Get<ShopBuildingTable>()) {
        // What one item pays, on which the talent adds its percentage.
        const std::int64_t worth = shop.Sale.RewardItems.BlockPiece()->GetValue();
        // Looks at the pipos of the shop's first slot category.
        for (const PerkKey pipo : rules.Get<PerkCategoryTable>()[shop.PipoSlotPerkCategory.front()].PerkEntry) {
            const auto talent = rules.Get<PerkPipoDetailTable>()[pipo].Talent;
            if (!talent) continue;
            const PerkPipoTalentInfo& info = rules.Get<PerkPipoTalentTable>()[*talent];
            if (info.TalentType != PerkPipoTalentType::AddBonusCoinGetRatio) continue;
            for (int level = 1; level <= Const::PerkPipoMaxLevel.GetValue(); ++level) {
                // With a worth of 20 and a talent of 15 percent, 300 leaves no rest and the bonus
                // is 3 pieces. With a worth of 10, 150 leaves 50, which is half a piece, and the
                // test fails.
                EXPECT_EQ(0, worth * info.GetParam(Level(level)) % 100) << shop.BuildingKey.ToString() << " " << level;
            }
        }
    }
}

// The next step of a building's help takes the place of the one before.
TEST_F(Economy, HelpsMoreFromStepToStep) {
    const auto& buffs = rules.Get<VillageBuffTable>();
    for (const SpecialBuildingInfo& building : rules.Get<SpecialBuildingTable>()) {
        const auto& steps = building.VillageBuff.UnlockInfos;
        // Starts at the second step, so a building with one step or none has nothing to compare.
        for (std::size_t i = 1; i < steps.size(); ++i) {
            const VillageBuffInfo &before = buffs[steps[i - 1].VillageBuffKey], &next = buffs[steps[i].VillageBuffKey];
            // A step of another type would take the earlier help away instead of raising it, and
            // the comparison of the two numbers would mean nothing.
            EXPECT_EQ(before.BuffType, next.BuffType) << building.BuildingKey.ToString();
            EXPECT_LT(before.Param(), next.Param()) << building.BuildingKey.ToString();
        }
    }
}

// A condition that asks for more than there is would stop players at that home level for good.
// Land is counted as it is open at the level itself, pipos without regard to the level.
TEST_F(Economy, AsksOfEachLevelWhatThereIs) {
    for (const PlayerHomeLevelInfo& home : rules.Get<PlayerHomeLevelTable>()) {
        for (const PlayCondition& condition : home.UserCondition) {
            const int need = PlayConditionUtils::GetNeedValueAsInt(condition);
            if (condition.Key == PlayEventType::OwnedChunk)
                EXPECT_LE(need, CountOpenChunks(home.Level)) << home.Level.ToString();
            if (condition.Key == PlayEventType::OwnedPipoCount) EXPECT_LE(need, CountPipos()) << home.Level.ToString();
        }
    }
}

// Creators climb only where a reward lies.
TEST_F(Economy, RewardsTheFirstStepOfEachGrade) {
    for (const CreatorGradeInfo& step : rules.Get<CreatorGradeTable>()) {
        // Sprout and whatever stands before it in the enum are left out, and so are the steps
        // within a grade.
        const bool isFirst = step.IsMainGrade() && step.CreatorGrade > CreatorGrade::Sprout;
        // The reward is looked up by the exact experience: a grade that begins at 500 needs a row
        // for 500, and one for 490 does not help.
        if (isFirst) EXPECT_TRUE(rules.Get<CreatorExpTable>().TryGetValue(step.RequiredExp)) << step.Name;
    }
}

// A building that has a price also needs a plan.
TEST_F(Economy, TeachesHowToBuildWhatItSells) {
    // Takes the table as auto, because the three tables have types of their own while their rows
    // can all be read as BuildingInfo.
    const auto expectPlans = [this](const auto& buildings) {
        for (const BuildingInfo& building : buildings) {
            const std::string plan = FirstTemplateOf(building.BuildingKey);
            EXPECT_TRUE(rules.Get<BuildTutorialTable>().ContainsKey(plan)) << building.BuildingKey.ToString();
        }
    };
    expectPlans(rules.Get<ResidenceBuildingTable>());
    expectPlans(rules.Get<ShopBuildingTable>());
    expectPlans(rules.Get<SpecialBuildingTable>());
}

TEST_F(Economy, TeachesBlocksByTheBuildingsThatHoldThem) {
    for (const BlockDetailInfo& block : rules.Get<BlockDetailTable>()) {
        for (const AcquisitionGuideEntry& place : block.AcquisitionGuide) {
            if (place.Type != AcquisitionGuideType::Building) continue;
            // Reads the building as it stands at level one. A block that comes in at a later level
            // does not count as taught by it.
            const StructureModel building = rules.Structure(FirstTemplateOf(BuildingKey(place.Value)));
            // One block with this key is enough, since any count but 0 is taken as true.
            EXPECT_TRUE(std::ranges::count(building, block.Key, &BlockNode::BlockKey)) << block.CodeName;
        }
    }
}

}
