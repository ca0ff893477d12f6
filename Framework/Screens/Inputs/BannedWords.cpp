/*
 * Prepares a list of banned words and colours their occurrences in a text. Highlight takes the
 * first word that matches at a place, so it relies on the order that Sort gives. Lengths count
 * UTF-16 units throughout.
 */
#include "Framework/Screens/Inputs/BannedWords.h"

#include <algorithm>

#include "Data/Texts/RichTextHelper.h"
#include "Engine/Core/Text.h"
#include "Framework/Screens/Inputs/KoreanUnicodeConverter.h"

namespace Nimb::Framework {

std::vector<std::string> BannedWords::Sort(const std::vector<std::string>& words) {
    std::vector<std::string> sorted;
    for (const std::string& word : words) {
        // Converted before the search, so that two spellings of a word that differ in letter codes
        // alone count as one.
        std::string typed = KoreanUnicodeConverter::ConvertCanonicalJamoToCompatibilityJamo(word);
        if (!typed.empty() && std::ranges::find(sorted, typed) == sorted.end()) sorted.push_back(std::move(typed));
    }
    std::ranges::stable_sort(sorted, std::ranges::greater(), [](const auto& word) { return Utf16Length(word); });
    return sorted;
}

std::string BannedWords::Highlight(std::string_view text, const std::vector<std::string>& words, Color color) {
    std::u16string rest = ToUtf16(text);
    std::u16string highlighted;
    while (!rest.empty()) {
        // With "abc" before "ab", "xABCd" keeps x, colours ABC whole and keeps d. No word may be
        // empty: it would match and erase nothing, and the loop would not end.
        const auto banned = std::ranges::find_if(words, [&](const std::string& word) {
            return EqualsIgnoreCase(ToUtf8(rest.substr(0, Utf16Length(word))), word);
        });
        const std::size_t length = banned == words.end() ? 1 : Utf16Length(*banned);
        const std::u16string part = rest.substr(0, length);
        highlighted += banned == words.end() ? part : ToUtf16(RichTextHelper::Color(color, ToUtf8(part)));
        rest.erase(0, length);
    }
    return ToUtf8(highlighted);
}

}
