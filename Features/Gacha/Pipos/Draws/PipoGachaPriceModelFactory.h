#pragma once

#include "Features/Gacha/Fwd.h"
#include "Framework/Widgets/Prices/PurchasePriceModel.h"

namespace Nimb::Game {

// Prices draws at a gate by the first of its alternatives that the player can pay, or else by the last one. A gate
// without a price is free.
class PipoGachaPriceModelFactory : public Object {
public:
    PipoGachaPriceModelFactory(const PossessionProvider& possessions, const PipoGachaPriceTable& prices)
        : _possessions(possessions), _prices(prices) {}

    Framework::PurchasePriceModel Create(PipoGachaPriceKey priceKey, int pickUpCount) const;
    Framework::PurchasePriceModel Create(const PipoGachaPriceInfo& priceInfo, int pickUpCount) const;

private:
    bool Check(const RewardGroup& priceGroup, int count) const;

    const PossessionProvider& _possessions;
    const PipoGachaPriceTable& _prices;
};

}
