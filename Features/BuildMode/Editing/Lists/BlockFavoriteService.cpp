/*
 * Changes the stored favourites first and raises the matching event afterwards, so a listener that
 * reads them back finds the new state.
 */
#include "Features/BuildMode/Editing/Lists/BlockFavoriteService.h"

namespace Nimb::Game {

std::optional<BlockKey> BlockFavoriteService::TryGet(int index) const {
    // Only the upper end is checked, so the index must not be negative.
    return index < _favorites.Count() ? std::optional(_favorites[index]) : std::nullopt;
}

void BlockFavoriteService::Add(BlockKey key) {
    if (IsFull()) return;
    const int index = _favorites.Add(key);
    OnAdd(index, key);
}

bool BlockFavoriteService::Remove(BlockKey key) {
    if (!Has(key)) return false;
    RemoveAt(_favorites.GetIndex(key));
    return true;
}

void BlockFavoriteService::RemoveAt(int index) {
    _favorites.RemoveAt(index);
    OnRemove(index);
}

void BlockFavoriteService::ClearAll() {
    _favorites.Clear();
    OnReplaceAll();
}

}
