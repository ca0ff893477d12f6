#pragma once

#include <optional>
#include <string>

#include "Base/Records/KeyAndAmount.h"
#include "Base/Records/Price.h"
#include "Base/Types/ShopTypes.h"
#include "Framework/Widgets/Fwd.h"
#include "Protocol/Fwd.h"

namespace Nimb::Framework {

// What something costs, and how much of that the player lacks.
struct PurchasePriceModel {
    enum class PriceType { Currency, FunctionalItem, Advertisement, Free, Cash };

    static PurchasePriceModel Currency(const Price& price, std::int64_t ownedAmount,
                                       std::optional<int> originalPriceValue = {});
    static PurchasePriceModel FunctionalItem(const FunctionalItemKeyAndAmount& price, std::int64_t ownedAmount,
                                             std::optional<int> originalPriceValue = {});
    // The text is that of the store.
    static PurchasePriceModel Cash(std::string price) { return {.Type = PriceType::Cash, .CashPrice = price}; }
    static PurchasePriceModel Advertisement() { return {.Type = PriceType::Advertisement}; }
    static PurchasePriceModel Free() { return {.Type = PriceType::Free}; }

    bool IsEnough() const { return InsufficientAmount == 0; }
    // For the list of what the player has.
    UICurrencyType GetUICurrencyType() const;
    // Throws an ArgumentOutOfRangeException for what no draw can be paid with.
    Protocol::ProtoGachaPayKind GetProtoGachaPayKind() const;

    PriceType Type = PriceType::Free;
    // For currencies and items.
    std::optional<Base::Price> Price = {};
    std::string CashPrice = {};
    int InsufficientAmount = 0;
    // Before a discount.
    std::optional<int> OriginalPriceValue = {};
};

}
