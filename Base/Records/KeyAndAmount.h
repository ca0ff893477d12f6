/*
 * Pairs a key with an amount, and converts the integer pairs of the data tables into typed pairs.
 * The template does the work for every key type; two derived structs add conversions for
 * currencies and for items of any kind. Hashing is offered only where the key can be turned into a
 * plain number.
 */
#pragma once

#include <array>
#include <string>
#include <type_traits>
#include <utility>

#include "Base/Records/ItemKey.h"
#include "Base/Types/DebugLogger.h"

namespace Nimb::Base {

// A key and an amount as the data tables hold them.
using IntPair = std::array<int, 2>;

// So many of one thing.
template <class K>
struct KeyAndAmount {
    K Key{};
    int Amount = 0;

    constexpr KeyAndAmount() = default;
    constexpr KeyAndAmount(K key, int amount) : Key(key), Amount(amount) {}
    // Implicit, so entries of a map from keys to amounts convert directly.
    constexpr KeyAndAmount(const std::pair<K, int>& pair) : KeyAndAmount(pair.first, pair.second) {}
    // Only for numbered keys, since the first number is cast straight to the key: {1234, 5}
    // becomes key 1234 with amount 5.
    constexpr explicit KeyAndAmount(const IntPair& pair)
        requires INumberedItem<K>
        : KeyAndAmount(static_cast<K>(pair[0]), pair[1]) {}

    constexpr bool operator==(const KeyAndAmount&) const = default;
    // Left out for ItemKey, which a single number cannot stand for.
    constexpr int GetHashCode() const
        requires(!std::is_same_v<K, ItemKey>)
    {
        // Key 1 with amount 2 gives 397 ^ 2 = 399.
        return static_cast<int>(Key) * 397 ^ Amount;
    }
    // "Crystal:50"
    std::string ToString() const { return LogText(Key) + ":" + std::to_string(Amount); }

    static void Describe(Record<KeyAndAmount>& record) {
        using Self = KeyAndAmount;
        // Blocks are recorded under a field name of their own, so code that reads records by name
        // must expect both.
        record.Field(std::is_same_v<K, BlockKey> ? "BlockKey" : "Key", &Self::Key);
        record.Field("Amount", &Self::Amount);
    }
};

using TimeCurrencyKeyAndAmount = KeyAndAmount<TimeCurrencyType>;
using ProfileCardBackgroundKeyAndAmount = KeyAndAmount<ProfileCardBackgroundKey>;
using BlockKeyAndAmount = KeyAndAmount<BlockKey>;
using BlockPackageKeyAndAmount = KeyAndAmount<BlockPackageKey>;
using FunctionalItemKeyAndAmount = KeyAndAmount<FunctionalItemKey>;
using CostumeItemKeyAndAmount = KeyAndAmount<CostumeItemKey>;

struct CurrencyKeyAndAmount : KeyAndAmount<ItemCurrencyType> {
    using KeyAndAmount::KeyAndAmount;
    // Whatever the currency is.
    constexpr explicit operator GreenEssence() const { return GreenEssence(Amount); }
};

struct ItemKeyAndAmount : KeyAndAmount<ItemKey> {
    using KeyAndAmount::KeyAndAmount;
    // The pair holds only numbers, so the caller has to supply the kind of item.
    constexpr ItemKeyAndAmount(ItemType type, const IntPair& pair) : KeyAndAmount(ItemKey(type, pair[0]), pair[1]) {}

    // Both throw an Exception for an item of another kind.
    FunctionalItemKeyAndAmount ToFunctional() const { return {Key.Cast<FunctionalItemKey>(), Amount}; }
    CostumeItemKeyAndAmount ToCostume() const { return {Key.Cast<CostumeItemKey>(), Amount}; }
};

}

// The constraint removes this hash where GetHashCode does not exist. It matches the template
// itself, not structs derived from it such as CurrencyKeyAndAmount.
template <class K>
    requires requires(const Nimb::Base::KeyAndAmount<K>& value) { value.GetHashCode(); }
struct std::hash<Nimb::Base::KeyAndAmount<K>> {
    std::size_t operator()(const Nimb::Base::KeyAndAmount<K>& value) const noexcept {
        return static_cast<std::size_t>(value.GetHashCode());
    }
};
