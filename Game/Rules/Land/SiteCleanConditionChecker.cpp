/*
 * Decides whether a site may be cleaned by two tests in a fixed order: its group must not be
 * locked, then, only if the caller needs it, the site must be among those adjacent to the land in
 * the layout.
 */
#include "Game/Rules/Land/SiteCleanConditionChecker.h"

#include "Base/Records/VillageLayout.h"
#include "Model/Records/Village/SiteRecords.h"

namespace Nimb::Game {

std::optional<SiteCleanImpossibleReason> SiteCleanConditionChecker::FindObstacle(const SiteLayout& site,
                                                                                 Neighbours neighbours) const {
    if (_siteGroups.IsLocked(site.GroupIndex)) return SiteCleanImpossibleReason::NotOwnSiteGroup;
    // A site that fails both tests is reported with the group reason, because that test returns
    // first.
    if (neighbours == Neighbours::Needed && !CheckAdjacent(site)) return SiteCleanImpossibleReason::NotOwnAdjacentSite;
    return {};
}

bool SiteCleanConditionChecker::CheckAdjacent(const SiteLayout& site) const {
    return _sites.GetAdjacentSites(_layout).contains(site.Index);
}

std::pair<SiteExpandableState, Level> ExpandableSiteAnalyzer::Analyze(const VillageRecord&, VillageSiteIndex) const {
    return {SiteExpandableState::Locked, Level(99)};
}

}
