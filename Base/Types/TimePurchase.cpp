/*
 * Finds the price of a duration in a list of thresholds sorted from short to long.
 */
#include "Base/Types/TimePurchase.h"

namespace Nimb::Base::TimePurchase {

int CalculateCrystalPrice(int seconds, std::span<const std::pair<int, int>> prices) {
    int price = 0;
    for (const auto& [threshold, priceUpTo] : prices) {
        // Taken before the check, so the last price remains when no threshold is long enough; an
        // empty list leaves 0.
        price = priceUpTo;
        if (threshold >= seconds) break;
    }
    return price;
}

}
