#pragma once

#include <optional>

#include "Engine/Injection/TypeKey.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

enum class SiteCleanImpossibleReason { NotOwnSiteGroup, NotOwnAdjacentSite, IsRestrictArea };

// Whether a site of the player's village can be cleaned now.
class SiteCleanConditionChecker : public Object {
public:
    enum class Neighbours { Needed, Ignored };

    SiteCleanConditionChecker(const VillageLayout& layout, const SiteCleanRecordSet& sites,
                              const SiteGroupUnlockRecord& siteGroups)
        : _layout(layout), _sites(sites), _siteGroups(siteGroups) {}

    // Nothing when it can.
    std::optional<SiteCleanImpossibleReason> FindObstacle(const SiteLayout& site, Neighbours neighbours) const;
    bool Check(const SiteLayout& site, Neighbours neighbours) const { return !FindObstacle(site, neighbours); }
    // Whether it lies beside the player's land.
    bool CheckAdjacent(const SiteLayout& site) const;

private:
    const VillageLayout& _layout;
    const SiteCleanRecordSet& _sites;
    const SiteGroupUnlockRecord& _siteGroups;
};

enum class SiteExpandableState { Owned, Locked, Available, Unreachable };

// Land cannot be bought yet: every site is locked, and needs a level that nobody has.
struct IExpandableSiteAnalyzer {
    virtual ~IExpandableSiteAnalyzer() = default;
    virtual std::pair<SiteExpandableState, Level> Analyze(const VillageRecord& village,
                                                          VillageSiteIndex site) const = 0;
};

class ExpandableSiteAnalyzer : public Object, public IExpandableSiteAnalyzer {
public:
    using Interfaces = Types<IExpandableSiteAnalyzer>;
    std::pair<SiteExpandableState, Level> Analyze(const VillageRecord& village, VillageSiteIndex site) const override;
};

}
