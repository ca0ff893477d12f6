/*
 * Checks how the values, levels and prices of abilities are read from small tables. The fixture
 * parses groups and levels from JSON and hands both to a calculator, which the first test uses;
 * the others ask the level table directly. Cap has rows in both groups, so that lookups over the
 * whole file differ from those within one group.
 */
#include "Data/Tables/Abilities/AbilityTables.h"
#include "Data/Tables/Tests/TableTest.h"

namespace Nimb::Data {

class Abilities : public TableTest {
protected:
    static AbilityLevelKey At(const char* key, int level) { return {AbilityKey(key), Level(level)}; }

    std::shared_ptr<AbilityGroupTable> groups =
        Parse<AbilityGroupTable>(R"([{"GroupKey":"Replace","IsValueReplace":true},{"GroupKey":"Sum"}])");
    std::shared_ptr<AbilityLevelTable> levels = Parse<AbilityLevelTable>(R"([
        {"Group":"Replace","AbilityKey":"Cap","Level":1,"Value1":10,
         "PriceItems":{"Currency":{"GreenEssence":100,"Crystal":5}}},
        {"Group":"Replace","AbilityKey":"Cap","Level":2,"Value1":20,"PriceItems":{"Currency":{"Crystal":5}}},
        {"Group":"Sum","AbilityKey":"Queue","Level":1,"Value1":10,"Value2":1},
        {"Group":"Sum","AbilityKey":"Queue","Level":2,"Value1":20,"Value2":2,"Value3":9},
        {"Group":"Sum","AbilityKey":"Queue","Level":3,"Value1":30},
        {"Group":"Sum","AbilityKey":"Cap","Level":1,"Value1":30}])");
    // Takes both tables by reference, so it has to stay below them: members are built in order of
    // declaration.
    AbilityValueCalculator calculator{*levels, *groups};
};

TEST_F(Abilities, ReplaceOrAddUpTheirValues) {
    // In a group that replaces, the value of level 2 stands alone: 20, not 10 + 20.
    EXPECT_EQ(20, calculator.Calculate(At("Cap", 2)));
    EXPECT_EQ("(10, 1, null)", calculator.CalculateSet(At("Queue", 1)).ToString());
    // Levels add up: 10 + 20 and 1 + 2. The third value is null despite the 9 of level 2, because
    // level 1 has none.
    EXPECT_EQ("(30, 3, null)", calculator.CalculateSet(At("Queue", 2)).ToString());
    EXPECT_EQ("(60, null, null)", calculator.CalculateSet(At("Queue", 3)).ToString());
    EXPECT_EQ("", TakeLog());
    // Level 0 gives an empty set and a line in the log instead of an exception, even for an
    // unknown ability.
    EXPECT_EQ(AbilityValueSet(), calculator.CalculateSet(At("Unknown", 0)));
    EXPECT_EQ("[AbilityValueCalculator] 주어진 어빌리티의 레벨이 0 입니다: Unknown\n", TakeLog());
    EXPECT_TRUE(groups->IsValueReplace(AbilityGroupKey("Unknown")));
}

TEST_F(Abilities, CollectTheirRowsFromTheWholeFile) {
    const AbilityKey cap("Cap");
    // Equals the number of Cap's rows over both groups, 2 + 1, while the list below ends with the
    // Replace rows at 2.
    EXPECT_EQ(Level(3), levels->GetMaxLevel(cap));
    EXPECT_EQ(Level(2), (*levels)[cap].MaxLevel());
    EXPECT_EQ(30, levels->GetMaxLevelInfo(cap).Value());
    EXPECT_EQ(1U, levels->AllByAbilityKeyAndGroupKey(cap, AbilityGroupKey("Sum")).size());
    EXPECT_EQ(AbilityGroupKey("Replace"), levels->GetGroup(cap));
    const std::vector candidates{cap, AbilityKey("Queue")};
    // Cap stands first among the candidates and has a Sum row too, but its group is that of its
    // first row, Replace.
    EXPECT_EQ(AbilityKey("Queue"), levels->GetAbilityKey(AbilityGroupKey("Sum"), candidates));
    EXPECT_THROW(levels->GetAbilityKey(AbilityGroupKey("Other"), candidates), KeyNotFoundException);
}

TEST_F(Abilities, EndAtTheirHighestLevel) {
    EXPECT_TRUE(levels->IsMaxLevel(At("Queue", 3)));
    EXPECT_FALSE(levels->IsMaxLevel(At("Queue", 2)));
    // Levels outside 1 to 3 throw rather than answer false.
    EXPECT_THROW(levels->IsMaxLevel(At("Queue", 4)), ArgumentOutOfRangeException);
    EXPECT_THROW(levels->IsMaxLevel(At("Queue", 0)), ArgumentOutOfRangeException);
    EXPECT_THROW((*levels)[At("Queue", 4)], IndexOutOfRangeException);
    EXPECT_THROW((*levels)[At("Unknown", 1)], KeyNotFoundException);
}

TEST_F(Abilities, CostGreenEssenceBeforeCrystals) {
    const AbilityLevelInfoList cap = (*levels)[AbilityKey("Cap")];
    // Level 1 lists both currencies and gives just the essence. Crystals are the price where no
    // essence is listed.
    EXPECT_EQ(Price(GreenEssence(100)), cap.GetLevelUpPrice(Level(1)));
    EXPECT_EQ(Price(Crystal(5)), cap.GetLevelUpPrice(Level(2)));
    EXPECT_THROW(cap.GetLevelUpPrice(Level(3)), FormatException);
}

}
