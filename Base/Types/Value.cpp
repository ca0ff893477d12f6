/*
 * Builds the texts that value types share: a bracketed, comma-separated tuple, and the message of
 * an out-of-range exception.
 */
#include "Base/Types/Value.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "Engine/Core/Errors.h"

namespace Nimb::Base {

std::string TupleText(std::initializer_list<int> numbers) { return fmt::format("({})", fmt::join(numbers, ", ")); }

void ThrowOutOfRange(std::string_view argument, int value) {
    throw ArgumentOutOfRangeException(fmt::format("{} is out of range: {}", argument, value));
}

}
