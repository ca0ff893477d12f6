#pragma once

#include <optional>

#include "Base/Records/Price.h"

namespace Nimb::Game {

// In the mileage of the season, if there is one.
inline Base::Price MileagePrice(const std::optional<Base::SeasonCurrencyKey>& season, Base::BlockMileage amount) {
    return season ? Base::Price(*season, static_cast<int>(amount.GetValue())) : Base::Price(amount);
}

}
