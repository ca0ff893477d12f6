#pragma once

#include "Base/Geometry/Site.h"
#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

class IRestrictAreaChecker;
struct ResourcePropCollectRewardInfo;

// Joins the tables of resource props for one site of a village.
class ResourcePropRichTable {
public:
    ResourcePropRichTable(const ResourcePropGroupTable& groups, const ResourcePropCollectTable& collects,
                          const ResourcePropCollectRewardTable& rewards, const IRestrictAreaChecker& restrictAreas)
        : _groups(groups), _collects(collects), _rewards(rewards), _restrictAreas(restrictAreas) {}

    // All sites of a restricted area give what its core gives.
    const ResourcePropCollectRewardInfo& GetRewardInfo(const SiteLayout& site) const;
    // Also what to show on the site.
    std::pair<SitePropKey, const ResourcePropCollectRewardInfo&> GetResourcePropInfos(const SiteLayout& site,
                                                                                      int collectingCount) const;
    SitePropKey GetSitePropKey(const SiteLayout& site, int collectingCount) const {
        return GetResourcePropInfos(site, collectingCount).first;
    }

private:
    const ResourcePropGroupTable& _groups;
    const ResourcePropCollectTable& _collects;
    const ResourcePropCollectRewardTable& _rewards;
    const IRestrictAreaChecker& _restrictAreas;
};

}
