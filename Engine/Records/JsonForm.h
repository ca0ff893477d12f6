/*
 * Maps C++ types to JSON through static functions chosen at compile time. A Read fills an existing
 * object from the value on which the reader stands, and a Write appends one value to the writer.
 * Forms for containers, optionals and pointers hand their content to the form of the inner type,
 * so nested types need no code of their own. Several of them ask for null before they call the
 * inner form, because forms such as those for numbers and plain texts fail on null.
 */
#pragma once

#include <array>
#include <concepts>
#include <cstdint>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "Engine/Core/Dictionary.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/InternedText.h"
#include "Engine/Core/Object.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/JsonReader.h"
#include "Engine/Records/JsonWriter.h"

// How each type reads and writes itself. A type of your own either describes itself as a record (see Record.h) or
// specialises JsonForm, with Read, Write and, where it can be absent, IsNull.
namespace Nimb::Engine {

template <class T>
struct JsonForm;

// The general template is only declared, so a type without a form makes this false instead of
// stopping the build. IsNull is not asked for, as a form may lack it.
template <class T>
concept HasJsonForm = requires(JsonReader& reader, JsonWriter& writer, T& value) {
    JsonForm<T>::Read(reader, value);
    JsonForm<T>::Write(writer, value);
};

template <>
struct JsonForm<bool> {
    static void Read(JsonReader& reader, bool& value) { value = reader.ReadBool(); }
    static void Write(JsonWriter& writer, bool value) { writer.WriteBool(value); }
};

template <std::integral T>
struct JsonForm<T> {
    // The reader delivers 64 signed bits, so the range is checked before narrowing: 300 fails for
    // an 8-bit type and -1 for an unsigned one, rather than wrapping around.
    static void Read(JsonReader& reader, T& value) {
        const std::int64_t number = reader.ReadInteger();
        if (!std::in_range<T>(number)) reader.Fail("the number is too large");
        value = static_cast<T>(number);
    }
    static void Write(JsonWriter& writer, T value) { writer.WriteInteger(static_cast<std::int64_t>(value)); }
};

template <std::floating_point T>
struct JsonForm<T> {
    static void Read(JsonReader& reader, T& value) { value = static_cast<T>(reader.ReadNumber()); }
    // A float picks the writer's float overload and so gets the shortest text for a float: 0.1f
    // becomes 0.1, without the extra digits that it would show as a double.
    static void Write(JsonWriter& writer, T value) { writer.WriteNumber(value); }
};

template <>
struct JsonForm<std::string> {
    // An unquoted 12 is accepted and gives the text "12". A null still fails here, so callers that
    // allow one must test for it first.
    static void Read(JsonReader& reader, std::string& value) { value = reader.ReadAnyText(); }
    static void Write(JsonWriter& writer, const std::string& value) { writer.WriteText(value); }
};

template <>
struct JsonForm<InternedText> {
    static void Read(JsonReader& reader, InternedText& value) {
        // This form takes null itself and overwrites the old value with a null text, but only if
        // the caller has not already left out the null.
        value = reader.IsNull() ? InternedText() : InternedText(reader.ReadText());
    }
    static void Write(JsonWriter& writer, const InternedText& value) {
        value.IsNull() ? writer.WriteNull() : writer.WriteText(value.View());
    }
};

template <>
struct JsonForm<Guid> {
    static void Read(JsonReader& reader, Guid& value) { value = Guid::Parse(reader.ReadText()); }
    static void Write(JsonWriter& writer, const Guid& value) { writer.WriteText(value.ToString()); }
};

// A declared name in any letter case, or the number.
template <class T>
    requires std::is_enum_v<T>
struct JsonForm<T> {
    // A number is taken even if no name is declared for it, and Write puts such a value out as a
    // number again. A fraction or null ends up in ReadText and fails there as "not a text".
    static void Read(JsonReader& reader, T& value) {
        if (reader.Kind() == JsonKind::Integer) {
            value = static_cast<T>(reader.ReadInteger());
        } else if (const auto found = ParseEnum<T>(reader.ReadText(), LetterCase::Ignored)) {
            value = *found;
        } else {
            reader.Fail("not a name that is known here");
        }
    }
    static void Write(JsonWriter& writer, T value) {
        if (IsDeclared(value)) return writer.WriteText(EnumName(value));
        writer.WriteInteger(static_cast<std::int64_t>(value));
    }
};

template <class T>
struct JsonForm<std::optional<T>> {
    // The old content goes first, so null always leaves the optional empty. Otherwise a fresh T is
    // made in place and read into, which keeps T's defaults for whatever the text leaves out.
    static void Read(JsonReader& reader, std::optional<T>& value) {
        value.reset();
        if (!reader.IsNull()) JsonForm<T>::Read(reader, value.emplace());
    }
    static void Write(JsonWriter& writer, const std::optional<T>& value) {
        value ? JsonForm<T>::Write(writer, *value) : writer.WriteNull();
    }
    static bool IsNull(const std::optional<T>& value) { return !value; }
};

// Shared by both smart pointers. Each read makes a new object, so other holders of an old shared
// one do not see it change. Identity is not kept either: two pointers to one object are written as
// two values and read back as two objects.
template <class Pointer>
struct JsonPointerForm {
    using T = typename Pointer::element_type;

    static void Read(JsonReader& reader, Pointer& value) {
        value.reset();
        if (reader.IsNull()) return;
        // The pointer owns the object before it is read, so nothing leaks when the read throws.
        value = Pointer(new T());
        JsonForm<T>::Read(reader, *value);
    }
    static void Write(JsonWriter& writer, const Pointer& value) {
        value ? JsonForm<T>::Write(writer, *value) : writer.WriteNull();
    }
    static bool IsNull(const Pointer& value) { return !value; }
};
// For a base that satisfies HasKinds, the more constrained form in Kinds.h wins over this one.
template <class T>
struct JsonForm<std::shared_ptr<T>> : JsonPointerForm<std::shared_ptr<T>> {};
template <class T>
struct JsonForm<std::unique_ptr<T>> : JsonPointerForm<std::unique_ptr<T>> {};

template <class T>
struct JsonForm<std::vector<T>> {
    // Items are made with their defaults and then read in place, so a null item still takes up its
    // position: [1, null, 3] gives 1, 0, 3 for integers. A vector of bool has no real reference to
    // its last item, hence the separate branch, in which null is a failure.
    static void Read(JsonReader& reader, std::vector<T>& values) {
        values.clear();
        reader.ReadArray([&](JsonReader& item) {
            if constexpr (std::is_same_v<T, bool>) {
                values.push_back(item.ReadBool());
            } else {
                // Resizing is compiled anyway, for ValueType.
                values.resize(values.size() + 1);
                if (!item.IsNull()) JsonForm<T>::Read(item, values.back());
            }
        });
    }
    static void Write(JsonWriter& writer, const std::vector<T>& values) {
        writer.WriteArray([&] {
            for (const T& value : values) JsonForm<T>::Write(writer, value);
        });
    }
};

template <class T, std::size_t Size>
struct JsonForm<std::array<T, Size>> {
    // The length must match exactly. Unlike in a vector, a null item goes to the form of T, which
    // may refuse it.
    static void Read(JsonReader& reader, std::array<T, Size>& values) {
        std::size_t count = 0;
        reader.ReadArray([&](JsonReader& item) {
            // Tested before the index is used: with a Size of 3, the fourth item fails under the
            // path [3] and nothing is written past the end.
            if (count == Size) item.Fail("the list is too long");
            JsonForm<T>::Read(item, values[count++]);
        });
        if (count < Size) reader.Fail("the list is too short");
    }
    static void Write(JsonWriter& writer, const std::array<T, Size>& values) {
        writer.WriteArray([&] {
            for (const T& value : values) JsonForm<T>::Write(writer, value);
        });
    }
};

// Keys of objects are texts, whatever their type.
template <class Key>
struct JsonKeyForm {
    // An enum or integer key that cannot be parsed or is out of range falls through to the throw
    // at the end: "300" is no key for an 8-bit integer. No reader is at hand here, so the
    // exception itself carries no path.
    static Key Read(std::string_view text) {
        if constexpr (std::is_enum_v<Key>) {
            if (const auto value = ParseEnum<Key>(text, LetterCase::Ignored)) return *value;
        } else if constexpr (std::integral<Key>) {
            if (const auto value = ParseLong(text); value && std::in_range<Key>(*value))
                return static_cast<Key>(*value);
        } else {
            return Key(text);
        }
        throw FormatException("not a key that is known here");
    }
    static std::string Write(const Key& key) {
        if constexpr (std::is_enum_v<Key>) {
            return EnumName(key);
        } else if constexpr (std::integral<Key>) {
            return std::to_string(key);
        } else {
            return std::string(key);
        }
    }
};

template <class Map>
struct JsonMapForm {
    using Key = typename Map::key_type;
    using Value = typename Map::mapped_type;

    // The entry is made before its value is looked at, so a null value still leaves a key with a
    // default value. In the standard maps a repeated key reads into the same entry: 1 and then 2
    // leaves 2, while 1 and then null leaves 1.
    static void Read(JsonReader& reader, Map& values) {
        values = Map();
        reader.ReadObject([&](std::string_view key, JsonReader& member) {
            Value& value = values[JsonKeyForm<Key>::Read(key)];
            if (!member.IsNull()) JsonForm<Value>::Read(member, value);
        });
    }
    static void Write(JsonWriter& writer, const Map& values) {
        writer.WriteObject([&] {
            // Members come in the map's own order: sorted by key for std::map, unspecified for
            // std::unordered_map.
            for (const auto& [key, value] : values) {
                writer.WriteKey(JsonKeyForm<Key>::Write(key));
                JsonForm<Value>::Write(writer, value);
            }
        });
    }
};
template <class Key, class Value>
struct JsonForm<Dictionary<Key, Value>> : JsonMapForm<Dictionary<Key, Value>> {};
template <class Key, class Value>
struct JsonForm<std::map<Key, Value>> : JsonMapForm<std::map<Key, Value>> {};
template <class Key, class Value>
struct JsonForm<std::unordered_map<Key, Value>> : JsonMapForm<std::unordered_map<Key, Value>> {};

// Templates name the objects that they refer to; a name that finds none leaves the reference empty.
template <class T>
struct JsonForm<Handle<T>> {
    static void Read(JsonReader& reader, Handle<T>& value) {
        // Nested values are read through the same reader object, so a FindObject set once at the
        // top serves all references below it.
        if (!reader.FindObject) reader.Fail("references stand only in templates");
        const auto fits = [](Object& object) { return dynamic_cast<T*>(&object) != nullptr; };
        // The cast also turns an object of another class into an empty reference.
        value = dynamic_cast<T*>(reader.FindObject(reader.ReadText(), {typeid(T), fits}));
    }
    // References are not written as paths. The value is always null, and IsNull always reports it
    // absent, so a caller that asks first leaves the member out.
    static void Write(JsonWriter& writer, const Handle<T>&) { writer.WriteNull(); }
    static bool IsNull(const Handle<T>&) { return true; }
};

}
