#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

#include "Base/Records/PlayMapPacked.h"
#include "Base/Records/StructureModel.h"
#include "Data/Preferences/MarkRegistry.h"

// Unfinished work, kept until it is saved or given up.
namespace Nimb::Data {

// How work is packed, which the network knows: the same work always gives the same bytes.
template <class Work>
struct IAutoSaveCodec {
    virtual ~IAutoSaveCodec() = default;
    virtual std::vector<std::uint8_t> ToBytes(const Work& work) const = 0;
    virtual Work FromBytes(std::span<const std::uint8_t> bytes) const = 0;
};

template <class Entry, class Work>
class AutoSaveRegistry : public Object {
public:
    using Key = KeyOfEntry<Entry>;
    using Codec = IAutoSaveCodec<Work>;

    AutoSaveRegistry(PrefTable<Entry>& table, const Codec& codec) : _table(table), _codec(codec) {}

    // False when it is saved already.
    bool TrySave(const Key& key, const Work& work) {
        auto entry = EntryOf<Entry>(key);
        entry.Bytes = _codec.ToBytes(work);
        const auto saved = Find(key);
        if (saved && saved->Bytes == entry.Bytes) return false;
        _table.InsertOrReplace(entry);
        return true;
    }
    void Delete(const Key& key) { _table.Delete(StoredKey<Entry>(key)); }

protected:
    std::optional<Entry> Find(const Key& key) const {
        return _table.FirstOrDefault({&Entry::Key, StoredKey<Entry>(key)});
    }

    PrefTable<Entry>& _table;
    const Codec& _codec;
};

// The buildings under construction.
class AttractionAutoSaveRegistry : public AutoSaveRegistry<AttractionAutoSaveEntry, StructureModel> {
public:
    using AutoSaveRegistry::AutoSaveRegistry;

    std::optional<StructureModel> TryGet(const SegmentGuid& segment) const {
        const auto saved = Find(segment);
        return saved ? std::optional(_codec.FromBytes(saved->Bytes)) : std::nullopt;
    }
};

// The play maps that the player edits.
class PlayMapAutoSaveRegistry : public AutoSaveRegistry<PlayMapAutoSaveEntry, PlayMapPacked> {
public:
    using AutoSaveRegistry::AutoSaveRegistry;

    // None when what was saved is the same as the current map.
    std::optional<PlayMapPacked> TryGet(const PlayMapGuid& guid, const PlayMapPacked& current) const {
        const auto saved = Find(guid);
        if (!saved || saved->Bytes == _codec.ToBytes(current)) return std::nullopt;
        return _codec.FromBytes(saved->Bytes);
    }
};

}
