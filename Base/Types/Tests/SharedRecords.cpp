/*
 * Pins numbers, texts and exceptions that the shared records and helpers must keep, from time zone
 * codes and site shards to versions, costume slots and purchase prices. The time zone cases run
 * against the real name tables, so a moved name shows up here as a changed code. One test sets a
 * global fallback and has to clear it again, because the tests share that state.
 */
#include "Base/Types/SharedRecords.h"

#include <gtest/gtest.h>

#include "Base/Types/CostumeTypes.h"
#include "Base/Types/Fwd.h"
#include "Base/Types/TimePurchase.h"
#include "Base/Types/TimeZoneProvider.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base {

TEST(TimeZoneProvider, NumbersNamesAsTheServerDoes) {
    // The upper 16 bits are the place of the area and the lower 16 that of the rest of the name.
    // "UTC" has no slash, so its lower half is the place of the empty location, 0.
    const std::pair<const char*, std::uint32_t> cases[] = {
        {"Asia/Seoul", 5 << 16 | 317},
        {"America/Argentina/Buenos_Aires", 2 << 16 | 19},
        {"UTC", 57 << 16},
        {"America/New_York", 2 << 16 | 255},
        {"Zulu", 61 << 16},
        {"America/Yellowknife", 2 << 16 | 377},
    };
    for (const auto& [name, code] : cases) {
        EXPECT_EQ(code, TimeZoneProvider::ConvertStringToCustomTimeZoneCode(name)) << name;
        EXPECT_EQ(name, TimeZoneProvider::ConvertCustomTimeZoneCodeToString(code));
    }
    // These are one past the end of each table: area 62 of 62 names, then location 380 of 380.
    for (const std::uint32_t code : {62U << 16, 1U << 16 | 380U}) {
        EXPECT_THROW(TimeZoneProvider::ConvertCustomTimeZoneCodeToString(code), IndexOutOfRangeException);
    }
}

TEST(TimeZoneProvider, AsksItsFallbackForOtherNames) {
    // The fallbacks must still be empty here. The number 7 lies below 65536 and so goes to the
    // fallback too.
    EXPECT_THROW(TimeZoneProvider::ConvertStringToCustomTimeZoneCode("Europe/London"), MissingObjectException);
    EXPECT_THROW(TimeZoneProvider::ConvertCustomTimeZoneCodeToString(7), MissingObjectException);
    auto& fallback = TimeZoneProvider::Fallback_StringToCustomTimeZoneCodeConverter;
    fallback = [](std::string_view name) { return static_cast<std::uint16_t>(name.size()); };
    EXPECT_EQ(13U, TimeZoneProvider::ConvertStringToCustomTimeZoneCode("Europe/London"));
    // The tables are matched by case, so the lower-case name reaches the fallback, which answers
    // with its length of 10.
    EXPECT_EQ(10U, TimeZoneProvider::ConvertStringToCustomTimeZoneCode("asia/seoul"));
    // The reference names the global function itself; left set, it would break the first
    // expectation when the test is repeated in one process.
    fallback = nullptr;
}

namespace NimbCommon::Shared {

TEST(CommonSiteCleanFlag, FindsTheShardOfASite) {
    EXPECT_EQ(1'000'001, CommonSiteCleanFlag::ConvertSiteIndex(0, 37));
    // The two conversions undo each other: 28'000'020 splits into shard 1 and index 4, and these
    // lead back to it.
    EXPECT_EQ(std::pair(1, 4), CommonSiteCleanFlag::ConvertShardKeyAndIndex(28'000'020));
    EXPECT_EQ(28'000'020, CommonSiteCleanFlag::ConvertSiteIndex(1, 4));
}

TEST(SharedRecords, ParseStrictly) {
    // A fourth number is dropped, but fewer than three, one above 255 or one that is no number
    // throws, with a different exception for each case.
    EXPECT_EQ("2.0.15", Version::Parse("2.0.15.9").ToString());
    EXPECT_THROW(Version::Parse("2.0"), IndexOutOfRangeException);
    EXPECT_THROW(Version::Parse("2.0.256"), OverflowException);
    EXPECT_THROW(Version::Parse("2.0.x"), FormatException);
    EXPECT_EQ("KR", CountryCode("KRW").ToString());
    // A country code keeps two characters, and one outside of ASCII turns into a question mark.
    EXPECT_EQ("K?", CountryCode("K한").ToString());
    EXPECT_THROW(CountryCode("K"), IndexOutOfRangeException);
    EXPECT_THROW(UUID("00010203"), IndexOutOfRangeException);
}

}

TEST(CostumeCategory, HoldsItsSlots) {
    using enum CostumeEquipSlotType;
    using namespace CostumeCategoryTypeExtension;
    EXPECT_EQ((std::vector{Top, Bottom, Coat}), ToSlotList(CostumeCategoryType::Dress));
    EXPECT_EQ((std::vector{AccFace, AccBreast, AccWaist}), ToSlotList(CostumeCategoryType::Accessory));
    EXPECT_EQ(7U, ToSlotList(CostumeCategoryType::All).size());
    // The casts make values that the enums do not name, which must throw rather than count as not
    // included.
    EXPECT_THROW(IsIncluded(CostumeCategoryType{4}, Hair), ArgumentOutOfRangeException);
    EXPECT_THROW(ToEquipSlotType(CostumeEquipSlotType{7}), ArgumentOutOfRangeException);
}

TEST(TimePurchase, TakesThePriceOfTheFirstThatIsLongEnough) {
    const std::pair<int, int> prices[] = {{60, 1}, {3600, 5}, {86400, 20}};
    // A length equal to a threshold still gets that price. 100'000 is beyond the last threshold
    // and keeps the last price, and an empty list costs 0.
    EXPECT_EQ(5, TimePurchase::CalculateCrystalPrice(3600, prices));
    EXPECT_EQ(20, TimePurchase::CalculateCrystalPrice(100'000, prices));
    EXPECT_EQ(0, TimePurchase::CalculateCrystalPrice(1, {}));
}

}
