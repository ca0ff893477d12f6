/*
 * Checks how building keys map to types, how keys paired with a level print and hash, and how
 * AbilityLevelMap keeps its entries. Errors show up in two ways here: some keys only write a log
 * line and still give a type, others throw.
 */
#include <gtest/gtest.h>

#include <unordered_set>

#include "Base/Types/AbilityLevelMap.h"
#include "Base/Types/BuildingType.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Log.h"

namespace Nimb::Base {

TEST(BuildingKeyUtils, TellTypesByTheFirstLetter) {
    int errors = 0;
    const Log::Listener listener([&](const LogLine&) { ++errors; });
    const std::pair<const char*, BuildingType> cases[] = {
        {"Home", BuildingType::Special}, {"pSpacePort", BuildingType::Special}, {"rHouse", BuildingType::Residence},
        {"sStand", BuildingType::Shop},  {"aPark", BuildingType::Attraction},   {"bSandbox", BuildingType::Attraction},
    };
    for (const auto& [key, type] : cases) EXPECT_EQ(type, BuildingKeyUtils::GetBuildingType(BuildingKey(key))) << key;
    // One of the six lookups above logs a line yet still returns the expected type.
    EXPECT_EQ(1, errors);
    EXPECT_THROW(BuildingKeyUtils::GetBuildingType(BuildingKey("xHouse")), Exception);
    EXPECT_THROW(BuildingKeyUtils::GetBuildingType(BuildingKey()), Exception);
    EXPECT_TRUE(BuildingKeyUtils::IsSpecial(BuildingKeys::Home));
    // The leading H isn't enough; Home counts as special, a longer word starting with it doesn't.
    EXPECT_FALSE(BuildingKeyUtils::IsSpecial(BuildingKey("Homely")));
}

TEST(LevelKeys, HaveTextsAndHashes) {
    const BuildingKey key("rHouse");
    EXPECT_EQ("(rHouse, 1)", BuildingLevelKey::One(key).ToString());
    EXPECT_EQ(R"(["UserItemInventoryCap", 3])", AbilityKeys::UserItemInventoryCap.WithLevel(Level(3)).ToString());
    // The next grade starts again at level 1, whatever the level was before.
    EXPECT_EQ(R"(["Platinum", 1])", CreatorGradeKey(CreatorGrade::Gold, Level(3)).NextGrade().ToString());
    // The value after Star has no name, so its number is printed.
    EXPECT_EQ(R"(["12", 1])", CreatorGradeKey(CreatorGrade::Star).NextGrade().ToString());
    const std::unordered_set<BuildingLevelKey> keys{key.WithLevel(Level(1)), key.WithLevel(Level(2))};
    EXPECT_TRUE(keys.contains(BuildingLevelKey::One(key)));
}

TEST(AbilityLevelMap, ReplacesLevelsInPlace) {
    const AbilityKey a("a"), b("b"), c("c");
    AbilityLevelMap map({{a, Level(1)}, {b, Level(2)}});
    map.Set(a, Level(5));
    map.Set(c, Level(3));
    EXPECT_EQ(3, map.Count());
    // Setting a again changed its level and kept its place at index 0.
    EXPECT_EQ(AbilityLevelKey(a, Level(5)), map[0]);
    EXPECT_EQ(Level(3), map.Get(c));
    EXPECT_EQ(Level(9), map.GetOrDefault(AbilityKey("d"), Level(9)));
    EXPECT_THROW(map.Get(AbilityKey("d")), KeyNotFoundException);
    // With three entries the last index is 2.
    EXPECT_THROW(map[3], ArgumentOutOfRangeException);
}

}
