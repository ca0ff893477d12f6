#pragma once

#include "Base/Geometry/CameraState.h"
#include "Engine/Objects/EngineObject.h"
#include "Features/Dialogues/Fwd.h"

// How stories place their cameras.
namespace Nimb::Game {

// A place of the world.
class CameraStatePreset : public Asset {
public:
    Vector2 RootPosition;
    float RootSpin = 0;
    float ElbowHeight = 0;
    float ElbowTilt = 0;
    float CameraDistance = 0;
    Vector2 CameraOffset;
    float FieldOfView = 0;
    // The near one comes first.
    Vector2 ClipPlanes;

    // The aspect stays.
    void ApplyTo(CameraState& state) const;
    static void Describe(Record<CameraStatePreset>& record);
};

// What the others say of a camera that looks at people.
struct CameraFraming {
    float ElbowTilt = 30;
    float ElbowHeightOffset = 0;
    float CameraDistance = 300;
    Vector2 CameraOffset;
    float FieldOfView = 16;

    // The middle of the picture is at this place.
    void ApplyTo(CameraState& state, Vector3 middle) const;
};

// Along the look from one to another.
class CameraLookAtPreset : public Asset, public CameraFraming {
public:
    // 0 is where the first one stands, and 1 where the other does.
    float RootPositionInterpolationFactor = 0.5f;
    float RootSpinOffset = 0;

    static void Describe(Record<CameraLookAtPreset>& record);
};

// Both of them side by side.
class CameraTwoShotPreset : public Asset, public CameraFraming {
public:
    // How far the line between them is turned away from the edge of the picture at least, in degrees.
    float RootSpinDeadZone = 0;

    static void Describe(Record<CameraTwoShotPreset>& record);
};

}
