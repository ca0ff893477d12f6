/*
 * Joins patterns into one and searches UTF-8 text with ICU, compiling the pattern anew on each
 * call.
 */
#include "Base/Numbers/RegexPatterns.h"

#include <unicode/regex.h>

#include <memory>

#include "Engine/Core/Errors.h"

namespace Nimb::Base {

std::string RegexPatterns::Combine(std::initializer_list<std::string_view> patterns) {
    std::string combined;
    for (std::string_view pattern : patterns) {
        // A second ^ behind the name could never match, as it demands the start of the text.
        if (!combined.empty() && pattern.starts_with('^')) pattern.remove_prefix(1);
        combined += pattern;
    }
    return combined;
}

const std::string& RegexPatterns::UserNameWithSerialTagPatterns() {
    static const std::string pattern = Combine({UserNamePatterns, SerialTagPatterns});
    return pattern;
}

bool MatchesPattern(std::string_view text, std::string_view pattern) {
    const auto unicode = [](std::string_view part) {
        return icu::UnicodeString::fromUTF8(icu::StringPiece(part.data(), static_cast<int32_t>(part.size())));
    };
    // Needs a variable of its own: the matcher refers to the input without copying it, so a
    // temporary would be gone before find runs.
    const icu::UnicodeString input = unicode(text);
    UErrorCode status = U_ZERO_ERROR;
    icu::RegexMatcher matcher(unicode(pattern), input, 0, status);
    if (U_FAILURE(status)) throw ArgumentException("Not a pattern: " + std::string(pattern));
    return matcher.find();
}

}
