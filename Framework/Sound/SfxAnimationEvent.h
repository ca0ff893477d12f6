#pragma once

#include <vector>

#include "Engine/Objects/EngineObject.h"
#include "Framework/Sound/EventReference.h"

namespace Nimb::Framework {

// What the events of animation clips pass to the components that play sounds.
class SfxAnimationEvent : public Asset {
public:
    Framework::EventReference EventReference;
    // Not heard when the listener is farther away than the reach, which counts in steps of two metres.
    bool DoNotPlayWhenFar = false;
    float FarReach = 1;

    static void Describe(Record<SfxAnimationEvent>& record);
};

// Several, of which the component picks one.
class SfxAnimationConditionEvent : public Asset {
public:
    std::vector<EventReference> EventReferenceList;

    static void Describe(Record<SfxAnimationConditionEvent>& record);
};

}
