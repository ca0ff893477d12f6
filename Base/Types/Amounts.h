/*
 * Gives each currency, score and count a type of its own on top of the shared number wrappers, so
 * that one cannot be passed for another by mistake. Currencies come in two shapes: a single
 * amount, or a SplitAmount that keeps the free and the paid part. Pairs of free and paid numbers
 * connect the two, as both UnsplitCurrency and SplitAmount can be built from one and give one
 * back.
 */
#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "Base/Types/StrongType.h"

// Currencies, points, experience and counts.
namespace Nimb::Base {

using LongPair = std::pair<std::int64_t, std::int64_t>;

// Rounds toward zero; 0 for a zero divisor.
std::int64_t DivideOrZero(std::int64_t value, std::int64_t divisor);

// A currency without a paid part, for those who ask every currency for its two parts.
template <class Self>
struct UnsplitCurrency : LongAmount<Self> {
    using LongAmount<Self>::LongAmount;
    // Inheriting constructors leaves out the default one, and the constructor below would suppress
    // the implicit one.
    UnsplitCurrency() = default;
    // Adds both parts, so {30, 12} becomes 42. The split is lost for good.
    constexpr UnsplitCurrency(const LongPair& freeAndPaid) : LongAmount<Self>(freeAndPaid.first + freeAndPaid.second) {}

    // Reports the whole amount as free: 42 gives {42, 0}, even if it was built from {30, 12}.
    LongPair GetPairValue() const { return {this->GetValue(), 0}; }
};

// A single amount that keeps no parts; where free and paid matter, it has to be wrapped in a
// SplitAmount.
struct Crystal : LongAmount<Crystal> {
    using LongAmount::LongAmount;
    std::string ToStringInCommaStyle() const { return ToCommaString(); }
};

struct CreatorExp : LongAmount<CreatorExp> {
    using LongAmount::LongAmount;
    // Goes through DivideOrZero, so a zero divisor gives 0 instead of ending the program, and 7 /
    // 2 gives 3.
    friend CreatorExp operator/(CreatorExp exp, int divisor) {
        return CreatorExp(DivideOrZero(exp.GetValue(), divisor));
    }
};

// Counted from 1.
struct Level : IntAmount<Level> {
    using IntAmount::IntAmount;

    // Has no lower bound: the level before 1 is 0, whose index would be -1.
    constexpr Level Prev() const { return Level(GetValue() - 1); }
    constexpr Level Next() const { return Level(GetValue() + 1); }
    // Level 1 is index 0, for lists that start with the first level.
    constexpr int ToIndex() const { return GetValue() - 1; }
    static constexpr Level Min(Level left, Level right) { return right < left ? right : left; }
    static constexpr Level Max(Level left, Level right) { return left < right ? right : left; }
    friend constexpr Level operator+(Level level, int levels) { return Level(level.GetValue() + levels); }

    // Whether it is the top level of a perk Pipo.
    bool IsMaxLevel() const;
    std::string ToStringWithUnit() const { return "LV." + ToString(); }
    // Adds the mark without asking IsMaxLevel; the caller decides when it applies.
    std::string ToStringWithUnitAndMax() const { return ToStringWithUnit() + "(MAX)"; }
};

// A vote from one to five.
struct CityRatingScore : IntAmount<CityRatingScore> {
    using IntAmount::IntAmount;
    // Only declared here, because the type is incomplete inside its own body. The values follow
    // below the struct.
    static const CityRatingScore Two;
    static const CityRatingScore Three;
    static const CityRatingScore Four;
    static const CityRatingScore Five;

    // Does not keep to the range of a vote: Five.Add(1) holds 6.
    constexpr CityRatingScore Add(int votes) const { return CityRatingScore(GetValue() + votes); }
    // Maps the votes 1 to 5 to the indices 0 to 4.
    constexpr int ToIndex() const { return GetValue() - 1; }
};
inline constexpr CityRatingScore CityRatingScore::Two{2};
inline constexpr CityRatingScore CityRatingScore::Three{3};
inline constexpr CityRatingScore CityRatingScore::Four{4};
inline constexpr CityRatingScore CityRatingScore::Five{5};

// clang-format off
struct AchievementPoint : IntAmount<AchievementPoint> { using IntAmount::IntAmount; };
// The inherited constructors include the one from a pair, so a balance sent in two parts can be
// stored here as one sum.
struct BlockMileage : UnsplitCurrency<BlockMileage> { using UnsplitCurrency::UnsplitCurrency; };
struct BlockPiece : LongAmount<BlockPiece> { using LongAmount::LongAmount; };
struct BlockPieceReward : LongAmount<BlockPieceReward> { using LongAmount::LongAmount; };
struct BlockTutorialHint : IntAmount<BlockTutorialHint> { using IntAmount::IntAmount; };
struct CityRatingStampCount : IntLike<CityRatingStampCount> { using IntLike::IntLike; };
struct CostumeMileage : UnsplitCurrency<CostumeMileage> { using UnsplitCurrency::UnsplitCurrency; };
struct CreatorCredit : UnsplitCurrency<CreatorCredit> { using UnsplitCurrency::UnsplitCurrency; };
struct FriendInvitationScore : IntAmount<FriendInvitationScore> { using IntAmount::IntAmount; };
struct GreenEssence : LongAmount<GreenEssence> { using LongAmount::LongAmount; };
struct HappinessPoint : IntAmount<HappinessPoint> { using IntAmount::IntAmount; };
struct MasteryPoint : IntAmount<MasteryPoint> { using IntAmount::IntAmount; };
struct MultiPlayToken : LongAmount<MultiPlayToken> { using LongAmount::LongAmount; };
struct Ticket : IntAmount<Ticket> { using IntAmount::IntAmount; };
struct TourToken : LongAmount<TourToken> { using LongAmount::LongAmount; };
struct VeskMasterExp : LongAmount<VeskMasterExp> { using LongAmount::LongAmount; };
struct VeskPassExp : LongAmount<VeskPassExp> { using LongAmount::LongAmount; };
// clang-format on

// A balance of a currency, of which the player got one part for free and bought the other.
template <class Unit>
struct SplitAmount {
    // Both parts are open to change, and nothing here keeps them from going below zero.
    Unit Free, Paid;

    constexpr SplitAmount() = default;
    constexpr SplitAmount(Unit free, Unit paid) : Free(free), Paid(paid) {}
    constexpr SplitAmount(std::int64_t free, std::int64_t paid) : Free(free), Paid(paid) {}
    constexpr SplitAmount(const std::pair<Unit, Unit>& parts) : Free(parts.first), Paid(parts.second) {}
    constexpr SplitAmount(const LongPair& parts) : Free(parts.first), Paid(parts.second) {}

    // Computed on each call rather than stored, so it cannot drift from the parts.
    constexpr Unit Total() const { return Free + Paid; }
    constexpr std::int64_t GetTotalValue() const { return Total().GetValue(); }
    LongPair GetPairValue() const { return {Free.GetValue(), Paid.GetValue()}; }
    // For a balance of 30 and 12 this gives "Free=30, Paid=12, Total=42".
    std::string ToString() const {
        return "Free=" + Free.ToString() + ", Paid=" + Paid.ToString() + ", Total=" + Total().ToString();
    }

    // Compares the parts, not the total: {30, 12} and {12, 30} differ although both add up to 42.
    constexpr bool operator==(const SplitAmount&) const = default;
    // Part by part: no part lends to the other.
    friend constexpr SplitAmount operator+(const SplitAmount& left, const SplitAmount& right) {
        return {left.Free + right.Free, left.Paid + right.Paid};
    }
    // A part can turn negative while the total stays positive: {5, 0} - {0, 3} is {5, -3}.
    friend constexpr SplitAmount operator-(const SplitAmount& left, const SplitAmount& right) {
        return {left.Free - right.Free, left.Paid - right.Paid};
    }

    // Against a price, only the total counts.
    friend constexpr auto operator<=>(const SplitAmount& amount, const Unit& price) { return amount.Total() <=> price; }
    // What is left after paying, as a plain amount: {30, 12} - 50 is -8. It does not say which
    // part pays.
    friend constexpr Unit operator-(const SplitAmount& amount, const Unit& price) { return amount.Total() - price; }
    // What is still lacking for a price: 50 - {30, 12} is 8, and a negative result means there is
    // enough.
    friend constexpr Unit operator-(const Unit& price, const SplitAmount& amount) { return price - amount.Total(); }
};

}
