/*
 * Cuts short texts at a separator and turns their parts into numbers. The splitters return views
 * into the given text, which must outlive them.
 */
#include "Base/Records/ParseHelper.h"

#include <string>

#include "Base/Types/DebugLogger.h"

namespace Nimb::Base::ParseHelper {

namespace {

constexpr DebugLogger parseHelperLogger{"ParseHelper"};

// The text serves the log message only. An empty one is logged as a missing value, any other as a
// failed parse.
template <class Number>
Number OrLogged(std::optional<Number> number, std::string_view text, std::string_view type) {
    if (number) return *number;
    if (text.empty()) {
        parseHelperLogger.ShouldNotBeNull("str");
    } else {
        parseHelperLogger.Error("주어진 문자열을 " + std::string(type) +
                                " 으로 파싱하는데 실패했습니다: " + std::string(text));
    }
    return 0;
}

}

std::pair<std::string_view, std::string_view> Split2(std::string_view text, char separator) {
    const std::size_t end = text.find(separator);
    if (end == std::string_view::npos) return {text, {}};
    // A separator at the very end leaves an empty second part, as substr may start at the size.
    return {text.substr(0, end), text.substr(end + 1)};
}

// Later separators stay in the third part: "a,b,c,d" gives "a", "b" and "c,d".
std::tuple<std::string_view, std::string_view, std::string_view> Split3(std::string_view text, char separator) {
    const auto [first, rest] = Split2(text, separator);
    const auto [second, third] = Split2(rest, separator);
    return {first, second, third};
}

std::pair<int, int> Split2Int(std::string_view text, char separator) {
    const auto [first, second] = Split2(text, separator);
    return {ParseInteger<int>(first), ParseInteger<int>(second)};
}

int ParseInt(std::string_view text) { return OrLogged(Engine::ParseInt(text), text, "int"); }

// Without a separator, rfind gives npos, and adding 1 wraps to 0, so the whole text is parsed.
int ParseLastInt(std::string_view text, char separator) { return ParseInt(text.substr(text.rfind(separator) + 1)); }

float ParseFloat(std::string_view text) { return static_cast<float>(OrLogged(ParseDouble(text), text, "float")); }

}
