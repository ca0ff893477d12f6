#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Framework {
struct ICustomTapHandlerChain;
}

namespace Nimb::Game {

// Where all taps on the world are for the one building in the player's hand: it goes there.
class HeldSegmentTaps : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<HeldSegmentTaps>& record);

private:
    Handle<HeldSegment> _held;
    Framework::ICustomTapHandlerChain* _taps = nullptr;
    Subscription _tapped;
};

}
