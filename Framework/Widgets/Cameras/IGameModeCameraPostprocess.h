#pragma once

#include "Base/Geometry/CameraPass.h"
#include "Framework/Widgets/Fwd.h"

namespace Nimb::Framework {

// What others add to the camera of the present mode. Both do nothing while it has no camera yet.
struct IGameModeCameraPostprocess {
    virtual ~IGameModeCameraPostprocess() = default;
    virtual void InsertAdditionalPass(ICameraPass2& pass) = 0;
    virtual void RemoveAdditionalPass(ICameraPass2& pass) = 0;
};

}
