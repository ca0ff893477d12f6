#pragma once

#include <array>
#include <span>
#include <string>
#include <string_view>

#include "Data/Texts/TextArgument.h"

// For texts that developers read. It knows none of the game's own formats, writes "(null)" for what is missing, and
// answers a message in place of a pattern that can't be filled.
namespace Nimb::Data::SafeFormatter {

std::string Format(std::string_view pattern, std::span<const TextArgument> arguments);

template <class... Arguments>
    requires TextArguments<Arguments...>
std::string Format(std::string_view pattern, const Arguments&... arguments) {
    const std::array<TextArgument, sizeof...(Arguments)> list{TextArgument(arguments)...};
    return Format(pattern, std::span<const TextArgument>(list));
}

}
