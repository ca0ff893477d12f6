/*
 * Defines the variant that carries arguments and results across the bridge, and the conversions
 * between it and C++ types. ToNative picks the alternative from the type at compile time.
 * FromNative checks at run time what the variant holds, and throws a NativeException if it does
 * not fit. Native methods have their parameters and results converted by these two, so their types
 * must map to one of the alternatives.
 */
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

#include "Engine/Core/Errors.h"
#include "Engine/Native/Fwd.h"

namespace Nimb::Engine {

// A class, method or field that the native side does not have, or other arguments than it takes.
struct NativeException : Exception {
    using Exception::Exception;
};

// What crosses the bridge: nothing, numbers, texts, lists, and objects of either side.
using NativeValue = std::variant<std::monostate, bool, std::int32_t, std::int64_t, double, std::string,
                                 std::vector<std::string>, std::vector<std::int32_t>, NativeReference>;
using NativeArguments = std::vector<NativeValue>;

template <class T>
inline constexpr bool IsNativeReference = false;
template <class T>
inline constexpr bool IsNativeReference<std::shared_ptr<T>> = true;

template <class T>
NativeValue ToNative(T&& value) {
    using Type = std::remove_cvref_t<T>;
    if constexpr (std::is_same_v<Type, NativeValue>) {
        return std::forward<T>(value);
    } else if constexpr (std::is_convertible_v<T, std::string_view>) {
        // Literals and views become a string of the value's own, so it does not depend on the
        // caller's buffer.
        return std::string(std::string_view(value));
    } else if constexpr (std::is_floating_point_v<Type>) {
        return static_cast<double>(value);
    } else if constexpr (IsNativeReference<Type>) {
        return NativeReference(std::forward<T>(value));
    } else {
        // Asks for exactly this alternative, so an unsigned number fails to compile instead of
        // turning into another kind.
        return NativeValue(std::in_place_type<Type>, std::forward<T>(value));
    }
}

[[noreturn]] void FailNativeValue(const NativeValue& value);
std::int64_t NativeInteger(const NativeValue& value);
double NativeNumber(const NativeValue& value);

// Nothing reads as an empty text, list or reference; numbers may grow but not shrink.
template <class T>
T FromNative(const NativeValue& value) {
    if constexpr (std::is_same_v<T, NativeValue>) {
        return value;
    } else if constexpr (std::is_same_v<T, std::int64_t>) {
        return NativeInteger(value);
    } else if constexpr (std::is_floating_point_v<T>) {
        return static_cast<T>(NativeNumber(value));
    } else if constexpr (IsNativeReference<T>) {
        const auto* reference = std::get_if<NativeReference>(&value);
        if (!reference && !std::holds_alternative<std::monostate>(value)) FailNativeValue(value);
        auto target = reference ? std::dynamic_pointer_cast<typename T::element_type>(*reference) : nullptr;
        // An empty reference passes as null, but an object of another class is refused, so the
        // caller can tell the two apart.
        if (reference && *reference && !target) FailNativeValue(value);
        return target;
    } else {
        if (const T* found = std::get_if<T>(&value)) return *found;
        // Numbers and truth values have no empty form, so nothing is refused for them, while a
        // text or list comes out empty. An int asked of a 64-bit value fails too, even if the
        // number would fit.
        if (std::is_arithmetic_v<T> || !std::holds_alternative<std::monostate>(value)) FailNativeValue(value);
        return T();
    }
}

}
