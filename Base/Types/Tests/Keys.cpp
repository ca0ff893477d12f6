/*
 * Checks the small computations that individual key types add to the common base: bit positions,
 * texture coordinates, names taken from enumerators, wire bytes, and the ranges of player ids and
 * tags.
 */
#include <gtest/gtest.h>

#include "Base/Types/BlockKeys.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/CityKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/PlayEventType.h"
#include "Base/Types/PlayMapKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Base/Types/VillageKeys.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Vector.h"

namespace Nimb::Base {

TEST(Keys, BlocksFindTheirFlagsAndColors) {
    EXPECT_EQ(std::pair(0, 1023), BlockKey(1023).ToShardKeyAndFlagIndex());
    // A shard holds 1024 flags: 2049 = 2 * 1024 + 1.
    EXPECT_EQ(std::pair(2, 1), BlockKey(2049).ToShardKeyAndFlagIndex());
    // Division rounds toward zero, so a negative key gives shard 0 and a negative index.
    EXPECT_EQ(std::pair(0, -1), BlockKey(-1).ToShardKeyAndFlagIndex());
    // The bit is taken within a 64-bit word: 65 - 64 = 1, and 1 << 1 is 2.
    EXPECT_EQ(std::uint64_t{2}, BlockGroupMemberIndex(65).ToMask());
    EXPECT_EQ((Vector2{0.001953125F, 0.005859375F}), BlockColorKey(0).GetUv());
    // The first coordinate is the middle of one of 256 columns: 255.5 / 256.
    EXPECT_EQ((Vector2{0.998046875F, 0.005859375F}), BlockColorKey(255).GetUv());
}

TEST(Keys, EnumerationsNameTheirKeys) {
    EXPECT_EQ("ShopProductionQueue", AbilityGroupKey(AbilityGroupType::ShopProductionQueue).Text());
    EXPECT_EQ("GetCityTourBoxReward", AccumulatedPropertyKey(PlayEventType::GetCityTourBoxReward).Text());
    EXPECT_EQ(224, static_cast<int>(PlayEventType::GetCityTourBoxReward));
}

TEST(Keys, GuidsCrossTheWireAsSixteenBytesOrNone) {
    const auto guid = SegmentGuid::Parse("00010203-0405-0607-0809-0A0B0C0D0E0F");
    EXPECT_EQ("00010203-0405-0607-0809-0a0b0c0d0e0f", guid.ToString());
    // The first three groups are stored low byte first, the last eight bytes in reading order.
    const std::string bytes{3, 2, 1, 0, 5, 4, 7, 6, 8, 9, 10, 11, 12, 13, 14, 15};
    EXPECT_EQ(bytes, guid.ToByteString());
    EXPECT_EQ(guid, SegmentGuid::FromByteString(bytes));
    EXPECT_EQ("", SegmentGuid::None.ToByteString());
    EXPECT_EQ(SegmentGuid::None, SegmentGuid::FromByteString(std::string(16, '\0')));
    EXPECT_THROW(SegmentGuid::FromByteString(""), ArgumentException);
    EXPECT_THROW(PlayMapGuid::Parse("a map"), FormatException);
}

TEST(Keys, QuestMembersAreCharactersThatCountOnFromTheDigits) {
    EXPECT_EQ(QuestMemberIndex(3), QuestMemberIndex::Parse(u'3'));
    // '0' + 10 is the character after '9', which is ':'.
    EXPECT_EQ(u':', QuestMemberIndex(10).ToFlagStateChar());
}

TEST(Keys, PlayersHaveIdsAndTags) {
    EXPECT_EQ(std::nullopt, Mid::Parse(""));
    // Only the empty text is no id; a blank is kept as it is.
    EXPECT_EQ(Mid(" "), Mid::Parse(" "));
    for (int i = 0; i < 100; ++i) {
        const SerialTag tag = SerialTag::Random();
        // 999,999 itself is excluded.
        EXPECT_TRUE(tag >= SerialTag(0) && tag < SerialTag(999'999)) << tag.ToString();
    }
}

}
