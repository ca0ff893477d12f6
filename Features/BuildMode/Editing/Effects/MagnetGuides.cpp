/*
 * Works out where guide squares belong, in the space of the structure, from the magnet components
 * of the blocks and the occupancy systems. Nothing is kept between calls: each function builds a
 * new list, and the caller multiplies it by the root. Hard magnets give squares nearly as large as
 * a cell, soft magnets and root points give small ones for single metres. The functions that walk
 * over entities leave out blocks with a BlockGroupComponent, which are the selected ones;
 * OfSupports looks up single cells instead.
 */
#include "Features/BuildMode/Editing/Effects/MagnetGuides.h"

#include <algorithm>
#include <cmath>

#include "Base/Geometry/FixedRotation.h"
#include "Base/Numbers/Vectors.h"
#include "Data/Tables/Blocks/BlockTemplateTable.h"
#include "Engine/Entities/ComponentLookup.h"
#include "Features/BuildMode/Structures/MagnetOccupancySystem.h"
#include "Features/BuildMode/Structures/SpaceOccupancySystem.h"

namespace Nimb::Game {

namespace {

// Above the face, so that both are seen.
constexpr float lift = 0.03f, cell = 4, margin = 0.6f;

// The magnet on top of a block lies in the place above.
MagnetGuide GuideOf(const HardMagnetTransformComponent& magnet, UMeter blockHeight) {
    // The position is the middle of the cell at the bottom of the block, so a side square goes out
    // by half a cell and up by half the height. For a magnet at (4, 0, 4) that looks right on a
    // block 4 high, the middle is (6.03, 2, 4) and the square measures 3.4 by 3.4. A magnet that
    // looks up is already at the right height and needs just the lift.
    const Dir3 side = magnet.WorldDirection;
    const float height = side == Dir3::Up ? 0 : static_cast<float>(blockHeight.GetValue());
    const Vector3 out = ToFloat(ToUnit(side)) * (side == Dir3::Up ? lift : cell / 2 + lift);
    const Quaternion rotation = GetRotationFromUp(side);
    const Vector3 extent = rotation.Inverse() * Vector3(cell, height, cell);
    return {ToFloat(magnet.WorldPosition.ToDelta().ToUnit()) + Vector3(0, height / 2, 0) + out,
            rotation,
            {std::abs(extent.x) - margin, 1, std::abs(extent.z) - margin}};
}

}

std::vector<MagnetGuide> MagnetGuides::OfHardMagnets(EntityManager& entities) {
    std::vector<MagnetGuide> guides;
    const ComponentLookup<const BlockGroupComponent> selected(entities);
    const ComponentLookup<const BlockGeometryComponent> geometries(entities);
    EntityQuery(
        entities,
        With<const HardMagnetComponent, const HardMagnetTransformComponent, const HardMagnetConnectionComponent>())
        .ForEach([&](const HardMagnetComponent& magnet, const HardMagnetTransformComponent& place,
                     const HardMagnetConnectionComponent& connection) {
            // Free means that nothing is attached to it and that its block is not itself being
            // moved.
            const bool isFree = connection.Attached == Entity::Null && !selected.Has(magnet.Block);
            if (isFree && place.WorldDirection != Dir3::Down) {
                guides.push_back(GuideOf(place, geometries[magnet.Block].Size.Y));
            }
        });
    return guides;
}

std::vector<MagnetGuide> MagnetGuides::OfSupports(EntityManager& entities, const MagnetOccupancySystem& magnets,
                                                  const BlockPlacement& placement, const BlockTemplateInfo& shape) {
    std::vector<MagnetGuide> guides;
    // Magnets are looked up by cell, so the place has to be rounded to the grid of building blocks
    // first.
    const BuildingBlockCoord place = BuildingBlockCoord::Round(placement.Pos.RoundToMeter());
    // The ground holds blocks at height 0 without any magnet. This square follows the exact
    // position, not the rounded one.
    if (place.Height == UMeter(0)) {
        guides.push_back({placement.Pos.ToUnit() + Vector3::Up * lift, {}, {cell - margin, 1, cell - margin}});
    }
    const auto add = [&](const BuildingBlockCoord& at, Dir3 direction) {
        const Entity magnet = magnets.TryGetHardMagnet(at, direction);
        if (magnet == Entity::Null) return;
        const Entity block = entities.GetComponent<HardMagnetComponent>(magnet).Block;
        guides.push_back(GuideOf(entities.GetComponent<HardMagnetTransformComponent>(magnet),
                                 entities.GetComponent<BlockGeometryComponent>(block).Size.Y));
    };
    // The top magnet of the block underneath is registered in this very cell.
    add(place, Dir3::Up);
    // A shape without hard magnets on its sides gets no hold from neighbours, so what lies below
    // is the whole answer.
    if (std::ranges::none_of(shape.HardMagnets, IsSide)) return guides;
    for (const Dir3 side : {Dir3::Forward, Dir3::Back, Dir3::Left, Dir3::Right}) {
        // The neighbour's magnet has to look back at this block: the one on the left is asked for
        // its right side.
        add(place.GetAdjacent(side, shape.Size), Invert(side));
    }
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
            // Two blocks that touch cover each other's magnets. A block on cells 2 to 5 has its
            // right magnet in cell 6. If another begins at 6, its left magnet lies in cell 5,
            // which is the cell behind the first magnet, and it looks the other way. Both are then
            // left out.
            const bool isCovered = magnets.TryGetSoftMagnet(place.WorldPosition + ToMeter(back), back) != Entity::Null;
            // Something that is no magnet can fill the cell as well, and then no decoration fits
            // there.
            if (isCovered || !space.IsPlacable(place.WorldPosition)) return;
            const Vector3 middle = ToFloat(place.WorldPosition.ToUnit()) + Vector3(0.5f, 0.5f, 0.5f);
            // The magnet's cell lies in front of the face, so the dot goes from the middle of the
            // cell 0.47 back, which leaves it 0.03 above the face.
            guides.push_back({middle - ToFloat(ToUnit(place.WorldDirection)) * (0.5f - lift),
                              GetRotationFromUp(place.WorldDirection),
                              {size, 1, size}});
        });
    return guides;
}

std::vector<MagnetGuide> MagnetGuides::OfRoots(const BlockTemplateInfo& shape) {
    const Vector3 size = ToFloat(shape.Size.ToUnit());
    if (shape.IsBuildingPart) {
        // Exact comparison of floats works here, since the sizes are whole metres that a float
        // holds exactly. A part that is narrower in either direction is marked by a square of the
        // full cell, not of its own size.
        if (size.x == cell && size.z == cell) return {};
        return {{Vector3::Up * lift, {}, {cell, 1, cell}}};
    }
    std::vector<MagnetGuide> guides;
    for (const BlockFaceCoord& point : shape.RootPoints) {
        // The normal points at what the block rests on. The square is turned the other way, so
        // that it looks from there towards the block, and is lifted in that direction.
        const Quaternion rotation = GetRotationFromUp(Invert(point.GetNormal()));
        // Points count from the lowest corner, guides from the middle of the bottom. So x and z
        // move by half the size and y stays: in a shape 3 wide, 0.5 becomes -1.
        const Vector3 position = point.GetCoordFromMin(shape.Size).ToUnit() - Vector3(size.x / 2, 0, size.z / 2);
        guides.push_back({position + rotation * Vector3::Up * lift, rotation, Vector3::One});
    }
    return guides;
}

std::vector<MagnetGuide> MagnetGuides::OfOccupiedMagnets(EntityManager& entities) {
    std::vector<MagnetGuide> guides;
    constexpr float size = 0.9f;
    const ComponentLookup<const BlockGroupComponent> selected(entities);
    EntityQuery(entities, With<const RootPointComponent, const BlockFaceTransformComponent>())
        .ForEach([&](const RootPointComponent& root, const BlockFaceTransformComponent& place) {
            if (selected.Has(root.Block)) return;
            const Vector3 middle = ToFloat(place.WorldPosition.ToUnit()) + Vector3(0.5f, 0.5f, 0.5f);
            // Here the cell belongs to the decoration itself, so the square goes forward to the
            // face it rests on, the opposite of OfSoftMagnets. A lamp in cell (3, 4, 4) that rests
            // on what is below gets its mark at (3.5, 4.03, 4.5).
            guides.push_back({middle + ToFloat(ToUnit(place.WorldDirection)) * (0.5f - lift),
                              GetRotationFromUp(Invert(place.WorldDirection)),
                              {size, 1, size}});
        });
    return guides;
}

}
