#pragma once

#include <vector>

#include "Data/Preferences/MarkRegistry.h"

// What the player liked or bought. None of it is ever taken back.
namespace Nimb::Data {

template <class Entry>
class BlueprintRegistry : public StoredMarkRegistry<Entry> {
public:
    using StoredMarkRegistry<Entry>::StoredMarkRegistry;

    void Add(const BlueprintGuid& blueprint) { this->_table.InsertOrReplace(EntryOf<Entry>(blueprint)); }
    std::vector<BlueprintGuid> ToList() const { return this->_table.ToList(KeyIn<Entry>); }
};

using BlueprintLikeRegistry = BlueprintRegistry<BlueprintLikeEntryV2>;

using BlueprintPurchaseRegistry = BlueprintRegistry<BlueprintPurchaseEntryV2>;

// Holds the play maps that the player has judged either way.
class PlayMapLikeRegistry : public StoredMarkRegistry<PlayMapLikeEntry> {
public:
    using StoredMarkRegistry::StoredMarkRegistry;

    bool IsLike(const PlayMapGuid& map) const;
    void Add(const PlayMapGuid& map, bool isLike);
    std::vector<PlayMapLikeEntry> ToList() const { return _table.ToList(); }
};

}
