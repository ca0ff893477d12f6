#pragma once

#include <array>
#include <optional>
#include <string_view>

#include "Base/Records/ItemTypes.h"
#include "Base/Types/CurrencyTypes.h"
#include "Base/Types/ShopTypes.h"

namespace Nimb::Base {

namespace ItemCurrencyTypeUtils {

inline constexpr int Count = 23;
extern const std::array<ItemCurrencyType, Count> All;

// Takes only exact names. Logs an error for any other text and gives 0, which is no currency.
ItemCurrencyType Parse(std::string_view text);
std::optional<UICurrencyType> TryToUICurrencyType(ItemCurrencyType currency);
// The currency that stands for its free and its paid part together.
std::optional<ItemCurrencyType> TryToRepresentativeType(ItemCurrencyType currency);
// 0 for a currency without parts.
ItemCurrencyType ToRepresentativeType(ItemCurrencyType currency);
constexpr int ToArrayIndex(ItemCurrencyType currency) { return static_cast<int>(currency) - 1; }

}

namespace TimeCurrencyTypeUtils {

inline constexpr std::array All{TimeCurrencyType::MultiPlayToken};

// Logs an error for a text that is no name and gives the first currency.
TimeCurrencyType Parse(std::string_view text);
constexpr UICurrencyType ToUICurrencyType(TimeCurrencyType currency) {
    return currency == TimeCurrencyType::MultiPlayToken ? UICurrencyType::MultiPlayToken : UICurrencyType::None;
}
std::optional<UICurrencyType> TryToUICurrencyType(TimeCurrencyType currency);

}

namespace FunctionalItemUtils {

std::optional<UICurrencyType> TryToUICurrencyType(FunctionalDefinitionGroup group);

}

}
