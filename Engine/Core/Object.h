#pragma once

#include <atomic>
#include <memory>
#include <string>
#include <type_traits>
#include <utility>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

class Lifetime;
class Object;

// What handles and running coroutines know of an object. It outlives the object.
class Life {
public:
    bool IsAlive() const { return _alive; }

private:
    friend class Object;
    template <class T>
    friend class Handle;
    friend class LifeHold;

    explicit Life(Object& object) : _object(&object) {}
    void AddHandle() { _handles.fetch_add(1, std::memory_order_relaxed); }
    void ReleaseHandle() {
        if (_handles.fetch_sub(1, std::memory_order_acq_rel) == 1) delete this;
    }
    void AddHold() { ++_holds; }
    void ReleaseHold();

    Object* _object;
    std::shared_ptr<Lifetime> _lifetime;
    // The object itself counts as one.
    std::atomic<int> _handles = 1;
    int _holds = 0;
    bool _alive = true;
    bool _deleteAfterHolds = false;
};

// The base of all that is referred to for longer than a frame or that starts coroutines: engine objects and services.
// Its owner retires it; from then on handles read as null, while the memory stays until the last coroutine that was
// started on it has ended.
class Object {
public:
    Object();
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    bool IsAlive() const { return _life->IsAlive(); }
    // How long the services last that it works with, and with them the flows on it. Null for what outlasts all scenes.
    const std::shared_ptr<Lifetime>& GetLifetime() const { return _life->_lifetime; }
    void SetLifetime(std::shared_ptr<Lifetime> lifetime) { _life->_lifetime = std::move(lifetime); }

    // How log lines name it.
    virtual std::string ToString() const;

    // Ends the life of an object made with new; deletes it now or after its last coroutine.
    static void Retire(Object* object);

protected:
    // Handles read as null from here on, while the members are still whole.
    void EndLife() { _life->_alive = false; }

private:
    template <class T>
    friend class Handle;
    friend class LifeHold;
    Life* _life;
};

// Keeps the memory of an object for as long as a coroutine may touch it.
class LifeHold {
public:
    LifeHold() = default;
    explicit LifeHold(const Object& object) : _life(object._life) { _life->AddHold(); }
    LifeHold(LifeHold&& other) noexcept : _life(std::exchange(other._life, nullptr)) {}
    LifeHold& operator=(LifeHold other) noexcept {
        std::swap(_life, other._life);
        return *this;
    }
    ~LifeHold() {
        if (_life) _life->ReleaseHold();
    }

private:
    Life* _life = nullptr;
};

struct Retirement {
    void operator()(Object* object) const { Object::Retire(object); }
};
// The one owner of an object.
template <class T>
using Owned = std::unique_ptr<T, Retirement>;

template <class T, class... Arguments>
Owned<T> MakeOwned(Arguments&&... arguments) {
    return Owned<T>(new T(std::forward<Arguments>(arguments)...));
}

// Throws a MissingObjectException.
[[noreturn]] void ThrowMissingObject(bool wasDestroyed);

// A reference that reads as null once its object is gone. T may be a plain interface that the object implements.
template <class T>
class Handle {
public:
    Handle() = default;
    Handle(std::nullptr_t) {}
    Handle(T* target) : _target(target), _life(target ? LifeOf(*target) : nullptr) { Add(); }
    Handle(T& target) : Handle(&target) {}
    Handle(const Handle& other) : _target(other._target), _life(other._life) { Add(); }
    Handle(Handle&& other) noexcept
        : _target(std::exchange(other._target, nullptr)), _life(std::exchange(other._life, nullptr)) {}
    template <class Derived>
        requires std::is_convertible_v<Derived*, T*> && (!std::is_same_v<Derived, T>)
    Handle(const Handle<Derived>& other) : _target(other.Get()), _life(_target ? other._life : nullptr) {
        Add();
    }
    Handle& operator=(Handle other) noexcept {
        std::swap(_target, other._target);
        std::swap(_life, other._life);
        return *this;
    }
    ~Handle() {
        if (_life) _life->ReleaseHandle();
    }

    T* Get() const { return _life && _life->IsAlive() ? _target : nullptr; }
    explicit operator bool() const { return Get() != nullptr; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* target = Get()) return *target;
        ThrowMissingObject(_life != nullptr);
    }

    friend bool operator==(const Handle& left, const Handle& right) { return left.Get() == right.Get(); }
    friend bool operator==(const Handle& left, const T* right) { return left.Get() == right; }
    friend bool operator==(const Handle& left, std::nullptr_t) { return left.Get() == nullptr; }

private:
    template <class Other>
    friend class Handle;

    static Life* LifeOf(T& target) {
        if constexpr (std::is_base_of_v<Object, T>) {
            return static_cast<const Object&>(target)._life;
        } else {
            const auto* object = dynamic_cast<const Object*>(&target);
            if (!object) throw ArgumentException("Only objects can be referred to by a handle.");
            return object->_life;
        }
    }
    void Add() {
        if (_life) _life->AddHandle();
    }

    T* _target = nullptr;
    Life* _life = nullptr;
};

template <class T>
Handle(T*) -> Handle<T>;

}
