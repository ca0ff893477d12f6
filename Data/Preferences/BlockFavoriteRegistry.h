#pragma once

#include <vector>

#include "Data/Preferences/MarkRegistry.h"

namespace Nimb::Data {

// The slots for blocks that the player keeps at hand, filled from the first without gaps. Indexes of slots that are
// not filled throw an ArgumentOutOfRangeException.
class BlockFavoriteRegistry : public Object {
public:
    static constexpr int SlotCount = 10;
    // The answer for what has no slot.
    static constexpr int None = -1;

    explicit BlockFavoriteRegistry(PrefTable<BlockFavoriteEntry>& table);

    int Count() const { return static_cast<int>(_cachedState.size()); }
    BlockKey operator[](int index) const { return _cachedState[Checked(index)]; }
    bool Contains(BlockKey key) const { return GetIndex(key) != None; }
    // The first of its slots.
    int GetIndex(BlockKey key) const;
    auto begin() const { return _cachedState.begin(); }
    auto end() const { return _cachedState.end(); }

    // The slot that it got. A block may have several.
    int Add(BlockKey key);
    // The slot that it had. Those behind it move up.
    int Remove(BlockKey key);
    void RemoveAt(int index);
    void RemoveLast() { RemoveAt(Count() - 1); }
    void Replace(int index, BlockKey key);
    void Clear();

private:
    std::size_t Checked(int index) const;

    PrefTable<BlockFavoriteEntry>& _table;
    std::vector<BlockKey> _cachedState;
};

}
