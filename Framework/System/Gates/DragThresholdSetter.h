#pragma once

#include "Engine/Input/EventSystem.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Lets fingers move equally far on all screens before they drag.
class DragThresholdSetter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<DragThresholdSetter>& record);

private:
    float _thresholdInInch = 0.1f;
    // That of its own object unless another is set.
    Handle<EventSystem> _eventSystem;
};

}
