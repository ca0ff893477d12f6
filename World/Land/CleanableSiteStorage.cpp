/*
 * Keeps the sites next to the player's land that can be cleaned now, once as indices for lookup
 * and once as layouts in the order they were found. Reset starts it for a cell; until then the
 * update methods do nothing. Afterwards they add sites after an expansion, a finished collection
 * or an unlock, and call OnUpdated.
 */
#include "World/Land/CleanableSiteStorage.h"

#include "Base/Records/VillageLayout.h"
#include "Data/Tables/Village/ResourcePropRichTable.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "Model/Records/Village/SiteRecords.h"
#include "World/Land/SiteCleanConditionChecker.h"

namespace Nimb::Game {

CleanableSiteStorage::CleanableSiteStorage(const VillageLayout& layout, SiteCleanRecordSet& cleanRecords,
                                           const SiteCleanConditionChecker& conditions,
                                           const ResourcePropRichTable& resourceProps)
    : _layout(layout), _cleanRecords(cleanRecords), _conditions(conditions), _resourceProps(resourceProps) {}

const SiteSet& CleanableSiteStorage::GetAdjacentSites() const { return _cleanRecords.GetAdjacentSites(_layout); }

SiteSet CleanableSiteStorage::GetCollectingSiteIndices() const {
    // A copy, so the records stay untouched; what is left are the adjacent sites that cannot be
    // cleaned yet.
    SiteSet sites = GetAdjacentSites();
    for (const VillageSiteIndex site : _indices) sites.erase(site);
    return sites;
}

std::vector<SiteLayout> CleanableSiteStorage::CollectOwnedSiteLayouts() const {
    std::vector<SiteLayout> sites;
    for (const VillageSiteIndex site : _cleanRecords.GetOwnedSites()) {
        // Owned sites that the layout does not know are skipped.
        if (const SiteLayout* known = _layout.TryGet(site)) sites.push_back(*known);
    }
    return sites;
}

void CleanableSiteStorage::Reset(const FCell2& cell) {
    _isInitialized = true;
    _cell = cell;
    // Sites that could be cleaned before stay so until they are the player's.
    std::erase_if(_layouts, [this](const SiteLayout& site) { return !GetAdjacentSites().contains(site.Index); });
    std::erase_if(_indices, [this](VillageSiteIndex site) { return !GetAdjacentSites().contains(site); });
    for (const VillageSiteIndex site : GetAdjacentSites()) {
        if (IsCleanable(site)) Add(site);
    }
    OnUpdated();
}

void CleanableSiteStorage::UpdateAfterExpand(VillageSiteIndex expanded) {
    if (!_isInitialized) return;
    _indices.erase(expanded);
    std::erase_if(_layouts, [expanded](const SiteLayout& site) { return site.Index == expanded; });
    // The rect is widened by one so that sites bordering on the expanded one overlap it; only
    // those are checked again.
    const CChunkRect nearby = _layout[expanded].Rect().Expand(1);
    for (const VillageSiteIndex site : GetAdjacentSites()) {
        if (site != expanded && _layout[site].Rect().Overlaps(nearby) && IsCleanable(site)) Add(site);
    }
    OnUpdated();
}

void CleanableSiteStorage::UpdateAfterResourcePropCollectComplete(VillageSiteIndex collected) {
    if (!_isInitialized || !GetAdjacentSites().contains(collected)) return;
    if (IsCleanable(collected)) Add(collected);
    OnUpdated();
}

std::vector<SiteLayout> CleanableSiteStorage::UpdateUnlocked() {
    if (!_isInitialized) return {};
    const std::size_t knownCount = _layouts.size();
    for (const VillageSiteIndex site : GetAdjacentSites()) {
        if (IsCleanable(site)) Add(site);
    }
    // Add only appends, so everything after the known count is new.
    std::vector<SiteLayout> added(_layouts.begin() + static_cast<std::ptrdiff_t>(knownCount), _layouts.end());
    OnUpdated();
    return added;
}

bool CleanableSiteStorage::IsCleanable(VillageSiteIndex site) {
    const SiteLayout& layout = _layout[site];
    // Known sites answer false, which keeps them from being added twice. The adjacency check is
    // skipped because the callers only pass adjacent sites.
    if (_indices.contains(site) || !_conditions.Check(layout, SiteCleanConditionChecker::AdjacentCheck::Skipped)) {
        return false;
    }
    // May add a record for the site, so it is asked only after the conditions are met.
    const int collected = _cleanRecords.GetOrAddCleanableSite(site).CollectingCount;
    return _resourceProps.GetRewardInfo(layout).IsCleanEnable(collected);
}

void CleanableSiteStorage::Add(VillageSiteIndex site) {
    // Indices and layouts must always hold the same sites.
    _indices.insert(site);
    _layouts.push_back(_layout[site]);
}

}
