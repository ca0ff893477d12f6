#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>

// Small values whose numbers and bytes the server reads, too.
namespace Nimb::Base::NimbCommon::Shared {

// Whether a site of a village is clean is one flag of many, kept in shards.
namespace CommonSiteCleanFlag {

inline constexpr int SITE_CLEAN_FLAG_SIZE_PER_SHARD = 1024;
inline constexpr std::string_view FLAG_CLEAN_COMPLETE = "o";
inline constexpr int SITE_AMOUNT_PER_GROUP = 36;
inline constexpr int SITE_GROUP_UNIT = 1'000'000;

// A site's index is its group times a million plus its place within the group. The serialized index leaves no gaps.
constexpr int ConvertSiteIndex(int shardKey, int shardIndex) {
    const int serialized = shardKey * SITE_CLEAN_FLAG_SIZE_PER_SHARD + shardIndex;
    return serialized % SITE_AMOUNT_PER_GROUP + serialized / SITE_AMOUNT_PER_GROUP * SITE_GROUP_UNIT;
}
constexpr int ConvertSerializedSiteIndex(int siteIndex) {
    return siteIndex % SITE_GROUP_UNIT + siteIndex / SITE_GROUP_UNIT * SITE_AMOUNT_PER_GROUP;
}
constexpr int ConvertShardKeyOnly(int siteIndex) {
    return ConvertSerializedSiteIndex(siteIndex) / SITE_CLEAN_FLAG_SIZE_PER_SHARD;
}
constexpr int ConvertShardIndexOnly(int siteIndex) {
    return ConvertSerializedSiteIndex(siteIndex) % SITE_CLEAN_FLAG_SIZE_PER_SHARD;
}
constexpr std::pair<int, int> ConvertShardKeyAndIndex(int siteIndex) {
    return {ConvertShardKeyOnly(siteIndex), ConvertShardIndexOnly(siteIndex)};
}

}

struct Version {
    std::uint8_t Major = 0, Minor = 0, Revision = 0;

    constexpr Version() = default;
    constexpr Version(std::uint8_t major, std::uint8_t minor, std::uint8_t revision)
        : Major(major), Minor(minor), Revision(revision) {}
    // Reads the first three parts of a text such as "2.0.15". Throws an IndexOutOfRangeException for fewer, and a
    // FormatException or OverflowException for a part that is no number up to 255.
    static Version Parse(std::string_view text);
    std::string ToString() const;
    constexpr bool operator==(const Version&) const = default;
};
static_assert(sizeof(Version) == 3);

// The two letters of a country. Throws an IndexOutOfRangeException for a shorter text.
struct CountryCode {
    std::uint8_t First = 0, Second = 0;

    constexpr CountryCode() = default;
    explicit CountryCode(std::string_view text);
    std::string ToString() const { return {static_cast<char>(First), static_cast<char>(Second)}; }
    constexpr bool operator==(const CountryCode&) const = default;
};
static_assert(sizeof(CountryCode) == 2);

// The 36 characters of a GUID's text. Throws an IndexOutOfRangeException for a shorter text.
struct UUID {
    std::array<char, 36> Value{};

    constexpr UUID() = default;
    explicit UUID(std::string_view text);
    std::string ToString() const { return {Value.begin(), Value.end()}; }
    constexpr bool operator==(const UUID&) const = default;
};
static_assert(sizeof(UUID) == 36);

// What the server answers while it looks for a player's village.
namespace VillageAssignResultCode {

inline constexpr std::string_view WAIT = "wait";
inline constexpr std::string_view COMPLETE = "complete";
inline constexpr std::string_view ERROR = "error";

}

}
