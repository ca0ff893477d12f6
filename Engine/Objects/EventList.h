#pragma once

#include <string>
#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentClass.h"

namespace Nimb::Engine {

// A number, a text, or an object by {"object": "its name"}.
template <>
struct JsonForm<OperationArgument> {
    static void Read(JsonReader& reader, OperationArgument& value);
    static void Write(JsonWriter& writer, const OperationArgument& value);
};

// A call that is stored with a template: an operation of a component, by its name.
struct StoredCall {
    Handle<Component> Target;
    std::string Operation;
    OperationArgument Argument;

    void Run() const;
    static void Describe(Record<StoredCall>& record);
};

// Calls stored with a template, followed by listeners that were added while the program runs.
class EventList {
public:
    EventList() = default;
    // Copies of a template have its stored calls and no listeners.
    EventList(const EventList& other) : Stored(other.Stored) {}
    EventList& operator=(const EventList& other) {
        Stored = other.Stored;
        return *this;
    }

    void AddListener(std::function<void()> listener);
    // Stays until it is removed or its target is gone.
    template <class Target, class Owner>
    void AddListener(Target& target, void (Owner::*operation)()) {
        _added.Add(target, operation);
    }
    template <class Target, class Owner>
    void RemoveListener(Target& target, void (Owner::*operation)()) {
        _added.Remove(target, operation);
    }
    // The stored calls stay.
    void RemoveAllListeners();
    void Invoke() const;
    std::size_t ListenerCount() const { return Stored.size() + _added.Count(); }

    static void Describe(Record<EventList>& record);

    std::vector<StoredCall> Stored;

private:
    Event<> _added;
    // Keeps those alive that nobody can name.
    Subscriptions _unnamed;
};

}
