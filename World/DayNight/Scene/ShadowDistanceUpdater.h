#pragma once

#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "World/Camera/Fwd.h"
#include "World/DayNight/Fwd.h"

namespace Nimb::Game {

// Lets shadows reach as far as the camera of the world sees them. Whoever takes pictures sets the distance for them and
// puts it back.
class ShadowDistanceUpdater : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;
    explicit ShadowDistanceUpdater(const CameraArm& cameraArm) : _cameraArm(cameraArm) {}
    void LateTick() override;

private:
    const CameraArm& _cameraArm;
};

}
