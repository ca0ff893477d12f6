/*
 * Turns single arguments and whole patterns with placeholders into text. An argument holds one of
 * four kinds of value; numbers go to FormatNumber and dates to their own ToString, while a text
 * comes out unchanged whatever the format.
 */
#include "Engine/Core/Format.h"

#include <cmath>

#include "Engine/Core/Text.h"
#include "Engine/Core/TextPattern.h"

namespace Nimb::Engine {

FormatArgument::FormatArgument(float value) : _value(0.0) {
    // Widened directly, 0.1f would become about 0.1000000015; by way of its decimal text it
    // becomes 0.1. Infinities and NaN are widened as they are.
    _value = std::isfinite(value) ? ParseDouble(NumberText(value)).value_or(value) : static_cast<double>(value);
}

std::string FormatArgument::ToString(std::string_view format) const {
    struct Visitor {
        std::string operator()(const std::string& text) const { return text; }
        std::string operator()(std::int64_t value) const { return FormatNumber(value, format); }
        std::string operator()(double value) const { return FormatNumber(value, format); }
        std::string operator()(const DateTime& time) const { return time.ToString(format); }
        std::string_view format;
    };
    return std::visit(Visitor{format}, _value);
}

std::string FormatText(std::string_view pattern, std::span<const FormatArgument> arguments) {
    return FillPattern(pattern, arguments.size(),
                       [&](std::size_t index, std::string_view format) { return arguments[index].ToString(format); });
}

}
