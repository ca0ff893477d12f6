#pragma once

#include <concepts>
#include <cstddef>
#include <functional>
#include <initializer_list>
#include <iosfwd>
#include <string>
#include <string_view>

#include "Base/Types/StrongType.h"

// What values of several parts have in common.
namespace Nimb::Base {

constexpr int CombineHash(int first, int second) { return first * 397 ^ second; }

// "(1, 2)"
std::string TupleText(std::initializer_list<int> numbers);

// Names the argument and the value that it must not have.
[[noreturn]] void ThrowOutOfRange(std::string_view argument, int value);

template <class T>
concept HasHashCode = requires(const T& value) {
    { value.GetHashCode() } -> std::same_as<int>;
};

// Lets failed tests print every value that has a text.
template <class T>
    requires requires(const T& value) {
        { value.ToString() } -> std::same_as<std::string>;
    }
void PrintTo(const T& value, std::ostream* out) {
    PrintText(value.ToString(), *out);
}

}

template <Nimb::Base::HasHashCode T>
struct std::hash<T> {
    std::size_t operator()(const T& value) const noexcept { return static_cast<std::size_t>(value.GetHashCode()); }
};
