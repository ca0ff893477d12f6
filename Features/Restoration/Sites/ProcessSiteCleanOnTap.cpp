#include "Features/Restoration/Sites/ProcessSiteCleanOnTap.h"

#include <algorithm>

#include "Base/Records/VillageLayout.h"
#include "Base/Time/ClockUtils.h"
#include "Base/Types/KeySets.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/System/ISoundPlayer.h"
#include "Game/Modes/ModeParts.h"
#include "Game/Rules/Land/RestrictAreaChecker.h"
#include "Model/Records/Village/SiteRecords.h"
#include "World/Taps/Raycasters.h"

namespace Nimb::Game {

namespace {

const RegisterModePart<ProcessSiteCleanOnTap> registeredProcessSiteCleanOnTap(GameModeKeys::MyVillage);
const RegisterModePart<CloseSiteCleanBubbleOnTapEmpty> registeredCloseSiteCleanBubble(GameModeKeys::MyVillage);

}

bool ProcessSiteCleanOnTap::HandleTap(const RaycastHit& hit) {
    const VillageSiteIndex site = RaycastResolver::ResolveSiteIndex(hit);
    if (_siteCleanRecordSet->IsOwnedSite(site) || _featureLock->IsLocked(FeatureType::CleanSite)) return false;
    HandleTapResourceProp((*_villageLayout)[site]);
    return true;
}

void ProcessSiteCleanOnTap::HandleTapResourceProp(const SiteLayout& siteLayout) {
    const FlowType flowType =
        _siteCleanFlow->GetFlowType(_siteCleanRecordSet->GetOrAddCleanableSite(siteLayout.Index), siteLayout);
    if (const auto obstacle = FindObstacle(flowType, siteLayout)) {
        OpenNotice(flowType, *obstacle);
        return _siteCleanFlow->HideBubbleAndSiteDeselect();
    }
    const auto area = _restrictAreas->TryGetRestrictArea(siteLayout.Index);
    _siteCleanFlow->StartAsync(area ? _restrictAreas->GetCorePropSiteIndex(*area) : siteLayout.Index,
                               ClockUtils::Now(*_clock));
}

std::optional<SiteCleanImpossibleReason> ProcessSiteCleanOnTap::FindObstacle(FlowType flowType,
                                                                             const SiteLayout& siteLayout) const {
    if (flowType != FlowType::Restrict) {
        return _conditions->FindObstacle(siteLayout, SiteCleanConditionChecker::AdjacentCheck::Done);
    }
    const auto area = _restrictAreas->TryGetRestrictArea(siteLayout.Index);
    if (CheckRestrict(*area)) return std::nullopt;
    return SiteCleanImpossibleReason::IsRestrictArea;
}

bool ProcessSiteCleanOnTap::CheckRestrict(RestrictAreaKey area) const {
    return std::ranges::any_of(_restrictAreas->GetRestrictSiteIndices(area), [this](VillageSiteIndex site) {
        return _conditions->CheckAdjacent((*_villageLayout)[site]);
    });
}

void ProcessSiteCleanOnTap::OpenNotice(FlowType flowType, SiteCleanImpossibleReason reason) {
    using Keys = MyVillageTextKeys;
    _soundPlayer->PlayOneShot("event:/se/button_tap_general_negative");
    switch (reason) {
        case SiteCleanImpossibleReason::NotOwnSiteGroup: return _alert->Pop(Keys::AlertSiteLocked);
        case SiteCleanImpossibleReason::IsRestrictArea:
            return _alert->Pop(Keys::AlertCannotAcquireRemoteRestrictSiteClean);
        case SiteCleanImpossibleReason::NotOwnAdjacentSite:
            return _alert->Pop(flowType == FlowType::Collect ? Keys::AlertCannotAcquireRemoteSiteResourceCollect
                                                             : Keys::AlertCannotAcquireRemoteSiteClean);
    }
}

void ProcessSiteCleanOnTap::Describe(ComponentRecord<ProcessSiteCleanOnTap>& record) {
    record.Extends<SiteTapTriggerBehaviourBase>();
    record.Inject(&ProcessSiteCleanOnTap::_villageLayout);
    record.Inject(&ProcessSiteCleanOnTap::_siteCleanRecordSet);
    record.Inject(&ProcessSiteCleanOnTap::_siteCleanFlow);
    record.Inject(&ProcessSiteCleanOnTap::_conditions);
    record.Inject(&ProcessSiteCleanOnTap::_restrictAreas);
    record.Inject(&ProcessSiteCleanOnTap::_alert);
    record.Inject(&ProcessSiteCleanOnTap::_featureLock);
    record.Inject(&ProcessSiteCleanOnTap::_soundPlayer);
    record.Inject(&ProcessSiteCleanOnTap::_clock);
}

bool CloseSiteCleanBubbleOnTapEmpty::HandleTap(const Ray&) {
    _siteCleanFlow->HideBubbleAndSiteDeselect();
    return true;
}

void CloseSiteCleanBubbleOnTapEmpty::Describe(ComponentRecord<CloseSiteCleanBubbleOnTapEmpty>& record) {
    record.Extends<TapTriggerBehaviourBase<EmptySpaceTapHandlerChain>>();
    record.Inject(&CloseSiteCleanBubbleOnTapEmpty::_siteCleanFlow);
}

}
