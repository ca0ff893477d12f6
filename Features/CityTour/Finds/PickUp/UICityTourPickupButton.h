#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Framework {
class UIElementEnoughText;
}

namespace Nimb::Game {

// How many presents the player has, of those that the Pipo wants.
class UICityTourPickupButton : public Component {
public:
    void LoadContents(int hasPickupItemAmount, int needPickupItemAmount);
    static void Describe(ComponentRecord<UICityTourPickupButton>& record);

private:
    Handle<Framework::UIElementEnoughText> _hasPickupItemCountText;
};

}
