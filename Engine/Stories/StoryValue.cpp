/*
 * Converts a story's values on demand. ToBool and ToFloat treat fractions themselves and leave the
 * rest to ToInteger, which refuses texts and missing values with a StoryException.
 */
#include "Engine/Stories/StoryValue.h"

#include <fmt/format.h>

#include "Engine/Core/Text.h"

namespace Nimb::Engine {

namespace {

[[noreturn]] void FailAsNumber(const StoryValue& value) {
    if (value.IsNone()) throw StoryException("A value is missing.");
    throw StoryException(fmt::format("\"{}\" is not a number.", value.ToString()));
}

std::int64_t Truncate(float value) {
    constexpr float limit = 9223372036854775808.0f;
    // The limit is 2^63, the first number too large for the result, while -2^63 still fits. The
    // negated test also refuses NaN.
    if (!(value >= -limit && value < limit)) throw StoryException(fmt::format("{} is too large.", value));
    return static_cast<std::int64_t>(value);
}

}

bool StoryValue::ToBool() const {
    // A fraction is not truncated first, so 0.5 is true although ToInteger makes it 0.
    return Kind() == StoryValueKind::Fraction ? std::get<float>(_value) != 0 : ToInteger() != 0;
}

std::int64_t StoryValue::ToInteger() const {
    switch (Kind()) {
        case StoryValueKind::Bool: return std::get<bool>(_value) ? 1 : 0;
        case StoryValueKind::Integer: return std::get<std::int64_t>(_value);
        case StoryValueKind::Fraction: return Truncate(std::get<float>(_value));
        default: FailAsNumber(*this);
    }
}

float StoryValue::ToFloat() const {
    // Large integers lose precision: 16777217 becomes 16777216.
    return Kind() == StoryValueKind::Fraction ? std::get<float>(_value) : static_cast<float>(ToInteger());
}

std::string StoryValue::ToString() const {
    switch (Kind()) {
        case StoryValueKind::Bool: return std::get<bool>(_value) ? "true" : "false";
        case StoryValueKind::Integer: return std::to_string(std::get<std::int64_t>(_value));
        case StoryValueKind::Fraction: return NumberText(std::get<float>(_value));
        case StoryValueKind::Text: return *std::get<std::shared_ptr<const std::string>>(_value);
        default: return {};
    }
}

}
