/*
 * Turns taps in the player's village into restoration work. A tap on a site is handed to the site
 * work starter, and a tap on empty space takes down the bubble and the selection through the clean
 * flow. Both behaviours are registered for the MyVillage mode. Their members start as null and are
 * filled by injection, so no tap may reach them earlier.
 */
#include "Features/Restoration/Sites/ProcessSiteCleanOnTap.h"

#include "Base/Types/KeySets.h"
#include "Features/Restoration/Sites/ISiteCleanFlowForResourceProp.h"
#include "Features/Restoration/Sites/SiteWorkStarter.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Modes/ModeParts.h"
#include "Model/Records/Village/SiteRecords.h"
#include "World/Taps/Raycasters.h"

namespace Nimb::Game {

namespace {

const RegisterModePart<ProcessSiteCleanOnTap> registeredProcessSiteCleanOnTap(GameModeKeys::MyVillage);
const RegisterModePart<CloseSiteCleanBubbleOnTapEmpty> registeredCloseSiteCleanBubble(GameModeKeys::MyVillage);

}

bool ProcessSiteCleanOnTap::HandleTap(const RaycastHit& hit) {
    const VillageSiteIndex site = RaycastResolver::ResolveSiteIndex(hit);
    // This test comes before the split below, so it binds the taps of guides as well: for an owned
    // site or a locked feature nothing is started.
    if (_siteCleanRecordSet->IsOwnedSite(site) || _featureLock->IsLocked(FeatureType::CleanSite)) return false;
    // Guides tap for the player, and have hit nothing of the world.
    if (hit.Entity == Entity::Null) {
        _siteWorkStarter->Offer(site);
    } else {
        _siteWorkStarter->TryStart(site);
    }
    return true;
}

void ProcessSiteCleanOnTap::Describe(ComponentRecord<ProcessSiteCleanOnTap>& record) {
    using Self = ProcessSiteCleanOnTap;
    record.Extends<SiteTapTriggerBehaviourBase>();
    record.Injects<&Self::_siteCleanRecordSet, &Self::_siteWorkStarter, &Self::_featureLock>();
}

bool CloseSiteCleanBubbleOnTapEmpty::HandleTap(const Ray&) {
    _siteCleanFlow->HideBubbleAndSiteDeselect();
    return true;
}

void CloseSiteCleanBubbleOnTapEmpty::Describe(ComponentRecord<CloseSiteCleanBubbleOnTapEmpty>& record) {
    record.Extends<TapTriggerBehaviourBase<EmptySpaceTapHandlerChain>>();
    record.Injects<&CloseSiteCleanBubbleOnTapEmpty::_siteCleanFlow>();
}

}
