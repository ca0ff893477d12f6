/*
 * Builds camera options around the state captured at the time of the call. Each recommendation is
 * that state again, with just the elbow height taken from the target.
 */
#include "Game/Previews/Pictures/PictureCamera.h"

#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

namespace {
constexpr float pictureBlendDuration = 0.6f;
}

CameraHandlerOptions PictureCamera::CreateOptions(const CameraArm& cameraArm) {
    const CameraState captured = cameraArm.CaptureState();
    CameraHandlerOptions options(captured);
    options.DefaultBlendDuration = pictureBlendDuration;
    // Captures by value, since the options outlive this function.
    options.RecommendCameraState = [captured](const CameraState&, const CameraState& target) {
        CameraState state = captured;
        state.ElbowHeight = target.ElbowHeight;
        return std::optional(BlendTarget{state, pictureBlendDuration});
    };
    return options;
}

}
