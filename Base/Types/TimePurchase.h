#pragma once

#include <span>
#include <utility>

namespace Nimb::Base::TimePurchase {

// The pairs are seconds and the price up to them, from short to long. The last price holds for all that is longer.
int CalculateCrystalPrice(int seconds, std::span<const std::pair<int, int>> prices);

}
