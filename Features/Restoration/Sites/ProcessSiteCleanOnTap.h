#pragma once

#include "Features/Restoration/Sites/ISiteCleanFlowForResourceProp.h"
#include "World/Land/SiteCleanConditionChecker.h"
#include "World/Taps/TapTriggerBehaviours.h"

namespace Nimb::Game {

// Takes the taps on wild sites of the player's village.
class ProcessSiteCleanOnTap : public SiteTapTriggerBehaviourBase {
public:
    static void Describe(ComponentRecord<ProcessSiteCleanOnTap>& record);

protected:
    bool HandleTap(const RaycastHit& hit) override;

private:
    using FlowType = ISiteCleanFlowForResourceProp::FlowType;

    void HandleTapResourceProp(const SiteLayout& siteLayout);
    std::optional<SiteCleanImpossibleReason> FindObstacle(FlowType flowType, const SiteLayout& siteLayout) const;
    // One of its sites has to lie beside the player's land.
    bool CheckRestrict(RestrictAreaKey area) const;
    void OpenNotice(FlowType flowType, SiteCleanImpossibleReason reason);

    const VillageLayout* _villageLayout = nullptr;
    SiteCleanRecordSet* _siteCleanRecordSet = nullptr;
    ISiteCleanFlowForResourceProp* _siteCleanFlow = nullptr;
    const SiteCleanConditionChecker* _conditions = nullptr;
    const RestrictAreaChecker* _restrictAreas = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::IFeatureLock* _featureLock = nullptr;
    Framework::ISoundPlayer* _soundPlayer = nullptr;
    IClock* _clock = nullptr;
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
