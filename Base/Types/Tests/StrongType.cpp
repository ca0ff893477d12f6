/*
 * Checks the strong types through three small types derived from them: what they cost, what they
 * refuse to mix, and how they compare, hash and print.
 */
#include "Base/Types/StrongType.h"

#include <gtest/gtest.h>

#include <limits>
#include <unordered_map>

#include "Engine/Core/Format.h"

namespace Nimb::Base {

namespace {

struct Coins : LongAmount<Coins> {
    using LongAmount::LongAmount;
};
struct ShopKey : StringLike<ShopKey> {
    using StringLike::StringLike;
};
struct HouseKey : IntLike<HouseKey> {
    using IntLike::IntLike;
};

static_assert(sizeof(HouseKey) == sizeof(int));
// A trivially copyable key cannot own a std::string, so copying one allocates nothing.
static_assert(std::is_trivially_copyable_v<ShopKey>);
// A plain number has to be turned into a key explicitly, and keys do not compare with amounts.
static_assert(!std::is_convertible_v<int, HouseKey>);
static_assert(!std::equality_comparable_with<HouseKey, Coins>);

}

TEST(StrongType, AmountsWrapAround) {
    constexpr auto most = std::numeric_limits<std::int64_t>::max();
    // One past the greatest value gives the least one, so overflow has a defined result.
    EXPECT_EQ(Coins(std::numeric_limits<std::int64_t>::min()), Coins(most) + Coins(1));
    EXPECT_EQ(Coins(-6), -(2 * Coins(3)));
    EXPECT_LT(Coins(1), Coins(2));
}

TEST(StrongType, ServesAsKeyAndAsText) {
    std::unordered_map<ShopKey, int> stock{{ShopKey("a"), 1}, {ShopKey(), 2}};
    // A key without text differs from one with an empty text and sorts before it.
    EXPECT_EQ(2, stock.at(ShopKey()));
    EXPECT_FALSE(stock.contains(ShopKey("")));
    EXPECT_LT(ShopKey(), ShopKey(""));
    EXPECT_EQ("1,000 a", FormatText("{0:N0} {1}", Coins(1000).GetValue(), ShopKey("a")));
}

}
