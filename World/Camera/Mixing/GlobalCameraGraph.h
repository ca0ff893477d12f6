#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "World/Camera/Mixing/VirtualCameraMixer.h"

namespace Nimb::Game {

// All that decides where the camera stands: the cameras that are mixed, and what holds for every picture.
class GlobalCameraGraph : public Object, public IVirtualCamera {
public:
    GlobalCameraGraph();

    VirtualCameraMixer Mixer;
    std::shared_ptr<ICameraPass2> PostProcessPass;

    std::shared_ptr<ICameraPass2> ReplacePostProcessPass(std::shared_ptr<ICameraPass2> pass) {
        return std::exchange(PostProcessPass, std::move(pass));
    }
    CameraState Get() const override { return Finish(Mixer.Get(), 0); }
    CameraState Update(float deltaTime) override { return Finish(Mixer.Update(deltaTime), deltaTime); }
    // Before the last update fitted it to the screen.
    float UnwidenedFieldOfView() const { return _unwidenedFieldOfView; }

    // Brings the picture from the given state to what the cameras show. What replaces the post-process meanwhile is
    // lost.
    Task<> BlendFromAsync(CameraState fromCameraState, float duration);

private:
    CameraState Finish(CameraState state, float deltaTime) const;

    const std::shared_ptr<ICameraPass2> _finalProcessPass;
    mutable float _unwidenedFieldOfView = 0;
};

}
