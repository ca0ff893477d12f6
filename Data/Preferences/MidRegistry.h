#pragma once

#include "Data/Preferences/MarkRegistry.h"

namespace Nimb::Data {

// A list of other players.
template <class Entry>
class MidRegistry : public StoredMarkRegistry<Entry> {
public:
    using StoredMarkRegistry<Entry>::StoredMarkRegistry;

    // Throws a SqliteException for a player who is there already.
    void Add(const Mid& mid) { this->_table.Insert(EntryOf<Entry>(mid)); }
    void TryRemove(const Mid& mid) {
        if (this->Contains(mid)) this->_table.Delete(StoredKey<Entry>(mid));
    }
    void Clear() { this->_table.DeleteAll(); }
};

using FollowUserMidRegistry = MidRegistry<FollowUserMidEntry>;
using FollowerUserMidRegistry = MidRegistry<FollowerUserMidEntry>;

}
