/*
 * Tests which special building becomes possible when a perk Pipo is gained. The buildings differ
 * in what keeps them back, and Pipos are added one by one to show that a building is named at the
 * moment its condition is met and not again later.
 */
#include <gtest/gtest.h>

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Buildings/BuildingUnlockFlagTable.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Game/Rules/Construction/ConstructSpecialBuildingPossibilityChecker.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"

namespace Nimb::Game {

TEST(SpecialBuildings, BecomePossibleWithTheLastOfTheirPipos) {
    using TableLoadUtils::ParseTable;
    const auto buildings = ParseTable<SpecialBuildingTable>(R"([
        {"BuildingKey":"pStands","PerkEntry":[1,2]},{"BuildingKey":"pFree","PerkEntry":[1,2]},
        {"BuildingKey":"pUnlisted","PerkEntry":[1,2]},{"BuildingKey":"pOfLevel","PerkEntry":[1,2]},
        {"BuildingKey":"pOfTwo","PerkEntry":[1,2,3]},{"BuildingKey":"pOfThree","PerkEntry":[1,2,3,4]}])");
    // pUnlisted has no row here, pFree has no condition and pOfLevel asks for a level, so none of
    // them is expected. pStands has a fitting condition but is built already.
    const auto unlocks = ParseTable<BuildingUnlockFlagTable>(R"([
        {"BuildingKey":"pStands","UserCondition":["SpecialPerkCount","pStands",">=","2"]},
        {"BuildingKey":"pFree"},{"BuildingKey":"pOfLevel","UserCondition":["UserLevel",">=","2"]},
        {"BuildingKey":"pOfTwo","UserCondition":["SpecialPerkCount","pOfTwo",">=","2"]},
        {"BuildingKey":"pOfThree","UserCondition":["SpecialPerkCount","pOfThree",">=","3"]}])");
    SegmentRecordSet segments;
    const auto stands = std::make_shared<SegmentRecord>();
    stands->BuildingKey = BuildingKey("pStands");
    segments.Add(stands);
    PerkPipoRecordSet pipos(Mid("me"));
    const ConstructSpecialBuildingPossibilityChecker checker(*buildings, *unlocks, segments, pipos);
    // The Pipo joins the set before the check, so the count includes it.
    const auto add = [&](int perk) {
        pipos.Add(std::make_shared<PerkPipoRecord>(PerkPipoGuid{Mid("me"), PerkKey(perk)}));
        return checker.Check(PerkKey(perk));
    };

    EXPECT_EQ(std::nullopt, add(1));
    // Perk 2 brings pOfTwo to 2 of 2. Perk 3 takes it past that and brings pOfThree to 3; perk 4
    // completes nothing new, and perk 5 belongs to no building.
    EXPECT_EQ(BuildingKey("pOfTwo"), add(2));
    EXPECT_EQ(BuildingKey("pOfThree"), add(3));
    EXPECT_EQ(std::nullopt, add(4));
    EXPECT_EQ(std::nullopt, add(5));
    const std::vector<BuildingKey> ofAll{BuildingKey("pOfTwo"), BuildingKey("pOfThree")};
    // Without these three, pOfTwo would count 0 and pOfThree 1, from perk 4. With them both reach
    // their number, so both are named.
    EXPECT_EQ(ofAll, checker.Check(std::array{PerkKey(1), PerkKey(2), PerkKey(3)}));
}

}
