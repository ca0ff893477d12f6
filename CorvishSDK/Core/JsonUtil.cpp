/*
 * Writes a JsonValue as JSON text, appended to the string the caller passes. Encode picks the
 * Encoder overload for the type held; lists and maps go to EncodeArray and EncodeObject, which
 * call Encode again for their entries, so the calls nest as deep as the data.
 */
#include "CorvishSDK/Core/JsonUtil.h"

#include <fmt/format.h>

namespace Nimb::CorvishSDK::JsonUtil {

namespace {

void PutCharacter(std::string& writer, char character) {
    switch (character) {
        case '\b': writer += "\\b"; return;
        case '\t': writer += "\\t"; return;
        case '\n': writer += "\\n"; return;
        case '\f': writer += "\\f"; return;
        case '\r': writer += "\\r"; return;
        case '"': writer += "\\\""; return;
        case '\\': writer += "\\\\"; return;
        default: break;
    }
    const bool isPlain =
        static_cast<unsigned char>(character) >= ' ' && character != '\'' && character != '<' && character != '>';
    isPlain ? writer.push_back(character) : void(fmt::format_to(std::back_inserter(writer), "\\u{:04x}", character));
}

struct Encoder {
    void operator()(std::monostate) const { writer += "null"; }
    void operator()(bool value) const { writer += value ? "true" : "false"; }
    void operator()(std::int64_t value) const { writer += std::to_string(value); }
    void operator()(std::uint64_t value) const { writer += std::to_string(value); }
    // Each with the digits that its type has.
    void operator()(float value) const { PutNumber(value, 7); }
    void operator()(double value) const { PutNumber(value, 15); }
    void operator()(const std::string& value) const { StrEncode(writer, value); }
    // The pointer is followed at once, so a list or map value must hold one.
    void operator()(const std::shared_ptr<const JsonValue::List>& value) const { EncodeArray(writer, *value); }
    void operator()(const std::shared_ptr<const JsonValue::Map>& value) const { EncodeObject(writer, *value); }

    // digits counts the places after the point, so a float of 0.5 is written 0.5000000.
    void PutNumber(double value, int digits) const {
        // JSON has no word for what is no number.
        std::isfinite(value) ? void(fmt::format_to(std::back_inserter(writer), "{:.{}f}", value, digits))
                             : void(writer += "null");
    }

    std::string& writer;
};

}

void Encode(std::string& writer, const JsonValue& value) { std::visit(Encoder{writer}, value.Get()); }

void EncodeArray(std::string& writer, const JsonValue::List& list) {
    writer += '[';
    for (std::size_t i = 0; i < list.size(); ++i) {
        if (i > 0) writer += ", ";
        Encode(writer, list[i]);
    }
    writer += ']';
}

void EncodeObject(std::string& writer, const JsonValue::Map& map) {
    writer += '{';
    const char* separator = "";
    for (const auto& [key, value] : map) {
        // Gives the empty text the first time and the comma from then on, as in {"a": 1, "b": 2}.
        // An empty map stays {}.
        writer += std::exchange(separator, ", ");
        StrEncode(writer, key);
        writer += ": ";
        Encode(writer, value);
    }
    writer += '}';
}

void StrEncode(std::string& writer, std::string_view text) {
    writer += '"';
    for (const char character : text) PutCharacter(writer, character);
    writer += '"';
}

}
