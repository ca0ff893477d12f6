#pragma once

#include <span>
#include <vector>

#include "Engine/Entities/SystemGroup.h"
#include "World/Buildings/Fwd.h"
#include "World/Core/Components/Instances.h"
#include "World/Core/Components/RaycastTargets.h"

namespace Nimb::Game {

// Draws each new building as boxes, one for each block, which taps hit as well. They are built once, and show whenever
// the building has no more than its basic level of detail.
class TofuBufferSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<SimulationSystemGroup>;
    explicit TofuBufferSystem(const TofuRenderData& renderData) : _renderData(renderData) {}

private:
    struct Boxes {
        std::vector<LocalToWorldBuffer> Places;
        std::vector<MaterialPropertyBuffer> Colors;
        std::vector<Collider3DBufferElement> Colliders;
    };

    void OnCreate() override;
    void OnUpdate() override;
    Boxes Build(std::span<const BlockBufferElement> blocks, const Matrix4x4& building) const;
    void CreateEntity(Entity building, Boxes boxes);

    const TofuRenderData& _renderData;
    EntityQuery _requests;
    const Archetype* _archetype = nullptr;
};

}
