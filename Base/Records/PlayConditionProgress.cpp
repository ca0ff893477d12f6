/*
 * Turns the comparison operators of play conditions into text and back, applies them to two
 * numbers and expresses the result as progress towards a target. Create relies on Evaluate for the
 * operators that are either met or not. A value outside the enum ends in ThrowUnknown, whichever
 * method it reaches.
 */
#include "Base/Records/PlayConditionProgress.h"

#include <array>

#include "Engine/Core/Errors.h"

namespace Nimb::Base {

namespace {

// In the order of the enum, whose values serve as indices: position 3 holds ">" and is
// GreaterThan. Reordering one without the other makes Parse and ToString disagree with Evaluate.
constexpr std::array<std::string_view, 5> Tokens{"<", "<=", "=", ">", ">="};

[[noreturn]] void ThrowUnknown(std::string_view argument, const std::string& value) {
    throw ArgumentOutOfRangeException("Not an operator: " + value + " (" + std::string(argument) + ")");
}

}

PlayConditionOperator PlayConditionOperatorUtils::Parse(std::string_view token) {
    for (std::size_t i = 0; i < Tokens.size(); ++i) {
        if (Tokens[i] == token) return static_cast<PlayConditionOperator>(i);
    }
    ThrowUnknown("token", std::string(token));
}

std::string PlayConditionOperatorUtils::ToString(PlayConditionOperator op) {
    // A negative value becomes a huge index, so the one comparison below catches both ends.
    const auto index = static_cast<std::size_t>(op);
    if (index >= Tokens.size()) ThrowUnknown("token", std::to_string(static_cast<int>(op)));
    return std::string(Tokens[index]);
}

bool PlayConditionOperatorUtils::Evaluate(PlayConditionOperator op, std::int64_t a, std::int64_t b) {
    switch (op) {
        case PlayConditionOperator::LessThan: return a < b;
        case PlayConditionOperator::LessThanOrEqualTo: return a <= b;
        case PlayConditionOperator::Equal: return a == b;
        case PlayConditionOperator::GreaterThan: return a > b;
        case PlayConditionOperator::GreaterThanOrEqualTo: return a >= b;
    }
    ThrowUnknown("thiz", std::to_string(static_cast<int>(op)));
}

PlayConditionProgress PlayConditionProgress::Create(PlayConditionOperator op, std::int64_t a, std::int64_t b) {
    // For whole numbers a > b means a >= b + 1: with a = 7 and b = 9 this gives 7/10, fulfilled
    // once a is 10.
    if (op == PlayConditionOperator::GreaterThan) return {a, b + 1};
    if (op == PlayConditionOperator::GreaterThanOrEqualTo) return {a, b};
    // Becomes 1/1 when the comparison holds and 0/1 when it does not.
    return PlayConditionProgress(PlayConditionOperatorUtils::Evaluate(op, a, b));
}

}
