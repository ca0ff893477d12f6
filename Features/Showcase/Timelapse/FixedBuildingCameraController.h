#pragma once

#include <functional>
#include <optional>

#include "Base/Geometry/CameraState.h"
#include "Engine/Core/Object.h"
#include "Features/Showcase/Fwd.h"
#include "Game/Travel/Focus/SegmentFocusCameraFactory.h"
#include "World/Camera/Handlers/CameraOwnership.h"
#include "World/Camera/Handlers/SimpleCameraHandler.h"

namespace Nimb::Game {

// Looks at one building, from where a film wants it.
class FixedBuildingCameraController : public Object {
public:
    struct Services {
        CameraOwnership& Ownership;
        const CameraHandlerFactory& Cameras;
        CameraConfigTable& Configs;
        const SegmentFocusDistances& Distances;
        const CameraArm& View;
    };

    FixedBuildingCameraController(const Services& services, const SegmentConstraint& site, const SegmentRecord& segment,
                                  const IStructureRootProvider& structureRoot);

    // Has the camera until the subscription goes. It begins on the side from which the player looks.
    Subscription Link();
    void MutateCamera(const std::function<CameraState(const CameraState& state)>& change);
    // Back to where all of the building is seen.
    void Reset();
    float DefaultDistance() const { return _defaultDistance; }

private:
    float CalculateCameraDistance(const SegmentConstraint& site, const SegmentRecord& segment) const;

    const Services _services;
    XZ _rootPosition;
    float _defaultHeight = 0, _defaultDistance = 0;
    Owned<SimpleCameraHandler> _cameraHandler;
};

}
