#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Nimb::Engine {

// All text is UTF-8. Game rules count and cut characters in UTF-16 units, which these functions do.
std::u16string ToUtf16(std::string_view text);
std::string ToUtf8(std::u16string_view text);
std::size_t Utf16Length(std::string_view text);
std::string Utf16Substring(std::string_view text, std::size_t start, std::size_t length = std::string::npos);

// Code points, with U+FFFD in place of broken bytes.
std::u32string ToUtf32(std::string_view text);
std::string ToUtf8(std::u32string_view text);
bool IsValidUtf8(std::string_view text);

enum class SplitOptions { KeepEmpty, RemoveEmpty };
std::vector<std::string> Split(std::string_view text, char separator, SplitOptions options = SplitOptions::KeepEmpty);
std::vector<std::string> Split(std::string_view text, std::string_view separator,
                               SplitOptions options = SplitOptions::KeepEmpty);
std::string Join(std::string_view separator, const std::vector<std::string>& parts);
std::string Replace(std::string_view text, std::string_view from, std::string_view to);
std::string_view Trim(std::string_view text);
bool IsBlank(std::string_view text);

// Letters of all languages, without regard to the device's language.
std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);
bool EqualsIgnoreCase(std::string_view left, std::string_view right);

// The whole text must be the number, with optional blanks around it.
std::optional<int> ParseInt(std::string_view text);
std::optional<long long> ParseLong(std::string_view text);
std::optional<double> ParseDouble(std::string_view text);

// The shortest text that reads back as the same number.
std::string NumberText(double value);
std::string NumberText(float value);

}
