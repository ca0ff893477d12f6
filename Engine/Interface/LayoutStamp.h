#pragma once

#include <functional>
#include <string_view>

namespace Nimb::Engine {

// Structures count by their bytes. They must have no gaps between their fields.
template <class Value>
std::size_t StampOf(const Value& value) {
    if constexpr (requires { std::hash<Value>()(value); }) {
        return std::hash<Value>()(value);
    } else {
        static_assert(std::is_trivially_copyable_v<Value>);
        return std::hash<std::string_view>()({reinterpret_cast<const char*>(&value), sizeof value});
    }
}

// One number for many values, to see whether any of them has changed.
template <class... Values>
std::size_t Stamp(const Values&... values) {
    std::size_t stamp = 17;
    ((stamp = stamp * 1000003 ^ StampOf(values)), ...);
    return stamp;
}

}
