/*
 * Hands an unlocked group of sites to the factory that builds land and the one that clears clouds,
 * adding the layout, the records and the current cell.
 */
#include "Features/Restoration/Groups/SiteGroupWorldEventProcessor.h"

#include "Features/Restoration/Sites/SiteCleanWorldEventProcessor.h"
#include "Model/Records/Village/VillageRecords.h"
#include "World/Land/MyVillageSiteFactory.h"
#include "World/Land/SiteCloudFactory.h"

namespace Nimb::Game {

void SiteGroupWorldEventProcessor::UnlockSiteGroup(SiteGroupIndex group) {
    // The cell is asked for anew on each call.
    _sites.UnlockSiteGroup(_cell.Get(), group, _village.LayoutName(), _layout, _user, _unlockRecord);
}

void SiteGroupWorldEventProcessor::RemoveSiteCloudByFadeOut(SiteGroupIndex group) {
    _clouds.RemoveAndFadeOut(_cell.Get(), group);
}

}
