#pragma once

#include <memory>
#include <typeinfo>

#include "Engine/Injection/TypeKey.h"
#include "Framework/Pipeline/Fwd.h"

// A pipeline is a chain of links. Each owns the next one and pushes its values into it.
namespace Nimb::Framework {

template <>
struct IPipeEntrance<void> {
    virtual ~IPipeEntrance() = default;
    virtual void OnConnect() = 0;
    virtual void OnDisconnect() = 0;
};

template <class T>
struct IPipeEntrance : virtual IPipeEntrance<> {
    virtual void ProcessInput(const T& value) = 0;
};

struct IPipe : virtual IPipeEntrance<> {
    // Throws an InvalidCastException when the next link does not take what this one gives. Null ends the chain.
    virtual void ConnectOutputTo(std::unique_ptr<IPipeEntrance<>> next) = 0;
};

[[noreturn]] void ThrowUnfitEntrance(const IPipeEntrance<>& entrance, const std::type_info& wanted);

// Throws an InvalidCastException when it takes other values.
template <class T>
IPipeEntrance<T>& EntranceFor(IPipeEntrance<>& entrance) {
    if (auto* found = dynamic_cast<IPipeEntrance<T>*>(&entrance)) return *found;
    ThrowUnfitEntrance(entrance, typeid(IPipeEntrance<T>));
}

// Lets a link take each of these types by its one operation Take.
template <class Self, class Inputs>
struct Entrances;
template <class Self, class Input>
struct Entrances<Self, Types<Input>> : IPipeEntrance<Input> {
    void ProcessInput(const Input& value) final { static_cast<Self&>(*this).Take(value); }
};
template <class Self, class... Input>
struct Entrances<Self, Types<Input...>> : Entrances<Self, Types<Input>>... {};

}
