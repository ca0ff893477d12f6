/*
 * Does the sums and switch changes that rules ask for, and keeps no state. An undeclared enum
 * value ends in an empty result for the one and in an exception for the other.
 */
#include "Features/MultiPlay/Room/Variables/Operators.h"

#include <cstdint>

#include "Engine/Core/Random.h"

namespace Nimb::Game {

// The lowest number divided by -1 has no place in an int.
std::optional<int> Calculate(int left, ArithmeticOperator arithmetic, int right) {
    // Held in 64 bits so that no sum or product overflows, and cut to 32 afterwards: 2147483647 +
    // 1 gives -2147483648.
    const std::int64_t number = left;
    switch (arithmetic) {
        case ArithmeticOperator::Add: return static_cast<int>(number + right);
        case ArithmeticOperator::Subtract: return static_cast<int>(number - right);
        case ArithmeticOperator::Multiply: return static_cast<int>(number * right);
        case ArithmeticOperator::Divide: return right == 0 ? std::nullopt : std::optional<int>(number / right);
    }
    return std::nullopt;
}

bool ChangeSwitch(bool isOn, SwitchAction switchAction) {
    switch (switchAction) {
        case SwitchAction::Set: return true;
        case SwitchAction::Clear: return false;
        case SwitchAction::Toggle: return !isOn;
        case SwitchAction::Random: return Random::Range(0, 2) == 0;
    }
    throw ArgumentOutOfRangeException("switchAction");
}

}
