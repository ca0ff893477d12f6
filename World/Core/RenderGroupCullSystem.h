#pragma once

#include "Engine/Entities/SystemGroup.h"
#include "World/Core/Fwd.h"

namespace Nimb::Game {

// Chooses how much of each render group is drawn in this frame: nothing when the camera does not see its box, else the
// most that the group and the world have.
class RenderGroupCullSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;
    RenderGroupCullSystem(const RenderMaskProvider& renderMask, const FrustumFrameBuffer& frustum)
        : _renderMask(renderMask), _frustum(frustum) {}

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    const RenderMaskProvider& _renderMask;
    const FrustumFrameBuffer& _frustum;
    EntityQuery _plainGroups, _groupsWithElement, _groupsWithTarget;
};

}
