/*
 * Keeps dictionaries, lists and sets alike on several ends by sending their changes instead of
 * their contents. An edit becomes a Change and goes through Do, which applies it, remembers it for
 * sending and raises Changed on clients; the receiving end runs it through the same Apply in
 * ReadChanges. WriteAll and ReadAll carry all entries for a newcomer and raise nothing. Pending
 * changes stay in _changes until ClearDirty, which must therefore follow WriteChanges.
 */
#pragma once

#include <algorithm>
#include <vector>

#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Event.h"
#include "Engine/Rooms/SyncMember.h"
#include "Engine/Rooms/Wire.h"

namespace Nimb::Engine {

// The order matters: TryReplace compares with Remove, so operations that take items away have to
// stand from there on.
enum class SyncOperation : std::uint8_t { Add, Set, Remove, Clear };

// What the synchronised collections share: they send their changes one after another, and all entries to newcomers.
template <class Key, class Item>
class SyncCollection : public SyncMember {
public:
    using SyncMember::SyncMember;

    // On clients, after a change from anywhere. Entries that were there when the object was spawned raise nothing.
    // Removed items come with it.
    Event<SyncOperation, const Key&, const Item&> Changed;

    void ClearDirty() override {
        SyncMember::ClearDirty();
        _changes.clear();
    }
    void WriteChanges(WireWriter& writer) const override { writer(_changes); }
    void ReadChanges(WireReader& reader) override {
        for (const Change& change : reader.Read<std::vector<Change>>()) {
            // Apply comes first because it may throw. The refused change is then neither
            // remembered nor announced, while those before it in the same message stay applied.
            Apply(change);
            // Where changes are passed on, the next WriteChanges of this end has to contain them
            // too.
            if (IsPassedOn()) Remember(change);
            Changed(change.Operation, change.Place, change.Value);
        }
    }

protected:
    struct Change {
        // This default is what makes Do({}) a Clear.
        SyncOperation Operation = SyncOperation::Clear;
        Key Place{};
        Item Value{};

        template <class Wire>
        void Exchange(Wire& wire) {
            wire(Operation, Place, Value);
        }
    };

    void Do(Change change) {
        Apply(change);
        if (IsSent()) Remember(change);
        if (IsOnClient() || IsOnHost()) Changed(change.Operation, change.Place, change.Value);
    }
    // Throws a FormatException for a place that is not there.
    virtual void Apply(const Change& change) = 0;

private:
    void Remember(const Change& change) {
        MarkDirty();
        if (change.Operation != SyncOperation::Set || !TryReplace(change)) _changes.push_back(change);
    }
    // Whoever hears of all at once needs the last value alone. Places are the same since the last removal.
    bool TryReplace(const Change& change) {
        const auto isEnd = [&](const Change& last) {
            return last.Place == change.Place || last.Operation >= SyncOperation::Remove;
        };
        // Searches backwards and stops at the same place or at a removal, whichever is nearer.
        // After Add 0 "a", a Set 0 "b" turns the pending change into Add 0 "b". After Set 1 "x"
        // and Remove 0, a Set 1 "y" meets the removal first and is appended, because place 1 now
        // holds another item.
        const auto last = std::find_if(_changes.rbegin(), _changes.rend(), isEnd);
        const bool isKnown = last != _changes.rend() && last->Operation < SyncOperation::Remove;
        if (isKnown) last->Value = change.Value;
        return isKnown;
    }

    std::vector<Change> _changes;
};

template <class Key, class Value>
class SyncDictionary : public SyncCollection<Key, Value> {
    using Base = SyncCollection<Key, Value>;
    using typename Base::Change;

public:
    using Base::Base;

    const Dictionary<Key, Value>& Entries() const { return _entries; }
    const Value* Find(const Key& key) const { return _entries.Find(key); }
    void Set(const Key& key, Value value) {
        // The operation is chosen before the entry exists, so listeners can tell a new key from a
        // changed one.
        this->Do({_entries.ContainsKey(key) ? SyncOperation::Set : SyncOperation::Add, key, std::move(value)});
    }
    bool Remove(const Key& key) {
        const Value* value = Find(key);
        // The value is copied into the change before Apply erases the entry, so Changed can still
        // hand it out.
        if (value) this->Do({SyncOperation::Remove, key, *value});
        return value != nullptr;
    }
    void Clear() {
        // An empty dictionary neither sends nor announces anything.
        if (!_entries.empty()) this->Do({});
    }

    void WriteAll(WireWriter& writer) const override {
        writer(static_cast<std::uint32_t>(_entries.Count()));
        for (const auto& [key, value] : _entries) writer(key, value);
    }
    void ReadAll(WireReader& reader) override {
        _entries.Clear();
        for (std::size_t count = reader.ReadCount(); count > 0; --count) {
            // Read in a statement of its own, since C++ does not fix the order in which arguments
            // are evaluated, and the key was written first.
            const Key key = reader.template Read<Key>();
            _entries.Set(key, reader.template Read<Value>());
        }
    }

private:
    void Apply(const Change& change) override {
        if (change.Operation == SyncOperation::Clear) return _entries.Clear();
        if (change.Operation == SyncOperation::Remove) return static_cast<void>(_entries.Remove(change.Place));
        _entries.Set(change.Place, change.Value);
    }

    Dictionary<Key, Value> _entries;
};

template <class Item>
class SyncList : public SyncCollection<std::int32_t, Item> {
    using Base = SyncCollection<std::int32_t, Item>;
    using typename Base::Change;

public:
    using Base::Base;

    const std::vector<Item>& Items() const { return _items; }
    // The place tells listeners the new index; Apply appends without looking at it.
    void Add(Item item) { this->Do({SyncOperation::Add, Count(), std::move(item)}); }
    // Both throw a FormatException for an index that is not there.
    void Set(int index, Item item) { this->Do({SyncOperation::Set, index, std::move(item)}); }
    void RemoveAt(int index) {
        // An index outside the list gets an empty item here, so that nothing is read out of range,
        // and Apply then throws. In a list of three that happens from index 3 on.
        this->Do({SyncOperation::Remove, index, index >= 0 && index < Count() ? _items[Place(index)] : Item{}});
    }
    void Clear() {
        if (!_items.empty()) this->Do({});
    }

    void WriteAll(WireWriter& writer) const override { writer(_items); }
    void ReadAll(WireReader& reader) override { reader(_items); }

private:
    int Count() const { return static_cast<int>(_items.size()); }
    static std::size_t Place(int index) { return static_cast<std::size_t>(index); }

    void Apply(const Change& change) override {
        if (change.Operation == SyncOperation::Clear) return _items.clear();
        if (change.Operation == SyncOperation::Add) return _items.push_back(change.Value);
        // Clear and Add have returned by now. This check holds for local edits and for changes
        // from the network alike.
        if (change.Place < 0 || change.Place >= Count()) throw FormatException("The list has no such item.");
        if (change.Operation == SyncOperation::Set) {
            _items[Place(change.Place)] = change.Value;
        } else {
            // Later items move down by one, so index 2 becomes 1. That is why TryReplace does not
            // look past a removal.
            _items.erase(_items.begin() + change.Place);
        }
    }

    std::vector<Item> _items;
};

// The item is the place as well.
template <class Item>
class SyncSet : public SyncCollection<Item, bool> {
    using Base = SyncCollection<Item, bool>;
    using typename Base::Change;

public:
    using Base::Base;

    const std::vector<Item>& Items() const { return _items; }
    bool Contains(const Item& item) const { return std::ranges::find(_items, item) != _items.end(); }
    bool Add(const Item& item) {
        const bool isNew = !Contains(item);
        // The bool of the change keeps its default, false, and Apply does not read it.
        if (isNew) this->Do({SyncOperation::Add, item});
        return isNew;
    }
    bool Remove(const Item& item) {
        const bool isThere = Contains(item);
        if (isThere) this->Do({SyncOperation::Remove, item});
        return isThere;
    }
    void Clear() {
        if (!_items.empty()) this->Do({});
    }

    void WriteAll(WireWriter& writer) const override { writer(_items); }
    void ReadAll(WireReader& reader) override { reader(_items); }

private:
    void Apply(const Change& change) override {
        if (change.Operation == SyncOperation::Clear) return _items.clear();
        // Also done for an Add, so an item that arrives twice is still there once, now at the end:
        // a, b becomes b, a after adding a.
        std::erase(_items, change.Place);
        if (change.Operation == SyncOperation::Add) _items.push_back(change.Place);
    }

    std::vector<Item> _items;
};

}
