#pragma once

#include <functional>

#include "Base/Geometry/CameraState.h"
#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildMode/Blueprints/Fwd.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"

namespace Nimb::Data {
class CameraConfigTable;
}

namespace Nimb::Game {

class CameraHandlerFactory;

// Shows the whole building, as it will be.
class BuildingViewCameraController : public Object {
public:
    struct Services {
        CameraOwnership& Ownership;
        const CameraHandlerFactory& Cameras;
        CameraConfigTable& Configs;
        const SegmentConstraint& Site;
        const IStructureRootProvider& Root;
        const BuildTutorialProgress& Progress;
        BuildModeFlagCollection& Flags;
    };

    explicit BuildingViewCameraController(const Services& services) : _services(services) {}

    // For as long as any of these subscriptions lives.
    Subscription Link();
    // Does nothing while the camera is elsewhere.
    void MutateCamera(const std::function<CameraState(const CameraState& state)>& change);

private:
    void TakeCamera();
    Task<> ReturnCameraAsync();
    CameraState LookAt(const CameraState& state) const;

    const Services _services;
    int _links = 0;
    // Null while the camera is elsewhere.
    Owned<SimpleCameraHandler> _cameraHandler;
    std::optional<CameraOwnershipAcquireScope> _ownership;
};

}
