/*
 * Puts the engine's JSON reader and writer behind a few calls, and offers two ways to hold
 * enumerations in JSON. EnumWithDefaultValueConverter replaces the form of a single field, while
 * StringSerializeEnum is a value type that describes itself as a record. Streams are read whole
 * into a string first and then take the same path as text.
 */
#pragma once

#include <iosfwd>
#include <string>
#include <string_view>

#include "Base/Types/EnumHelper.h"
#include "Engine/Records/Json.h"

namespace Nimb::Base {

namespace JsonConvertWrap {

template <class T>
std::string Serialize(const T& value) {
    return Json::Write(value);
}
template <class T>
std::string SerializePretty(const T& value) {
    return Json::Write(value, JsonLayout::Indented);
}

std::string ReadAll(std::istream& stream);

template <class T>
T Deserialize(std::string_view text) {
    return Json::Read<T>(text);
}
template <class T>
T Deserialize(std::istream& stream) {
    return Json::Read<T>(ReadAll(stream));
}

}

// Reads what the enumeration does not know as its default value, for tables that are newer than the client:
//     record.Field<&Row::Grade>().As<EnumWithDefaultValueConverter<Grade::Common>>();
template <auto DefaultValue>
struct EnumWithDefaultValueConverter {
    using T = decltype(DefaultValue);
    static constexpr bool ReadsNull = true;

    static void Read(JsonReader& reader, T& value) {
        // Set first, so that the kinds handled by the last case leave the default in place. Skip
        // there moves the reader past the value, so the rest of the record can still be read.
        value = DefaultValue;
        switch (reader.Kind()) {
            case JsonKind::Integer: value = static_cast<T>(reader.ReadInteger()); break;
            case JsonKind::Text:
                // Letter case does not matter, and a name without an enumerator gives
                // DefaultValue.
                value = ParseEnum<T>(reader.ReadText(), LetterCase::Ignored).value_or(DefaultValue);
                break;
            default: reader.Skip();
        }
    }
    static void Write(JsonWriter& writer, T value) { JsonForm<T>::Write(writer, value); }
};

// An enumerator that saved scenes hold by its name, so that the enumeration's numbers may change.
template <class T>
class StringSerializeEnum {
public:
    StringSerializeEnum() = default;
    StringSerializeEnum(T value) : _enumValue(value) {}
    T Value() const { return _enumValue; }

    static void Describe(Record<StringSerializeEnum>& record) {
        using Self = StringSerializeEnum;
        record.Field("_value", &Self::_value);
        // The record only sees the text, so the name is made just before writing and turned back
        // just after reading. In between, _value may be empty or out of date; _enumValue is the
        // one that counts.
        record.template BeforeWriting<&Self::StoreName>();
        record.template AfterReading<&Self::ReadName>();
    }

private:
    void StoreName() { _value = EnumName(_enumValue); }
    void ReadName() { _enumValue = EnumHelper::Parse<T>(_value); }

    std::string _value;
    T _enumValue{};
};

}
