#pragma once

#include <cassert>
#include <memory>

#include "Engine/Core/Errors.h"
#include "Engine/Jobs/HashTable.h"
#include "Engine/Jobs/NativeArray.h"

namespace Nimb::Engine {

// Copies refer to the same entries, which live until the last copy is disposed of or gone.
template <class Key, class Value>
class NativeHashMap {
    using Table = HashTable<Key, Value>;

public:
    // For jobs that add from several threads at once, to a map that was given room for all of it. Nothing may read the
    // map meanwhile.
    class ParallelWriter {
    public:
        bool TryAdd(const Key& key, const Value& value) const { return _table->TryAddParallel(key, value); }

    private:
        friend class NativeHashMap;
        explicit ParallelWriter(std::shared_ptr<Table> table) : _table(std::move(table)) {}
        std::shared_ptr<Table> _table;
    };

    NativeHashMap() = default;
    explicit NativeHashMap(int capacity, Allocator allocator = Allocator::Persistent) {
        CheckAllocator(allocator);
        CheckLength(capacity);
        _table = std::make_shared<Table>(capacity);
    }

    bool IsCreated() const { return _table != nullptr; }
    int Count() const { return Entries().Count(); }
    bool IsEmpty() const { return Count() == 0; }
    int Capacity() const { return Entries().Capacity(); }

    bool ContainsKey(const Key& key) const { return Entries().Find(key) >= 0; }
    // Null when there is none.
    Value* Find(const Key& key) const {
        const int entry = Entries().Find(key);
        return entry < 0 ? nullptr : &Entries().ValueAt(entry);
    }
    // Throws a KeyNotFoundException when there is none.
    Value& operator[](const Key& key) const {
        if (Value* value = Find(key)) return *value;
        throw KeyNotFoundException("The map does not hold the key.");
    }

    bool TryAdd(const Key& key, const Value& value) const {
        if (ContainsKey(key)) return false;
        Entries().Add(key, value);
        return true;
    }
    void Set(const Key& key, const Value& value) const {
        if (Value* found = Find(key)) {
            *found = value;
        } else {
            Entries().Add(key, value);
        }
    }
    bool Remove(const Key& key) const { return Entries().Remove(key) > 0; }
    void Clear() const { Entries().Clear(); }
    ParallelWriter AsParallelWriter() const { return ParallelWriter(_table); }

    // Calls visit(key, value) for each entry.
    template <class Visit>
    void ForEach(Visit&& visit) const {
        Entries().ForEach(std::forward<Visit>(visit));
    }
    NativeArray<Key> GetKeyArray(Allocator allocator = Allocator::Temp) const { return Entries().Keys(allocator); }
    NativeArray<Value> GetValueArray(Allocator allocator = Allocator::Temp) const {
        return Entries().Values(allocator);
    }

    void Dispose() { _table = nullptr; }

private:
    Table& Entries() const {
        assert(IsCreated());
        return *_table;
    }

    std::shared_ptr<Table> _table;
};

}
