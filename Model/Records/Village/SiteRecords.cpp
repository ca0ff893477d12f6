/*
 * Holds the sites that are cleaned and those still in progress, read from flag strings or from a
 * file, along with the unlocked site groups. Update moves a site from progress to owned once it is
 * clean. The owned chunks and the adjacent sites are derived from the owned sites on demand and
 * cached under the number of owned sites, so a newly owned site makes both stale. The neighbours
 * of unlocked groups are worked out anew on each call.
 */
#include "Model/Records/Village/SiteRecords.h"

#include "Base/Records/NPCVillageFiles.h"
#include "Base/Records/VillageLayout.h"
#include "Base/Types/DebugLogger.h"
#include "Base/Types/SharedRecords.h"
#include "Engine/Core/Text.h"
#include "Protocol/Entities/Site.pb.h"

namespace Nimb::Model {

namespace {

namespace Flags = NimbCommon::Shared::CommonSiteCleanFlag;

constexpr DebugLogger siteCleanLogger("SiteCleanRecordSet");

}

SiteCleanRecord::SiteCleanRecord(const Protocol::ProtoSiteCleanInfo& info)
    : SiteCleanRecord(Base::VillageSiteIndex(info.siteindex()), info.collectingcount(), info.iscleaned()) {}

Protocol::ProtoSiteCleanInfo Marshal(const SiteCleanRecord& record) {
    Protocol::ProtoSiteCleanInfo message;
    message.set_siteindex(record.VillageSiteIndex.GetValue());
    message.set_collectingcount(record.CollectingCount);
    message.set_iscleaned(record.IsCleaned);
    return message;
}

SiteCleanRecordSet::SiteCleanRecordSet(const ProtoList<Protocol::ProtoSiteCleanFlagInfo>& flags) {
    for (const auto& shard : flags) {
        // Starts again at 0 for each shard, since ConvertSiteIndex takes the place within the
        // shard. It moves on for clean sites too, or the later characters would land on the wrong
        // sites.
        int place = 0;
        // One character for each site: either that it is clean, or how much was collected, counted on from the digits.
        for (const char16_t flag : ToUtf16(shard.flags())) {
            const VillageSiteIndex index(Flags::ConvertSiteIndex(shard.shardkey(), place++));
            if (flag == char16_t{Flags::FLAG_CLEAN_COMPLETE[0]}) {
                _ownedSites.insert(index);
            } else {
                // '3' gives 3, and counts above 9 use the characters after the digits: ':' gives
                // 10.
                _progressSites.Add(index, {index, flag - u'0', false});
            }
        }
    }
}

SiteCleanRecordSet::SiteCleanRecordSet(const SiteCleanRecordSetSerde& file)
    : _ownedSites(file.CleanedSites.begin(), file.CleanedSites.end()) {
    for (const SiteCleanRecordSerde& site : file.CleaningSites) {
        _progressSites.Add(site.VillageSiteIndex, {site.VillageSiteIndex, site.CollectingCount, site.IsCleaned});
    }
}

// A site that is already in progress keeps its count; a new one starts at 0. The caller gets the
// stored record and can change it directly.
SiteCleanRecord& SiteCleanRecordSet::GetOrAddCleanableSite(VillageSiteIndex index) {
    return *_progressSites.TryAdd(index, {index, 0, false}).first;
}

void SiteCleanRecordSet::Update(VillageSiteIndex index, int collectingCount, bool isCleaned) {
    if (!isCleaned) {
        // Progress leaves the owned sites alone, so the caches stay valid.
        _progressSites.Set(index, {index, collectingCount, false});
    } else if (_ownedSites.insert(index).second) {
        _progressSites.Remove(index);
    }
}

const SiteCleanRecordSet::Chunks& SiteCleanRecordSet::GetOwnedChunks(const VillageLayout& layout) const {
    // The version starts at -1, so the first call fills the cache even with no owned site.
    // Comparing counts is enough because owned sites are only ever added: going from 4 to 5
    // rebuilds it. The layout is not part of the comparison.
    if (_ownedChunks.Version != OwnedSiteCount()) {
        _ownedChunks = {{}, OwnedSiteCount()};
        for (const VillageSiteIndex index : _ownedSites) AddChunksOf(index, layout);
    }
    return _ownedChunks.Values;
}

// Const because it writes only to mutable members, on behalf of GetOwnedChunks.
void SiteCleanRecordSet::AddChunksOf(VillageSiteIndex index, const VillageLayout& layout) const {
    if (const SiteLayout* site = layout.TryGet(index)) {
        site->Rect().AddAllChunksTo(_ownedChunks.Values);
    } else if (!std::exchange(_hasLoggedMissingSite, true)) {
        // The text says that the index has no SiteLayout and that later errors are not shown.
        siteCleanLogger.Error("SiteIndex 에 해당하는 SiteLayout 이 없습니다. 이후 에러는 표시하지 않습니다: " +
                              index.ToString());
    }
}

const SiteCleanRecordSet::Sites& SiteCleanRecordSet::GetAdjacentSites(const VillageLayout& layout) const {
    if (_adjacentSites.Version != OwnedSiteCount()) {
        _adjacentSites = {{}, OwnedSiteCount()};
        for (const VillageSiteIndex owned : _ownedSites) {
            // Left out of the chunks as well.
            if (!layout.TryGet(owned)) continue;
            for (const VillageSiteIndex site : layout.GetAdjacentSiteIndexes(owned)) {
                // A site beside several owned ones is kept once, as this is a set.
                if (!IsOwnedSite(site)) _adjacentSites.Values.insert(site);
            }
        }
    }
    return _adjacentSites.Values;
}

// If group 1 is unlocked and lies beside 2 and 3, of which 3 is unlocked too, only 2 is set.
SiteGroupBitField SiteGroupUnlockRecord::GetAdjacentSiteGroupIndexes(const VillageLayout& layout) const {
    SiteGroupBitField adjacent;
    for (const SiteGroupLayout& group : layout.SiteGroups()) {
        if (IsLocked(group.Index)) continue;
        for (const SiteGroupIndex neighbour : layout.GetAdjacentSiteGroupIndexes(group.Index)) {
            if (IsLocked(neighbour)) adjacent.Set(neighbour);
        }
    }
    return adjacent;
}

}
