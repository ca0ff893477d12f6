/*
 * Compares prices with what the player owns. Season currencies, time currencies and functional
 * items are counted through the Owned overloads, and other prices are left to WalletRecordUtils.
 */
#include "Game/Rules/Payments/EnoughChecker.h"

#include "Base/Types/Value.h"
#include "Model/Records/Currencies/SeasonCurrencyRecordSet.h"
#include "Model/Records/Currencies/TimeCurrencyRecord.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Game {

std::int64_t EnoughChecker::Owned(SeasonCurrencyKey key) const { return _seasonCurrencies[key]; }
// The amount as stored in the record; nothing is calculated here for the time that has passed
// since.
std::int64_t EnoughChecker::Owned(TimeCurrencyType type) const { return _timeCurrencies[type].Amount; }
std::int64_t EnoughChecker::Owned(FunctionalItemKey key) const { return _functionalItems[key]; }

// Wraps the amount in the type of its currency, which selects the template overload that asks the
// wallet. Kinds without a case, such as the paid or free part of a currency, end in the exception.
bool EnoughChecker::Check(const CurrencyKeyAndAmount& price) const {
    switch (price.Key) {
        case ItemCurrencyType::GreenEssence: return Check(GreenEssence(price.Amount));
        case ItemCurrencyType::Crystal: return Check(Crystal(price.Amount));
        case ItemCurrencyType::BlockPiece: return Check(BlockPiece(price.Amount));
        case ItemCurrencyType::TourToken: return Check(TourToken(price.Amount));
        default: ThrowOutOfRange("Key", static_cast<int>(price.Key));
    }
}

std::int64_t EnoughChecker::GetInsufficient(const Price& price) const {
    // The generic parameter picks the Owned overload that fits the key. A price of 100 with 30
    // owned gives 70; with 120 owned the difference is -20 and gives 0, which Check reads as
    // enough.
    const auto missing = [&](auto key) { return std::max<std::int64_t>(0, price.Amount - Owned(key)); };
    if (const auto season = price.Type.TryCast<SeasonCurrencyKey>()) return missing(*season);
    if (const auto time = price.Type.TryCast<TimeCurrencyType>()) return missing(*time);
    if (const auto item = price.Type.TryCast<FunctionalItemKey>()) return missing(*item);
    return WalletRecordUtils::GetInsufficientPrice(_wallet, price);
}

}
