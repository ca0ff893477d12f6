#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Nimb::Engine {

// A run of one letter, such as "dddd", or text that stands for itself.
struct FormatPart {
    std::string Text;
    bool IsLiteral = false;
};

// What the patterns of numbers, dates and time spans have in common: 'texts' and "texts" in quotes and characters
// behind a backslash stand for themselves. Throws a FormatException where one of them has no end.
std::vector<FormatPart> ReadFormatPattern(std::string_view pattern);

}
