/*
 * Finds poses in which each root point of a decoration rests on allowed ground or against a soft
 * magnet. A contact leads to the magnet that was touched, the magnet to a cell and an axis, and
 * FindPose then tries the cells of the lowest layer there until ValidatePlacement agrees. The held
 * group and a block known only by its key are both reduced to a Deco, so they go through the same
 * search, and only the held group is moved afterwards. TryRotate works the other way round: it
 * moves the group first and then looks at what the root points touch.
 */
#include "Features/BuildMode/Structures/Placement/DecoPlacementFinderSystem.h"

#include <algorithm>

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Features/BuildMode/Structures/BlockTransformSystem.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/MagnetOccupancySystem.h"
#include "Features/BuildMode/Structures/SpaceOccupancySystem.h"

namespace Nimb::Game {

namespace {

// The cells of the lowest layer as it lies after the turn, those in the middle first.
std::vector<UMeter3> OrderedInnerCoords(const UMeter3& size, const FixedRotation& rotation) {
    Dir3 normal{};
    // Opposite corners of the layer. A turn can swap which of them has the smaller coordinates,
    // hence the Min and Max below.
    const BlockFaceCoord first(0, 0, -1), last(size.X - UMeter(1), size.Z - UMeter(1), UMeter(-1));
    const UMeter3 a = first.ToInnerCoord(rotation, size, normal), b = last.ToInnerCoord(rotation, size, normal);
    const UMeter3 min = UMeter3::Min(a, b), max = UMeter3::Max(a, b);
    std::vector<UMeter3> cells;
    // The upper bound is exclusive, so one is added: corners at 0 and 2 along an axis give three
    // cells.
    for (const UMeter3& cell : BlockCube::FromMinMax(min, max + UMeter3(1, 1, 1)).IteratePoints())
        cells.push_back(cell);

    const Vector3Int extent = (max - min).ToUnit(), corner = min.ToUnit();
    // Whole division leans to the lower side. Along a row of cells 0 to 3 the centre is 1, and the
    // order becomes 1, 0, 2, 3.
    const Vector3Int center{corner.x + extent.x / 2, corner.y + extent.y / 2, corner.z + extent.z / 2};
    std::ranges::sort(cells, {}, [&](const UMeter3& cell) {
        const Vector3Int place = cell.ToUnit(), way = place - center;
        // The squared distance comes first, and the coordinates settle ties, so the same shape and
        // turn give the same order each time.
        return std::tuple(way.x * way.x + way.y * way.y + way.z * way.z, place.x, place.z, place.y);
    });
    return cells;
}

}

DecoPlacementFinderSystem::Deco DecoPlacementFinderSystem::Held() const {
    Deco deco{{}, Size()};
    // Needs a representative that is a decoration, since building parts are made without root
    // points.
    for (const RootPointElement& root : Entities().GetComponent<RootPointElement>(Representative())) {
        deco.RootPoints.push_back(root.Coord);
    }
    return deco;
}

DecoPlacementFinderSystem::Deco DecoPlacementFinderSystem::Describe(BlockKey key) const {
    const BlockTemplateInfo& shape = _blocks[key].Template;
    return {shape.RootPoints, shape.Size};
}

Entity DecoPlacementFinderSystem::TryFindSoftMagnet(Entity block, Vector3 hit, Dir3 normal) const {
    const BlockTransform& pose = Entities().GetComponent<BlockTransformComponent>(block).Value;
    const UMeter3& size = Entities().GetComponent<BlockGeometryComponent>(block).Size;
    // The contact is made relative to the lowest corner of the block, and the magnets are turned
    // to match it. It has to be the very same cell and face, a neighbouring magnet does not count.
    const BlockFaceCoord touched = BlockFaceCoord::FromContact(hit - ToFloat(pose.PosMin.ToUnit()), normal);
    for (const SoftMagnetElement& magnet : Entities().GetComponent<SoftMagnetElement>(block)) {
        if (magnet.Coord.Rotate(pose.Rotation, size) == touched) return magnet.Entity;
    }
    return Entity::Null;
}

bool DecoPlacementFinderSystem::ValidatePlacement(const Deco& deco, const BlockTransform& pose) const {
    // A decoration without root points passes, as there is nothing to refuse.
    return std::ranges::all_of(deco.RootPoints, [&](const BlockFaceCoord& root) {
        Dir3 normal{};
        // Also fills in normal, the direction in which the root faces after the turn, which the
        // checks below depend on.
        const UMeter3 place = pose.PosMin + root.ToInnerCoord(pose.Rotation, deco.Size, normal);
        // Only building parts are in the way here, other decorations are not looked at.
        if (!_space.IsPlacable(place)) return false;
        // A root that faces down at height 0 needs no magnet, only a spot that the build area
        // accepts.
        if (normal == Dir3::Down && place.Y == UMeter(0)) return _buildArea.TestOnGround(place.To2());
        return _magnets.TryGetSoftMagnet(place, Invert(normal)) != Entity::Null;
    });
}

std::optional<BlockTransform> DecoPlacementFinderSystem::FindPose(const Deco& deco, const FixedRotation& rotation,
                                                                  const UMeter3& place) const {
    for (const UMeter3& cell : OrderedInnerCoords(deco.Size, rotation)) {
        // Shifts the decoration so that this cell lands on place: with place at 10 and the cell at
        // 2, the lowest corner goes to 8. As middle cells come first, a centred pose is preferred.
        const BlockTransform pose(place - cell, rotation);
        if (ValidatePlacement(deco, pose)) return pose;
    }
    return {};
}

std::optional<BlockTransform> DecoPlacementFinderSystem::AttachToMagnet(const Deco& deco, FixedAngle angle,
                                                                        Entity magnet) const {
    const BlockFaceTransformComponent face = Entities().GetComponent<BlockFaceTransformComponent>(magnet);
    // The direction of the face becomes the axis, so the decoration stands out from whatever
    // surface the magnet is on, be it a floor or a wall.
    return FindPose(deco, {face.WorldDirection, angle}, face.WorldPosition);
}

std::optional<BlockTransform> DecoPlacementFinderSystem::FindPoseAt(const Deco& deco, Entity block, Vector3 hit,
                                                                    Dir3 normal) const {
    const Entity magnet = TryFindSoftMagnet(block, hit, normal);
    if (magnet == Entity::Null) return {};
    // A quarter turn is tried second, which helps an oblong decoration that only fits the other
    // way round.
    const std::optional<BlockTransform> straight = AttachToMagnet(deco, DefaultRotation(), magnet);
    return straight ? straight : AttachToMagnet(deco, DefaultRotation().CW(), magnet);
}

bool DecoPlacementFinderSystem::TryAttachToBlock(Entity block, Vector3 hit, Dir3 normal) {
    const std::optional<BlockTransform> pose = FindPoseAt(Held(), block, hit, normal);
    if (pose) _transforms.MoveGroup(*pose);
    return pose.has_value();
}

bool DecoPlacementFinderSystem::CanAttachToBlock(BlockKey key, Entity block, Vector3 hit, Dir3 normal) {
    return FindPoseAt(Describe(key), block, hit, normal).has_value();
}

void DecoPlacementFinderSystem::AttachToGround(const UMeter2& floor) {
    // The group stays where it is when no cell of its lowest layer gives a valid pose.
    const auto pose = FindPose(Held(), {Dir3::Up, DefaultRotation()}, floor.To3());
    if (pose) _transforms.MoveGroup(*pose);
}

bool DecoPlacementFinderSystem::CanAttachToGround(const UMeter2& floor, BlockKey key) {
    return FindPose(Describe(key), {Dir3::Up, DefaultRotation()}, floor.To3()).has_value();
}

// Where the root points touch something after the turn, the decoration may fit a little beside.
std::optional<BlockTransform> DecoPlacementFinderSystem::FindPoseBesideMagnets(const Deco& deco,
                                                                               FixedAngle angle) const {
    for (const RootPointElement& root : Entities().GetComponent<RootPointElement>(Representative())) {
        // This is where the root is in the world now, so TryRotate has to move the group to the
        // turned pose before it calls this.
        const auto& face = Entities().GetComponent<BlockFaceTransformComponent>(root.Entity);
        const Entity magnet = _magnets.TryGetSoftMagnet(face.WorldPosition, Invert(face.WorldDirection));
        // A root that touches nothing gives no place to start from, but another root still may.
        if (magnet == Entity::Null) continue;
        if (const auto pose = AttachToMagnet(deco, angle, magnet)) return pose;
    }
    return {};
}

bool DecoPlacementFinderSystem::TryRotate(int direction) {
    // A copy, since the group moves during the tries. Each turn is counted from it, and it is what
    // the group returns to.
    const BlockTransform from = Pose();
    const Deco deco = Held();
    Dir3 side{};
    const UMeter3 pivot = from.CalculatePivot(deco.Size, side);
    for (int turn = 1; turn <= 3; ++turn) {
        const FixedRotation rotation(from.Rotation.Axis, from.Rotation.Angle + FixedAngle(turn * direction));
        const UMeter3 turnedPivot = BlockTransform(from.PosMin, rotation).CalculatePivot(deco.Size, side);
        // Keeps the pivot where it was. If the turn alone would bring it from 5 to 4 along an
        // axis, the lowest corner moves by 1 to make up for it.
        const BlockTransform pose(from.PosMin + pivot - turnedPivot, rotation);
        _transforms.MoveGroup(pose);
        // A decoration that stands at height 0 is accepted before its root points are looked at.
        if (rotation.Axis == Dir3::Up && pose.PosMin.Y == UMeter(0)) return true;
        if (ValidatePlacement(deco, pose)) return true;
        if (const auto beside = FindPoseBesideMagnets(deco, rotation.Angle)) {
            _transforms.MoveGroup(*beside);
            return true;
        }
    }
    // Each failed try has left the group in a turned pose, so the first one has to be restored.
    _transforms.MoveGroup(from);
    return false;
}

}
