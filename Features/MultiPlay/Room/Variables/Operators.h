#pragma once

#include <optional>

#include "Features/MultiPlay/Model/Tokens/ChoiceTokens.h"

// What rules do to numbers and switches.
namespace Nimb::Game {

// Wraps around. None for a division by 0 and for what is no operator.
std::optional<int> Calculate(int left, ArithmeticOperator arithmetic, int right);
// Throws an ArgumentOutOfRangeException for what is no action.
bool ChangeSwitch(bool isOn, SwitchAction switchAction);

}
