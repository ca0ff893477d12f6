/*
 * Gives shared access to a single value behind an interface, so that a reader need not know
 * whether it can change. Variable holds a value that its owner sets and resets, and Constant holds
 * one that stays as it was made.
 */
#pragma once

#include "Engine/Core/Errors.h"

// Through these, passes read values that their owners change between frames.
namespace Nimb::Game {

// With no type given this is the base below, through which variables of different types can be
// reset alike.
template <class T = void>
struct IVariable;

template <>
struct IVariable<void> {
    virtual ~IVariable() = default;
    virtual void Reset() = 0;
};

template <class T>
struct IVariable : IVariable<void> {
    virtual T Get() const = 0;
    virtual void Set(const T& value) = 0;
};

template <class T>
class Variable : public IVariable<T> {
public:
    Variable() = default;
    explicit Variable(T value) : _value(std::move(value)) {}

    T Get() const override { return _value; }
    void Set(const T& value) override { _value = value; }
    // Goes back to the default of the type, not to the value from the constructor: a variable made
    // with 5 becomes 0.
    void Reset() override { _value = T(); }

private:
    T _value{};
};

// Throws a NotSupportedException when somebody wants to change it.
template <class T>
class Constant : public IVariable<T> {
public:
    explicit Constant(T value) : _value(std::move(value)) {}

    T Get() const override { return _value; }
    void Set(const T&) override { throw Engine::NotSupportedException("A constant cannot be set."); }
    // So a constant must be kept out of whatever resets its variables together.
    void Reset() override { throw Engine::NotSupportedException("A constant cannot be reset."); }

private:
    T _value;
};

}
