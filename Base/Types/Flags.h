#pragma once

#include <type_traits>

// Enumerations whose values are bits to combine say so behind their declaration:
//     template <>
//     inline constexpr bool IsFlags<ElementMask> = true;
namespace Nimb::Base {

template <class Enum>
inline constexpr bool IsFlags = false;

template <class Enum>
    requires IsFlags<Enum>
constexpr Enum operator|(Enum left, Enum right) {
    using Number = std::underlying_type_t<Enum>;
    return static_cast<Enum>(static_cast<Number>(left) | static_cast<Number>(right));
}
template <class Enum>
    requires IsFlags<Enum>
constexpr Enum operator&(Enum left, Enum right) {
    using Number = std::underlying_type_t<Enum>;
    return static_cast<Enum>(static_cast<Number>(left) & static_cast<Number>(right));
}
template <class Enum>
    requires IsFlags<Enum>
constexpr Enum operator~(Enum flags) {
    return static_cast<Enum>(~static_cast<std::underlying_type_t<Enum>>(flags));
}
template <class Enum>
    requires IsFlags<Enum>
constexpr Enum& operator|=(Enum& left, Enum right) {
    return left = left | right;
}
template <class Enum>
    requires IsFlags<Enum>
constexpr Enum& operator&=(Enum& left, Enum right) {
    return left = left & right;
}

// Whether they have at least one flag in common.
template <class Enum>
    requires IsFlags<Enum>
constexpr bool Overlaps(Enum left, Enum right) {
    return (left & right) != Enum{};
}

}
