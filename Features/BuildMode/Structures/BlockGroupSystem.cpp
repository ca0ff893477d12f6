/*
 * Walks the magnets between blocks to find which belong together, and marks one such group as
 * selected. CollectMaximumGroup gathers all that is connected, and CollectMinimumGroup removes
 * from that what would still stand without the target. The selection is kept twice, as components
 * and a singleton among the entities and as the shared group in _selected. Select and Deselect
 * change both and only then send the signal. Select adds its singleton without looking for an old
 * one, so an earlier selection has to be ended by Deselect before.
 */
#include "Features/BuildMode/Structures/BlockGroupSystem.h"

#include <deque>
#include <limits>
#include <unordered_set>

#include "Engine/Entities/ComponentLookup.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/BuildMode/Structures/BuildArea.h"
#include "Features/BuildMode/Structures/BuildModeSignals.h"

namespace Nimb::Game {

namespace {

// Goes from a block to those that it holds, and to those that hold it.
class BlockConnections {
public:
    explicit BlockConnections(EntityManager& entities)
        : _hardMagnets(entities),
          _softMagnets(entities),
          _rootPoints(entities),
          _hardOwners(entities),
          _softOwners(entities),
          _rootOwners(entities),
          _attached(entities),
          _resting(entities),
          _base(entities) {}

    // By hard magnets and on soft ones.
    template <class Visit>
    void ForEachSupported(Entity block, Visit visit) const {
        if (const auto* magnets = _hardMagnets.Find(block)) {
            for (const HardMagnetElement& magnet : *magnets) {
                // A magnet's link leads to the other magnet, whose own component names its block.
                // Hard links show no direction here, so the neighbour is visited whichever of the
                // two holds the other.
                Follow(_hardOwners, _attached[magnet.Entity].Attached, visit);
            }
        }
        for (const SoftMagnetElement& magnet : _softMagnets[block]) {
            Follow(_rootOwners, _resting[magnet.Entity].RootPoint, visit);
        }
    }
    template <class Visit>
    void ForEach(Entity block, Visit visit) const {
        ForEachSupported(block, visit);
        // Soft links do have a direction: root points lead to what the block rests on, which
        // ForEachSupported leaves out.
        if (const auto* roots = _rootPoints.Find(block)) {
            for (const RootPointElement& root : *roots) Follow(_softOwners, _base[root.Entity].SoftMagnet, visit);
        }
    }

private:
    template <class Owners, class Visit>
    static void Follow(const Owners& owners, Entity magnet, Visit& visit) {
        // The other block may have gone since.
        if (const auto* owner = owners.Find(magnet)) visit(owner->Block);
    }

    ComponentLookup<const HardMagnetElement> _hardMagnets;
    ComponentLookup<const SoftMagnetElement> _softMagnets;
    ComponentLookup<const RootPointElement> _rootPoints;
    ComponentLookup<const HardMagnetComponent> _hardOwners;
    ComponentLookup<const SoftMagnetComponent> _softOwners;
    ComponentLookup<const RootPointComponent> _rootOwners;
    ComponentLookup<const HardMagnetConnectionComponent> _attached;
    ComponentLookup<const SoftMagnetConnectionComponent> _resting;
    ComponentLookup<const RootPointConnectionComponent> _base;
};

}

std::vector<Entity> BlockGroupSystem::CollectMaximumGroup(Entity target) const {
    // Unfinished jobs could still be writing what the lookups read.
    Entities().CompleteAllJobs();
    const BlockConnections connections(Entities());
    std::unordered_set<Entity> known{target};
    // It grows while it is walked.
    std::vector<Entity> group{target};
    // Growth can move the vector's storage, so it is walked by index and not by iterator. Each
    // block gets in once, which ends the walk even where blocks form a ring.
    for (std::size_t i = 0; i < group.size(); ++i) {
        connections.ForEach(group[i], [&](Entity other) {
            if (known.insert(other).second) group.push_back(other);
        });
    }
    return group;
}

// Whatever another block on the ground carries stays behind.
std::vector<Entity> BlockGroupSystem::CollectMinimumGroup(Entity target) const {
    std::vector<Entity> group = CollectMaximumGroup(target);
    const BlockConnections connections(Entities());
    std::unordered_set<Entity> falling(group.begin(), group.end());
    for (const Entity block : group) {
        // For example, the target A and a block C stand on the ground, and hard magnets join B to
        // both. C is taken out, then B through C, and only A is left.
        if (block == target || !falling.contains(block) || !IsGrounded(block)) continue;
        falling.erase(block);
        std::deque<Entity> held{block};
        for (; !held.empty(); held.pop_front()) {
            connections.ForEachSupported(held.front(), [&](Entity other) {
                // Erase gives 1 only the first time, so no block is queued twice. The walk never
                // enters the target, as what hangs on it alone has to fall with it.
                if (other != target && falling.erase(other)) held.push_back(other);
            });
        }
    }
    std::erase_if(group, [&](Entity block) { return !falling.contains(block); });
    return group;
}

bool BlockGroupSystem::StandsUpright(Entity block) const {
    const BlockTransform& pose = Entities().GetComponent<BlockTransformComponent>(block).Value;
    return pose.Rotation.Axis == Dir3::Up && pose.PosMin.Y == UMeter(0);
}

bool BlockGroupSystem::IsGrounded(Entity block) const {
    // With a build area of no size no block counts as grounded, and CollectMinimumGroup then keeps
    // the whole connected group.
    if (!StandsUpright(block) || _buildArea.RectSize() == Vector2Int()) return false;
    const UMeter3& min = Entities().GetComponent<BlockTransformComponent>(block).Value.PosMin;
    return _buildArea.TestOnGround(BuildingBlockCoord::Round(min));
}

BlockCube BlockGroupSystem::BoxOf(Entity block) const {
    const BlockTransform& pose = Entities().GetComponent<BlockTransformComponent>(block).Value;
    const UMeter3 size = Entities().GetComponent<BlockGeometryComponent>(block).Size;
    // The size is that of the unturned block, so the box has to be turned, with its low corner
    // kept in place.
    return BlockCube(pose.PosMin, size).RotatePreserveMin(pose.Rotation);
}

// The one on the ground that is nearest to the middle, a part of the shell if there is one. What hangs on a wall alone
// is represented by its lowest block.
Entity BlockGroupSystem::ChooseRepresentative(const std::vector<Entity>& blocks) const {
    BlockCube bounds;
    for (const Entity block : blocks) bounds = bounds.Merge(BoxOf(block));
    // Parts that hang on a wall must not count here, or the loop below would pass over standing
    // decorations and find nothing.
    const bool hasPart =
        std::ranges::any_of(blocks, [&](Entity block) { return IsBuildingPart(block) && StandsUpright(block); });
    Entity nearest = Entity::Null;
    float least = std::numeric_limits<float>::max();
    for (const Entity block : blocks) {
        if (!StandsUpright(block) || (hasPart && !IsBuildingPart(block))) continue;
        const Vector3 way = BoxOf(block).BottomCenter() - bounds.BottomCenter();
        // The squared distance gives the same order as the distance itself. At equal distance the
        // earlier block stays.
        if (const float distance = Dot(way, way); distance < least) {
            nearest = block;
            least = distance;
        }
    }
    // An empty list ends here with Null, since min_element would give its end, which must not be
    // read.
    if (nearest != Entity::Null || blocks.empty()) return nearest;
    return *std::ranges::min_element(blocks, {}, [&](Entity block) { return BoxOf(block).Min.Y; });
}

void BlockGroupSystem::SelectMaximumGroup(std::vector<Entity> blocks) {
    const Entity representative = ChooseRepresentative(blocks);
    std::vector<Entity> standing;
    std::ranges::copy_if(blocks, std::back_inserter(standing), [&](Entity block) { return StandsUpright(block); });
    const bool isBuilding = IsBuildingPart(representative);
    // The blocks are moved only now, after the representative and the standing ones have been read
    // from them.
    Select(BlockGroup::CreateMaximumGroup(std::move(blocks), std::move(standing), representative, isBuilding));
}

void BlockGroupSystem::SelectMinimumGroup(Entity target) {
    Select(BlockGroup::CreateMinimumGroup(CollectMinimumGroup(target), target, IsBuildingPart(target)));
}

void BlockGroupSystem::Select(BlockGroup::Pointer group) {
    Entities().AddComponent<BlockGroupComponent>(std::span<const Entity>(group->Blocks()));
    Entities().CreateEntity(
        BlockGroupSingleton{group->Representative(), IsBuildingPart(group->Representative()), group->IsExpanded()});
    _selected = std::move(group);
    _signalBus.Fire(BlockSelectionChangedSignal{_selected});
}

void BlockGroupSystem::Deselect() {
    if (Entities().HasSingleton<BlockGroupSingleton>()) {
        // The marks are found by query and not through _selected, so blocks that have gone since
        // do not matter.
        Entities().RemoveComponent<BlockGroupComponent>(Query(With<const BlockGroupComponent>()));
        Entities().DestroyEntity(Entities().GetSingletonEntity<BlockGroupSingleton>());
    }
    _selected = nullptr;
    // This is sent even if nothing was selected.
    _signalBus.Fire(BlockSelectionChangedSignal{});
}

std::optional<BlockGroupSingleton> BlockGroupSystem::GetSelected() const {
    if (!Entities().HasSingleton<BlockGroupSingleton>()) return {};
    return Entities().GetSingleton<BlockGroupSingleton>();
}

std::optional<BlockTransform> BlockGroupSystem::GetSelectedTransform() const {
    const std::optional<BlockGroupSingleton> group = GetSelected();
    if (!group) return {};
    // The pose is read at each call, so it follows the block when it is moved.
    return Entities().GetComponent<BlockTransformComponent>(group->Representative).Value;
}

}
