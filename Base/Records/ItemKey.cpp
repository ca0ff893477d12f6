/*
 * Implements the parts of an item key that deal with season mileage, text, records and hashing. A
 * season key is classified once, on construction, and its type then decides which of the two
 * season casts gives it back.
 */
#include "Base/Records/ItemKey.h"

#include "Base/Types/SeasonCurrency.h"
#include "Engine/Core/Errors.h"
#include "Engine/Records/Record.h"

namespace Nimb::Base {

namespace {

ItemType TypeOfMileage(SeasonCurrencyKey key) {
    if (IsSeasonBlockMileage(key)) return ItemType::SeasonBlockMileage;
    if (IsSeasonCostumeMileage(key)) return ItemType::SeasonCostumeMileage;
    throw ArgumentException("처리되지 않은 시즌 재화의 타입입니다. :" + key.ToString());
}

}

ItemKey::ItemKey(SeasonCurrencyKey key) : Type(TypeOfMileage(key)), _stringValue(key.GetValue()) {}

std::optional<SeasonCurrencyKey> ItemKey::TryCastAsSeasonBlockMileage() const {
    // TryCast alone accepts both kinds of season mileage, so the exact type is checked first.
    return Type == ItemType::SeasonBlockMileage ? TryCast<SeasonCurrencyKey>() : std::nullopt;
}

std::optional<SeasonCurrencyKey> ItemKey::TryCastAsSeasonCostumeMileage() const {
    return Type == ItemType::SeasonCostumeMileage ? TryCast<SeasonCurrencyKey>() : std::nullopt;
}

void ItemKey::ThrowWrongType() const { throw Exception("잘못된 ItemGenericType입니다: " + EnumName(Type)); }

std::string ItemKey::ToString() const { return EnumName(Type) + ":" + std::to_string(Value); }

void ItemKey::Describe(Record<ItemKey>& record) {
    using Self = ItemKey;
    record.Fields<&Self::Type, &Self::Value>();
}

}

std::size_t std::hash<Nimb::Base::ItemKey>::operator()(const Nimb::Base::ItemKey& key) const noexcept {
    // Mixes in all three fields that equality compares. For type Block (2) and value 4 the number
    // is 794 ^ 4 = 798, before the text is added.
    const std::size_t number = static_cast<std::size_t>(key.Type) * 397 ^ static_cast<std::size_t>(key.Value);
    return number * 397 ^ std::hash<Nimb::Engine::InternedText>()(key._stringValue);
}
