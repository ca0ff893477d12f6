#pragma once

#include "Base/Types/CityKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Engine {
class UIText;
}
namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

// On the maps of a tour: how many boxes are left to be found, and whether the Pipo is.
class UICityTourMapInfo : public Component {
public:
    // Draws the eye to them for so many seconds.
    void ShakeRewardAndPipoIcon(float time) const;

    void OnStart() override;
    static void Describe(ComponentRecord<UICityTourMapInfo>& record);

private:
    void UpdateBoxRewardUIInfo(CityTourBoxRewardGuid received);
    void UpdatePipoUIInfo();

    Handle<SceneObject> _boxRewardInfoRoot, _pipoRewardInfoRoot;
    Handle<Framework::SimpleFSMController> _boxRewardFSMController, _pipoFSMController;
    Handle<UIText> _boxRemainCount, _pipoRemainCount;
    Handle<Transform> _rewardIcon, _pipoIcon;
    // Missing on other walks, whose maps have no need of this.
    Optional<CityTourModeEventBus> _eventBus;
    Optional<const CityTourModeInputModel> _tour;
};

}
