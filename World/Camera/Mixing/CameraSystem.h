#pragma once

#include "Base/Interface/FullScreenBehaviours.h"
#include "Engine/Objects/Component.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Input/GestureFrameBuffer.h"
#include "World/Camera/Mixing/GlobalCameraGraph.h"

namespace Nimb::Game {

// Moves the camera of a scene, once in each frame. All that follows the camera does so in LateTick.
class CameraSystem : public Component, public ICameraSystem {
public:
    Handle<Game::CameraArm> CameraArm;
    Handle<Game::FrameBufferManager> FrameBufferManager;
    CameraOwnership Ownership;
    GlobalCameraGraph Graph;

    Event<Game::CameraArm&> OnBeforeUpdate;
    Event<Game::CameraArm&> OnAfterUpdate;
    // One at a time: whoever comes last has the place until the subscription goes.
    Subscription TakeGesturePostprocessor(PostprocessGesture postprocess);

    Subscription SubscribeAfterUpdate(std::function<void()> callback) override;

    Engine::Camera& Camera() const;
    VirtualCameraMixer& Mixer() { return Graph.Mixer; }

    void OnLateUpdate() override;
    static void Describe(ComponentRecord<CameraSystem>& record);

private:
    void Step(float deltaTime);

    std::vector<std::shared_ptr<PostprocessGesture>> _gesturePostprocessors;
};

}
