/*
 * Keeps one target at a time on the tracking guide and takes it off once the player has got there.
 * The service remembers what kind of target it has set, and the events of the tour's bus clear it
 * when the matching box is received or the pickup of the Pipo starts. The second class, a
 * component, puts the present target aside while its object is enabled and brings it back
 * afterwards.
 */
#include "Features/CityTour/Finds/CityTourTrackingGuideService.h"

#include <utility>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/CityTour/Finds/CityTourBoxCatalog.h"
#include "Features/CityTour/Finds/CityTourBoxRewardInteractionBehaviour.h"
#include "Features/CityTour/Finds/CityTourModeEventBus.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<DisableTrackingGuideBehaviour> registeredDisableTrackingGuideBehaviour;
}

CityTourTrackingGuideService::CityTourTrackingGuideService(CityTourModeEventBus& eventBus,
                                                           TrackingGuideModel& trackingGuideModel,
                                                           const CityTourBoxCatalog& catalog)
    : _trackingGuideModel(trackingGuideModel), _catalog(catalog) {
    eventBus.OnReceivedBoxReward.Add(*this, &CityTourTrackingGuideService::HandleOnReceivedBoxReward);
    eventBus.OnStartPickupPipoFlow.Add(*this, &CityTourTrackingGuideService::HandleOnStartPickupPipoFlow);
}

void CityTourTrackingGuideService::StartTrackingRewardBox(Transform& boxReward) {
    // The object of the transform must carry the box component, as the result is used without a
    // check.
    _currentTargetRewardGuid = boxReward.Owner().GetComponent<CityTourBoxRewardInteractionBehaviour>()->Guid();
    _targetType = CityTourTrackingTargetType::RewardBox;
    _trackingGuideModel.SetTarget({_catalog.Icon, boxReward});
}

void CityTourTrackingGuideService::StartTrackingPerkPipo(Transform& perkPipo) {
    _targetType = CityTourTrackingTargetType::PerkPipo;
    _trackingGuideModel.SetTarget({AssetCatalog::Instance().Load<Sprite>("Glyph_Pipo"), perkPipo});
}

void CityTourTrackingGuideService::HandleOnReceivedBoxReward(CityTourBoxRewardGuid guid) {
    // The guid counts only together with the kind, since it stays behind when the target changes
    // to the Pipo. Receiving box B while the arrow leads to box A leaves the arrow alone.
    if (_targetType == CityTourTrackingTargetType::RewardBox && guid == _currentTargetRewardGuid) Dismiss();
}
void CityTourTrackingGuideService::HandleOnStartPickupPipoFlow() {
    if (_targetType == CityTourTrackingTargetType::PerkPipo) Dismiss();
}

void CityTourTrackingGuideService::Dismiss() {
    _targetType = CityTourTrackingTargetType::None;
    _trackingGuideModel.Dismiss();
}

void DisableTrackingGuideBehaviour::OnEnable() {
    // Held by a handle, so that OnDisable can tell whether the model is still there.
    _disabled = _trackingGuideModel;
    _prevTarget = _trackingGuideModel->Target();
    if (_prevTarget) _trackingGuideModel->Dismiss();
}

void DisableTrackingGuideBehaviour::OnDisable() {
    const auto target = std::exchange(_prevTarget, std::nullopt);
    // A target set in the meantime wins over the old one. The exchange above empties the memory,
    // so one target is not restored twice.
    if (target && _disabled && !_disabled->Target()) _disabled->SetTarget(*target);
}

void DisableTrackingGuideBehaviour::Describe(ComponentRecord<DisableTrackingGuideBehaviour>& record) {
    record.Injects<&DisableTrackingGuideBehaviour::_trackingGuideModel>();
}

}
