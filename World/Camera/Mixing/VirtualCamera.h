/*
 * Defines a source of camera states and two ways to make one. The first owns its state and lets
 * passes change it on each update, while the second asks another source and runs its pass over the
 * answer. Sources can be stacked this way, and an update travels inwards before the result is
 * processed on its way out.
 */
#pragma once

#include <memory>

#include "World/Camera/Passes/CameraPasses.h"

namespace Nimb::Game {

// Says where the camera should be.
struct IVirtualCamera {
    virtual ~IVirtualCamera() = default;
    // As it is now.
    virtual CameraState Get() const = 0;
    // Goes on by so many seconds.
    virtual CameraState Update(float deltaTime) = 0;
};

class VirtualCamera : public IVirtualCamera {
public:
    explicit VirtualCamera(const CameraState& state, std::shared_ptr<ICameraPass2> pass = IdentityPass::Instance)
        : State(state), Pass(std::move(pass)) {}

    CameraState Get() const override { return State; }
    CameraState Update(float deltaTime) override {
        // The passes work on the stored state, so each update builds on the result of the one
        // before.
        Pass->Apply(State, deltaTime);
        if (AdditionalPass) AdditionalPass->Apply(State, deltaTime);
        return State;
    }

    CameraState State;
    std::shared_ptr<ICameraPass2> Pass;
    // May be null, unlike Pass; it runs second and sees what Pass has made.
    std::shared_ptr<ICameraPass2> AdditionalPass;
};

// Changes what another one shows, and leaves that one as it is.
class VirtualCameraProcessor : public IVirtualCamera {
public:
    explicit VirtualCameraProcessor(std::shared_ptr<IVirtualCamera> camera,
                                    std::shared_ptr<ICameraPass2> pass = IdentityPass::Instance)
        : VirtualCamera(std::move(camera)), Pass(std::move(pass)) {}

    // The pass runs here too, with no time gone by, so Get shows the processed picture.
    CameraState Get() const override { return Process(VirtualCamera->Get(), 0); }
    CameraState Update(float deltaTime) override { return Process(VirtualCamera->Update(deltaTime), deltaTime); }

    std::shared_ptr<IVirtualCamera> VirtualCamera;
    std::shared_ptr<ICameraPass2> Pass;

private:
    // The state is a copy, so changes do not pile up in the source.
    CameraState Process(CameraState state, float deltaTime) const {
        Pass->Apply(state, deltaTime);
        return state;
    }
};

}
