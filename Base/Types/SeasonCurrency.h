#pragma once

#include "Base/Types/ShopKeys.h"

// Seasons bring mileages of their own, which their keys tell apart.
namespace Nimb::Base {

inline bool IsSeasonBlockMileage(SeasonCurrencyKey key) {
    // The first season had a name of its own.
    return key.Text() == "2023Season120" || key.Text().starts_with("BlockMileage_");
}
inline bool IsSeasonCostumeMileage(SeasonCurrencyKey key) { return key.Text().starts_with("CostumeMileage_"); }

}
