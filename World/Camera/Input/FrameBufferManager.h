#pragma once

#include "Base/Geometry/FrustumPlanes.h"
#include "Engine/Objects/Component.h"
#include "World/Camera/Input/GestureFrameBuffer.h"

namespace Nimb::Game {

// Holds what lasts for one frame. The wheel has no buffer, since it comes as a pinch.
class FrameBufferManager : public Component {
public:
    FrustumFrameBuffer Frustum;
    GestureFrameBuffer Gesture;
    Game::MouseRightClickFrameBuffer MouseRightClickFrameBuffer;

    void OnUpdate() override { MouseRightClickFrameBuffer.Refresh(); }
    // Called by the camera system as its last step. A late update of its own could come first, and lose all gestures.
    void EndFrame();
    static void Describe(ComponentRecord<FrameBufferManager>& record);

private:
    MainCameraProvider* _mainCameraProvider = nullptr;
};

}
