#pragma once

#include <fmt/format.h>

#include <concepts>
#include <string>

namespace Nimb::Engine {

template <class T>
concept Printable = requires(const T& value) {
    { value.ToString() } -> std::convertible_to<std::string>;
};

}

// fmt prints everything that has a text of its own.
template <Nimb::Engine::Printable T>
struct fmt::formatter<T> : fmt::formatter<std::string> {
    auto format(const T& value, fmt::format_context& context) const {
        return fmt::formatter<std::string>::format(value.ToString(), context);
    }
};
