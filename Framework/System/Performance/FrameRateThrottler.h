#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Core/Vector.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

class FrameRateDynamicThrottleFlag;
class ScrollRectMovingFlag;

// What holds the world's camera.
struct ICameraArm {
    virtual ~ICameraArm() = default;
    // On the ground. Zero while the camera rests.
    virtual Vector2 RootVelocity() const = 0;
};

// Draws fast only while something moves under the player's finger, or always if he wants so.
class FrameRateThrottler : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;

    FrameRateThrottler(const ICameraArm& cameraArm, const FrameRateDynamicThrottleFlag& dynamicFlag,
                       const ScrollRectMovingFlag& movingFlag, const PreferenceCollection& preference)
        : _cameraArm(cameraArm), _dynamicFlag(dynamicFlag), _movingFlag(movingFlag), _preference(preference) {}

    void LateTick() override;

private:
    bool IsFast() const;

    const ICameraArm& _cameraArm;
    const FrameRateDynamicThrottleFlag& _dynamicFlag;
    const ScrollRectMovingFlag& _movingFlag;
    const PreferenceCollection& _preference;
    int _prevFrameRate = 0;
};

}
