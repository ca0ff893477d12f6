#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "Base/Numbers/Fwd.h"
#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"

namespace Nimb::Base {

// Throws a FormatException, or an OverflowException for a number that is too large.
template <class Number>
Number ParseInteger(std::string_view text) {
    const auto number = ParseLong(text);
    if (!number) throw FormatException("Not a whole number: " + std::string(text));
    if (!std::in_range<Number>(*number)) throw OverflowException("The number is too large: " + std::string(text));
    return static_cast<Number>(*number);
}

}
