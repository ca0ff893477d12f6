#pragma once

#include <concepts>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "Engine/Core/Dictionary.h"

namespace Nimb::CorvishSDK {

// A value of an event. Lists and maps never change once they are in one, so that copies share them, on any thread.
class JsonValue {
public:
    using List = std::vector<JsonValue>;
    using Map = Engine::Dictionary<std::string, JsonValue>;
    using Content = std::variant<std::monostate, bool, std::int64_t, std::uint64_t, float, double, std::string,
                                 std::shared_ptr<const List>, std::shared_ptr<const Map>>;

    JsonValue() = default;
    JsonValue(std::nullptr_t) {}
    JsonValue(const char* text) : _content(std::string(text)) {}
    JsonValue(std::string text) : _content(std::move(text)) {}
    JsonValue(std::string_view text) : _content(std::string(text)) {}
    template <class T>
        requires std::is_arithmetic_v<T>
    JsonValue(T value) {
        if constexpr (std::unsigned_integral<T> && !std::same_as<T, bool>) {
            _content = static_cast<std::uint64_t>(value);
        } else if constexpr (std::signed_integral<T>) {
            _content = static_cast<std::int64_t>(value);
        } else {
            _content = value;
        }
    }
    JsonValue(List list) : _content(std::make_shared<const List>(std::move(list))) {}
    JsonValue(Map map) : _content(std::make_shared<const Map>(std::move(map))) {}
    JsonValue(const std::vector<std::string>& texts) : JsonValue(List(texts.begin(), texts.end())) {}

    const Content& Get() const { return _content; }
    bool IsNull() const { return std::holds_alternative<std::monostate>(_content); }

private:
    Content _content;
};

// The form in which the log service takes events. Texts are escaped so that they can stand in a web page as well.
namespace JsonUtil {

void Encode(std::string& writer, const JsonValue& value);
void EncodeArray(std::string& writer, const JsonValue::List& list);
void EncodeObject(std::string& writer, const JsonValue::Map& map);
void StrEncode(std::string& writer, std::string_view text);

}

}
