#pragma once

#include <optional>
#include <unordered_set>

#include "Base/Geometry/Site.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

namespace Nimb::Base {

class VillageLayout;
struct SiteCleanRecordSetSerde;

}

// How far the player has restored the land.
namespace Nimb::Model {

struct SiteCleanRecord {
    Base::VillageSiteIndex VillageSiteIndex;
    // What was collected there so far.
    int CollectingCount = 0;
    bool IsCleaned = false;

    SiteCleanRecord() = default;
    SiteCleanRecord(Base::VillageSiteIndex index, int collectingCount, bool isCleaned)
        : VillageSiteIndex(index), CollectingCount(collectingCount), IsCleaned(isCleaned) {}
    explicit SiteCleanRecord(const Protocol::ProtoSiteCleanInfo& info);

    int CountRemaining(int total) const { return total - CollectingCount; }
    bool IsCompleteCollect(int total) const { return !IsCollectable(total); }
    bool IsCollectable(int total) const { return CountRemaining(total) > 0; }
    // What is left: 1 at the start, 0 at the end.
    float GetCollectProgress(int total) const {
        return static_cast<float>(CountRemaining(total)) / static_cast<float>(total);
    }
};

Protocol::ProtoSiteCleanInfo Marshal(const SiteCleanRecord& record);

// The cleaned sites belong to the player. The sets that are returned are the record's own: copy them before a commit.
class SiteCleanRecordSet {
public:
    using Sites = std::unordered_set<VillageSiteIndex>;
    using Chunks = std::unordered_set<CChunk2>;

    SiteCleanRecordSet() = default;
    // Throws an ArgumentException for a site that comes twice.
    explicit SiteCleanRecordSet(const ProtoList<Protocol::ProtoSiteCleanFlagInfo>& flags);
    explicit SiteCleanRecordSet(const SiteCleanRecordSetSerde& file);

    int OwnedSiteCount() const { return static_cast<int>(_ownedSites.size()); }
    bool IsOwnedSite(VillageSiteIndex index) const { return _ownedSites.contains(index); }
    const Sites& GetOwnedSites() const { return _ownedSites; }

    // Those that are being cleaned.
    const Dictionary<VillageSiteIndex, SiteCleanRecord>& ProgressSites() const { return _progressSites; }
    SiteCleanRecord& GetOrAddCleanableSite(VillageSiteIndex index);
    // Null when there is none.
    const SiteCleanRecord* TryGetProgressSite(VillageSiteIndex index) const { return _progressSites.Find(index); }
    void Update(VillageSiteIndex index, int collectingCount, bool isCleaned);

    // Always pass the layout of the village. Sites that it does not know are left out; the first one is logged.
    const Chunks& GetOwnedChunks(const VillageLayout& layout) const;
    const Sites& GetAdjacentSites(const VillageLayout& layout) const;

private:
    // Holds as long as no site is added.
    template <class Set>
    struct Cache {
        Set Values;
        int Version = -1;
    };

    void AddChunksOf(VillageSiteIndex index, const VillageLayout& layout) const;

    Sites _ownedSites;
    Dictionary<VillageSiteIndex, SiteCleanRecord> _progressSites;
    mutable Cache<Chunks> _ownedChunks;
    mutable Cache<Sites> _adjacentSites;
    mutable bool _hasLoggedMissingSite = false;
};

class SiteGroupUnlockRecord {
public:
    SiteGroupUnlockRecord() = default;
    explicit SiteGroupUnlockRecord(SiteGroupBitField unlocked) : _unlocked(unlocked) {}

    int Count() const { return _unlocked.Count(); }
    SiteGroupBitField Get() const { return _unlocked; }
    bool IsUnlocked(SiteGroupIndex index) const { return _unlocked.IsSet(index); }
    bool IsLocked(SiteGroupIndex index) const { return !IsUnlocked(index); }
    void Unlock(SiteGroupIndex index) { _unlocked.Set(index); }
    // The locked groups beside the unlocked ones.
    SiteGroupBitField GetAdjacentSiteGroupIndexes(const VillageLayout& layout) const;

private:
    SiteGroupBitField _unlocked;
};

}
