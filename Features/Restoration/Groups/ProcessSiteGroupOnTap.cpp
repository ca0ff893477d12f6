/*
 * A tap on clouded land ends in one of three ways: nothing for open land, a notice for land that
 * cannot be opened yet, or the start of the unlock flow. The condition checker decides which, and
 * this code turns its answer into a sound and a text.
 */
#include "Features/Restoration/Groups/ProcessSiteGroupOnTap.h"

#include "Base/Types/KeySets.h"
#include "Data/Texts/FormattedTextKey.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Features/Restoration/Groups/SiteGroupUnlockFlow.h"
#include "Features/Restoration/Sites/ISiteCleanFlowForResourceProp.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/ISoundPlayer.h"
#include "Game/Modes/ModeParts.h"
#include "World/Taps/Raycasters.h"

namespace Nimb::Game {

namespace {
const RegisterModePart<ProcessSiteGroupOnTap> registeredProcessSiteGroupOnTap(GameModeKeys::MyVillage);
}

bool ProcessSiteGroupOnTap::HandleTap(const RaycastHit& hit) {
    // Done before any check, so a bubble or selection left from another site closes whatever the
    // tap leads to.
    _siteCleanFlow->HideBubbleAndSiteDeselect();
    const SiteGroupIndex group = RaycastResolver::ResolveSiteGroupIndex(hit);
    // FindObstacle does not look at what is already open, so this has to be asked before it.
    if (_conditions->IsUnlock(group)) return true;
    if (const auto obstacle = _conditions->FindObstacle(group)) {
        OpenNotice(*obstacle, _conditions->GetUnlockLevel(group));
    } else {
        // The flow is started and not awaited, so the tap is answered while the camera is still on
        // its way.
        _siteGroupUnlockFlow->RunAsync(group);
    }
    return true;
}

void ProcessSiteGroupOnTap::OpenNotice(SiteGroupImpossibleReason reason, Level unlockLevel) {
    using Keys = MyVillageTextKeys;
    _soundPlayer->PlayOneShot(Framework::SoundEventNames::TapNegative);
    switch (reason) {
        case SiteGroupImpossibleReason::NotOwnAdjacentSiteGroup: return _alert->Pop(Keys::AlertSiteLocked);
        case SiteGroupImpossibleReason::NotEnoughHomeLevel:
            // This text alone names a level: land that opens at 12 tells the player 12, whatever
            // the home has now.
            return _alert->Pop(Format(Keys::AlerNotEnoughtHomeLevelToCleanSite, unlockLevel));
        case SiteGroupImpossibleReason::UnlockedAfterMaxLevel:
            return _alert->Pop(Keys::AlertNotAvailableHomeLevelToCleanSite);
    }
}

void ProcessSiteGroupOnTap::Describe(ComponentRecord<ProcessSiteGroupOnTap>& record) {
    using Self = ProcessSiteGroupOnTap;
    record.Extends<SiteGroupTapTriggerBehaviourBase>();
    record.Injects<&Self::_conditions, &Self::_siteGroupUnlockFlow, &Self::_siteCleanFlow, &Self::_alert,
                   &Self::_soundPlayer>();
}

}
