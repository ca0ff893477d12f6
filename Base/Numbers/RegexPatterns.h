#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

#include "Base/Numbers/Fwd.h"

namespace Nimb::Base {

// What players may type, as regular expressions that know the letters of all languages.
namespace RegexPatterns {

inline constexpr std::string_view UserNamePatterns = R"(^[\p{L}\p{N}]{1,20})";
// "#012345"
inline constexpr std::string_view SerialTagPatterns = R"(^#\d{6}$)";
// The code of a room in the play square.
inline constexpr std::string_view PlayCodePatterns = "^[A-Z0-9]{6}$";
// A name and its serial tag in one.
const std::string& UserNameWithSerialTagPatterns();

// One pattern after the other; only the first keeps its mark for the start.
std::string Combine(std::initializer_list<std::string_view> patterns);

}

// Whether the pattern fits anywhere in the text. Throws an ArgumentException for a pattern that is none.
bool MatchesPattern(std::string_view text, std::string_view pattern);

}
