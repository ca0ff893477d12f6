#pragma once

#include <functional>
#include <optional>

#include "Base/Geometry/XZ.h"
#include "Engine/Core/Object.h"
#include "World/Camera/Fwd.h"

// What the player's hands did in this frame.
namespace Nimb::Game {

// How readily the camera follows the fingers. The file "Config/CameraRigConfig" has others.
struct CameraArmConfig {
    // In degrees, and in how many times as far apart, before anything turns or zooms.
    float RotationThreshold = 9;
    float RotationSensitivity = 2.2f;
    float ScaleThreshold = 1.15f;
    float ScaleSensitivity = 1.05f;

    static void Describe(Record<CameraArmConfig>& record);
};

// All of it lasts for one frame.
class GestureFrameBuffer : public Object {
public:
    struct Turn {
        float Angle = 0;
        Vector2 Center;
    };
    struct Zoom {
        float Factor = 1;
        Vector2 Center;
    };

    // By how much the root of the camera moves, against the finger.
    std::optional<XZ> Pan;
    // In degrees, about a point on the screen.
    std::optional<Turn> Rotate;
    // Above 1 goes nearer.
    std::optional<Zoom> Scale;
    // Of the panning finger, from 0 to 1 across the screen.
    std::optional<Vector2> ScreenDelta;
    // Even if the finger does not move.
    bool IsTouched = false;

    std::optional<XZ> LastPan;
    std::optional<Turn> LastRotate;
    std::optional<Zoom> LastScale;

    void Flush();
};

// Changes what the gestures of a frame amount to.
using PostprocessGesture = std::function<void(GestureFrameBuffer& buffer)>;

struct MousePointer {
    explicit MousePointer(Vector2 downPosition)
        : DownPosition(downPosition), CursorPosition(downPosition), LastCursorPosition(downPosition) {}

    Vector2 DownPosition;
    Vector2 CursorPosition;
    Vector2 LastCursorPosition;

    void PushNewCursorPosition(Vector2 position) { LastCursorPosition = std::exchange(CursorPosition, position); }
    Vector2 DeltaPosition() const { return CursorPosition - LastCursorPosition; }
};

// While the right button is held that was pressed on the world.
struct MouseRightClickFrameBuffer {
    std::optional<MousePointer> Pointer;

    void Refresh();
};

}
