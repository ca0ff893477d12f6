#pragma once

#include <string>
#include <string_view>

#include "Engine/Records/Record.h"

namespace Nimb::Engine::Json {

// Throws a JsonException that names the faulty member. Null gives the default value.
template <class T>
T Read(std::string_view text) {
    T value{};
    JsonReader::Read(text, [&](JsonReader& reader) {
        if (!reader.IsNull()) JsonForm<T>::Read(reader, value);
    });
    return value;
}

template <class T>
std::string Write(const T& value, JsonLayout layout = JsonLayout::Compact) {
    JsonWriter writer(layout);
    JsonForm<T>::Write(writer, value);
    return writer.TakeText();
}

}
