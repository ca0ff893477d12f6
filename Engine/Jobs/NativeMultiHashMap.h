#pragma once

#include "Engine/Jobs/NativeTable.h"

namespace Nimb::Engine {

// Holds any number of values for each key.
template <class Key, class Value>
class NativeMultiHashMap : public NativeTable<Key, Value> {
    using Base = NativeTable<Key, Value>;
    using Base::Entries;
    using typename Base::Table;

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
    explicit NativeMultiHashMap(int capacity, Allocator allocator = Allocator::Persistent)
        : Base(capacity, allocator) {}

    // The values of one key, to loop over.
    ValueRange Values(const Key& key) const { return {{&Entries(), Entries().Find(key)}, {&Entries(), -1}}; }
    int CountValues(const Key& key) const {
        int count = 0;
        for ([[maybe_unused]] const Value& value : Values(key)) ++count;
        return count;
    }

    void Add(const Key& key, const Value& value) const { Entries().Add(key, value); }
    // How many values went.
    int Remove(const Key& key) const { return Entries().Remove(key); }
    ParallelWriter AsParallelWriter() const { return ParallelWriter(this->_table); }
};

}
