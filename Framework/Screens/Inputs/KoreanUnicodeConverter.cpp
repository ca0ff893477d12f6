/*
 * Swaps single Korean letters between their two codes by means of two parallel tables. The
 * compatibility table is a plain run of codes, and the canonical one is derived from it through
 * Unicode decomposition, so an index found in one is valid in the other. The text overloads run
 * the character overloads over UTF-16 units, one for one, so the number of units stays the same.
 */
#include "Framework/Screens/Inputs/KoreanUnicodeConverter.h"

#include <unicode/normalizer2.h>

#include <algorithm>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"

namespace Nimb::Framework {

namespace {

// Both ends belong to the range.
struct CodeRange {
    char16_t First;
    char16_t Last;
};

std::u16string MakeCompatibilityJamo() {
    std::u16string jamo;
    for (char16_t character = 0x3131; character <= 0x318E; ++character) jamo.push_back(character);
    return jamo;
}

// Must add exactly one unit per input letter, or the tables would shift against each other.
// U+3131, for one, decomposes to U+1100.
std::u16string MakeCanonicalJamo(const std::u16string& compatibilityJamo) {
    UErrorCode error = U_ZERO_ERROR;
    // ICU owns this shared instance, so it is not deleted here.
    const icu::Normalizer2* decomposition = icu::Normalizer2::getNFKDInstance(error);
    if (U_FAILURE(error)) throw Engine::InvalidOperationException(u_errorName(error));
    std::u16string jamo;
    for (const char16_t character : compatibilityJamo) {
        icu::UnicodeString decomposed;
        decomposition->getDecomposition(character, decomposed);
        jamo.push_back(decomposed.charAt(0));
    }
    return jamo;
}

// Letters at the same place belong together.
const std::u16string& CompatibilityJamo() {
    static const std::u16string _compatibilityJamo = MakeCompatibilityJamo();
    return _compatibilityJamo;
}
const std::u16string& CanonicalJamo() {
    // Built on first use, which in turn builds the table it derives from, so the order of static
    // initialisation does not matter.
    static const std::u16string _canonicalJamo = MakeCanonicalJamo(CompatibilityJamo());
    return _canonicalJamo;
}

char16_t ConvertJamo(char16_t character, CodeRange range, const std::u16string& from, const std::u16string& to) {
    // Spares ordinary characters the linear search.
    if (character < range.First || character > range.Last) return character;
    const std::size_t index = from.find(character);
    // Being in the range is not enough: U+318F passes the check above but is not in the table, so
    // it comes back unchanged.
    return index == std::u16string::npos ? character : to[index];
}

std::string ConvertJamoFromString(std::string_view text, char16_t (*convert)(char16_t)) {
    // Working unit by unit is sound because these letters take one unit each, and surrogates lie
    // outside both ranges.
    std::u16string converted = Engine::ToUtf16(text);
    std::ranges::transform(converted, converted.begin(), convert);
    return Engine::ToUtf8(converted);
}

}

char16_t KoreanUnicodeConverter::ConvertCompatibilityJamoToCanonicalJamo(char16_t character) {
    return ConvertJamo(character, {0x3131, 0x318F}, CompatibilityJamo(), CanonicalJamo());
}
std::string KoreanUnicodeConverter::ConvertCompatibilityJamoToCanonicalJamo(std::string_view text) {
    // The pointer type of the parameter picks the overload for single characters.
    return ConvertJamoFromString(text, &ConvertCompatibilityJamoToCanonicalJamo);
}
char16_t KoreanUnicodeConverter::ConvertCanonicalJamoToCompatibilityJamo(char16_t character) {
    return ConvertJamo(character, {0x1100, 0x11FF}, CanonicalJamo(), CompatibilityJamo());
}
std::string KoreanUnicodeConverter::ConvertCanonicalJamoToCompatibilityJamo(std::string_view text) {
    return ConvertJamoFromString(text, &ConvertCanonicalJamoToCompatibilityJamo);
}

}
