/*
 * Builds the price of an offer together with the amount the player is short of, and translates its
 * kind for the currency display and for the server. Currency and FunctionalItem work out the
 * missing amount once, from what is owned at that moment, so a model has to be made anew when the
 * player's belongings change.
 */
#include "Framework/Widgets/Prices/PurchasePriceModel.h"

#include <algorithm>

#include "Base/Records/ItemCurrencies.h"
#include "Engine/Core/Errors.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Framework {

namespace {

// More than the price cannot be missing, even when the player is in debt.
int MissingAmount(int amount, std::int64_t ownedAmount) {
    // Subtracted in 64 bits, as the owned amount may not fit an int. A price of 100 with 30 owned
    // lacks 70; with 250 owned the -150 becomes 0, which IsEnough looks for.
    return static_cast<int>(std::clamp<std::int64_t>(amount - ownedAmount, 0, std::numeric_limits<int>::max()));
}

Protocol::ProtoGachaPayKind PayKindOf(ItemCurrencyType currency) {
    // Kinds that share a representative are paid as that one. A kind without one stands for
    // itself.
    switch (ItemCurrencyTypeUtils::TryToRepresentativeType(currency).value_or(currency)) {
        case ItemCurrencyType::Crystal: return Protocol::GACHA_PAY_KIND_CRYSTAL;
        case ItemCurrencyType::BlockPiece: return Protocol::GACHA_PAY_KIND_BLOCK_PIECE;
        default: throw ArgumentOutOfRangeException("ItemCurrencyType: " + LogText(currency));
    }
}

}

PurchasePriceModel PurchasePriceModel::Currency(const Base::Price& price, std::int64_t ownedAmount,
                                                std::optional<int> originalPriceValue) {
    return {.Type = PriceType::Currency,
            .Price = price,
            .InsufficientAmount = MissingAmount(price.Amount, ownedAmount),
            .OriginalPriceValue = originalPriceValue};
}

PurchasePriceModel PurchasePriceModel::FunctionalItem(const FunctionalItemKeyAndAmount& price, std::int64_t ownedAmount,
                                                      std::optional<int> originalPriceValue) {
    return {.Type = PriceType::FunctionalItem,
            .Price = Base::Price(price.Key, price.Amount),
            .InsufficientAmount = MissingAmount(price.Amount, ownedAmount),
            .OriginalPriceValue = originalPriceValue};
}

UICurrencyType PurchasePriceModel::GetUICurrencyType() const {
    // The same entry for each functional item, whatever its key.
    if (Type == PriceType::FunctionalItem) return UICurrencyType::SpecialBlockGachaTicket;
    // Advertisements, free offers and cash carry no price and end up as None.
    const auto currency = Price ? Price->Type.TryCast<ItemCurrencyType>() : std::nullopt;
    if (Type != PriceType::Currency || !currency) return UICurrencyType::None;
    return ItemCurrencyTypeUtils::TryToUICurrencyType(*currency).value_or(UICurrencyType::None);
}

Protocol::ProtoGachaPayKind PurchasePriceModel::GetProtoGachaPayKind() const {
    switch (Type) {
        // Relies on a price being set, as Currency does.
        case PriceType::Currency: return PayKindOf(Price->Type.Cast<ItemCurrencyType>());
        case PriceType::FunctionalItem: return Protocol::GACHA_PAY_KIND_GACHA_TICKET;
        case PriceType::Advertisement: return Protocol::GACHA_PAY_KIND_ADVERTISEMENT;
        case PriceType::Free: return Protocol::GACHA_PAY_KIND_FREE;
        case PriceType::Cash: break;
    }
    throw ArgumentOutOfRangeException("PriceType: " + LogText(Type));
}

}
