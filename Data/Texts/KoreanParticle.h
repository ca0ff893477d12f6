#pragma once

#include <string_view>

namespace Nimb::Data {

// What the last syllable of a word ends with, which decides on the particle behind it.
enum class FinalConsonant { None, Rieul, Other };

// Markup and parentheses don't count. All that is not written in Korean letters has none.
FinalConsonant FinalConsonantOf(std::string_view word);

}
