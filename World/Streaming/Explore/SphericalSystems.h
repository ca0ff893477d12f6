#pragma once

#include "Engine/Entities/SystemGroup.h"
#include "World/Streaming/Explore/Fwd.h"

namespace Nimb::Game {

// Puts all that stands on flat ground where it belongs on the globe.
class SphericalTransformSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;
    explicit SphericalTransformSystem(const SphericalDistortion& distortion) : _distortion(distortion) {}

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    const SphericalDistortion& _distortion;
    EntityQuery _sceneObjects, _matrices;
};

// Chooses what of the globe is drawn. Land shows up to the horizon, villages only while they are large enough.
class RenderRadiusCullSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;
    RenderRadiusCullSystem(const RenderMaskProvider& renderMask, const FrustumFrameBuffer& frustum,
                           const SphericalDistortion& distortion)
        : _renderMask(renderMask), _frustum(frustum), _distortion(distortion) {}

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    const RenderMaskProvider& _renderMask;
    const FrustumFrameBuffer& _frustum;
    const SphericalDistortion& _distortion;
    EntityQuery _terrain, _villages;
};

}
