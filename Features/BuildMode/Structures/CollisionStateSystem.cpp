/*
 * Judges the selected group in three steps: whether something holds it, whether its collision
 * boxes are free and inside the area, and whether the activity's checker agrees.
 * UpdateCollisionState stores the verdict, the colliding boxes and the sides where the area is
 * left, then fires them as signals, which InvokeCollisionUpdateEvent can repeat without a new
 * check. The places of magnets and root points are read as they stand, so they must be brought up
 * to date first, as BlockTransformSystem::Move does.
 */
#include "Features/BuildMode/Structures/CollisionStateSystem.h"

#include <algorithm>

#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"
#include "Features/BuildMode/Structures/MagnetOccupancySystem.h"
#include "Features/BuildMode/Structures/SpaceOccupancySystem.h"

namespace Nimb::Game {

namespace {

// Also the sides that it only reaches.
CollisionDir SidesOf(const BlockCube& bound, const BlockCube& area) {
    CollisionDir sides = CollisionDir::None;
    const auto add = [&](bool isReached, CollisionDir side) {
        if (isReached) sides = sides | side;
    };
    // Going below the area adds no side, since CollisionDir has none for it.
    add(bound.Max().X >= area.Max().X, CollisionDir::Right);
    add(bound.Max().Y >= area.Max().Y, CollisionDir::Up);
    add(area.Min.X >= bound.Min.X, CollisionDir::Left);
    add(bound.Max().Z >= area.Max().Z, CollisionDir::Forward);
    add(area.Min.Z >= bound.Min.Z, CollisionDir::Back);
    return sides;
}

}

std::vector<BlockCube> CalculateOutOfAreaCubes(const BlockCube& bound, const BlockCube& area) {
    std::vector<BlockCube> outside;
    // What is left of the box shrinks with each cut, so the pieces never overlap. For a box from 0
    // to 6 and an area from 2 to 5, the first cut gives 5 to 6 and 0 to 2, and the next axis only
    // cuts what lies between 2 and 5. The two must overlap, which CollectAreaCollision makes sure
    // of.
    UMeter3 min = bound.Min, end = bound.Min + bound.Size;
    const UMeter3 areaEnd = area.Min + area.Size;
    // Cuts off what lies beyond the area along one axis, and goes on with the rest.
    const auto cut = [&](UMeter UMeter3::* axis) {
        UMeter3 beyond = min;
        beyond.*axis = std::min(end.*axis, areaEnd.*axis);
        outside.push_back(BlockCube::FromMinMax(beyond, end));
        UMeter3 before = end;
        before.*axis = std::max(min.*axis, area.Min.*axis);
        outside.push_back(BlockCube::FromMinMax(min, before));
        min.*axis = before.*axis;
        end.*axis = beyond.*axis;
    };
    cut(&UMeter3::X);
    cut(&UMeter3::Y);
    cut(&UMeter3::Z);
    // An axis on which nothing sticks out has still added pieces without thickness.
    std::erase_if(outside, [](const BlockCube& cube) { return cube.Volumn() <= 0; });
    return outside;
}

void CollisionStateSystem::UpdateCollisionState() {
    const bool isGroupValid = CheckGroupValid();
    // Runs even if the group is not held, because it also refreshes the collisions and directions
    // that are reported.
    const bool isSpaceValid = CheckSpaceValid();
    // The activity is asked whatever the others say, since it shows hints.
    const bool isAccepted = !_validityChecker || _validityChecker->CheckValid();
    _isPlacementValid = isGroupValid && isSpaceValid && isAccepted;
    InvokeCollisionUpdateEvent();
}

void CollisionStateSystem::InvokeCollisionUpdateEvent() {
    _signalBus.Fire(CollisionStateChangedSignal{_collisions});
    _signalBus.Fire(CollisionValidityChangedSignal{_isPlacementValid});
}

bool CollisionStateSystem::CheckGroupValid() const {
    if (!Entities().HasSingleton<BlockGroupSingleton>()) return true;
    const BlockGroupSingleton group = Entities().GetSingleton<BlockGroupSingleton>();
    if (!group.IsExpanded) return IsHeld(group.Representative);

    // In an expanded group, only upright blocks at exactly the representative's height have to be
    // held. With it at 4, blocks at 4 are asked and one at 8 is not.
    const UMeter floor = Entities().GetComponent<BlockTransformComponent>(group.Representative).Value.PosMin.Y;
    std::vector<Entity> lowest;
    Query(With<const BlockTransformComponent, const BlockGroupComponent>())
        .ForEach([&](const BlockTransformComponent& pose, Entity block) {
            if (pose.Value.Rotation.Axis == Dir3::Up && pose.Value.PosMin.Y == floor) lowest.push_back(block);
        });
    // Happens when the representative itself does not stand upright, for its own height always
    // matches.
    if (lowest.empty()) lowest.push_back(group.Representative);
    return std::ranges::all_of(lowest, [&](Entity block) { return IsHeld(block); });
}

// A part of the shell needs one magnet that holds it, a decoration needs a place for all of its root points.
bool CollisionStateSystem::IsHeld(Entity block) const {
    // Having hard magnets settles it, and root points are not looked at then. A block with neither
    // counts as held.
    if (const auto* magnets = Entities().TryGetComponent<HardMagnetElement>(block)) {
        return std::ranges::any_of(*magnets, [&](const HardMagnetElement& magnet) {
            return IsHeldByMagnet(Entities().GetComponent<HardMagnetTransformComponent>(magnet.Entity));
        });
    }
    const auto* roots = Entities().TryGetComponent<RootPointElement>(block);
    return !roots || std::ranges::all_of(*roots, [&](const RootPointElement& root) {
        return CanRest(Entities().GetComponent<BlockFaceTransformComponent>(root.Entity));
    });
}

bool CollisionStateSystem::IsHeldByMagnet(const HardMagnetTransformComponent& magnet) const {
    if (magnet.WorldPosition.Height == UMeter(0) && magnet.WorldDirection == Dir3::Down) return true;
    // The partner sits in the adjacent cell and faces back: a magnet facing Right needs one facing
    // Left there, with nothing attached to it yet.
    const Entity other = _magnets.TryGetHardMagnet(magnet.Adjacent, Invert(magnet.WorldDirection));
    return other != Entity::Null &&
           Entities().GetComponent<HardMagnetConnectionComponent>(other).Attached == Entity::Null;
}

bool CollisionStateSystem::CanRest(const BlockFaceTransformComponent& root) const {
    // On the ground there is no soft magnet to ask, so the spot must be allowed and free of
    // another root point.
    if (root.WorldDirection == Dir3::Down && root.WorldPosition.Y == UMeter(0)) {
        return _buildArea.TestOnGround(root.WorldPosition.To2()) &&
               _magnets.TryGetRootPoint(root.WorldPosition, Dir3::Down) == Entity::Null;
    }
    const Entity magnet = _magnets.TryGetSoftMagnet(root.WorldPosition, Invert(root.WorldDirection));
    return magnet != Entity::Null &&
           Entities().GetComponent<SoftMagnetConnectionComponent>(magnet).RootPoint == Entity::Null;
}

bool CollisionStateSystem::CheckSpaceValid() {
    std::vector<BlockCube> bounds;
    Query(With<const BlockTransformComponent, const BlockGeometryComponent, const BlockGroupComponent>())
        .ForEach([&](const BlockTransformComponent& pose, const BlockGeometryComponent& geometry) {
            bounds.push_back(CollisionBoundOf(geometry, pose.Value));
        });
    // Has to be emptied first, since the area check below adds to the same list and the same
    // sides.
    _collisions.clear();
    _collisionDirection = CollisionDir::None;
    _space.CollectCollisions(bounds, _collisions);
    for (const BlockCube& bound : bounds) CollectAreaCollision(bound);
    return _collisions.empty();
}

void CollisionStateSystem::CollectAreaCollision(const BlockCube& bound) {
    const BlockCube area = _buildArea.AsBlockCube();
    const BlockCube inside = bound.Intersect(area);
    if (inside == bound) return;
    _collisionDirection = _collisionDirection | SidesOf(bound, area);
    // A box partly inside reports just what sticks out: 10 to 14 in an area that ends at 12 gives
    // 12 to 14. One wholly outside is reported whole.
    if (inside.Volumn() > 0) {
        std::ranges::copy(CalculateOutOfAreaCubes(bound, inside), std::back_inserter(_collisions));
    } else {
        _collisions.push_back(bound);
    }
}

}
