#pragma once

#include "Base/Types/CityKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/CityTour/Fwd.h"
#include "Features/PipoControl/Guide/TrackingGuideModel.h"

namespace Nimb::Game {

// Leads the player to a box or to the Pipo, until he is there.
class CityTourTrackingGuideService : public Object {
public:
    CityTourTrackingGuideService(CityTourModeEventBus& eventBus, TrackingGuideModel& trackingGuideModel,
                                 const CityTourBoxCatalog& catalog);

    void StartTrackingRewardBox(Transform& boxReward);
    void StartTrackingPerkPipo(Transform& perkPipo);

private:
    void HandleOnReceivedBoxReward(CityTourBoxRewardGuid guid);
    void HandleOnStartPickupPipoFlow();
    void Dismiss();

    enum class CityTourTrackingTargetType { None, RewardBox, PerkPipo };

    TrackingGuideModel& _trackingGuideModel;
    const CityTourBoxCatalog& _catalog;
    CityTourTrackingTargetType _targetType = CityTourTrackingTargetType::None;
    CityTourBoxRewardGuid _currentTargetRewardGuid;
};

// No arrow leads anywhere while its object is shown.
class DisableTrackingGuideBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<DisableTrackingGuideBehaviour>& record);

private:
    TrackingGuideModel* _trackingGuideModel = nullptr;
    std::optional<TrackingGuideTarget> _prevTarget;
    // The walk may end meanwhile.
    Handle<TrackingGuideModel> _disabled;
};

}
