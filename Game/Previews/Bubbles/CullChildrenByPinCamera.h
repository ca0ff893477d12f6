#pragma once

#include "Base/Geometry/FrustumPlanes.h"
#include "Base/Scenes/Following.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Game {

// Switches off what hangs below it and is out of sight, and all else on. So it is not for children that others switch.
class CullChildrenByPinCamera : public Component {
public:
    void OnAwake() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<CullChildrenByPinCamera>& record);

private:
    // The one that shows the pins, unless another is set.
    Handle<Camera> _camera;
    Optional<IPinCameraSource> _systemServices;
    FrustumFrameBuffer _buffer;
};

}
