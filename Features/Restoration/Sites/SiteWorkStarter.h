#pragma once

#include <optional>

#include "Features/Restoration/Sites/ISiteCleanFlowForResourceProp.h"
#include "World/Land/SiteCleanConditionChecker.h"

namespace Nimb::Framework {
class Alert;
struct ISoundPlayer;
}

namespace Nimb::Game {

// Lets the player act on a wild site of his village.
class SiteWorkStarter : public Object {
public:
    SiteWorkStarter(const VillageLayout& villageLayout, SiteCleanRecordSet& siteCleanRecordSet,
                    ISiteCleanFlowForResourceProp& siteCleanFlow, const SiteCleanConditionChecker& conditions,
                    const RestrictAreaChecker& restrictAreas, Framework::Alert& alert,
                    Framework::ISoundPlayer& soundPlayer, const IClock& clock)
        : _villageLayout(villageLayout),
          _siteCleanRecordSet(siteCleanRecordSet),
          _siteCleanFlow(siteCleanFlow),
          _conditions(conditions),
          _restrictAreas(restrictAreas),
          _alert(alert),
          _soundPlayer(soundPlayer),
          _clock(clock) {}

    // Tells him why when he cannot.
    bool TryStart(VillageSiteIndex site);
    // For whoever is led there: a second tap on a site agrees to its price, but he has only asked for the way.
    void Offer(VillageSiteIndex site) {
        _siteCleanFlow.HideBubbleAndSiteDeselect();
        TryStart(site);
    }

private:
    using FlowType = ISiteCleanFlowForResourceProp::FlowType;

    std::optional<SiteCleanImpossibleReason> FindObstacle(FlowType flowType, const SiteLayout& siteLayout) const;
    // One of its sites has to lie beside the player's land.
    bool CheckRestrict(RestrictAreaKey area) const;
    void OpenNotice(FlowType flowType, SiteCleanImpossibleReason reason);

    const VillageLayout& _villageLayout;
    SiteCleanRecordSet& _siteCleanRecordSet;
    ISiteCleanFlowForResourceProp& _siteCleanFlow;
    const SiteCleanConditionChecker& _conditions;
    const RestrictAreaChecker& _restrictAreas;
    Framework::Alert& _alert;
    Framework::ISoundPlayer& _soundPlayer;
    const IClock& _clock;
};

}
