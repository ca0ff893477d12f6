#pragma once

#include <optional>

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "World/Core/RenderMaskManager.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// Shows less of the world from further away.
class LODByCameraDistanceDaemon : public Object, public ITickable {
public:
    using Interfaces = Types<ITickable>;
    LODByCameraDistanceDaemon(const CameraArm& cameraArm, Named<RenderMaskManager, "WorldRoaming"> renderMasks)
        : _cameraArm(cameraArm), _renderMasks(*renderMasks) {}

    void Tick() override;
    static LOD TopLevelAt(float cameraDistance);

private:
    const CameraArm& _cameraArm;
    RenderMaskManager& _renderMasks;
    // Unknown at first: whoever was here before may have left another one.
    std::optional<LOD> _top;
};

}
