/*
 * Builds the text by appending to one string. Values, keys and opening brackets pass through Put,
 * which decides from the depth and two flags whether a comma and a line break come first. Nest
 * runs the caller's function between two brackets. Inside an object the caller must write a key
 * before each value, which is not checked.
 */
#include "Engine/Records/JsonWriter.h"

#include <fmt/format.h>

#include <cmath>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

namespace {

template <class Number>
std::string FractionText(Number value) {
    // Refuses NaN, too.
    if (!std::isfinite(value)) throw ArgumentException("JSON has no form for infinite numbers.");
    std::string text = fmt::format("{}", value);
    // 3.0 is formatted as 3 and becomes 3.0; 1e+20 stays as it is.
    if (text.find_first_of(".e") == std::string::npos) text += ".0";
    return text;
}

}

void JsonWriter::WriteInteger(std::int64_t value) { Put(fmt::format_int(value).c_str()); }
void JsonWriter::WriteNumber(double value) { Put(FractionText(value)); }
void JsonWriter::WriteNumber(float value) { Put(FractionText(value)); }

void JsonWriter::WriteText(std::string_view text) {
    // The empty token brings only the separator and updates the flags.
    Put("");
    PutQuoted(text);
}

void JsonWriter::WriteArray(FunctionRef<void()> writeItems) { Nest('[', ']', writeItems); }
void JsonWriter::WriteObject(FunctionRef<void()> writeMembers) { Nest('{', '}', writeMembers); }

void JsonWriter::WriteKey(std::string_view key) {
    Put("");
    PutQuoted(key);
    _text += _layout == JsonLayout::Indented ? ": " : ":";
    // Makes the next Put leave out comma and line break.
    _behindKey = true;
}

void JsonWriter::Put(std::string_view token) {
    if (!_behindKey && _depth > 0) {
        if (!_first) _text += ',';
        BreakLine();
    }
    _behindKey = false;
    _first = false;
    _text += token;
}

void JsonWriter::PutQuoted(std::string_view text) {
    _text += '"';
    for (const char character : text) {
        switch (character) {
            case '"': _text += "\\\""; break;
            case '\\': _text += "\\\\"; break;
            case '\n': _text += "\\n"; break;
            case '\r': _text += "\\r"; break;
            case '\t': _text += "\\t"; break;
            default:
                // Without the cast, bytes of UTF-8 sequences could be negative and pass for
                // control characters.
                if (static_cast<unsigned char>(character) < 0x20) {
                    _text += fmt::format("\\u{:04x}", static_cast<unsigned char>(character));
                } else {
                    _text += character;
                }
        }
    }
    _text += '"';
}

void JsonWriter::Nest(char open, char close, FunctionRef<void()> write) {
    Put(std::string_view(&open, 1));
    ++_depth;
    _first = true;
    write();
    --_depth;
    // If nothing was written, the brackets stay together as [] or {}.
    if (!_first) BreakLine();
    _text += close;
    // Needed after an empty list, so that the next sibling gets its comma.
    _first = false;
}

void JsonWriter::BreakLine() {
    if (_layout == JsonLayout::Compact) return;
    _text += '\n';
    _text.append(static_cast<std::size_t>(_depth) * 2, ' ');
}

}
