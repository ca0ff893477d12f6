/*
 * Turns a request for a wild site into work, or into a notice that says why not. TryStart finds
 * the flow type, looks for an obstacle by the rule for that type, and then either starts the flow
 * or refuses with a sound, an alert and a closed bubble. The notice needs the flow type too, as a
 * missing neighbour site reads differently for collecting and cleaning.
 */
#include "Features/Restoration/Sites/SiteWorkStarter.h"

#include <algorithm>

#include "Base/Records/VillageLayout.h"
#include "Base/Time/ClockUtils.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/ISoundPlayer.h"
#include "Game/Rules/Land/RestrictAreaChecker.h"
#include "Model/Records/Village/SiteRecords.h"

namespace Nimb::Game {

bool SiteWorkStarter::TryStart(VillageSiteIndex site) {
    const SiteLayout siteLayout = _villageLayout[site];
    const FlowType flowType = _siteCleanFlow.GetFlowType(_siteCleanRecordSet.GetOrAddCleanableSite(site), siteLayout);
    if (const auto obstacle = FindObstacle(flowType, siteLayout)) {
        OpenNotice(flowType, *obstacle);
        _siteCleanFlow.HideBubbleAndSiteDeselect();
        return false;
    }
    const auto area = _restrictAreas.TryGetRestrictArea(site);
    // Work on a restricted area runs on its core site: with core 5, a tap on site 7 starts 5. The
    // task is not awaited, so true means begun, not done.
    _siteCleanFlow.StartAsync(area ? _restrictAreas.GetCorePropSiteIndex(*area) : site, ClockUtils::Now(_clock));
    return true;
}

std::optional<SiteCleanImpossibleReason> SiteWorkStarter::FindObstacle(FlowType flowType,
                                                                       const SiteLayout& siteLayout) const {
    if (flowType != FlowType::Restrict) {
        return _conditions.FindObstacle(siteLayout, SiteCleanConditionChecker::AdjacentCheck::Done);
    }
    const auto area = _restrictAreas.TryGetRestrictArea(siteLayout.Index);
    // A flow type of Restrict has to imply an area, as it is read here without a check.
    if (CheckRestrict(*area)) return std::nullopt;
    return SiteCleanImpossibleReason::IsRestrictArea;
}

bool SiteWorkStarter::CheckRestrict(RestrictAreaKey area) const {
    // The search ends at the first match, and an area without sites gives false.
    return std::ranges::any_of(_restrictAreas.GetRestrictSiteIndices(area), [this](VillageSiteIndex site) {
        return _conditions.CheckAdjacent(_villageLayout[site]);
    });
}

void SiteWorkStarter::OpenNotice(FlowType flowType, SiteCleanImpossibleReason reason) {
    using Keys = MyVillageTextKeys;
    _soundPlayer.PlayOneShot("event:/se/button_tap_general_negative");
    switch (reason) {
        case SiteCleanImpossibleReason::NotOwnSiteGroup: return _alert.Pop(Keys::AlertSiteLocked);
        case SiteCleanImpossibleReason::IsRestrictArea:
            return _alert.Pop(Keys::AlertCannotAcquireRemoteRestrictSiteClean);
        case SiteCleanImpossibleReason::NotOwnAdjacentSite:
            return _alert.Pop(flowType == FlowType::Collect ? Keys::AlertCannotAcquireRemoteSiteResourceCollect
                                                            : Keys::AlertCannotAcquireRemoteSiteClean);
    }
}

}
