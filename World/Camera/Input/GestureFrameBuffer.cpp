/*
 * Clears the gestures of a frame, keeping the last pan, turn and zoom for one frame more, and
 * follows the right mouse button.
 */
#include "World/Camera/Input/GestureFrameBuffer.h"

#include "Engine/Input/RightMouseButton.h"
#include "Engine/Records/Record.h"

namespace Nimb::Game {

void CameraArmConfig::Describe(Record<CameraArmConfig>& record) {
    using Self = CameraArmConfig;
    record
        .Fields<&Self::RotationThreshold, &Self::RotationSensitivity, &Self::ScaleThreshold, &Self::ScaleSensitivity>();
}

void GestureFrameBuffer::Flush() {
    LastPan = std::exchange(Pan, std::nullopt);
    LastRotate = std::exchange(Rotate, std::nullopt);
    LastScale = std::exchange(Scale, std::nullopt);
    ScreenDelta.reset();
    IsTouched = false;
}

void MouseRightClickFrameBuffer::Refresh() {
    if (!RightMouseButton::IsHeld()) {
        Pointer.reset();
    } else if (RightMouseButton::WentDown() || !Pointer) {
        // All three positions start at this point, so that the first frame of a press has a delta
        // of zero.
        Pointer.emplace(RightMouseButton::Position());
    } else {
        Pointer->PushNewCursorPosition(RightMouseButton::Position());
    }
}

}
