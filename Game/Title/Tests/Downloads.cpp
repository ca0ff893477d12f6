/*
 * Checks the short size texts and the limit of free space at their edges.
 */
#include <gtest/gtest.h>

#include "Game/Title/DataSteps.h"
#include "Game/Title/TitleExchangeHandler.h"

namespace Nimb::Game {

// Sizes are cut and not rounded: 5000000 bytes are about 4.77 MB and give 4MB.
TEST(TitleDownloads, HaveShortSizes) {
    const std::pair<std::uint64_t, const char*> cases[] = {
        {0, "0B"}, {1023, "1023B"}, {1024, "1KB"}, {1048575, "1023KB"}, {1048576, "1MB"}, {5000000, "4MB"},
    };
    for (const auto& [size, text] : cases) EXPECT_EQ(text, TitlePatchUtils::FormatPatchSize(size));
}

TEST(TitleDownloads, NeedRoomForTheArchiveAndWhatIsInIt) {
    constexpr std::uint64_t patch = 100 << 20;
    // Twice 100 MB plus 1 MB is 201.
    EXPECT_TRUE(DiskSpaceCheckSubroutine::HasRoom(0, patch, 201));
    EXPECT_FALSE(DiskSpaceCheckSubroutine::HasRoom(0, patch, 200));
    EXPECT_FALSE(DiskSpaceCheckSubroutine::HasRoom(1, patch, 201));
}

}
