#pragma once

#include <functional>
#include <utility>

#include "Base/Types/Fwd.h"
#include "Engine/Core/Object.h"

namespace Nimb::Base {

// Makes its value when it is first asked for.
template <class T>
class Lazy {
public:
    explicit Lazy(std::function<T()> factory) : _factory(std::move(factory)) {}

    bool IsValueCreated() const { return !_factory; }
    T& Value() {
        if (_factory) ForceSetValue(_factory());
        return _value;
    }
    // The factory is let go, with all that it holds.
    void ForceSetValue(T newValue) {
        _value = std::move(newValue);
        _factory = nullptr;
    }

private:
    std::function<T()> _factory;
    T _value{};
};

// Makes its object anew when the last one was destroyed.
template <class T>
class LazyZombieObject {
public:
    explicit LazyZombieObject(std::function<T*()> factory) : _factory(std::move(factory)) {}

    T* Value() {
        if (!_value) _value = _factory();
        return _value.Get();
    }
    // Makes the object if need be.
    bool IsValueCreated() { return Value() != nullptr; }
    void Reset() { _value = nullptr; }

private:
    std::function<T*()> _factory;
    Handle<T> _value;
};

}
