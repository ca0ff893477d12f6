#pragma once

#include "Base/Types/CityKeys.h"
#include "Engine/Core/Event.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Model {
enum class CityTourPerkPipoStatus;
}

namespace Nimb::Game {

// All that the parts of one tour tell each other.
struct CityTourModeEventBus : Object {
    Event<CityTourBoxRewardGuid> OnReceivedBoxReward;
    Event<CityTourPerkPipoStatus> OnChangedPerkPipoStatus;
    Event<> OnStartPickupPipoFlow, OnEndPickupPipoFlow;
    Event<> OnStartPickupRewardFlow, OnEndPickupRewardFlow;
    Event<> OnStartCityTourNpcPlayDialogue, OnEndCityTourNpcPlayDialogue;

    // Tells the start at once, and the end when the subscription goes, however the flow has ended.
    Subscription RunPickupPipoFlow() { return Run(OnStartPickupPipoFlow, &CityTourModeEventBus::OnEndPickupPipoFlow); }
    Subscription RunPickupRewardFlow() {
        return Run(OnStartPickupRewardFlow, &CityTourModeEventBus::OnEndPickupRewardFlow);
    }
    Subscription RunNpcPlayDialogue() {
        return Run(OnStartCityTourNpcPlayDialogue, &CityTourModeEventBus::OnEndCityTourNpcPlayDialogue);
    }

private:
    Subscription Run(const Event<>& start, Event<> CityTourModeEventBus::* end) {
        start();
        return Subscription([self = Handle(this), end] {
            if (self) (self.Get()->*end)();
        });
    }
};

}
