/*
 * Fills a pattern with just the formats that the arguments know themselves, and turns a
 * FormatException into a message that is both logged and returned.
 */
#include "Data/Texts/SafeFormatter.h"

#include <fmt/format.h>

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/TextPattern.h"

namespace Nimb::Data {

namespace {

constexpr DebugLogger safeFormatterLogger("SafeFormatter");

std::string SafeText(const TextArgument& argument, std::string_view format = {}) {
    return argument.IsNull() ? "(null)" : argument.ToString(format);
}

}

std::string SafeFormatter::Format(std::string_view pattern, std::span<const TextArgument> arguments) {
    try {
        return FillPattern(pattern, arguments.size(), [&](std::size_t index, std::string_view format) {
            return SafeText(arguments[index], format);
        });
    } catch (const FormatException&) {
        std::string message = fmt::format("Formatting error: format=\"{}\"", pattern);
        for (std::size_t i = 0; i < arguments.size(); ++i) {
            // The arguments are written without their formats here, as a format may be what has
            // just failed.
            message += fmt::format(" arg{}=\"{}\"", i, SafeText(arguments[i]));
        }
        safeFormatterLogger.Error(message);
        return message;
    }
}

}
