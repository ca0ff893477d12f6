/*
 * Converts, cuts, splits, compares and parses UTF-8 text without keeping any state. Decoding to
 * other encodings runs through ForEachCodePoint and encoding back through Append, and both put
 * U+FFFD in place of what they can't represent, so broken text changes but does not stop a
 * conversion. Work on letter case makes a round trip through ICU strings. The public Split and
 * Parse functions are thin fronts for the templates SplitBy and ParseWhole.
 */
#include "Engine/Core/Text.h"

#include <fmt/format.h>
#include <unicode/locid.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>
#include <unicode/utf16.h>
#include <unicode/utf8.h>

#include <charconv>
#include <cmath>

namespace Nimb::Engine {

namespace {

constexpr std::string_view blanks = " \t\r\n\v\f";

// ICU counts in int32_t, so the text must be shorter than 2 GiB.
icu::UnicodeString ToUnicode(std::string_view text) {
    return icu::UnicodeString::fromUTF8(icu::StringPiece(text.data(), static_cast<int32_t>(text.size())));
}

std::string FromUnicode(const icu::UnicodeString& text) {
    std::string result;
    text.toUTF8String(result);
    return result;
}

template <class Visit>
void ForEachCodePoint(std::string_view text, Visit visit) {
    const auto* bytes = reinterpret_cast<const uint8_t*>(text.data());
    const auto size = static_cast<int64_t>(text.size());
    for (int64_t i = 0; i < size;) {
        UChar32 point = 0;
        // Moves i past the bytes it has read, at least one even when they are broken, so the loop
        // always ends.
        U8_NEXT_OR_FFFD(bytes, i, size, point);
        visit(static_cast<char32_t>(point));
    }
}

void Append(std::string& text, char32_t point) {
    char bytes[U8_MAX_LENGTH];
    int32_t length = 0;
    // The macro below checks nothing, so surrogates and values beyond Unicode must be replaced
    // before it writes into the small buffer.
    if (point > 0x10FFFF || U_IS_SURROGATE(point)) point = 0xFFFD;
    U8_APPEND_UNSAFE(bytes, length, static_cast<UChar32>(point));
    text.append(bytes, static_cast<std::size_t>(length));
}

template <class Number>
std::optional<Number> ParseWhole(std::string_view text) {
    text = Trim(text);
    // from_chars takes a minus but no plus. The plus is dropped here, and "+-5" has to be refused
    // or it would be read as -5.
    if (text.starts_with('+')) {
        text.remove_prefix(1);
        if (text.starts_with('-')) return std::nullopt;
    }
    Number value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // Reading must succeed and reach the end: "12a" stops at the a, empty text has no number, and
    // a value too large for the type gives an error.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return value;
}

template <class Separator>
std::vector<std::string> SplitBy(std::string_view text, Separator separator, std::size_t length, SplitOptions options) {
    std::vector<std::string> parts;
    std::size_t start = 0;
    while (true) {
        // An empty separator would be found at the same place forever, so the whole text becomes
        // one part instead.
        const std::size_t end = length == 0 ? std::string_view::npos : text.find(separator, start);
        // After a trailing separator start equals the size, which substr allows: "a," gives "a"
        // and an empty part. Empty text likewise gives one empty part, unless empty ones are
        // removed.
        const std::string_view part = text.substr(start, end == std::string_view::npos ? end : end - start);
        if (!part.empty() || options == SplitOptions::KeepEmpty) parts.emplace_back(part);
        if (end == std::string_view::npos) return parts;
        start = end + length;
    }
}

}

std::u16string ToUtf16(std::string_view text) {
    std::u16string result;
    // Enough for any text, as no code point takes more UTF-16 units than UTF-8 bytes.
    result.reserve(text.size());
    ForEachCodePoint(text, [&](char32_t point) {
        if (point > 0xFFFF) {
            // U+1F600 becomes the pair D83D DE00.
            result.push_back(static_cast<char16_t>(U16_LEAD(point)));
            result.push_back(static_cast<char16_t>(U16_TRAIL(point)));
        } else {
            result.push_back(static_cast<char16_t>(point));
        }
    });
    return result;
}

std::string ToUtf8(std::u16string_view text) {
    std::string result;
    result.reserve(text.size());
    for (std::size_t i = 0; i < text.size(); ++i) {
        char32_t point = text[i];
        // Only a complete pair is joined, and its second half skipped. A lone half goes on to
        // Append, which writes U+FFFD.
        if (U16_IS_LEAD(point) && i + 1 < text.size() && U16_IS_TRAIL(text[i + 1])) {
            point = static_cast<char32_t>(U16_GET_SUPPLEMENTARY(point, text[++i]));
        }
        Append(result, point);
    }
    return result;
}

// Counts the units that ToUtf16 would produce, without building the string.
std::size_t Utf16Length(std::string_view text) {
    std::size_t length = 0;
    ForEachCodePoint(text, [&](char32_t point) { length += point > 0xFFFF ? 2 : 1; });
    return length;
}

std::string Utf16Substring(std::string_view text, std::size_t start, std::size_t length) {
    const std::u16string units = ToUtf16(text);
    // A start beyond the end gives empty text, where substr alone would throw. A cut through the
    // middle of a surrogate pair leaves half of it, which comes back as U+FFFD.
    return start >= units.size() ? std::string() : ToUtf8(std::u16string_view(units).substr(start, length));
}

std::u32string ToUtf32(std::string_view text) {
    std::u32string result;
    result.reserve(text.size());
    ForEachCodePoint(text, [&](char32_t point) { result.push_back(point); });
    return result;
}

std::string ToUtf8(std::u32string_view text) {
    std::string result;
    for (const char32_t point : text) Append(result, point);
    return result;
}

bool IsValidUtf8(std::string_view text) {
    const auto* bytes = reinterpret_cast<const uint8_t*>(text.data());
    const auto size = static_cast<int64_t>(text.size());
    for (int64_t i = 0; i < size;) {
        UChar32 point = 0;
        U8_NEXT(bytes, i, size, point);
        // Unlike the macro in ForEachCodePoint, this one reports broken bytes with a negative
        // value. Empty text is valid.
        if (point < 0) return false;
    }
    return true;
}

std::vector<std::string> Split(std::string_view text, char separator, SplitOptions options) {
    return SplitBy(text, separator, 1, options);
}

std::vector<std::string> Split(std::string_view text, std::string_view separator, SplitOptions options) {
    return SplitBy(text, separator, separator.size(), options);
}

std::string Join(std::string_view separator, const std::vector<std::string>& parts) {
    // The parts are arguments and not patterns, so braces in them stay as they are.
    return fmt::format("{}", fmt::join(parts, separator));
}

std::string Replace(std::string_view text, std::string_view from, std::string_view to) {
    std::string result(text);
    if (from.empty()) return result;
    // The search goes on behind the inserted text, so replacing "a" by "aa" ends and does not
    // touch its own output.
    for (std::size_t at = result.find(from); at != std::string::npos; at = result.find(from, at + to.size())) {
        result.replace(at, from.size(), to);
    }
    return result;
}

// The result is a view into the given text and must not outlive it. Only the six ASCII blanks are
// cut, not other Unicode spaces.
std::string_view Trim(std::string_view text) {
    const std::size_t start = text.find_first_not_of(blanks);
    if (start == std::string_view::npos) return {};
    return text.substr(start, text.find_last_not_of(blanks) - start + 1);
}

bool IsBlank(std::string_view text) { return Trim(text).empty(); }

std::string ToLower(std::string_view text) { return FromUnicode(ToUnicode(text).toLower(icu::Locale::getRoot())); }

// The length can change: "ß" becomes "SS".
std::string ToUpper(std::string_view text) { return FromUnicode(ToUnicode(text).toUpper(icu::Locale::getRoot())); }

bool EqualsIgnoreCase(std::string_view left, std::string_view right) {
    // Full case folding compares more than single letters, so "ß" equals "ss".
    return ToUnicode(left).caseCompare(ToUnicode(right), U_FOLD_CASE_DEFAULT) == 0;
}

std::optional<int> ParseInt(std::string_view text) { return ParseWhole<int>(text); }
std::optional<long long> ParseLong(std::string_view text) { return ParseWhole<long long>(text); }
std::optional<double> ParseDouble(std::string_view text) { return ParseWhole<double>(text); }

std::string NumberText(double value) { return fmt::format("{}", value); }
// Needs its own overload: 0.1f widened to double would be written with all the digits of its
// rounding error.
std::string NumberText(float value) { return fmt::format("{}", value); }

}
