#pragma once

#include <algorithm>
#include <iterator>
#include <unordered_set>
#include <vector>

#include "Data/Preferences/Entries.h"
#include "Data/Preferences/PrefTable.h"
#include "Engine/Core/Object.h"

namespace Nimb::Data {

// Marks that all lie in memory, because lists ask for them with every cell. Changes go into the table at once.
template <class Entry>
class MarkRegistry : public Object {
public:
    using Key = KeyOfEntry<Entry>;

    explicit MarkRegistry(PrefTable<Entry>& table) : _table(table), _cached(table.ToHashSet(KeyIn<Entry>)) {}

    bool Any() const { return !_cached.empty(); }
    bool Contains(const Key& key) const { return _cached.contains(key); }
    void Add(const Key& key) {
        if (_cached.insert(key).second) _table.Insert(EntryOf<Entry>(key));
    }
    void TryRemove(Key key) {
        if (_cached.erase(key) > 0) _table.Delete(StoredKey<Entry>(key));
    }
    void Clear() {
        _cached.clear();
        _table.DeleteAll();
    }
    // In no particular order. Nothing may be added or removed on the way.
    auto begin() const { return _cached.begin(); }
    auto end() const { return _cached.end(); }

protected:
    template <class Predicate>
    void RemoveWhere(Predicate isToGo) {
        std::vector<Key> keys;
        std::ranges::copy_if(_cached, std::back_inserter(keys), isToGo);
        for (const Key& key : keys) TryRemove(key);
    }

private:
    PrefTable<Entry>& _table;
    std::unordered_set<Key> _cached;
};

// Marks for which the table is asked each time.
template <class Entry>
class StoredMarkRegistry : public Object {
public:
    using Key = KeyOfEntry<Entry>;

    explicit StoredMarkRegistry(PrefTable<Entry>& table) : _table(table) {}

    bool Contains(const Key& key) const { return _table.Any({&Entry::Key, StoredKey<Entry>(key)}); }

protected:
    PrefTable<Entry>& _table;
};

}
