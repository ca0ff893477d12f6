#pragma once

#include "Engine/Core/Object.h"
#include "Features/Showcase/Fwd.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Game {

// Lets the game draw its world into a film, as fast as the film's pictures follow each other, for as long as this
// lives.
class TimelapseRecordEnvironment : public Object {
public:
    TimelapseRecordEnvironment(const MainCameraProvider& cameras, Framework::FrameRateDynamicThrottleFlag& throttle,
                               RenderTexture& target);
    ~TimelapseRecordEnvironment() override;

private:
    void DrawInto(RenderTexture* target) const;

    const Handle<Camera> _camera;
    const Handle<Framework::FrameRateDynamicThrottleFlag> _throttle;
    const int _frameRateBefore;
};

}
