#pragma once

#include "Base/Geometry/Site.h"
#include "Engine/Core/FunctionRef.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Onboarding/Fwd.h"
#include "Game/Openers/Ways.h"
#include "World/Land/Fwd.h"

namespace Nimb::Framework {
struct IFeatureLock;
}

namespace Nimb::Game {

class RoamingModeCameraHandlerProvider;
class SiteWorkStarter;

// To wild land that the player can restore, and to land below clouds.
class LandWays : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;

    struct Land {
        const VillageRecord& Village;
        const VillageLayout& Layout;
        const CleanableSiteStorage& Cleanable;
        const ResourcePropRichTable& Props;
        const ResourcePropGroupTable& PropGroups;
    };

    LandWays(const Land& land, SiteWorkStarter& siteWorkStarter, const RoamingModeCameraHandlerProvider& camera,
             const Framework::IFeatureLock& featureLock)
        : _land(land), _siteWorkStarter(siteWorkStarter), _camera(camera), _featureLock(featureLock) {}

    std::vector<Way> GetWays() override;

private:
    using Site = std::optional<VillageSiteIndex>;
    using Find = Site (LandWays::*)(const PlayCondition& condition) const;

    Way ToSite(std::vector<PlayEventType> kinds, Find find);
    Way ToClouds();

    Site FindCleanable(const PlayCondition& condition) const;
    Site FindCleanableWithProp(const PlayCondition& condition) const;
    Site FindCollecting(const PlayCondition& condition) const;
    Site FindWithPropGroup(const PlayCondition& condition) const;
    // What costs that item and nothing else, such as a wreck that needs a repair kit.
    Site FindToSpendOn(const PlayCondition& condition) const;
    // Of the wild sites below no cloud, the one that is nearest to the middle.
    Site FindInMiddle(FunctionRef<bool(const SiteLayout& site)> fits) const;
    bool HasSomethingToCollect(const SiteLayout& site) const;

    Task<> GoToUnlockSiteAsync(VillageSiteIndex site);
    Task<> LookAtAsync(CMeter2 place);

    const Land _land;
    SiteWorkStarter& _siteWorkStarter;
    const RoamingModeCameraHandlerProvider& _camera;
    const Framework::IFeatureLock& _featureLock;
};

}
