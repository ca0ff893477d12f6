#pragma once

#include "Engine/Entities/RenderMesh.h"
#include "Engine/Entities/SystemGroup.h"
#include "World/StreetLife/Fwd.h"

namespace Nimb::Game {

// Puts a dark spot below each new car and walker, since shadows of so many would cost too much.
class VehicleShadowSpawnSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<SimulationSystemGroup>;
    VehicleShadowSpawnSystem(const VehicleCatalog& catalog, const VehicleMaterials& materials);

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    // Of all cars, or of all walkers.
    struct Look {
        Vector4 Uv;
        Matrix4x4 Place;
    };

    void CreateShadows(const FCell2& cell, const Look& look, std::span<const Entity> riders) const;

    RenderMesh _renderMesh;
    Look _vehicle, _pedestrian;
    EntityQuery _requests;
};

}
