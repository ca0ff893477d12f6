#pragma once

#include "Engine/Objects/Component.h"
#include "Features/Restoration/Fwd.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Game {

// Over land at the edge of the screen, the bubble slides inwards: the head-up display would cover it otherwise, and
// take the taps that are meant for its button.
class StayBelowHudBehaviour : public Component {
public:
    // By then its size is that of the last picture.
    void OnUpdate() override;
    static void Describe(ComponentRecord<StayBelowHudBehaviour>& record);

private:
    // All that is seen.
    Handle<RectTransform> _body;
    Framework::SystemServiceContainer* _systemServiceContainer = nullptr;
};

}
