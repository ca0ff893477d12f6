#include "Data/Texts/SafeFormatter.h"

#include <fmt/format.h>

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/TextPattern.h"

namespace Nimb::Data {

namespace {

constexpr DebugLogger logger("SafeFormatter");

std::string ArgumentText(const TextArgument& argument, std::string_view format = {}) {
    return argument.IsNull() ? "(null)" : argument.ToString(format);
}

std::string Fill(std::string_view pattern, std::span<const TextArgument> arguments) {
    std::string text;
    PatternReader reader(pattern);
    for (PatternPart part; reader.Read(part);) {
        if (part.Kind == PatternKind::Text) {
            text += part.Source;
        } else if (part.Kind == PatternKind::Placeholder && part.Index < arguments.size()) {
            text += part.Pad(ArgumentText(arguments[part.Index], part.Format));
        } else {
            throw FormatException("The pattern does not fit its arguments.");
        }
    }
    return text;
}

}

std::string SafeFormatter::Format(std::string_view pattern, std::span<const TextArgument> arguments) {
    try {
        return Fill(pattern, arguments);
    } catch (const FormatException&) {
        std::string message = fmt::format("Formatting error: format=\"{}\"", pattern);
        for (std::size_t i = 0; i < arguments.size(); ++i) {
            message += fmt::format(" arg{}=\"{}\"", i, ArgumentText(arguments[i]));
        }
        logger.Error(message);
        return message;
    }
}

}
