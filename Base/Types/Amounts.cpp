#include "Base/Types/Amounts.h"

#include "Base/Types/Constants.h"

namespace Nimb::Base {

std::int64_t DivideOrZero(std::int64_t value, std::int64_t divisor) {
    if (divisor == 0) return 0;
    // The least number has no positive counterpart, and dividing it ends the program instead of wrapping.
    if (divisor == -1) return -value;
    return value / divisor;
}

bool Level::IsMaxLevel() const { return *this == Const::PerkPipoMaxLevel; }

}
