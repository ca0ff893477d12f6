#pragma once

#include <functional>

#include "Base/Geometry/CameraState.h"
#include "Framework/Widgets/Fwd.h"

// What the modes of the game let others do with their camera.
namespace Nimb::Framework {

// Changes where the camera goes, in each of its updates.
struct ICameraPass {
    virtual ~ICameraPass() = default;
    virtual CameraState Apply(const CameraState& state, float deltaTime) = 0;
};

class ActionPass : public ICameraPass {
public:
    using Action = std::function<CameraState(const CameraState& state, float deltaTime)>;

    explicit ActionPass(Action action) : _action(std::move(action)) {}
    CameraState Apply(const CameraState& state, float deltaTime) override { return _action(state, deltaTime); }

private:
    Action _action;
};

// The passes of the present mode. Both do nothing while it has no camera yet.
struct IGameModeCameraPostprocess {
    virtual ~IGameModeCameraPostprocess() = default;
    virtual void InsertAdditionalPass(ICameraPass& pass) = 0;
    virtual void RemoveAdditionalPass(ICameraPass& pass) = 0;
};

}
