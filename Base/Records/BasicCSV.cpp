/*
 * Walks through the text with one index that moves past each delimiter found, and returns views
 * into the text instead of copies.
 */
#include "Base/Records/BasicCSV.h"

#include "Base/Types/Fwd.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base {

std::optional<std::string_view> BasicCSVReader::TryReadToken(char delimiter) {
    const std::size_t end = _str.find(delimiter, _index);
    if (end == std::string_view::npos) return std::nullopt;
    const std::string_view token = _str.substr(_index, end - _index);
    _index = end + 1;
    return token;
}

std::string_view BasicCSVReader::ReadToken(char delimiter) {
    if (const auto token = TryReadToken(delimiter)) return *token;
    throw Exception("값을 읽어들일 수 없습니다.");
}

std::optional<std::pair<std::string_view, std::string_view>> BasicCSVReader::TryRead() {
    // No comma in the rest counts as the end of the text; once one is found, a line break must
    // follow.
    const auto first = TryReadToken(',');
    return first ? std::optional(std::pair(*first, ReadToken('\n'))) : std::nullopt;
}

}
