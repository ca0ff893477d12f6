/*
 * Checks the search for blocks by code name, with each typed text passed through CleanQuery first,
 * as SearchCodeName expects a cleaned query.
 */
#include <gtest/gtest.h>

#include "Data/Tables/Blocks/BlockDetailInfo.h"
#include "Features/Collections/Inventory/UIBlockCollectionSearchPanelPresenter.h"

namespace Nimb::Game {

// Case does not matter, and a match may start anywhere in the name. A space stays in the query, so
// "a b" misses AB12. Other signs drop out: "한b1" finds AB12 by its "b1", and "#!" rules nothing
// out.
TEST(BlockSearch, LooksForPartsOfCodeNames) {
    struct Case {
        const char *CodeName, *Typed;
        bool IsFound;
    };
    for (const auto& [codeName, typed, isFound] : std::vector<Case>{{"AB12", "ab", true},
                                                                    {"xaby", "AB", true},
                                                                    {"AB12", "a b", false},
                                                                    {"AB12", "#!", true},
                                                                    {"AB12", "한b1", true},
                                                                    {"", "known", true},
                                                                    {"", "ab", false}}) {
        BlockDetailInfo block;
        block.CodeName = codeName;
        using Search = UIBlockCollectionSearchPanelPresenter;
        EXPECT_EQ(isFound, Search::SearchCodeName(block, Search::CleanQuery(typed))) << codeName << " by " << typed;
    }
}

}
