#pragma once

#include "Engine/Stories/StoryValue.h"

namespace Nimb::Engine {

enum class StoryOperator {
    Or,
    And,
    Equal,
    NotEqual,
    Less,
    LessOrEqual,
    Greater,
    GreaterOrEqual,
    Add,
    Subtract,
    Multiply,
    Divide,
    Modulo,
    // The rest take one value only.
    Negate,
    Not,
    Count
};

constexpr bool IsUnary(StoryOperator code) { return code >= StoryOperator::Negate; }

// Throw a StoryException for values that the operator does not know.
StoryValue Calculate(StoryOperator code, const StoryValue& value);
StoryValue Calculate(StoryOperator code, const StoryValue& left, const StoryValue& right);

}
