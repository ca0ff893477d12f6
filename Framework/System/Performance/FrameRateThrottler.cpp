/*
 * Chooses between 60 and 30 frames a second in each late tick, unless somebody holds the
 * unthrottle flag.
 */
#include "Framework/System/Performance/FrameRateThrottler.h"

#include "Data/Preferences/PreferenceCollection.h"
#include "Engine/Frame/Application.h"
#include "Framework/System/Performance/FrameRateDynamicThrottleFlag.h"
#include "Framework/System/Performance/ScrollRectMovingFlag.h"

namespace Nimb::Framework {

void FrameRateThrottler::LateTick() {
    if (_dynamicFlag.IsUnthrottled()) return;
    const int frameRate = IsFast() ? 60 : 30;
    // The previous rate starts at 0, so the first tick that gets here sets one.
    if (std::exchange(_prevFrameRate, frameRate) != frameRate) Application::SetTargetFrameRate(frameRate);
}

bool FrameRateThrottler::IsFast() const {
    if (_preference.IsAlwaysHighFrameRate.GetOrDefault()) return true;
    // A static hold beats movement but not the preference above: dragging during such a hold still
    // gives 30.
    if (!_dynamicFlag.IsDynamic()) return false;
    return _dynamicFlag.IsDragging() || _movingFlag.IsMoving() || _cameraArm.RootVelocity().SquaredLength() > 0;
}

}
