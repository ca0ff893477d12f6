#pragma once

#include "Base/Geometry/CameraState.h"
#include "Engine/Core/Event.h"
#include "World/Camera/Fwd.h"

// Soft walls: a pan that leads out of an area gets slower, and the camera drifts back.
namespace Nimb::Game {

// Where a camera stands in such an area.
struct CameraBoundaryProperties {
    XZ Center;
    // Positive within the area, in a measure of its own.
    float BorderDistance = 0;
    // Ways along the view look shorter on the screen, so the wall stands back by as much.
    float ScreenSpaceDirectionMult = 1;

    static CameraBoundaryProperties FromCameraState(const XZ& center, float distanceFromBorder,
                                                    const CameraState& state);
};

struct BoundaryWall {
    // Distances from the border: from where a pan is held up, and where it comes to a stop.
    float Outer = 0;
    float Inner = 0;
    float Acceleration = 0;
    float Drag = 0;
    float MaxModification = 0;

    bool IsReached(const CameraBoundaryProperties& place) const {
        return place.BorderDistance < Outer * place.ScreenSpaceDirectionMult;
    }
    // Slower outwards, faster inwards.
    XZ Attenuate(const CameraState& state, const CameraBoundaryProperties& place, const XZ& move) const;
    void AccelerateToCenter(CameraState& state, const CameraBoundaryProperties& place, float deltaTime) const;
};

// An area whose wall stands in the way of the player's fingers alone: other movements pass.
class ICameraBoundary {
public:
    virtual ~ICameraBoundary() = default;
    virtual void PushBack(CameraState& state) = 0;
    // False to leave the pan as it is.
    virtual bool TryAttenuationGestureMove(const CameraState& state, XZ& move) = 0;
};

// What the player moves with his fingers, while that has the camera. Null otherwise.
VirtualCamera* FindControlCamera(const CameraOwnership& ownership);

// Puts the wall up until the subscriptions go.
Subscriptions ConnectBoundary(CameraSystem& cameraSystem, ICameraBoundary& boundary);

}
