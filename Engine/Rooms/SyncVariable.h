/*
 * Holds one value and carries it between the ends of the network. Local writes go through Set and
 * incoming ones through ReadAll; both drop a value equal to the present one, so neither a dirty
 * mark nor a hook call follows from it. A change is sent as the whole value, which is why the two
 * change methods just forward to the two for everything.
 */
#pragma once

#include <functional>
#include <utility>

#include "Engine/Records/Json.h"
#include "Engine/Rooms/SyncMember.h"
#include "Engine/Rooms/Wire.h"

namespace Nimb::Engine {

// One value. Its hook gets the old and the new one after every change that came from elsewhere, and on a host after its
// own as well.
template <class T>
class SyncVariable : public SyncMember {
public:
    explicit SyncVariable(NetworkBehaviour& owner, T value = {}) : SyncMember(owner), _value(std::move(value)) {}
    template <class Owner>
    SyncVariable(Owner& owner, T value, void (Owner::*hook)(const T& before, const T& now))
        : SyncMember(owner),
          _value(std::move(value)),
          _hook([&owner, hook](const T& before, const T& now) { (owner.*hook)(before, now); }) {}
    // Copies of templates take over the value alone.
    SyncVariable& operator=(const SyncVariable& other) {
        // The hook stays bound to this object's own owner, and nothing is marked dirty, unlike
        // when a plain T is assigned.
        _value = other._value;
        return *this;
    }
    SyncVariable& operator=(T value) {
        Set(std::move(value));
        return *this;
    }

    const T& Get() const { return _value; }
    operator const T&() const { return _value; }
    void Set(T value) {
        if (value == _value) return;
        const T before = std::exchange(_value, std::move(value));
        MarkDirty();
        // By now the new value is in place, so a hook that calls Get sees the same as its second
        // argument.
        if (_hook && IsOnHost()) _hook(before, _value);
    }

    void WriteAll(WireWriter& writer) const override { writer(_value); }
    void ReadAll(WireReader& reader) override {
        T value{};
        reader(value);
        if (value == _value) return;
        const T before = std::exchange(_value, std::move(value));
        // Without this mark, what an owner sent would stop at the server.
        if (IsPassedOn()) MarkDirty();
        if (_hook) _hook(before, _value);
    }
    void WriteChanges(WireWriter& writer) const override { WriteAll(writer); }
    void ReadChanges(WireReader& reader) override { ReadAll(reader); }

private:
    T _value;
    std::function<void(const T&, const T&)> _hook;
};

template <class T>
struct JsonForm<SyncVariable<T>> {
    static void Read(JsonReader& reader, SyncVariable<T>& value) {
        T read{};
        JsonForm<T>::Read(reader, read);
        // Assigning a T goes through Set, so a value that differs counts as a change.
        value = std::move(read);
    }
    static void Write(JsonWriter& writer, const SyncVariable<T>& value) { JsonForm<T>::Write(writer, value.Get()); }
};

}
