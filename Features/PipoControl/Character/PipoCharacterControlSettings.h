#pragma once

#include "Engine/Objects/EngineObject.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// How a character walks or runs, in metres, seconds and degrees.
class PipoCharacterControlSettings : public Asset {
public:
    float SlopeLimit = 45;
    float StepHeight = 1.2f;
    float MaxSpeed = 8;
    float Acceleration = 400;
    float MaxRotateSpeed = 450;
    float JumpHeight = 6;
    float Gravity = 40;
    float MaxFallSpeed = 20;
    int MidAirJump = 1;
    // The share of a launch's speed over the ground that is lost in a second.
    float Drag = 0.9f;
    // What the ground takes of it.
    float Friction = 10;

    void Apply(PipoCharacterState& state) const;
    void Apply(CharacterMotor& motor) const;
    static void Describe(Record<PipoCharacterControlSettings>& record);
};

}
