/*
 * Declares the tap handler for clouded land, which either opens it or tells why not.
 */
#pragma once

#include "Features/Restoration/Groups/SiteGroupUnlockConditionChecker.h"
#include "World/Taps/TapTriggerBehaviours.h"

namespace Nimb::Game {

// Takes the taps on land that lies under clouds.
class ProcessSiteGroupOnTap : public SiteGroupTapTriggerBehaviourBase {
public:
    static void Describe(ComponentRecord<ProcessSiteGroupOnTap>& record);

protected:
    // Answers true on each path, even when the tap changes nothing.
    bool HandleTap(const RaycastHit& hit) override;

private:
    void OpenNotice(SiteGroupImpossibleReason reason, Level unlockLevel);

    // These stay null until the injection listed in Describe has filled them.
    const SiteGroupUnlockConditionChecker* _conditions = nullptr;
    SiteGroupUnlockFlow* _siteGroupUnlockFlow = nullptr;
    ISiteCleanFlowForResourceProp* _siteCleanFlow = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::ISoundPlayer* _soundPlayer = nullptr;
};

}
