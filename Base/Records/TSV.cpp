/*
 * Cuts a table into lines and tokens, reads numbers from the tokens and reports what goes wrong.
 * The templates of the header drive it: ToArray takes the lines from Tokenize, and ReadField
 * fetches a token with TokenAt, converts it, and calls LogFailure before passing an exception on.
 */
#include "Base/Records/TSV.h"

#include <algorithm>
#include <cmath>

#include "Engine/Core/Format.h"

namespace Nimb::Base::TSVDecoder {

namespace {

constexpr DebugLogger tSVDecoderLogger{"TSVDecoder"};

}

std::vector<Tokens> Tokenize(std::string_view text) {
    if (text.empty()) throw ArgumentNullException("Value cannot be null. (str)");
    std::string lines(text);
    // A Windows line end becomes two newlines, and the empty line between them is dropped by the
    // split.
    std::ranges::replace(lines, '\r', '\n');
    std::vector<Tokens> table;
    bool isHeading = true;
    for (const std::string& line : Split(lines, '\n', SplitOptions::RemoveEmpty)) {
        // True just once, so the first line that is not empty counts as the headings.
        if (std::exchange(isHeading, false)) continue;
        Tokens tokens = Split(line, '\t');
        for (std::string& token : tokens) token = std::string(FixToken(token));
        // Checked after the quotes are gone, so a first column of two quotes also drops the line.
        if (!tokens[0].empty()) table.push_back(std::move(tokens));
    }
    return table;
}

std::string_view FixToken(std::string_view token) {
    // A lone quote is too short to be a pair and stays.
    return token.size() >= 2 && token.front() == '"' ? token.substr(1, token.size() - 2) : token;
}

int ReadInt(std::string_view token) {
    if (const auto number = ParseInt(token)) return *number;
    tSVDecoderLogger.Error("int parsing failed : " + std::string(token));
    // Halves go to the even number in the default rounding mode: 2.5 gives 2 and 3.5 gives 4.
    const double rounded = std::nearbyint(ReadNumber(token));
    // Written as a negation so that NaN is refused too. The lowest int is let through separately,
    // because its magnitude is just past the limit.
    if (!(std::abs(rounded) < 0x1p31) && rounded != -0x1p31) {
        throw OverflowException("The number is too large: " + std::string(token));
    }
    return static_cast<int>(rounded);
}

double ReadNumber(std::string_view token) {
    // Without a point, the whole token counts as the integer part. Commas are removed just there:
    // "1,234.5" is read as 1234.5.
    const std::size_t point = std::min(token.find('.'), token.size());
    const auto number = ParseDouble(Replace(token.substr(0, point), ",", "") + std::string(token.substr(point)));
    if (!number) throw FormatException("Not a number: " + std::string(token));
    return *number;
}

void WarnOfMissingColumns(std::string_view type, std::span<const std::string> tokens, std::size_t fieldCount) {
    const std::string row = Join("|", {tokens.begin(), tokens.end()});
    tSVDecoderLogger.Error("Number of token and field not match: " +
                           FormatText("type={0} token={1} field={2}\n{3}", type, tokens.size(), fieldCount, row));
}

void LogFailure(std::span<const std::string> tokens, std::size_t field, std::string_view type,
                const std::exception& error) {
    // For a missing column the last token is shown instead. The line needs at least one token, or
    // the subtraction would wrap around.
    const std::string& token = tokens[std::min(field, tokens.size() - 1)];
    tSVDecoderLogger.Error("Token threw error. Tried to [" + token + "] => [" + std::string(type) + "]. message=\"" +
                           error.what() + "\" rowIdx=" + std::to_string(field) +
                           " row=" + Join("|", {tokens.begin(), tokens.end()}));
}

const std::string& TokenAt(std::span<const std::string> tokens, std::size_t index) {
    if (index >= tokens.size()) throw IndexOutOfRangeException("The line has no column " + std::to_string(index));
    return tokens[index];
}

}
