#pragma once

#include <algorithm>
#include <type_traits>
#include <vector>

#include "Engine/Core/InternedText.h"
#include "Engine/Injection/Fwd.h"
#include "Engine/Injection/TypeKey.h"

// What constructors of services and Construct operations may ask for besides plain references.
namespace Nimb::Engine {

// A text as a template argument.
template <std::size_t Size>
struct FixedText {
    constexpr FixedText(const char (&text)[Size]) { std::copy_n(text, Size, characters); }
    char characters[Size];
};

// What is bound under an id: Named<Transform, "UIRoot"> root.
template <class T, FixedText Id>
struct Named {
    using Target = T;
    static InternedText GetId() { return InternedText(Id.characters); }
    T& operator*() const { return *target; }
    T* operator->() const { return target; }
    operator T&() const { return *target; }
    T* target = nullptr;
};

// Null when nothing is bound.
template <class T>
struct Optional {
    T* operator->() const { return target; }
    T& operator*() const { return *target; }
    explicit operator bool() const { return target != nullptr; }
    T* target = nullptr;
};

// Asked for when it is used first, so that two services can need each other. Not to be used before its owner is made.
template <class T>
struct Later {
    T& operator*() const;
    T* operator->() const { return &**this; }
    Container* container = nullptr;
};

// All that is bound to an interface, in binding order, the container's own before those of its parents.
template <class T>
struct All {
    auto begin() const { return targets.begin(); }
    auto end() const { return targets.end(); }
    std::vector<T*> targets;
};

template <class T>
inline constexpr bool IsRequest = false;
template <class T, FixedText Id>
inline constexpr bool IsRequest<Named<T, Id>> = true;
template <class T>
inline constexpr bool IsRequest<Optional<T>> = true;
template <class T>
inline constexpr bool IsRequest<Later<T>> = true;
template <class T>
inline constexpr bool IsRequest<All<T>> = true;

// Values given by hand, which come before the container's own.
struct GivenArgument {
    TypeKey Type;
    void* Value;
};
using GivenArguments = std::vector<GivenArgument>;
// Null when there is none of that type.
void* FindGiven(const GivenArguments& given, TypeKey type);

// Stands for any parameter of a constructor and turns into what the parameter asks for. Never into the class that is
// being made, or its copy constructor would count as one that asks for it.
template <class Made>
class ConstructorArgument {
public:
    ConstructorArgument(Container& container, const GivenArguments& given) : _container(container), _given(given) {}

    template <class T>
        requires(!std::is_same_v<std::remove_cv_t<T>, Made> && !IsRequest<std::remove_cv_t<T>>)
    operator T&() const;
    template <class Request>
        requires IsRequest<Request>
    operator Request() const;

private:
    Container& _container;
    const GivenArguments& _given;
};

}
