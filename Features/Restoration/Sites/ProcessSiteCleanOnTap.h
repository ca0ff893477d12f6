#pragma once

#include "Features/Restoration/Fwd.h"
#include "World/Taps/TapTriggerBehaviours.h"

namespace Nimb::Game {

// Takes the taps on wild sites of the player's village.
class ProcessSiteCleanOnTap : public SiteTapTriggerBehaviourBase {
public:
    static void Describe(ComponentRecord<ProcessSiteCleanOnTap>& record);

protected:
    bool HandleTap(const RaycastHit& hit) override;

private:
    const SiteCleanRecordSet* _siteCleanRecordSet = nullptr;
    SiteWorkStarter* _siteWorkStarter = nullptr;
    Framework::IFeatureLock* _featureLock = nullptr;
};

// Closes the bubble over a site when the player taps beside everything.
class CloseSiteCleanBubbleOnTapEmpty : public TapTriggerBehaviourBase<EmptySpaceTapHandlerChain> {
public:
    static void Describe(ComponentRecord<CloseSiteCleanBubbleOnTapEmpty>& record);

protected:
    bool HandleTap(const Ray& ray) override;

private:
    ISiteCleanFlowForResourceProp* _siteCleanFlow = nullptr;
};

}
