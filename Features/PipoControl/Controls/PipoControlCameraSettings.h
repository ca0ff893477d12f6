#pragma once

#include "Engine/Objects/EngineObject.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// Where the camera stands behind the character, in metres and degrees.
class PipoControlCameraSettings : public Asset {
public:
    float DefaultDistance = 16.5f, DefaultTilt = 18, FOV = 37;
    float MinDistance = 6, MaxDistance = 25;
    // How far a finger that crosses the screen turns it.
    float SpinMultiplier = 240, TiltMultiplier = 90;
    float MinTilt = 3, MaxTilt = 60;
    float CameraCollisionRadius = 2;
    // Nearer than this it would look into his head.
    float CameraCollisionMinDistance = 4;
    // He is hidden only when there is no sight to these places beside him either.
    float TopReferenceDistance = 2, SideReferenceDistance = 2;

    static void Describe(Record<PipoControlCameraSettings>& record);
};

}
