/*
 * Collects the currencies that a reward group touches as a set of flags, and picks entries from a
 * group by a predicate. Both go through the entries of a RewardGroup and leave out what doesn't
 * match.
 */
#include "Base/Records/RewardCurrencies.h"

#include <gtest/gtest.h>

namespace Nimb::Base {

TEST(RewardCurrencies, AreThoseOfAllEntries) {
    const RewardGroup rewards({{ItemCurrencyType::GreenEssence, 5},
                               {BlockKey(3), 1},
                               {MiscItemType::CleanRobot, 1},
                               {MiscItemType::Like, 1},
                               {SeasonCurrencyKey("BlockMileage_S1"), 2},
                               {FunctionalItemKey(7), 1}});
    const auto known = UICurrencyType::GreenEssence | UICurrencyType::CleanRobot | UICurrencyType::SeasonBlockMileage;
    // The block and the Like add no flag. The functional item adds none either until a lookup
    // tells its group, as the next call does.
    EXPECT_EQ(known, FilterOutCurrencyTypes(rewards));
    const auto findGroup = [](FunctionalItemKey) { return FunctionalDefinitionGroup::PipoPickup; };
    EXPECT_EQ(known | UICurrencyType::PipoPickup, FilterOutCurrencyTypes(rewards, findGroup));
    EXPECT_EQ(UICurrencyType::None, FilterOutCurrencyTypes(RewardGroup::Empty));
}

TEST(RewardCurrencies, SomeEntriesCanBePicked) {
    const RewardGroup rewards({{ItemCurrencyType::Crystal, 5}, {BlockKey(3), 1}, {BlockKey(4), 2}});
    // Despite its name, FilterOut keeps the entries for which the predicate holds: the two blocks
    // stay and the crystals go.
    const RewardGroup blocks = FilterOut(rewards, [](const ItemKey& key) { return key.Type == ItemType::Block; });
    EXPECT_EQ(2, blocks.Count());
    EXPECT_EQ(2, blocks[BlockKey(4)]);
    EXPECT_TRUE(FilterOut(rewards, [](const ItemKey&) { return false; }).IsEmpty());
}

}
