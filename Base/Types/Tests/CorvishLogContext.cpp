/*
 * Pins the exact 280-byte layout of the log context, then its flag helpers. Fields are filled with
 * values whose bytes can be told apart, and slices are compared at fixed offsets, so a moved or
 * resized field fails here.
 */
#include "Base/Types/CorvishLogContext.h"

#include <gtest/gtest.h>

#include "Base/Types/Fwd.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base::NimbCommon::Shared {

TEST(CorvishLogContext, LaysOutItsBytesAsTheServerReadsThem) {
    CorvishLogContext context{.AppVersion = {1, 2, 3}, .AppBuildNumber = 513, .CountryCode = CountryCode("KR")};
    // This is 0x00020003, laid out low byte first as 3, 0, 2, 0 from offset 12. The build number
    // 513 likewise gives 1, 2 at offset 3.
    context.TimeZone = 2 << 16 | 3;
    context.FgsId = UUID("0123456789012345678901234567890123456789");
    context.AppContext.CurrentCrystal = -2;
    context.AppContext.VeskPassKey = 0x01020304;
    context.AppContext.IsProvided = true;
    context.AppContext.SetTexts("여름 1", std::string(29, 'n') + "é", "#1234567", "");
    const auto bytes = context.ToBytes();
    ASSERT_EQ(280u, bytes.size());

    const auto at = [&bytes](std::size_t offset, std::size_t size) {
        return std::vector<int>(bytes.begin() + static_cast<long>(offset),
                                bytes.begin() + static_cast<long>(offset + size));
    };
    const std::vector<int> start{1, 2, 3, 1, 2, 0, 'K', 'R', 0, 0, 0, 0, 3, 0, 2, 0, 0, 0, '0'};
    EXPECT_EQ(start, at(0, 19));
    // The id starts at offset 18, so offset 53 holds its character 35, a '5', and then a zero: 36
    // of the 40 characters are kept.
    EXPECT_EQ((std::vector<int>{'5', 0}), at(53, 2));
    EXPECT_EQ((std::vector<int>{0xFE, 0xFF}), at(134, 2));
    // Each Hangul syllable turns into one '?'.
    EXPECT_EQ((std::vector<int>{4, 3, 2, 1, '?', '?', ' ', '1', 0}), at(172, 9));
    // The last character has two bytes, of which one is left.
    EXPECT_EQ((std::vector<int>{'n', 0xC3, 0, '#', '1', '2', '3', '4', '5', '6', 0, 0}), at(255, 12));
    EXPECT_EQ((std::vector<int>{0, 1, 0, 0}), at(276, 4));
    EXPECT_EQ(context, CorvishLogContext::FromBytes(bytes));
    EXPECT_THROW(CorvishLogContext::FromBytes(std::span(bytes).first(279)), ArgumentOutOfRangeException);
    EXPECT_EQ(std::vector<std::uint8_t>(280), CorvishLogContext().ToBytes());
}

TEST(CorvishLogContext, NamesItsFlags) {
    using namespace CorvishLogContextUtils;
    EXPECT_EQ("google, email", ToStringLower(IdentityProviderType::Google | IdentityProviderType::Email));
    // Contains wants every asked flag to be present, not just one.
    EXPECT_FALSE(Contains(IdentityProviderType::Google, IdentityProviderType::Google | IdentityProviderType::Email));
    EXPECT_THROW(ToLogString(static_cast<ClientOS>(4)), ArgumentOutOfRangeException);
}

}
