#pragma once

#include "Engine/Core/Vector.h"
#include "Engine/Objects/EventList.h"

namespace Nimb::Engine {

// Tells of a new value. Calls stored with a template come first; they get the value unless they bring an argument of
// their own.
template <class T>
class ValueEvent {
public:
    std::vector<StoredCall> Stored;

    ValueEvent() = default;
    // Copies of a template have its stored calls and no listeners.
    ValueEvent(const ValueEvent& other) : Stored(other.Stored) {}
    ValueEvent& operator=(const ValueEvent& other) {
        Stored = other.Stored;
        return *this;
    }

    // Stays until all listeners are removed.
    void AddListener(std::function<void(T)> listener) { _unnamed += _added.Subscribe(std::move(listener)); }
    Subscription Subscribe(std::function<void(T)> listener) { return _added.Subscribe(std::move(listener)); }
    template <class Target, class Owner>
    void AddListener(Target& target, void (Owner::*operation)(T)) {
        _added.Add(target, operation);
    }
    template <class Target, class Owner>
    void RemoveListener(Target& target, void (Owner::*operation)(T)) {
        _added.Remove(target, operation);
    }
    // The stored calls stay.
    void RemoveAllListeners() {
        _unnamed.Dispose();
        _added.Clear();
    }
    void Invoke(const T& value) const {
        for (StoredCall call : std::vector(Stored)) {
            if (std::holds_alternative<std::monostate>(call.Argument)) call.Argument = ArgumentOf(value);
            call.Run();
        }
        _added(value);
    }

    static void Describe(Record<ValueEvent>& record) { record.Field("calls", &ValueEvent::Stored); }

private:
    static OperationArgument ArgumentOf(bool value) { return value ? 1 : 0; }
    static OperationArgument ArgumentOf(int value) { return value; }
    static OperationArgument ArgumentOf(float value) { return value; }
    static OperationArgument ArgumentOf(const std::string& value) { return value; }
    // No operation takes a place.
    static OperationArgument ArgumentOf(Vector2) { return {}; }

    Event<T> _added;
    Subscriptions _unnamed;
};

}
