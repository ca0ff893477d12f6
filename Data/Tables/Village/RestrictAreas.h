#pragma once

#include <unordered_map>
#include <unordered_set>

#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Engine/Injection/TypeKey.h"

namespace Nimb::Base {
class VillageLayout;
struct SiteLayout;
}

namespace Nimb::Data {

struct RestrictAreaInfo;
struct RestrictPositionInfo;

// The restricted areas of a layout, with the sites that belong to them.
class RestrictAreas : public IRestrictAreaChecker {
public:
    using Interfaces = Engine::Types<IRestrictAreaChecker>;

    // Throws an ArgumentException when a site belongs to two areas.
    RestrictAreas(const RestrictPositionTable& positions, const RestrictAreaTable& areas, const VillageLayout& layout);

    // Of sites.
    int Count() const { return static_cast<int>(_restrictAreaBySiteIndex.size()); }
    const Chunks& RestrictAreaChunks() const override { return _restrictAreaChunks; }
    std::optional<RestrictAreaKey> TryGetRestrictArea(VillageSiteIndex site) const override;
    ResourcePropKey GetCorePropKey(RestrictAreaKey area) const override;
    VillageSiteIndex GetCorePropSiteIndex(RestrictAreaKey area) const override;
    // Throws a std::out_of_range for an area without sites.
    const Sites& GetRestrictSiteIndices(RestrictAreaKey area) const { return _restrictSiteIndices.at(area); }
    Sites ExceptWith(const Sites& ownedSites) const override;
    // The area whose core lies in the group.
    std::optional<RestrictAreaKey> TryGetRestrictAreaKeyBySiteGroupIndex(SiteGroupIndex group) const;

protected:
    const std::unordered_map<SiteGroupIndex, RestrictAreaKey>& BySiteGroup() const {
        return _restrictAreaBySiteGroupIndex;
    }

private:
    void AddArea(const RestrictPositionInfo& position, const RestrictAreaInfo& area, const VillageLayout& layout);
    void AddSite(const SiteLayout& site, RestrictAreaKey area);

    const RestrictPositionTable& _positions;
    std::unordered_map<SiteGroupIndex, RestrictAreaKey> _restrictAreaBySiteGroupIndex;
    std::unordered_map<VillageSiteIndex, RestrictAreaKey> _restrictAreaBySiteIndex;
    std::unordered_map<RestrictAreaKey, Sites> _restrictSiteIndices;
    Chunks _restrictAreaChunks;
};

}
