#pragma once

#include <cmath>
#include <cstdint>
#include <cstring>
#include <optional>
#include <span>
#include <string>
#include <type_traits>
#include <vector>

#include "Engine/Core/Guid.h"
#include "Engine/Core/Rotation.h"

namespace Nimb::Engine {

// How a type crosses the network. Structures of their own have one function for both ways:
//     template <class Wire>
//     void Exchange(Wire& wire) { wire(Mid, Name, Score); }
template <class T>
struct WireForm;

class WireWriter {
public:
    template <class... Values>
    void operator()(const Values&... values) {
        (WireForm<Values>::Write(*this, values), ...);
    }
    void WriteBytes(const void* bytes, std::size_t size);

    std::span<const std::uint8_t> Data() const { return _data; }
    void Clear() { _data.clear(); }

private:
    std::vector<std::uint8_t> _data;
};

// All reads throw a FormatException when the bytes end early or make no sense.
class WireReader {
public:
    explicit WireReader(std::span<const std::uint8_t> data) : _rest(data) {}

    template <class... Values>
    void operator()(Values&... values) {
        (WireForm<Values>::Read(*this, values), ...);
    }
    template <class T>
    T Read() {
        T value{};
        (*this)(value);
        return value;
    }
    void ReadBytes(void* bytes, std::size_t size);
    // Of a list whose elements take a byte each at least.
    std::size_t ReadCount();
    std::span<const std::uint8_t> Rest() const { return _rest; }

private:
    std::span<const std::uint8_t> _rest;
};

// As it lies in memory, which is the same on all machines that play.
template <class T>
struct PlainWireForm {
    static void Write(WireWriter& writer, const T& value) { writer.WriteBytes(&value, sizeof value); }
    static void Read(WireReader& reader, T& value) { reader.ReadBytes(&value, sizeof value); }
};

// A number that is none would spread through all that is reckoned with it.
template <class T>
struct PlaceWireForm : PlainWireForm<T> {
    static void Read(WireReader& reader, T& value) {
        PlainWireForm<T>::Read(reader, value);
        float parts[sizeof value / sizeof(float)];
        std::memcpy(parts, &value, sizeof value);
        for (const float part : parts) {
            if (!std::isfinite(part)) throw FormatException("A place has no such numbers.");
        }
    }
};

template <class T>
struct WireForm {
    static void Write(WireWriter& writer, const T& value) {
        if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) {
            PlainWireForm<T>::Write(writer, value);
        } else {
            const_cast<T&>(value).Exchange(writer);
        }
    }
    static void Read(WireReader& reader, T& value) {
        if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) {
            PlainWireForm<T>::Read(reader, value);
        } else {
            value.Exchange(reader);
        }
    }
};

template <>
struct WireForm<bool> {
    static void Write(WireWriter& writer, bool value) { writer(static_cast<std::uint8_t>(value)); }
    static void Read(WireReader& reader, bool& value) { value = reader.Read<std::uint8_t>() != 0; }
};
template <>
struct WireForm<Guid> : PlainWireForm<Guid> {};
template <>
struct WireForm<Vector2> : PlaceWireForm<Vector2> {};
template <>
struct WireForm<Vector3> : PlaceWireForm<Vector3> {};
template <>
struct WireForm<Vector3Int> : PlainWireForm<Vector3Int> {};
template <>
struct WireForm<Quaternion> : PlaceWireForm<Quaternion> {};

template <>
struct WireForm<std::string> {
    static void Write(WireWriter& writer, const std::string& value);
    static void Read(WireReader& reader, std::string& value);
};

template <class T>
struct WireForm<std::vector<T>> {
    static void Write(WireWriter& writer, const std::vector<T>& values) {
        writer(static_cast<std::uint32_t>(values.size()));
        if constexpr (std::is_same_v<T, std::uint8_t>) return writer.WriteBytes(values.data(), values.size());
        for (const T& value : values) writer(value);
    }
    static void Read(WireReader& reader, std::vector<T>& values) {
        const std::size_t count = reader.ReadCount();
        values.clear();
        if constexpr (std::is_same_v<T, std::uint8_t>) {
            values.resize(count);
            return reader.ReadBytes(values.data(), count);
        }
        // Memory only for what is really there, whatever the count says.
        for (std::size_t i = 0; i < count; ++i) reader(values.emplace_back());
    }
};

// Also for texts and lists that may be missing, which is not the same as empty.
template <class T>
struct WireForm<std::optional<T>> {
    static void Write(WireWriter& writer, const std::optional<T>& value) {
        writer(value.has_value());
        if (value) writer(*value);
    }
    static void Read(WireReader& reader, std::optional<T>& value) {
        value.reset();
        if (reader.Read<bool>()) reader(value.emplace());
    }
};

}
