/*
 * Works out once, in the constructor, which sites and chunks of a layout belong to restricted
 * areas, and then answers lookups from maps. For each position row the offsets of its area type
 * are turned, looked up from the core site and entered in all the maps by site. The layout is read
 * only during construction, but the table of positions is kept by reference and must outlive the
 * object.
 */
#include "Data/Tables/Village/RestrictAreas.h"

#include "Base/Geometry/XZ.h"
#include "Base/Records/VillageLayout.h"
#include "Data/Tables/Village/RestrictAreaTables.h"

namespace Nimb::Data {

namespace {

template <class Map, class Key>
std::optional<RestrictAreaKey> AreaIn(const Map& areas, const Key& key) {
    const auto found = areas.find(key);
    return found == areas.end() ? std::nullopt : std::optional(found->second);
}

// Refuses a key that is already there even when it comes with the same area, so two offsets of one
// area that lead to the same site throw as well.
template <class Map, class Key>
void AddOnce(Map& areas, const Key& key, RestrictAreaKey area) {
    if (areas.try_emplace(key, area).second) return;
    throw ArgumentException(key.ToString() + " belongs to two restricted areas.");
}

}

RestrictAreas::RestrictAreas(const RestrictPositionTable& positions, const RestrictAreaTable& areas,
                             const VillageLayout& layout)
    : _positions(positions) {
    for (const RestrictPositionInfo& position : positions) AddArea(position, areas[position.AreaType], layout);
}

void RestrictAreas::AddArea(const RestrictPositionInfo& position, const RestrictAreaInfo& area,
                            const VillageLayout& layout) {
    const SiteLayout& core = layout[position.CoreResourceProp.SiteIndex];
    // Only the group of the core is entered, not the groups of the other sites. Two areas with
    // their cores in one group therefore throw.
    AddOnce(_restrictAreaBySiteGroupIndex, core.GroupIndex, position.Key);
    for (const Vector2Int& offset : area.RelativeCoord) {
        // Turns the bare offset, before the core comes into it, so that the area revolves around
        // its core. The y of the offset becomes Z: (2, 1) goes in as X 2, Z 1.
        const XZ turned = RotationCW4Utils::Rotate(position.RotationCW,
                                                   XZ{static_cast<float>(offset.x), static_cast<float>(offset.y)});
        const auto site =
            layout.TryGetRelativeCoordSiteIndex(core.Index, static_cast<int>(turned.X), static_cast<int>(turned.Z));
        // Offsets that lead to no site are passed over. The core gets no special treatment: its
        // site belongs to the area only if an offset leads to it.
        if (site) AddSite(layout[*site], position.Key);
    }
}

void RestrictAreas::AddSite(const SiteLayout& site, RestrictAreaKey area) {
    AddOnce(_restrictAreaBySiteIndex, site.Index, area);
    _restrictSiteIndices[area].insert(site.Index);
    for (const CChunk2& chunk : site.Rect()) _restrictAreaChunks.insert(chunk);
}

std::optional<RestrictAreaKey> RestrictAreas::TryGetRestrictArea(VillageSiteIndex site) const {
    return AreaIn(_restrictAreaBySiteIndex, site);
}

std::optional<RestrictAreaKey> RestrictAreas::TryGetRestrictAreaKeyBySiteGroupIndex(SiteGroupIndex group) const {
    return AreaIn(_restrictAreaBySiteGroupIndex, group);
}

ResourcePropKey RestrictAreas::GetCorePropKey(RestrictAreaKey area) const {
    return _positions[area].CoreResourceProp.Key;
}

VillageSiteIndex RestrictAreas::GetCorePropSiteIndex(RestrictAreaKey area) const {
    return _positions[area].CoreResourceProp.SiteIndex;
}

// Starts from the restricted sites, so owned sites outside them play no part. With 3, 4 and 5
// restricted and 4 and 9 owned, the result is 3 and 5.
RestrictAreas::Sites RestrictAreas::ExceptWith(const Sites& ownedSites) const {
    Sites others;
    for (const auto& [site, area] : _restrictAreaBySiteIndex) {
        if (!ownedSites.contains(site)) others.insert(site);
    }
    return others;
}

}
