#pragma once

#include "Engine/Core/Errors.h"
#include "Engine/Jobs/NativeTable.h"

namespace Nimb::Engine {

// Holds one value for each key.
template <class Key, class Value>
class NativeHashMap : public NativeTable<Key, Value> {
    using Base = NativeTable<Key, Value>;
    using Base::Entries;
    using typename Base::Table;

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
    explicit NativeHashMap(int capacity, Allocator allocator = Allocator::Persistent) : Base(capacity, allocator) {}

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
        if (this->ContainsKey(key)) return false;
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
    ParallelWriter AsParallelWriter() const { return ParallelWriter(this->_table); }
};

}
