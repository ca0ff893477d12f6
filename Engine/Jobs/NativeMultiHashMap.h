#pragma once

#include <cassert>
#include <memory>

#include "Engine/Jobs/HashTable.h"
#include "Engine/Jobs/NativeArray.h"

namespace Nimb::Engine {

// Holds any number of values for each key. Copies refer to the same entries, which live until the last copy is disposed
// of or gone.
template <class Key, class Value>
class NativeMultiHashMap {
    using Table = HashTable<Key, Value>;

public:
    // For jobs that add from several threads at once, to a map that was given room for all of it. Nothing may read the
    // map meanwhile.
    class ParallelWriter {
    public:
        void Add(const Key& key, const Value& value) const { _table->AddParallel(key, value); }
        // Many times faster than one after the other, for which the threads have to wait for each other.
        void AddRange(std::span<const std::pair<Key, Value>> values) const { _table->AddRangeParallel(values); }

    private:
        friend class NativeMultiHashMap;
        explicit ParallelWriter(std::shared_ptr<Table> table) : _table(std::move(table)) {}
        std::shared_ptr<Table> _table;
    };

    class ValueIterator {
    public:
        ValueIterator(const Table* table, int entry) : _table(table), _entry(entry) {}
        Value& operator*() const { return _table->ValueAt(_entry); }
        ValueIterator& operator++() {
            _entry = _table->FindNext(_entry);
            return *this;
        }
        bool operator==(const ValueIterator& other) const { return _entry == other._entry; }

    private:
        const Table* _table;
        int _entry;
    };
    struct ValueRange {
        ValueIterator First, Last;
        ValueIterator begin() const { return First; }
        ValueIterator end() const { return Last; }
    };

    NativeMultiHashMap() = default;
    explicit NativeMultiHashMap(int capacity, Allocator allocator = Allocator::Persistent) {
        CheckAllocator(allocator);
        CheckLength(capacity);
        _table = std::make_shared<Table>(capacity);
    }

    bool IsCreated() const { return _table != nullptr; }
    // The number of values of all keys.
    int Count() const { return Entries().Count(); }
    bool IsEmpty() const { return Count() == 0; }
    int Capacity() const { return Entries().Capacity(); }
    bool ContainsKey(const Key& key) const { return Entries().Find(key) >= 0; }

    // The values of one key, to loop over.
    ValueRange Values(const Key& key) const { return {{_table.get(), Entries().Find(key)}, {_table.get(), -1}}; }
    int CountValues(const Key& key) const {
        int count = 0;
        for ([[maybe_unused]] const Value& value : Values(key)) ++count;
        return count;
    }

    void Add(const Key& key, const Value& value) const { Entries().Add(key, value); }
    // How many values went.
    int Remove(const Key& key) const { return Entries().Remove(key); }
    void Clear() const { Entries().Clear(); }
    ParallelWriter AsParallelWriter() const { return ParallelWriter(_table); }

    // Calls visit(key, value) for each value.
    template <class Visit>
    void ForEach(Visit&& visit) const {
        Entries().ForEach(std::forward<Visit>(visit));
    }
    // A key stands in it once for each of its values.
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
