#pragma once

#include <string>

#include "Engine/Core/Vector.h"
#include "Features/PipoControl/Fwd.h"

// What blocks offer to a character that stands on them, climbs them or is held by them. He finds these on their objects
// or above.
namespace Nimb::Game {

struct ILadder {
    virtual ~ILadder() = default;
    // Where he stands once he is up.
    virtual Transform& StandingPivot() const = 0;
    // As high as the top.
    virtual Transform& StandingCheckPoint() const = 0;
    // What he plays on the last step.
    virtual const std::string& PipoLadderReachAnimationName() const = 0;
};

struct IRotatingPlatformVelocityProvider {
    virtual ~IRotatingPlatformVelocityProvider() = default;
    virtual Vector3 Pivot() const = 0;
    virtual Vector3 RotationAxis() const = 0;
    // In radians per second.
    virtual float AngularSpeed() const = 0;
};

struct IStuckInteractivePlatform {
    virtual ~IStuckInteractivePlatform() = default;
    // He is squeezed between a ceiling and a floor, of which at least one moves.
    virtual void HandleOnStuck(bool aboveGoingDown, bool belowGoingUp) = 0;
};

// Sounds different under his feet.
struct IFootstepSound {
    virtual ~IFootstepSound() = default;
    virtual int Index() const = 0;
};

struct IBlockExitTriggerBehaviour {
    virtual ~IBlockExitTriggerBehaviour() = default;
    // Another player was taken off the block.
    virtual void OnForceExit(PipoCharacterController& pipo) = 0;
};

}
