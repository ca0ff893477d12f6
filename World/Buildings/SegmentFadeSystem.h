#pragma once

#include "Engine/Entities/SystemGroup.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

// Fades buildings whose feet lie below the edge of the screen, for they would hide what stands behind them, and those
// that hide the person whom the camera follows.
class SegmentFadeSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;
    SegmentFadeSystem(const FrustumFrameBuffer& frustum, const WorldEffectSettings& settings)
        : _frustum(frustum), _settings(settings) {}

    void OnCreate() override;
    void OnUpdate() override;

private:
    const FrustumFrameBuffer& _frustum;
    const WorldEffectSettings& _settings;
    EntityQuery _segments;
};

}
