/*
 * Names an item of any kind by a type, a number and a text, and converts to and from the typed
 * keys. ItemTypeOf maps a numbered key type to its kind at compile time; kinds named by a text are
 * told apart by the IsNamedBy overloads instead. Cast and TryCast both ask Is first and then let
 * Read rebuild the key. At the end, ItemCountedBy links amount types to the item they count.
 */
#pragma once

#include <optional>
#include <string>

#include "Base/Records/ItemTypes.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/BlockKeys.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/CurrencyTypes.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/ShopKeys.h"

namespace Nimb::Base {

// A fake item uses both parts of an ItemKey: its type becomes the number and its text the string.
struct FakeItemInfo {
    FakeItemType Type = FakeItemType::None;
    InternedText StringValue;

    bool operator==(const FakeItemInfo&) const = default;
};

// The kind of item that a numbered key names.
template <class Key>
inline constexpr ItemType ItemTypeOf = ItemType::Normal;
// Each specialization below makes its key type an INumberedItem, which opens the implicit
// constructor and the numeric casts of ItemKey to it.
template <>
inline constexpr ItemType ItemTypeOf<ItemCurrencyType> = ItemType::Currency;
template <>
inline constexpr ItemType ItemTypeOf<BlockKey> = ItemType::Block;
template <>
inline constexpr ItemType ItemTypeOf<MiscItemType> = ItemType::MiscItem;
template <>
inline constexpr ItemType ItemTypeOf<FunctionalItemKey> = ItemType::Functional;
template <>
inline constexpr ItemType ItemTypeOf<PerkKey> = ItemType::Pipo;
template <>
inline constexpr ItemType ItemTypeOf<CostumeItemKey> = ItemType::Costume;
template <>
inline constexpr ItemType ItemTypeOf<TimeCurrencyType> = ItemType::TimeCurrency;
template <>
inline constexpr ItemType ItemTypeOf<BadgeKey> = ItemType::Badge;
template <>
inline constexpr ItemType ItemTypeOf<ProfileCardBackgroundKey> = ItemType::ProfileCardBackground;

// Normal is the default of ItemTypeOf and so marks a key type that has no number of its own.
template <class Key>
concept INumberedItem = ItemTypeOf<Key> != ItemType::Normal;

// Names one item of any kind.
class ItemKey {
public:
    ItemType Type = ItemType::Normal;
    // 0 for the kinds that are named by a text.
    int Value = 0;

    constexpr ItemKey() = default;
    // Takes the pair as it is, without checking that the value suits the type. The text stays
    // empty.
    constexpr ItemKey(ItemType type, int value) : Type(type), Value(value) {}
    // Implicit, so a typed key can be passed where an ItemKey is wanted: BlockKey 1234 becomes
    // type Block with value 1234.
    template <INumberedItem Key>
    constexpr ItemKey(Key key) : Type(ItemTypeOf<Key>), Value(static_cast<int>(key)) {}
    // Value stays 0 here, so only the text tells two presets apart.
    ItemKey(BlueprintPresetKey key) : Type(ItemType::BlueprintPreset), _stringValue(key.GetValue()) {}
    // Throws an ArgumentException for a key that is neither a block nor a costume mileage.
    ItemKey(SeasonCurrencyKey key);
    ItemKey(const FakeItemInfo& item)
        : Type(ItemType::FakeItem), Value(static_cast<int>(item.Type)), _stringValue(item.StringValue) {}

    // The key of the item's own kind: TryCast<BlockKey>(). Nothing for an item of another kind.
    template <class Key>
    std::optional<Key> TryCast() const {
        // Read runs only after the type matched.
        return Is<Key>() ? std::optional(Read<Key>()) : std::nullopt;
    }
    std::optional<SeasonCurrencyKey> TryCastAsSeasonBlockMileage() const;
    std::optional<SeasonCurrencyKey> TryCastAsSeasonCostumeMileage() const;
    // Throws an Exception for an item of another kind.
    template <class Key>
    Key Cast() const {
        if (!Is<Key>()) ThrowWrongType();
        return Read<Key>();
    }

    // Compares the type, the number and the text.
    constexpr bool operator==(const ItemKey&) const = default;
    // "Currency:4", without the text that names some kinds.
    std::string ToString() const;
    static void Describe(Record<ItemKey>& record);

private:
    // The hash needs the private text, without which all presets would collide.
    friend struct std::hash<ItemKey>;

    template <class Key>
    bool Is() const {
        if constexpr (INumberedItem<Key>) {
            return Type == ItemTypeOf<Key>;
        } else {
            // The default-made key only selects the overload by its type; its content is not used.
            return IsNamedBy(Key());
        }
    }
    // Does not check the type, so callers must have asked Is for the same Key. Otherwise a number
    // of one kind would be read as a key of another.
    template <class Key>
    Key Read() const {
        if constexpr (INumberedItem<Key>) {
            return static_cast<Key>(Value);
        } else if constexpr (std::is_same_v<Key, FakeItemInfo>) {
            return {static_cast<FakeItemType>(Value), _stringValue};
        } else {
            return Key(_stringValue);
        }
    }
    bool IsNamedBy(BlueprintPresetKey) const { return Type == ItemType::BlueprintPreset; }
    // One key type serves two kinds of item, so a successful cast does not tell which mileage it
    // is.
    bool IsNamedBy(SeasonCurrencyKey) const {
        return Type == ItemType::SeasonBlockMileage || Type == ItemType::SeasonCostumeMileage;
    }
    bool IsNamedBy(const FakeItemInfo&) const { return Type == ItemType::FakeItem; }
    [[noreturn]] void ThrowWrongType() const;

    // Set for presets, season mileages and fake items; empty for the numbered kinds.
    InternedText _stringValue;
};

// The item that an amount counts.
template <class Amount>
inline constexpr ItemKey ItemCountedBy{};
// Amount types without a specialization keep the default key, whose type is Normal.
template <>
inline constexpr ItemKey ItemCountedBy<GreenEssence>{ItemCurrencyType::GreenEssence};
template <>
inline constexpr ItemKey ItemCountedBy<Crystal>{ItemCurrencyType::Crystal};
template <>
inline constexpr ItemKey ItemCountedBy<BlockPiece>{ItemCurrencyType::BlockPiece};
template <>
inline constexpr ItemKey ItemCountedBy<TourToken>{ItemCurrencyType::TourToken};
template <>
inline constexpr ItemKey ItemCountedBy<CreatorCredit>{ItemCurrencyType::CreatorCredit};
template <>
inline constexpr ItemKey ItemCountedBy<BlockMileage>{ItemCurrencyType::BlockMileage};
template <>
inline constexpr ItemKey ItemCountedBy<CostumeMileage>{ItemCurrencyType::CostumeMileage};
template <>
inline constexpr ItemKey ItemCountedBy<HappinessPoint>{MiscItemType::HappinessPoint};
template <>
inline constexpr ItemKey ItemCountedBy<VeskMasterExp>{MiscItemType::VeskMasterExp};

// Crystal meets both concepts, while HappinessPoint meets only this one, as its item is a
// MiscItem.
template <class Amount>
concept ICountsItem = ItemCountedBy<Amount>.Type != ItemType::Normal;
template <class Amount>
concept ICountsCurrency = ItemCountedBy<Amount>.Type == ItemType::Currency;

}

template <>
struct std::hash<Nimb::Base::ItemKey> {
    std::size_t operator()(const Nimb::Base::ItemKey& key) const noexcept;
};
