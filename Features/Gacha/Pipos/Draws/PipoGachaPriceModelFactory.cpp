/*
 * Works out what a number of draws costs and pairs that price with what the player owns of it. The
 * key overload looks the price up and leaves the rest to the other one.
 */
#include "Features/Gacha/Pipos/Draws/PipoGachaPriceModelFactory.h"

#include <algorithm>

#include "Data/Tables/Gacha/PipoGachaTables.h"
#include "Game/Rules/Payments/PossessionProvider.h"

namespace Nimb::Game {

using Framework::PurchasePriceModel;

PurchasePriceModel PipoGachaPriceModelFactory::Create(PipoGachaPriceKey priceKey, int pickUpCount) const {
    return Create(_prices[priceKey], pickUpCount);
}

PurchasePriceModel PipoGachaPriceModelFactory::Create(const PipoGachaPriceInfo& priceInfo, int pickUpCount) const {
    const auto& choices = priceInfo.GachaPrice;
    if (choices.empty()) return PurchasePriceModel::Free();
    // Alternatives are tried in table order. With 3 tickets and a first choice of 1 ticket a draw,
    // one draw is priced in tickets, but five need 5, so the next choice is tried.
    const auto payable = std::ranges::find_if(
        choices, [&](const PipoGachaPriceItem& choice) { return Check(choice.ToRewardGroup(), pickUpCount); });
    // When nothing can be paid, the last choice still gives a price to show.
    const RewardGroup group = (payable == choices.end() ? choices.back() : *payable).ToRewardGroup();
    const auto& [key, amount] = group[0];
    const std::int64_t owned = _possessions[key];
    const auto ticket = key.TryCast<FunctionalItemKey>();
    return ticket ? PurchasePriceModel::FunctionalItem({*ticket, pickUpCount * amount}, owned)
                  : PurchasePriceModel::Currency(Price(key, pickUpCount * amount), owned);
}

bool PipoGachaPriceModelFactory::Check(const RewardGroup& priceGroup, int count) const {
    // The product is taken in 64 bits so that a large count times a large amount does not
    // overflow.
    return std::ranges::all_of(priceGroup, [&](const RewardPair& price) {
        return _possessions[price.Key] >= std::int64_t{count} * price.Amount;
    });
}

}
