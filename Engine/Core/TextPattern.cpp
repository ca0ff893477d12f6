/*
 * Fills a pattern in a single pass from left to right. _rest is the part not yet read, and only
 * Take shortens it. Plain text is copied up to the next brace, which is either one half of a
 * doubled brace or opens a placeholder. A placeholder's index, width and format are read and
 * checked before the caller's function is asked for its text. Every error ends in Fail, which
 * throws with the whole pattern in the message.
 */
#include "Engine/Core/TextPattern.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdlib>

#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"

namespace Nimb::Engine {

namespace {

// No text is that wide, and a mistyped number should not fill the memory.
constexpr int numberLimit = 1'000'000;

class PatternFiller {
public:
    PatternFiller(std::string_view pattern, std::size_t argumentCount, PlaceholderText textOf)
        : _pattern(pattern), _rest(pattern), _argumentCount(argumentCount), _textOf(textOf) {}

    // Works once per object, as it uses up _rest and moves _text out.
    std::string Fill() {
        while (!_rest.empty()) {
            _text += Take(_rest.find_first_of("{}"));
            if (!_rest.empty()) AddBrace();
        }
        return std::move(_text);
    }

private:
    void AddBrace() {
        const char brace = Take(1).front();
        if (_rest.starts_with(brace)) {
            _text += Take(1);
        } else {
            if (brace == '}') Fail();
            AddPlaceholder();
        }
    }

    void AddPlaceholder() {
        // For "{0,8:N0}" the head is "0,8", and ":N0}" remains for ReadFormat.
        const std::string_view head = Take(_rest.find_first_of(":}"));
        const std::size_t comma = head.find(',');
        const int index = ReadNumber(head.substr(0, comma));
        const int width = comma == std::string_view::npos ? 0 : ReadNumber(head.substr(comma + 1));
        if (index < 0 || static_cast<std::size_t>(index) >= _argumentCount) Fail();
        ReadFormat();
        Add(_textOf(static_cast<std::size_t>(index), _format), width);
    }

    int ReadNumber(std::string_view text) const {
        const auto number = ParseInt(text);
        // ParseInt allows blanks around the number, so "{ 0 , 8 }" works too. The limit also keeps
        // the width small enough for std::abs.
        if (!number || *number <= -numberLimit || *number >= numberLimit) Fail();
        return *number;
    }

    void ReadFormat() {
        _format.clear();
        if (_rest.empty()) Fail();
        // Takes the colon or the closing brace at which the head ended.
        if (Take(1) == "}") return;
        while (true) {
            // In "{0:a}}b}" the doubled brace belongs to the format, which becomes "a}b".
            _format += Take(_rest.find_first_of("{}"));
            if (_rest.empty()) Fail();
            const char brace = Take(1).front();
            // Only a single brace ends the placeholder.
            if (!_rest.starts_with(brace)) return brace == '}' ? void() : Fail();
            _format += Take(1);
        }
    }

    // A negative width puts the blanks behind the text.
    void Add(const std::string& text, int width) {
        const std::size_t length = width == 0 ? 0 : Utf16Length(text);
        // Taking the larger value first keeps the unsigned subtraction from wrapping when the text
        // is wider than asked. A width of -5 puts two blanks behind "abc".
        const std::size_t blanks = std::max<std::size_t>(static_cast<std::size_t>(std::abs(width)), length) - length;
        if (width > 0) _text.append(blanks, ' ');
        _text += text;
        if (width < 0) _text.append(blanks, ' ');
    }

    // A length of npos, from a search that found nothing, takes all that is left.
    std::string_view Take(std::size_t length) {
        const std::string_view taken = _rest.substr(0, length);
        _rest.remove_prefix(taken.size());
        return taken;
    }

    [[noreturn]] void Fail() const { throw FormatException(fmt::format("Not a valid text pattern: \"{}\"", _pattern)); }

    std::string_view _pattern, _rest;
    std::size_t _argumentCount;
    PlaceholderText _textOf;
    std::string _text, _format;
};

}

std::string FillPattern(std::string_view pattern, std::size_t argumentCount, PlaceholderText textOf) {
    return PatternFiller(pattern, argumentCount, textOf).Fill();
}

}
