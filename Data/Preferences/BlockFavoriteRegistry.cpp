/*
 * Keeps the favourites twice: as a list in memory that answers reads, and as rows that carry the
 * position of a block. The constructor fills the list from the rows in order of Index; later
 * changes go to the list and then to the table.
 */
#include "Data/Preferences/BlockFavoriteRegistry.h"

namespace Nimb::Data {

BlockFavoriteRegistry::BlockFavoriteRegistry(PrefTable<BlockFavoriteEntry>& table) : _table(table) {
    std::vector<BlockFavoriteEntry> entries = table.ToList();
    std::ranges::sort(entries, {}, &BlockFavoriteEntry::Index);
    for (const BlockFavoriteEntry& entry : entries) _cachedState.emplace_back(entry.Key);
}

std::size_t BlockFavoriteRegistry::Checked(int index) const {
    if (index < 0 || index >= Count()) throw ArgumentOutOfRangeException("No such favourite: " + std::to_string(index));
    return static_cast<std::size_t>(index);
}

int BlockFavoriteRegistry::GetIndex(BlockKey key) const {
    const auto found = std::ranges::find(_cachedState, key);
    return found == _cachedState.end() ? None : static_cast<int>(found - _cachedState.begin());
}

int BlockFavoriteRegistry::Add(BlockKey key) {
    const int index = Count();
    if (index >= SlotCount) return None;
    _cachedState.push_back(key);
    _table.InsertOrReplace({index, key.GetValue()});
    return index;
}

int BlockFavoriteRegistry::Remove(BlockKey key) {
    const int index = GetIndex(key);
    if (index != None) RemoveAt(index);
    return index;
}

void BlockFavoriteRegistry::RemoveAt(int index) {
    _cachedState.erase(_cachedState.begin() + static_cast<std::ptrdiff_t>(Checked(index)));
    // One scope spans the deletion and the rewriting of the rows behind the slot. With A, B, C,
    // removing 1 deletes rows 1 and 2 and inserts C as 1; Count is already the shorter one here.
    const auto scope = _table.GetDatabase().BeginTransactionScope();
    _table.DeleteWhere({&BlockFavoriteEntry::Index, Compare::AtLeast, index});
    for (int i = index; i < Count(); ++i) _table.Insert({i, (*this)[i].GetValue()});
}

void BlockFavoriteRegistry::Replace(int index, BlockKey key) {
    _cachedState[Checked(index)] = key;
    _table.InsertOrReplace({index, key.GetValue()});
}

void BlockFavoriteRegistry::Clear() {
    _cachedState.clear();
    _table.DeleteAll();
}

}
