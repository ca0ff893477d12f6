#pragma once

#include "Engine/Core/Color.h"
#include "Engine/Core/Vector.h"
#include "Engine/Objects/EngineObject.h"
#include "Features/VillageLife/Fwd.h"

namespace Nimb::Game {

// From where the player sees things, and from where he can use them. In metres, seconds and degrees.
class VillageInteractionConfig : public Asset {
public:
    // All things are looked at again after that time, or when he has walked that far.
    float IntervalTime = 0.2f;
    float IntervalDistance = 1;

    float DistanceForRecognition = 50;
    float DistanceForInteraction = 25;
    // Whatever is farther away is not even looked for.
    float DistanceForOutsideOfCatchment = 50;
    // He uses what lies before him. The whole angle.
    float AngleRangeForInteraction = 60;
    // In one frame.
    int RaycastMaxCount = 20;

    Engine::Color OutlineColor_RecognizedObject = Engine::Color::White;
    Engine::Color OutlineColor_InteractableObject{1, 0.92156863f, 0.015686275f};
    // From his feet to where he looks from.
    Vector3 PipoCenter{0, 1, 0};

    // The least that the direction to a thing and his own have in common.
    float AngleDotValueForInteraction() const;
    static void Describe(Record<VillageInteractionConfig>& record);
};

}
