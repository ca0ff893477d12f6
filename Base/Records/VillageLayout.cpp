/*
 * Bakes the lists of a layout file into a village layout and answers queries about it. The
 * constructor copies the lists, numbers sites and groups by their place in them, and turns each
 * index map into a relation addressed by those numbers. A query first translates an index into its
 * place and then reads the list or relation there. The utilities at the end use only the public
 * queries of a finished layout.
 */
#include "Base/Records/VillageLayout.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Errors.h"
#include "Engine/Records/Record.h"

namespace Nimb::Base {

namespace {

template <class Index>
using OrderMap = std::unordered_map<Index, int>;

template <class T>
const T& Require(const std::optional<T>& list, std::string_view name) {
    if (!list) throw ArgumentNullException("The village layout lacks its " + std::string(name));
    return *list;
}

template <class Index>
int FindOrder(const OrderMap<Index>& orders, Index index) {
    const auto found = orders.find(index);
    if (found == orders.end()) {
        throw KeyNotFoundException("The village layout has no " + TypeName<Index>() + " " + index.ToString());
    }
    return found->second;
}

template <class Layout, class Index>
OrderMap<Index> MapOrders(const std::vector<Layout>& layouts, Index Layout::* index) {
    OrderMap<Index> orders;
    orders.reserve(layouts.size());
    for (const Layout& layout : layouts) {
        // The size is taken before the insertion, so the places count 0, 1, 2 and match the
        // positions in the vector. Going on after a duplicate would leave all later places one too
        // low, hence the exception.
        if (!orders.emplace(layout.*index, static_cast<int>(orders.size())).second) {
            throw ArgumentException("The village layout has two of " + (layout.*index).ToString());
        }
    }
    return orders;
}

// Splits each list into its owner, translated into a place, and the related indices. With the
// sites 10, 20 and 30 in this order, the list [20, 10, 30] gives place 1 with 10 and 30. Only the
// owner is looked up; the related indices are stored as they stand.
template <class Related, class Owner>
IndexRelation<Related> BuildRelation(const VillageLayoutSerde::IndexMap& map, const OrderMap<Owner>& orders) {
    std::vector<std::pair<int, std::span<const int>>> entries;
    entries.reserve(map.size());
    for (const std::vector<int>& entry : map) {
        if (entry.empty()) throw IndexOutOfRangeException("The village layout relates sites to nothing.");
        entries.emplace_back(FindOrder(orders, Owner(entry.front())), std::span(entry).subspan(1));
    }
    // The count covers every owner, so that one without a list gets an empty span. The entries
    // point into the map, which must live until the relation has copied the numbers.
    return {orders.size(), entries};
}

}

VillageLayout VillageLayoutSerde::Bake() const { return VillageLayout(*this); }

void VillageLayoutSerde::Describe(Record<VillageLayoutSerde>& record) {
    using Self = VillageLayoutSerde;
    record.Fields<&Self::Sites, &Self::SiteGroups, &Self::OwnedSites, &Self::AdjacentSiteIndexMap,
                  &Self::AdjacentSiteGroupIndexMap, &Self::SiteGroupIncludeSiteIndexMap,
                  &Self::AdjacentSiteBySiteGroupIndexMap>();
}

// Members are initialised in the order of their declaration, so the lists must stay declared
// before the maps that are built from them. Two sites with the same ChunkMin are refused just like
// two with the same index.
VillageLayout::VillageLayout(const VillageLayoutSerde& file)
    : _sites(Require(file.Sites, "Sites")),
      _siteGroups(Require(file.SiteGroups, "SiteGroups")),
      _ownedSites(file.OwnedSites),
      _siteIndexToOrderMap(MapOrders(_sites, &SiteLayout::Index)),
      _siteGroupIndexToOrderMap(MapOrders(_siteGroups, &SiteGroupLayout::Index)),
      _siteChunkToOrderMap(MapOrders(_sites, &SiteLayout::ChunkMin)) {
    // Related is deduced from the relation to be filled, which decides the type that the numbers
    // are stored as.
    const auto relate = [&]<class Related>(const auto& map, const auto& orders, IndexRelation<Related>& relation) {
        relation = BuildRelation<Related>(map, orders);
    };
    relate(Require(file.AdjacentSiteIndexMap, "AdjacentSiteIndexMap"), _siteIndexToOrderMap, _adjacentSites);
    relate(Require(file.AdjacentSiteGroupIndexMap, "AdjacentSiteGroupIndexMap"), _siteGroupIndexToOrderMap,
           _adjacentSiteGroups);
    relate(Require(file.SiteGroupIncludeSiteIndexMap, "SiteGroupIncludeSiteIndexMap"), _siteGroupIndexToOrderMap,
           _siteGroupIncludeSites);
    if (!file.AdjacentSiteBySiteGroupIndexMap) {
        DebugLogger("VillageLayout").ShouldNotBeNull("AdjacentSiteBySiteGroupIndexMap");
    }
    // An empty map in place of a missing one makes the query return an empty span for each known
    // group.
    relate(file.AdjacentSiteBySiteGroupIndexMap.value_or(VillageLayoutSerde::IndexMap()), _siteGroupIndexToOrderMap,
           _adjacentSitesBySiteGroup);
}

const SiteLayout& VillageLayout::operator[](VillageSiteIndex site) const {
    return _sites[static_cast<std::size_t>(GetOrderIndexForSiteIndex(site))];
}

const SiteGroupLayout& VillageLayout::operator[](SiteGroupIndex group) const {
    return _siteGroups[static_cast<std::size_t>(GetOrderIndexForSiteGroupIndex(group))];
}

// The pointer leads into the layout's own list, so it must not outlive the layout.
const SiteLayout* VillageLayout::TryGet(VillageSiteIndex site) const {
    const auto found = _siteIndexToOrderMap.find(site);
    return found == _siteIndexToOrderMap.end() ? nullptr : &_sites[static_cast<std::size_t>(found->second)];
}

int VillageLayout::GetOrderIndexForSiteIndex(VillageSiteIndex site) const {
    return FindOrder(_siteIndexToOrderMap, site);
}

int VillageLayout::GetOrderIndexForSiteGroupIndex(SiteGroupIndex group) const {
    return FindOrder(_siteGroupIndexToOrderMap, group);
}

std::span<const VillageSiteIndex> VillageLayout::GetAdjacentSiteIndexes(VillageSiteIndex site) const {
    return _adjacentSites[GetOrderIndexForSiteIndex(site)];
}

std::span<const SiteGroupIndex> VillageLayout::GetAdjacentSiteGroupIndexes(SiteGroupIndex group) const {
    return _adjacentSiteGroups[GetOrderIndexForSiteGroupIndex(group)];
}

std::span<const VillageSiteIndex> VillageLayout::GetIncludeSiteIndexes(SiteGroupIndex group) const {
    return _siteGroupIncludeSites[GetOrderIndexForSiteGroupIndex(group)];
}

std::span<const VillageSiteIndex> VillageLayout::GetAdjacentSiteBySiteGroupIndexes(SiteGroupIndex group) const {
    return _adjacentSitesBySiteGroup[GetOrderIndexForSiteGroupIndex(group)];
}

std::optional<VillageSiteIndex> VillageLayout::TryGetRelativeCoordSiteIndex(VillageSiteIndex site, int x, int y) const {
    const SiteLayout* layout = TryGet(site);
    if (!layout) return std::nullopt;
    // A site of 4 by 3 chunks at (8, 6) with x = 1 and y = 1 leads to (12, 9). Only a site whose
    // ChunkMin is exactly there is found, and y runs along Z.
    const UChunk2 step(layout->Size.X * x, layout->Size.Z * y);
    const auto found = _siteChunkToOrderMap.find(layout->ChunkMin + step);
    if (found == _siteChunkToOrderMap.end()) return std::nullopt;
    return _sites[static_cast<std::size_t>(found->second)].Index;
}

void VillageLayoutUtils::CollectNearbySites(const VillageLayout& layout, VillageSiteIndex index,
                                            std::vector<SiteLayout>& result) {
    // Growing the rectangle by one makes sites that merely touch it overlap. The site itself
    // overlaps it too, which is why the loop leaves out its index.
    const CChunkRect around = layout[index].Rect().Expand(1);
    for (const SiteLayout& site : layout.Sites()) {
        if (site.Index != index && site.Rect().Overlaps(around)) result.push_back(site);
    }
}

std::unordered_set<VillageSiteIndex> VillageLayoutUtils::CollectNotOwnedSiteInUnlockedSiteGroups(
    const VillageLayout& layout, SiteGroupBitField unlockedGroups, std::span<const VillageSiteIndex> ownedSites) {
    std::unordered_set<VillageSiteIndex> sites;
    // Each number that the bit field yields is taken as a group index, so an unlocked group that
    // the layout lacks throws. A site included in several groups enters the set once.
    for (const int group : static_cast<BitField64>(unlockedGroups)) {
        const auto included = layout.GetIncludeSiteIndexes(SiteGroupIndex(group));
        sites.insert(included.begin(), included.end());
    }
    // Owned sites outside the unlocked groups are not in the set, and erasing them does nothing.
    for (const VillageSiteIndex site : ownedSites) sites.erase(site);
    return sites;
}

}
