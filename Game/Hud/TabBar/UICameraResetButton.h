#pragma once

#include "Base/Geometry/CameraState.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Game {

class RoamingModeCameraHandlerProvider;

// Lets the camera look at the player's signature building as it did at the start.
class UICameraResetButton : public Component {
public:
    void HandleOnClick();
    // The player can be told something before the camera has quite arrived.
    Task<> TweenAsync(const RoamingModeCameraHandlerProvider& cameras, CameraState newCameraState);
    static void Describe(ComponentRecord<UICameraResetButton>& record);

private:
    Handle<Animator> _animator;
    float _tweenDuration = 0.6f;
    float _afterGoHomeDelay = 0.4f;
    Optional<GameEventBus> _gameEventBus;
    // Not the camera's services themselves, which must not be made before the world is in its place.
    Optional<Container> _container;
    Optional<SegmentRecordSet> _segmentRecordSet;
};

// Whether nobody could tell the two apart.
bool IsSameView(const CameraState& a, const CameraState& b);

}
