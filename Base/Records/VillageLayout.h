#pragma once

#include <optional>
#include <span>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "Base/Geometry/Site.h"

namespace Nimb::Base {

class VillageLayout;

// The file of a layout. Every list of an index map begins with a site or a site group, and those related to it follow.
struct VillageLayoutSerde {
    using IndexMap = std::vector<std::vector<int>>;

    std::optional<std::vector<SiteLayout>> Sites;
    std::optional<std::vector<SiteGroupLayout>> SiteGroups;
    std::vector<VillageSiteIndex> OwnedSites;
    std::optional<IndexMap> AdjacentSiteIndexMap;
    std::optional<IndexMap> AdjacentSiteGroupIndexMap;
    std::optional<IndexMap> SiteGroupIncludeSiteIndexMap;
    std::optional<IndexMap> AdjacentSiteBySiteGroupIndexMap;

    VillageLayout Bake() const;
    static void Describe(Record<VillageLayoutSerde>& record);
};

// For each place of a list, the indices that belong to it, all in one piece of memory.
template <class Index>
class IndexRelation {
public:
    IndexRelation() = default;
    // Each pair is a place and its indices.
    IndexRelation(std::size_t count, std::span<const std::pair<int, std::span<const int>>> entries) : _ranges(count) {
        for (const auto& [order, indices] : entries) {
            _ranges[static_cast<std::size_t>(order)] = {_buffer.size(), indices.size()};
            for (const int index : indices) _buffer.emplace_back(index);
        }
    }
    std::span<const Index> operator[](int order) const {
        const auto& [start, count] = _ranges[static_cast<std::size_t>(order)];
        return std::span(_buffer).subspan(start, count);
    }

private:
    std::vector<std::pair<std::size_t, std::size_t>> _ranges;
    std::vector<Index> _buffer;
};

// How a village is divided into sites and site groups. It never changes, so that any thread may read it. Its order is
// that of the file. Lookups throw a KeyNotFoundException for what the layout does not hold.
class VillageLayout {
public:
    // Throws an ArgumentNullException when the file lacks a list, an IndexOutOfRangeException for an empty list in an
    // index map, a KeyNotFoundException for one that begins with an unknown index and an ArgumentException for an index
    // that stands twice. The last index map may be missing, which logs an error.
    explicit VillageLayout(const VillageLayoutSerde& file);

    std::span<const SiteLayout> Sites() const { return _sites; }
    std::span<const SiteGroupLayout> SiteGroups() const { return _siteGroups; }
    // Those that a new village owns.
    std::span<const VillageSiteIndex> OwnedSites() const { return _ownedSites; }
    int SiteCount() const { return static_cast<int>(_sites.size()); }

    const SiteLayout& operator[](VillageSiteIndex site) const;
    const SiteGroupLayout& operator[](SiteGroupIndex group) const;
    // Null for a site that is not there.
    const SiteLayout* TryGet(VillageSiteIndex site) const;
    int GetOrderIndexForSiteIndex(VillageSiteIndex site) const;
    int GetOrderIndexForSiteGroupIndex(SiteGroupIndex group) const;

    std::span<const VillageSiteIndex> GetAdjacentSiteIndexes(VillageSiteIndex site) const;
    std::span<const SiteGroupIndex> GetAdjacentSiteGroupIndexes(SiteGroupIndex group) const;
    std::span<const VillageSiteIndex> GetIncludeSiteIndexes(SiteGroupIndex group) const;
    std::span<const VillageSiteIndex> GetAdjacentSiteBySiteGroupIndexes(SiteGroupIndex group) const;

    // Steps by the size of the site, so that it finds the neighbours on a grid of equal sites.
    std::optional<VillageSiteIndex> TryGetRelativeCoordSiteIndex(VillageSiteIndex site, int x, int y) const;

private:
    std::vector<SiteLayout> _sites;
    std::vector<SiteGroupLayout> _siteGroups;
    std::vector<VillageSiteIndex> _ownedSites;
    std::unordered_map<VillageSiteIndex, int> _siteIndexToOrderMap;
    std::unordered_map<SiteGroupIndex, int> _siteGroupIndexToOrderMap;
    std::unordered_map<CChunk2, int> _siteChunkToOrderMap;
    IndexRelation<VillageSiteIndex> _adjacentSites;
    IndexRelation<SiteGroupIndex> _adjacentSiteGroups;
    IndexRelation<VillageSiteIndex> _siteGroupIncludeSites;
    IndexRelation<VillageSiteIndex> _adjacentSitesBySiteGroup;
};

namespace VillageLayoutUtils {

// Adds the sites that touch this one, be it at a corner, in the order of the layout.
void CollectNearbySites(const VillageLayout& layout, VillageSiteIndex index, std::vector<SiteLayout>& result);
std::unordered_set<VillageSiteIndex> CollectNotOwnedSiteInUnlockedSiteGroups(
    const VillageLayout& layout, SiteGroupBitField unlockedGroups, std::span<const VillageSiteIndex> ownedSites);

}

}
