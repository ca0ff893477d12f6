/*
 * Declares the notice of a tour's rewards. One call to LoadContents sets its texts and states and
 * plays its sound.
 */
#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/CityTour/Fwd.h"
#include "Framework/Sound/EventReference.h"

namespace Nimb::Engine {
class UIText;
}
namespace Nimb::Framework {
class SimpleFSMController;
}
namespace Nimb::Model {
enum class CityTourPerkPipoStatus;
}

namespace Nimb::Game {

// How many boxes and Pipos there are, and whether they are found.
class UICityTourEntryRewardNotiPresenter : public Component {
public:
    // Plays a sound on each call, so use it to present the notice and not for silent updates.
    void LoadContents(int totalRewardCount, int remainRewardCount, int pipoCount, CityTourPerkPipoStatus pipoStatus,
                      bool isAllComplete);
    static void Describe(ComponentRecord<UICityTourEntryRewardNotiPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _allGroupFSMController, _rewardGroupFSMController, _pipoGroupFSMController;
    Handle<UIText> _rewardCountText, _pipoCountText;
    // The second is played when everything is complete, the first otherwise.
    Framework::EventReference _entrySound, _completeSound;
    Framework::SoundPlayer* _soundPlayer = nullptr;
};

}
