#pragma once

#include <cassert>
#include <memory>

#include "Engine/Jobs/HashTable.h"
#include "Engine/Jobs/NativeArray.h"

namespace Nimb::Engine {

// What the native maps have in common. Copies refer to the same entries, which live until the last copy is disposed of
// or gone.
template <class Key, class Value>
class NativeTable {
public:
    bool IsCreated() const { return _table != nullptr; }
    // The number of values of all keys.
    int Count() const { return Entries().Count(); }
    bool IsEmpty() const { return Count() == 0; }
    int Capacity() const { return Entries().Capacity(); }
    bool ContainsKey(const Key& key) const { return Entries().Find(key) >= 0; }
    void Clear() const { Entries().Clear(); }

    // Calls visit(key, value) for each value.
    template <class Visit>
    void ForEach(Visit&& visit) const {
        Entries().ForEach(std::forward<Visit>(visit));
    }
    // A key stands in it once for each of its values.
    NativeArray<Key> GetKeyArray(Allocator allocator = Allocator::Temp) const { return Entries().Keys(allocator); }

    void Dispose() { _table = nullptr; }

protected:
    using Table = HashTable<Key, Value>;

    NativeTable() = default;
    NativeTable(int capacity, Allocator allocator) {
        CheckAllocator(allocator);
        CheckLength(capacity);
        _table = std::make_shared<Table>(capacity);
    }
    Table& Entries() const {
        assert(IsCreated());
        return *_table;
    }

    std::shared_ptr<Table> _table;
};

}
