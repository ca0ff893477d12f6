/*
 * Checks that coordinates travel through JSON as plain arrays in the order x, z, height.
 */
#include "Base/Geometry/CoordForms.h"

#include <gtest/gtest.h>

#include "Engine/Records/Json.h"

namespace Nimb::Base {

TEST(CoordForms, PutTheHeightLast) {
    EXPECT_EQ("[1,3,2]", Json::Write(UMeter3(1, 3, 2)));
    EXPECT_EQ(UMeter3(1, 3, 2), Json::Read<UMeter3>("[1,3,2]"));
    EXPECT_EQ("[1,3,2]", Json::Write(BlockCoord3(1, 3, 2)));
    EXPECT_EQ(BlockCoord3(1, 3, 2), Json::Read<BlockCoord3>("[1,3,2]"));
    EXPECT_EQ("[4,5]", Json::Write(CChunk2(4, 5)));
    EXPECT_EQ(UChunk2(4, 5), Json::Read<UChunk2>("[4,5]"));
    // The number of elements must match the type, and a fraction is refused rather than rounded.
    EXPECT_THROW(Json::Read<UMeter2>("[4,5,6]"), JsonException);
    EXPECT_THROW(Json::Read<UMeter2>("[4,5.5]"), JsonException);
}

}
