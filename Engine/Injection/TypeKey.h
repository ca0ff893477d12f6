#pragma once

#include <type_traits>

namespace Nimb::Engine {

// Tells types apart, also those that are only declared.
using TypeKey = const void*;

template <class T>
struct TypeMark {
    static inline char Address = 0;
};

template <class T>
TypeKey KeyOf() {
    return &TypeMark<std::remove_cv_t<T>>::Address;
}

// A list of types, such as the interfaces that a service answers for:
//     using Interfaces = Types<IClock, IClockAdjustable>;
template <class... All>
struct Types {};

}
