/*
 * Reads and writes verdicts on play maps directly in the table. A map without an entry counts as
 * not liked, yet a stored dislike still makes Contains true.
 */
#include "Data/Preferences/Likes.h"

namespace Nimb::Data {

bool PlayMapLikeRegistry::IsLike(const PlayMapGuid& map) const {
    const auto entry = _table.FirstOrDefault({&PlayMapLikeEntry::Key, map.ToString()});
    return entry && entry->IsLike;
}

void PlayMapLikeRegistry::Add(const PlayMapGuid& map, bool isLike) {
    auto entry = EntryOf<PlayMapLikeEntry>(map);
    entry.IsLike = isLike;
    _table.InsertOrReplace(entry);
}

}
