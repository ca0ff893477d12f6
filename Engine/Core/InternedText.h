#pragma once

#include <compare>
#include <cstddef>
#include <functional>
#include <string>
#include <string_view>

namespace Nimb::Engine {

// A text that is kept once for the whole process, so that keys are one pointer wide, copy freely into jobs and compare
// without reading their characters. The default value is the null text, which differs from the empty one.
// Meant for keys and names: what was interned is never freed.
class InternedText {
public:
    constexpr InternedText() = default;
    InternedText(std::string_view text);
    InternedText(const std::string& text) : InternedText(std::string_view(text)) {}
    InternedText(const char* text);

    bool IsNull() const { return _text == nullptr; }
    bool IsNullOrEmpty() const { return _text == nullptr || _text->empty(); }

    // Empty for the null text.
    std::string_view View() const { return _text ? std::string_view(*_text) : std::string_view(); }
    const std::string& String() const;

    // The null text stands before all others; the rest is ordered by its bytes, which is the order of code points.
    std::strong_ordering operator<=>(const InternedText& other) const;
    bool operator==(const InternedText& other) const = default;

private:
    friend struct std::hash<InternedText>;
    const std::string* _text = nullptr;
};

}

template <>
struct std::hash<Nimb::Engine::InternedText> {
    std::size_t operator()(const Nimb::Engine::InternedText& text) const noexcept {
        // The low bits of an address say little, and hash tables look at them first.
        const auto address = reinterpret_cast<std::size_t>(text._text);
        return address ^ (address >> 5);
    }
};
