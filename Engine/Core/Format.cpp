#include "Engine/Core/Format.h"

#include <fmt/format.h>

#include <cmath>
#include <cstdlib>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"

namespace Nimb::Engine {

namespace {

struct Placeholder {
    std::size_t Index = 0;
    int Width = 0;
    std::string Format;
};

[[noreturn]] void FailPattern(std::string_view pattern) {
    throw FormatException(fmt::format("Not a valid text pattern: \"{}\"", pattern));
}

Placeholder ReadPlaceholder(std::string_view content, std::string_view pattern) {
    const std::size_t colon = content.find(':');
    const std::string_view head = content.substr(0, colon);
    const std::size_t comma = head.find(',');
    const auto index = ParseInt(head.substr(0, comma));
    const auto width = comma == std::string_view::npos ? 0 : ParseInt(head.substr(comma + 1));
    if (!index || *index < 0 || !width) FailPattern(pattern);
    const std::string_view format = colon == std::string_view::npos ? "" : content.substr(colon + 1);
    return {static_cast<std::size_t>(*index), *width, std::string(format)};
}

// A negative width puts the blanks behind the text.
std::string Pad(std::string text, int width) {
    const std::size_t length = Utf16Length(text);
    const auto wanted = static_cast<std::size_t>(std::abs(std::int64_t{width}));
    if (length >= wanted) return text;
    const std::string blanks(wanted - length, ' ');
    return width > 0 ? blanks + text : text + blanks;
}

}

FormatArgument::FormatArgument(float value) : _value(0.0) {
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
    std::string text;
    for (std::size_t i = 0; i < pattern.size(); ++i) {
        const char character = pattern[i];
        if (character != '{' && character != '}') {
            text.push_back(character);
        } else if (i + 1 < pattern.size() && pattern[i + 1] == character) {
            text.push_back(character);
            ++i;
        } else {
            const std::size_t end = pattern.find('}', i);
            if (character == '}' || end == std::string_view::npos) FailPattern(pattern);
            const Placeholder placeholder = ReadPlaceholder(pattern.substr(i + 1, end - i - 1), pattern);
            if (placeholder.Index >= arguments.size()) FailPattern(pattern);
            text += Pad(arguments[placeholder.Index].ToString(placeholder.Format), placeholder.Width);
            i = end;
        }
    }
    return text;
}

}
