/*
 * Splits a pattern into runs of one repeated character and literal texts, from left to right.
 * "0.00 'kg'" gives 0, a point, 00, a blank and the literal kg.
 */
#include "Engine/Core/FormatPattern.h"

#include <algorithm>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

std::vector<FormatPart> ReadFormatPattern(std::string_view pattern) {
    std::vector<FormatPart> parts;
    while (!pattern.empty()) {
        const char first = pattern.front();
        const bool isQuoted = first == '\'' || first == '"';
        const bool isLiteral = isQuoted || first == '\\';
        std::size_t end = std::min(pattern.find_first_not_of(first), pattern.size());
        if (isLiteral) end = isQuoted ? pattern.find(first, 1) : 1;
        // A missing closing quote gives npos and a backslash at the very end gives 1, so one test
        // finds both.
        if (isLiteral && end >= pattern.size()) {
            throw FormatException("Something in this pattern has no end: " + std::string(pattern));
        }
        parts.push_back(
            {std::string(isLiteral ? pattern.substr(1, isQuoted ? end - 1 : 1) : pattern.substr(0, end)), isLiteral});
        // For a literal, end is its last character, the closing quote or the escaped one, which
        // must go too.
        pattern.remove_prefix(isLiteral ? end + 1 : end);
    }
    return parts;
}

}
