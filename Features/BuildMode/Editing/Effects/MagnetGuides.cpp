#include "Features/BuildMode/Editing/Effects/MagnetGuides.h"

#include <cmath>

#include "Base/Geometry/FixedRotation.h"
#include "Base/Numbers/Vectors.h"
#include "Engine/Entities/ComponentLookup.h"
#include "Features/BuildMode/Structures/MagnetOccupancySystem.h"
#include "Features/BuildMode/Structures/SpaceOccupancySystem.h"

namespace Nimb::Game {

namespace {

// Above the face, so that both are seen.
constexpr float lift = 0.03f;

}

std::vector<MagnetGuide> MagnetGuides::OfHardMagnets(EntityManager& entities) {
    std::vector<MagnetGuide> guides;
    constexpr float cell = 4, margin = 0.6f;
    const ComponentLookup<const BlockGroupComponent> selected(entities);
    const ComponentLookup<const BlockGeometryComponent> geometries(entities);
    EntityQuery(
        entities,
        With<const HardMagnetComponent, const HardMagnetTransformComponent, const HardMagnetConnectionComponent>())
        .ForEach([&](const HardMagnetComponent& magnet, const HardMagnetTransformComponent& place,
                     const HardMagnetConnectionComponent& connection) {
            const Dir3 side = place.WorldDirection;
            if (side == Dir3::Down || connection.Attached != Entity::Null || selected.Has(magnet.Block)) return;
            const float height = side == Dir3::Up ? 0 : static_cast<float>(geometries[magnet.Block].Size.Y.GetValue());
            const Vector3 out = ToFloat(ToUnit(side)) * (side == Dir3::Up ? lift : cell / 2 + lift);
            const Quaternion rotation = GetRotationFromUp(side);
            const Vector3 extent = rotation.Inverse() * Vector3(cell, height, cell);
            guides.push_back({ToFloat(place.WorldPosition.ToDelta().ToUnit()) + Vector3(0, height / 2, 0) + out,
                              rotation,
                              {std::abs(extent.x) - margin, 1, std::abs(extent.z) - margin}});
        });
    return guides;
}

std::vector<MagnetGuide> MagnetGuides::OfSoftMagnets(EntityManager& entities, const MagnetOccupancySystem& magnets,
                                                     const SpaceOccupancySystem& space) {
    std::vector<MagnetGuide> guides;
    constexpr float size = 0.35f;
    const ComponentLookup<const BlockGroupComponent> selected(entities);
    EntityQuery(
        entities,
        With<const SoftMagnetComponent, const BlockFaceTransformComponent, const SoftMagnetConnectionComponent>())
        .ForEach([&](const SoftMagnetComponent& magnet, const BlockFaceTransformComponent& place,
                     const SoftMagnetConnectionComponent& connection) {
            if (connection.RootPoint != Entity::Null || selected.Has(magnet.Block)) return;
            const Dir3 back = Invert(place.WorldDirection);
            const bool isCovered = magnets.TryGetSoftMagnet(place.WorldPosition + ToMeter(back), back) != Entity::Null;
            if (isCovered || !space.IsPlacable(place.WorldPosition)) return;
            const Vector3 middle = ToFloat(place.WorldPosition.ToUnit()) + Vector3(0.5f, 0.5f, 0.5f);
            guides.push_back({middle - ToFloat(ToUnit(place.WorldDirection)) * (0.5f - lift),
                              GetRotationFromUp(place.WorldDirection),
                              {size, 1, size}});
        });
    return guides;
}

}
