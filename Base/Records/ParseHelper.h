#pragma once

#include <string_view>
#include <tuple>
#include <utility>

#include "Base/Numbers/ParseInteger.h"

// Short texts of a few parts.
namespace Nimb::Base::ParseHelper {

// What stands before the first separator and all that follows. The missing parts of a shorter text are empty.
std::pair<std::string_view, std::string_view> Split2(std::string_view text, char separator);
std::tuple<std::string_view, std::string_view, std::string_view> Split3(std::string_view text, char separator);
// Throws a FormatException unless both parts are numbers.
std::pair<int, int> Split2Int(std::string_view text, char separator);

// These log an error and give 0 for what is no number.
int ParseInt(std::string_view text);
// The part behind the last separator.
int ParseLastInt(std::string_view text, char separator);
float ParseFloat(std::string_view text);

constexpr bool ParseIntBool(std::string_view text) { return text == "1"; }

}
