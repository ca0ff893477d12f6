#pragma once

#include "Engine/Entities/SystemGroup.h"
#include "World/StreetLife/Walkers/PipoWalk.h"

namespace Nimb::Game {

// Lets the figures of people in the streets walk, and keeps the boxes for taps on them.
class PipoUpdateSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<SimulationSystemGroup>;
    PipoUpdateSystem(const RenderMaskProvider& renderMask, const PipoStreetCatalog& catalog);

    // Until it is unset.
    void SetOverrideAnimation(const PipoStreetAnimation& animation);
    void UnsetOverrideAnimation();

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    const RenderMaskProvider& _renderMask;
    const PipoStreetCatalog& _catalog;
    Matrix4x4 _model;
    PipoWalk _walk;
    EntityQuery _figures;
};

}
