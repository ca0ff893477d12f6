#include "Engine/Core/TextPattern.h"

#include <algorithm>
#include <cstdlib>

#include "Engine/Core/Text.h"

namespace Nimb::Engine {

namespace {

// No text is that wide, and a mistyped number should not fill the memory.
constexpr int numberLimit = 1'000'000;

// Reads up to the brace that ends the placeholder, which doubled braces don't. Zero when there is none.
std::size_t ReadItemFormat(std::string_view text, std::size_t begin, std::string& format) {
    for (std::size_t i = begin; i < text.size(); ++i) {
        if (text[i] == '{' || text[i] == '}') {
            const bool isDoubled = i + 1 < text.size() && text[i + 1] == text[i];
            if (!isDoubled) return text[i] == '}' ? i + 1 : 0;
            ++i;
        }
        format.push_back(text[i]);
    }
    return 0;
}

}

std::string PatternPart::Pad(std::string text) const {
    if (Width == 0) return text;
    const std::size_t length = Utf16Length(text);
    const auto wanted = static_cast<std::size_t>(std::abs(Width));
    if (length >= wanted) return text;
    text.insert(Width > 0 ? 0 : text.size(), wanted - length, ' ');
    return text;
}

bool PatternReader::Read(PatternPart& part) {
    if (_rest.empty()) return false;
    const char first = _rest.front();
    std::size_t length = std::min(_rest.find_first_of("{}"), _rest.size());
    part.Kind = PatternKind::Text;
    part.Source = _rest.substr(0, length);
    if (length == 0) {
        part.Source = _rest.substr(0, 1);
        if (_rest.size() > 1 && _rest[1] == first) {
            length = 2;
        } else {
            length = first == '{' ? ReadPlaceholder(part) : 0;
            part.Kind = length > 0 ? PatternKind::Placeholder : PatternKind::Broken;
            length = std::max<std::size_t>(length, 1);
            part.Source = _rest.substr(0, length);
        }
    }
    _rest.remove_prefix(length);
    return true;
}

// How long it is; 0 when it is none.
std::size_t PatternReader::ReadPlaceholder(PatternPart& part) const {
    const std::size_t headEnd = _rest.find_first_of(":}");
    if (headEnd == std::string_view::npos) return 0;
    const std::string_view head = _rest.substr(1, headEnd - 1);
    const std::size_t comma = head.find(',');
    const auto index = ParseInt(head.substr(0, comma));
    const auto width = comma == std::string_view::npos ? 0 : ParseInt(head.substr(comma + 1));
    if (!index || *index < 0 || !width || std::abs(std::int64_t{*width}) >= numberLimit) return 0;
    part.Index = static_cast<std::size_t>(*index);
    part.Width = *width;
    part.Format.clear();
    return _rest[headEnd] == '}' ? headEnd + 1 : ReadItemFormat(_rest, headEnd + 1, part.Format);
}

}
