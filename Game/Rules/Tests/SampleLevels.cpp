/*
 * Checks the table of master levels in the sample world, read from its resource file.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "Data/Tables/SeasonPass/VeskMasterLevelTable.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Core/ResourceFiles.h"

namespace Nimb::Data {

// A level that nothing is needed for has no bar to fill.
TEST(SampleLevels, OfMastersTakeExperience) {
    std::ifstream file(FindResource("SampleWorld") / "PatchData" / "Tables" / "Player_VeskMasterLevel.json");
    const auto levels =
        TableLoadUtils::ParseTable<VeskMasterLevelTable>(std::string(std::istreambuf_iterator(file), {}));
    for (const VeskMasterLevelRewardInfo& row : *levels) {
        // The comparison is strict, so a level whose range starts and ends at the same value fails
        // and is named.
        const auto [from, to] = levels->GetExpRange(row.Level);
        EXPECT_LT(from, to) << row.Level.ToString();
    }
    // No experience at all must already give level one.
    EXPECT_EQ(Level::One, levels->GetLevelFromExp(VeskMasterExp()));
}

}
