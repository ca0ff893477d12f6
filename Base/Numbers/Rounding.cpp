#include "Base/Numbers/Rounding.h"

#include <cmath>
#include <limits>

namespace Nimb::Base {

int Truncate(double value) {
    using Limits = std::numeric_limits<int>;
    if (std::isnan(value)) return 0;
    if (value <= Limits::min()) return Limits::min();
    return value >= Limits::max() ? Limits::max() : static_cast<int>(value);
}

// The rounding mode of a thread is to even unless somebody changes it, which nobody does.
int RoundHalfToEven(double value) { return Truncate(std::nearbyint(value)); }
int FloorToInt(double value) { return Truncate(std::floor(value)); }
int CeilingToInt(double value) { return Truncate(std::ceil(value)); }

}
