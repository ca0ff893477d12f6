/*
 * Follows a site's prop through its group and the offer of its site group to a reward, with the
 * core's prop standing in for all sites of a restricted area.
 */
#include "Data/Tables/Village/ResourcePropRichTable.h"

#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Data/Tables/Village/ResourcePropTables.h"

namespace Nimb::Data {

const ResourcePropCollectRewardInfo& ResourcePropRichTable::GetRewardInfo(const SiteLayout& site) const {
    const auto area = _restrictAreas.TryGetRestrictArea(site.Index);
    const ResourcePropKey prop = area ? _restrictAreas.GetCorePropKey(*area) : site.PropKey;
    return _rewards[_collects[{site.GroupIndex, _groups.GetGroupKey(prop)}]];
}

std::pair<SitePropKey, const ResourcePropCollectRewardInfo&> ResourcePropRichTable::GetResourcePropInfos(
    const SiteLayout& site, int collectingCount) const {
    const ResourcePropCollectRewardInfo& reward = GetRewardInfo(site);
    // The reward may be the core's, but the key of what to show is made from the site itself.
    return {site.GetPropKey(reward.CheckUseDefaultBlueprint(collectingCount)), reward};
}

}
