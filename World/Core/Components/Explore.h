#pragma once

#include "Base/Geometry/Cell.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Entities/ComponentType.h"
#include "World/Core/Fwd.h"

// The island as it is seen from high above, bent over a globe.
namespace Nimb::Game {

// Where the entity would stand on flat ground.
struct SphericalTransformComponent {
    Vector4 Position{0, 0, 0, 1};
    Quaternion Rotation;
    Vector3 Scale = Vector3::One;

    constexpr SphericalTransformComponent() = default;
    constexpr explicit SphericalTransformComponent(Vector3 position, Quaternion rotation = Quaternion::Identity,
                                                   Vector3 scale = Vector3::One)
        : Position{position.x, position.y, position.z, 1}, Rotation(rotation), Scale(scale) {}
};

// The sphere around a render group, on flat ground.
struct RenderRadius {
    Vector3 Center;
    float Radius = 0;

    static constexpr RenderRadius Of(const FCell2& cell) {
        return {cell.Center().ToUnit3F(), CellShape::WidthInUnit / 2.0f};
    }
};

struct TerrainComponent {};
struct CellPlateComponent {};
struct CellOutlineComponent {};
// A cell without a village.
struct EmptyCellComponent {};

}
