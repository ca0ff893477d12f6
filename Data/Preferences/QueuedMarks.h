#pragma once

#include <unordered_set>

#include "Data/Preferences/MarkRegistry.h"

// "New" marks that come by the hundred with a single reward. They show at once and are written with the next Flush.
namespace Nimb::Data {

template <class Entry>
class QueuedMarkRegistry : public Object {
public:
    using Key = KeyOfEntry<Entry>;

    explicit QueuedMarkRegistry(PrefTable<Entry>& table) : _table(table), _cached(table.ToHashSet(KeyIn<Entry>)) {}

    bool Any() const { return !_cached.empty(); }
    bool Contains(Key key) const { return _cached.contains(key); }
    bool TryAdd(Key key) {
        if (!_cached.insert(key).second) return false;
        _entriesToAdd.insert(key);
        _entriesToRemove.erase(key);
        return true;
    }
    // Throws a SqliteException. What was to be written then stays for the next time.
    void Flush() {
        {
            const auto scope = _table.GetDatabase().BeginTransactionScope();
            for (const Key key : _entriesToAdd) _table.InsertOrReplace(EntryOf<Entry>(key));
            for (const Key key : _entriesToRemove) _table.Delete(StoredKey<Entry>(key));
        }
        for (const Key key : _entriesToRemove) _cached.erase(key);
        _entriesToAdd.clear();
        _entriesToRemove.clear();
    }
    void ClearAndFlush() {
        _table.DeleteAll();
        _cached.clear();
        _entriesToAdd.clear();
        _entriesToRemove.clear();
    }

protected:
    bool QueueRemoval(Key key) {
        if (_cached.erase(key) == 0) return false;
        _entriesToAdd.erase(key);
        _entriesToRemove.insert(key);
        return true;
    }

    PrefTable<Entry>& _table;
    std::unordered_set<Key> _cached;
    std::unordered_set<Key> _entriesToAdd;
    std::unordered_set<Key> _entriesToRemove;
};

// The blocks that are new in the collection book.
class NewBlockRegistry : public QueuedMarkRegistry<NewBlockEntry> {
public:
    using QueuedMarkRegistry::QueuedMarkRegistry;

    // Writes nothing when the block is not new.
    void RemoveAndFlush(BlockKey key) {
        if (QueueRemoval(key)) Flush();
    }
};

template <class Entry>
class InventoryMarkRegistry : public QueuedMarkRegistry<Entry> {
public:
    using QueuedMarkRegistry<Entry>::QueuedMarkRegistry;

    void Remove(KeyOfEntry<Entry> key) { this->QueueRemoval(key); }
    void RemoveAndFlush(KeyOfEntry<Entry> key) {
        Remove(key);
        this->Flush();
    }
};

using NewInventoryBlockRegistry = InventoryMarkRegistry<NewInventoryBlockEntry>;

using NewInventoryFunctionalItemRegistry = InventoryMarkRegistry<NewInventoryFunctionalItemEntryV2>;

// The blocks that the player has not yet met when building.
class BlockFirstUseRegistry : public QueuedMarkRegistry<BlockFirstUseEntry> {
public:
    using QueuedMarkRegistry::QueuedMarkRegistry;

    void AddToReserve(BlockKey key) { TryAdd(key); }
    bool TryRemoveToReserve(BlockKey key) { return QueueRemoval(key); }
    // The marks show until they are flushed.
    void RemoveAllToReserve() {
        _entriesToAdd.clear();
        _entriesToRemove.insert(_cached.begin(), _cached.end());
    }

    auto begin() const { return _cached.begin(); }
    auto end() const { return _cached.end(); }
};

}
