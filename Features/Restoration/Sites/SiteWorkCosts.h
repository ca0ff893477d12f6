#pragma once

#include "Base/Geometry/Site.h"
#include "Base/Records/KeyAndAmount.h"
#include "Base/Types/TimeValues.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Data {
struct SiteCleanPriceInfo;
}

namespace Nimb::Game {

// Also the states of the bubble over the site.
enum class ResourceSiteBubbleMode { HarvestResource, Clean, Restrict };

// What it takes to send a robot to a site. The server reckons in the same way.
class SiteWorkCosts : public Object {
public:
    SiteWorkCosts(const SiteCleanPriceTable& prices, const ResourcePropRichTable& props, const VillageLayout& layout,
                  const SiteCleanRecordSet& sites, const CleanRobotRecordSet& robots,
                  const IVillageBuffValueCalculator& buffs, const IRestrictAreaChecker& restrictAreas)
        : _prices(prices),
          _props(props),
          _layout(layout),
          _sites(sites),
          _robots(robots),
          _buffs(buffs),
          _restrictAreas(restrictAreas) {}

    ResourceSiteBubbleMode GetMode(const SiteLayout& site) const;
    GreenEssence GetPrice(const SiteLayout& site) const;
    // In place of a price for restricted areas.
    ItemKeyAndAmount GetNeedItem(const SiteLayout& site) const;
    Seconds GetNeedTime(const SiteLayout& site) const;

private:
    const SiteCleanPriceInfo& GetSiteCleanPriceInfo() const;
    // Restricted areas do not count, and sites that a robot cleans already do.
    int GetOwnedChunkCountExpectRestrictArea() const;

    const SiteCleanPriceTable& _prices;
    const ResourcePropRichTable& _props;
    const VillageLayout& _layout;
    const SiteCleanRecordSet& _sites;
    const CleanRobotRecordSet& _robots;
    const IVillageBuffValueCalculator& _buffs;
    const IRestrictAreaChecker& _restrictAreas;
};

}
