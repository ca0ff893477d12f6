#pragma once

#include <string>
#include <string_view>

// Single Korean letters have two codes: one for showing them alone, and one for building syllables.
namespace Nimb::Framework::KoreanUnicodeConverter {

// What is no such letter stays as it is.
char16_t ConvertCompatibilityJamoToCanonicalJamo(char16_t character);
std::string ConvertCompatibilityJamoToCanonicalJamo(std::string_view text);
char16_t ConvertCanonicalJamoToCompatibilityJamo(char16_t character);
std::string ConvertCanonicalJamoToCompatibilityJamo(std::string_view text);

}
