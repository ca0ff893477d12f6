#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>

#include "Data/Texts/TextArgument.h"

// Fills the patterns of game texts. Besides the formats of Engine/Core/Format.h, placeholders know:
//     {0:kp:을/를}               the Korean particle that follows the argument, which is not written itself
//     {0:on}                     an English ordinal such as 21st
//     {0:sp:block/blocks}        the first for one, the second for any other number
//     {0:dateTime:yyyy.MM.dd}    a date by a pattern
//     {0:uc} and {0:lc}          a text in upper and in lower case
// A broken pattern, a placeholder without an argument or an unknown format is a FormatException.
namespace Nimb::Data::NimbFormatter {

std::string Format(std::string_view pattern, std::span<const TextArgument> arguments);

template <class... Arguments>
    requires TextArguments<Arguments...>
std::string Format(std::string_view pattern, const Arguments&... arguments) {
    const std::array<TextArgument, sizeof...(Arguments)> list{TextArgument(arguments)...};
    return Format(pattern, std::span<const TextArgument>(list));
}

// Only the ending: "st" for 21. Empty for numbers below 1.
std::string_view GetOrdinalNumber(std::int64_t number);

}
