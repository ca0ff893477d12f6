#pragma once

#include <cstddef>
#include <string>
#include <string_view>

#include "Engine/Core/FunctionRef.h"

namespace Nimb::Engine {

// The text for the argument of this number by a format, which may be empty.
using PlaceholderText = FunctionRef<std::string(std::size_t index, std::string_view format)>;

// Fills a pattern such as "{0,8} of {1:N0}", in which doubled braces stand for single ones. Throws a FormatException
// for a broken pattern or a placeholder without an argument.
std::string FillPattern(std::string_view pattern, std::size_t argumentCount, PlaceholderText textOf);

}
