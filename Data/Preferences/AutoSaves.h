#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "Base/Records/PlayMapPacked.h"
#include "Base/Records/StructureModel.h"
#include "Data/Preferences/MarkRegistry.h"

// Unfinished work, kept until it is saved or given up.
namespace Nimb::Data {

// Compares work by its bytes, which are always the same for the same work.
template <class Entry>
class AutoSaveRegistry : public Object {
public:
    using Key = KeyOfEntry<Entry>;

    explicit AutoSaveRegistry(PrefTable<Entry>& table) : _table(table) {}

    bool Has(const Key& key) const { return Find(key).has_value(); }
    void Delete(const Key& key) { _table.Delete(StoredKey<Entry>(key)); }

protected:
    std::optional<std::string> Find(const Key& key) const {
        const auto saved = _table.FirstOrDefault({&Entry::Key, StoredKey<Entry>(key)});
        return saved ? std::optional(std::string(saved->Bytes.begin(), saved->Bytes.end())) : std::nullopt;
    }
    bool TrySave(const Key& key, std::string_view bytes) {
        if (Find(key) == bytes) return false;
        auto entry = EntryOf<Entry>(key);
        entry.Bytes.assign(bytes.begin(), bytes.end());
        _table.InsertOrReplace(entry);
        return true;
    }

private:
    PrefTable<Entry>& _table;
};

// The buildings under construction.
class AttractionAutoSaveRegistry : public AutoSaveRegistry<AttractionAutoSaveEntry> {
public:
    using AutoSaveRegistry::AutoSaveRegistry;

    // False when it is saved already.
    bool TrySave(const SegmentGuid& segment, const StructureModel& structure);
    std::optional<StructureModel> TryGet(const SegmentGuid& segment) const;
};

// The play maps that the player edits.
class PlayMapAutoSaveRegistry : public AutoSaveRegistry<PlayMapAutoSaveEntry> {
public:
    using AutoSaveRegistry::AutoSaveRegistry;

    // False when it is saved already.
    bool TrySave(const PlayMapGuid& guid, const PlayMapPacked& map);
    // None when what was saved is the same as the current map.
    std::optional<PlayMapPacked> TryGet(const PlayMapGuid& guid, const PlayMapPacked& current) const;
};

}
