#pragma once

#include <functional>

#include "Base/Geometry/CameraState.h"

namespace Nimb::Base {

// One step on the way to where the camera stands: changes the state in place, in each frame.
struct ICameraPass2 {
    virtual ~ICameraPass2() = default;
    // The time is 0 when a state is only looked at.
    virtual void Apply(CameraState& state, float deltaTime) = 0;
};

// Puts a small function into a chain of passes.
class ActionPass : public ICameraPass2 {
public:
    using Action = std::function<CameraState(const CameraState& state, float deltaTime)>;

    explicit ActionPass(Action action) : _action(std::move(action)) {}
    void Apply(CameraState& state, float deltaTime) override { state = _action(state, deltaTime); }

private:
    Action _action;
};

}
