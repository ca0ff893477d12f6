/*
 * Sets the game up for filming and takes it back, bound to the lifetime of one object. The
 * constructor notes the old frame rate, lifts the throttle, sets the film's rate and points the
 * sky and the camera at the target. The destructor undoes these steps in reverse order.
 */
#include "Features/Showcase/Timelapse/TimelapseRecordEnvironment.h"

#include "Base/Interface/WorldScreenShotService.h"
#include "Base/Scenes/SceneUtils.h"
#include "Engine/Frame/Application.h"
#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Framework/System/Performance/FrameRateDynamicThrottleFlag.h"
#include "World/Camera/Mixing/MainCamera.h"

namespace Nimb::Game {

namespace {
// Faster ones would show the player a film in quick motion.
constexpr int picturesPerSecond = 30;
}

TimelapseRecordEnvironment::TimelapseRecordEnvironment(const MainCameraProvider& cameras,
                                                       Framework::FrameRateDynamicThrottleFlag& throttle,
                                                       RenderTexture& target)
    : _camera(cameras.Get()), _throttle(throttle), _frameRateBefore(Application::TargetFrameRate()) {
    throttle.SetUnthrottle(*this);
    // The initialiser list has already read the old rate, so it is kept before this overwrites it.
    Application::SetTargetFrameRate(picturesPerSecond);
    DrawInto(&target);
}

TimelapseRecordEnvironment::~TimelapseRecordEnvironment() {
    DrawInto(nullptr);
    Application::SetTargetFrameRate(_frameRateBefore);
    if (_throttle) _throttle->UnsetUnthrottle(*this);
}

// Serves both ways: a target redirects the drawing, null takes the target away. Without a camera
// only the sky is changed.
void TimelapseRecordEnvironment::DrawInto(RenderTexture* target) const {
    if (auto* sky = SceneUtils::FindRootObjectOfType<ISkyRenderer>()) sky->SetTargetTexture(target);
    if (!_camera) return;
    // If the camera has a post-process component, that one gets the target and the camera's own
    // stays untouched.
    if (auto* postProcess = _camera->GetComponent<Base::IPostProcess>()) {
        postProcess->SetTargetTexture(target);
    } else {
        _camera->TargetTexture = target;
    }
}

}
