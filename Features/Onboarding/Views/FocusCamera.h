/*
 * Declares a scope object that holds the camera from construction to destruction and can be moved
 * to another place meanwhile.
 */
#pragma once

#include <memory>

#include "Base/Geometry/CameraState.h"
#include "Features/Onboarding/Fwd.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"

namespace Nimb::Data {
class CameraConfigTable;
}

namespace Nimb::Game {

// Shows one place close up for as long as it lives.
class FocusCamera {
public:
    FocusCamera(CameraSystem& camera, Data::CameraConfigTable& configs, const XZ& place);
    void MoveTo(const XZ& place) { _camera->State.RootPosition = place; }

private:
    static CameraState LookAt(const CameraSystem& camera, Data::CameraConfigTable& configs, const XZ& place);

    // The order of these three matters: each is built from the one before, and destruction gives
    // the ownership back before the handler goes.
    const std::shared_ptr<VirtualCamera> _camera;
    const Owned<SimpleCameraHandler> _handler;
    const CameraOwnershipAcquireScope _given;
};

}
