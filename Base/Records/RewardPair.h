#pragma once

#include <optional>
#include <span>
#include <string>
#include <utility>

#include "Base/Records/KeyAndAmount.h"

namespace Nimb::Base {

// One entry of a reward.
struct RewardPair {
    ItemKey Key;
    int Amount = 0;

    constexpr RewardPair() = default;
    constexpr RewardPair(const ItemKey& key, int amount) : Key(key), Amount(amount) {}
    constexpr RewardPair(const std::pair<ItemKey, int>& pair) : RewardPair(pair.first, pair.second) {}
    // Only the low 32 bits of an amount count.
    template <ICountsItem T>
    constexpr RewardPair(T amount) : RewardPair(ItemCountedBy<T>, static_cast<int>(amount.GetValue())) {}
    // Crystals that are given away are the free ones.
    constexpr RewardPair(Crystal amount)
        : RewardPair(ItemCurrencyType::FreeCrystal, static_cast<int>(amount.GetValue())) {}
    static constexpr RewardPair One(const ItemKey& key) { return {key, 1}; }

    // Reads a row of a reward script: a word that nobody reads, the kind or the currency, the key unless it is a
    // currency, and the amount. Throws an ArgumentException for blueprints, which cannot be given away, an
    // IndexOutOfRangeException for a missing text and a FormatException for one that is no number.
    static RewardPair Parse(std::span<const std::string> tokens);
    static ItemKey ParseKey(std::span<const std::string> tokens);
    static int ParseAmount(std::span<const std::string> tokens);

    constexpr bool IsBlockItem() const { return Key.Type == ItemType::Block; }
    constexpr bool IsCurrency() const { return Key.Type == ItemType::Currency; }
    constexpr bool IsFunctionalItem() const { return Key.Type == ItemType::Functional; }

    // The amount of exactly that currency or counter: TryCast<BlockPiece>(). Neither its free nor its paid part counts.
    template <ICountsItem T>
    constexpr std::optional<T> TryCast() const {
        if (Key != ItemCountedBy<T>) return std::nullopt;
        return T(typename T::PrimitiveType{Amount});
    }
    std::optional<BlockKeyAndAmount> TryCastAsBlock() const;
    std::optional<std::pair<SeasonCurrencyKey, BlockMileage>> TryCastAsSeasonBlockMileage() const;
    std::optional<std::pair<SeasonCurrencyKey, CostumeMileage>> TryCastAsSeasonCostumeMileage() const;
    std::optional<TimeCurrencyKeyAndAmount> TryCastAsTimeCurrency() const;

    constexpr bool operator==(const RewardPair&) const = default;
    // "(Currency:1, 100)"
    std::string ToString() const;
    static void Describe(Record<RewardPair>& record);
};

}
