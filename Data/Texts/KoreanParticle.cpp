/*
 * Finds out how a word ends, so that the fitting Korean particle can be chosen. The word loses its
 * markup and parentheses and is turned into code points, and the last one is taken apart by
 * arithmetic on the Unicode range of Korean syllables.
 */
#include "Data/Texts/KoreanParticle.h"

#include <string>

#include "Engine/Core/Text.h"

namespace Nimb::Data {

namespace {

constexpr char32_t firstSyllable = 0xAC00, lastSyllable = 0xD7A3;
// Each pair of a first consonant and a vowel is followed by its syllables with every final consonant.
constexpr char32_t finalConsonantCount = 28, rieul = 8;

std::string WithoutMarkup(std::string_view word) {
    std::string text;
    for (std::size_t i = 0; i < word.size(); ++i) {
        // A tag needs at least one character between its brackets. A '<' that no '>' closes stays
        // as text.
        const std::size_t end = word[i] == '<' ? word.find('>', i + 2) : std::string_view::npos;
        if (end != std::string_view::npos) {
            i = end;
        } else if (word[i] != '(' && word[i] != ')') {
            text.push_back(word[i]);
        }
    }
    return text;
}

}

FinalConsonant FinalConsonantOf(std::string_view word) {
    const std::u32string letters = Engine::ToUtf32(WithoutMarkup(word));
    if (letters.empty() || letters.back() < firstSyllable || letters.back() > lastSyllable) return FinalConsonant::None;
    // The last syllable of 서울 is U+C6B8: 6840 % 28 = 8, which is rieul. That of 학교 leaves 0 and so
    // ends in its vowel.
    const char32_t consonant = (letters.back() - firstSyllable) % finalConsonantCount;
    if (consonant == 0) return FinalConsonant::None;
    return consonant == rieul ? FinalConsonant::Rieul : FinalConsonant::Other;
}

}
