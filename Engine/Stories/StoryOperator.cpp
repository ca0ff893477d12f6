/*
 * Calculates one operator on finished values. The kinds of the operands choose the way: And and Or
 * take truth values, a text on either side makes both texts, a fraction makes both fractions, and
 * the rest is done in whole numbers. So 3 / 2 gives 1, but 3 / 2.0 gives 1.5.
 */
#include "Engine/Stories/StoryOperator.h"

#include <cmath>

namespace Nimb::Engine {

namespace {

std::int64_t Divide(std::int64_t left, std::int64_t right) {
    if (right == 0) throw StoryException("Division by zero.");
    // The lowest number has no counterpart, and the processor stops at it.
    return right == -1 ? 0 - left : left / right;
}

// Takes the sign of the left side: -7 and 3 give -7 - (-2 * 3) = -1. Going through Divide brings
// its check for zero along.
std::int64_t Remainder(std::int64_t left, std::int64_t right) { return left - Divide(left, right) * right; }
// Unlike whole numbers, fractions do not throw for a zero on the right.
float Divide(float left, float right) { return left / right; }
float Remainder(float left, float right) { return std::fmod(left, right); }

// The type of the values picks the overloads of Divide and Remainder, so both sides must have been
// converted to the same one.
template <class Value>
StoryValue Combine(StoryOperator code, const Value& left, const Value& right) {
    switch (code) {
        case StoryOperator::Equal: return left == right;
        case StoryOperator::NotEqual: return left != right;
        case StoryOperator::Less: return left < right;
        case StoryOperator::LessOrEqual: return left <= right;
        case StoryOperator::Greater: return left > right;
        case StoryOperator::GreaterOrEqual: return left >= right;
        case StoryOperator::Add: return left + right;
        case StoryOperator::Subtract: return left - right;
        case StoryOperator::Multiply: return left * right;
        case StoryOperator::Divide: return Divide(left, right);
        case StoryOperator::Modulo: return Remainder(left, right);
        default: throw StoryException("The operator takes one value.");
    }
}

StoryValue CombineTexts(StoryOperator code, const std::string& left, const std::string& right) {
    // Counts bytes: a result of exactly 65536 still passes. It stops a story that keeps joining a
    // text to itself.
    constexpr std::size_t longest = 1 << 16;
    switch (code) {
        case StoryOperator::Equal: return left == right;
        case StoryOperator::NotEqual: return left != right;
        case StoryOperator::Add:
            if (left.size() + right.size() > longest) throw StoryException("The text grows too long.");
            return left + right;
        default: throw StoryException("Texts can only be compared for equality and joined.");
    }
}

}

StoryValue Calculate(StoryOperator code, const StoryValue& value) {
    // Comes before the kinds are looked at, since Not needs only the truth of a value. Any other
    // operator that arrives here negates.
    if (code == StoryOperator::Not) return !value.ToBool();
    if (value.Kind() == StoryValueKind::Fraction) return -value.ToFloat();
    return 0 - value.ToInteger();
}

StoryValue Calculate(StoryOperator code, const StoryValue& left, const StoryValue& right) {
    // Both sides count always: either may call a function that does something.
    if (code == StoryOperator::And) return left.ToBool() && right.ToBool();
    if (code == StoryOperator::Or) return left.ToBool() || right.ToBool();
    // Must come before the numbers, or a text beside a fraction would be converted to a number.
    if (left.IsText() || right.IsText()) return CombineTexts(code, left.ToString(), right.ToString());
    if (left.Kind() == StoryValueKind::Fraction || right.Kind() == StoryValueKind::Fraction) {
        return Combine(code, left.ToFloat(), right.ToFloat());
    }
    return Combine(code, left.ToInteger(), right.ToInteger());
}

}
