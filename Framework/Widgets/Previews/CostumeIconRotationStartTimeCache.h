#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// Has all costumes of a screen turn in step.
class CostumeIconRotationStartTimeCache : public Object {
public:
    double Time = Engine::Time::Now();
    // Those that are shown anew begin together.
    void ResetTime() { Time = Engine::Time::Now(); }
};

}
