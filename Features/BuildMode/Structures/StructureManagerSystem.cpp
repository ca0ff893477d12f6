/*
 * Makes and destroys the blocks of a structure as entities, along with the separate entities for
 * their magnets and root points. Creation describes each block, makes the entities, adds the
 * magnets and only then tells the listeners; removal tells them first, while the blocks can still
 * be read. Each block lists its magnet entities in its own buffers, so both have to come and go
 * together. Changes of the block count are held back while a batch is open and told once when the
 * last batch closes.
 */
#include "Features/BuildMode/Structures/StructureManagerSystem.h"

#include <algorithm>

#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Entities/ComponentLookup.h"
#include "Features/BuildMode/Structures/BlockPropertyGetter.h"
#include "World/Core/BlockInfoMapProvider.h"

namespace Nimb::Game {

namespace {

// The magnets of many blocks, made at once and handed out one by one.
template <class Component, class Element, class... Others>
class MagnetMaker {
public:
    using Place = decltype(Component::BlockId);

    explicit MagnetMaker(EntityManager& entities) : _entities(entities) {}

    // Only collects. No entity exists until Make, which does not empty the list and so is meant to
    // be called once, after the last Add.
    void Add(const Component& magnet) { _magnets.push_back(magnet); }
    template <class MakeElement>
    void Make(MakeElement makeElement) {
        if (_magnets.empty()) return;
        std::vector<Entity> made(_magnets.size());
        _entities.CreateEntities(_entities.CreateArchetype<Component, Others...>(), made);
        // Taken after the entities are made, and nothing is created or destroyed while the loop
        // uses them.
        const ComponentLookup<Component> components(_entities);
        const ComponentLookup<Element> elements(_entities);
        for (std::size_t i = 0; i < made.size(); ++i) {
            components[made[i]] = _magnets[i];
            // Links both ways: the magnet knows its block, and the block's buffer knows the
            // magnet. The block must therefore have been made with that buffer.
            elements[_magnets[i].Block].push_back(makeElement(_magnets[i], made[i]));
        }
    }

private:
    EntityManager& _entities;
    std::vector<Component> _magnets;
};

}

void StructureManagerSystem::OnCreate() {
    _allBlocks = Query(With<const BlockComponent>());
    // Any one of the three is enough, so this single query lets DestroyAll catch magnets and root
    // points alike.
    _allMagnets =
        Query(EntityQueryDescription().WithAny<HardMagnetComponent, SoftMagnetComponent, RootPointComponent>());
}

StructureManagerSystem::NewBlock StructureManagerSystem::Describe(BlockKey key, EditedBlockId id) const {
    const BlockGeometryComponent* known = _blockInfos.GetGeometryMap().Find(key);
    // A key without known geometry still gives a block, with the error geometry in place of its
    // own. The pose is left for the caller to fill in.
    return {{key, id}, {}, known ? *known : BlockGeometryComponent::CreateErrorBlock()};
}

std::vector<Entity> StructureManagerSystem::CreateBlockEntities(std::span<const BlockNode> structure) {
    std::vector<NewBlock> blocks;
    for (const BlockNode& node : structure) {
        blocks.push_back(Describe(node.BlockKey, {}));
        // The placement can only be turned into a pose with the geometry, so Describe has to come
        // first.
        blocks.back().Pose = BlockTransform::FromPlacement(node.Placement, ToGeometry(blocks.back().Geometry));
    }
    // Building parts go first, each kind in its former order. The result therefore need not follow
    // the order of structure.
    std::ranges::stable_partition(blocks, [](const NewBlock& block) { return block.Geometry.IsBuildingPart; });
    // Numbered only after the sorting, so parts draw their ids before decorations: of a
    // decoration, a part and a decoration, the part draws first.
    for (NewBlock& block : blocks) block.Block.BlockId = NextId();
    std::vector<Entity> created = Create(blocks);
    NotifyAdded(created);
    return created;
}

Entity StructureManagerSystem::CreateBlockEntity(const BlockNode& node) {
    const BlockGeometry geometry = ToGeometry(Describe(node.BlockKey, {}).Geometry);
    // Goes through the overload for keys, so this block also awaits its place.
    return CreateBlockEntity(node.BlockKey, BlockTransform::FromPlacement(node.Placement, geometry));
}

Entity StructureManagerSystem::CreateBlockEntity(BlockKey key, const BlockTransform& pose, EditedBlockId id) {
    // Undefined asks for a new id, while any other id is kept as given and not checked against
    // existing blocks.
    NewBlock block = Describe(key, id == EditedBlockId::Undefined ? NextId() : id);
    block.Pose = pose;
    const std::vector<Entity> created = Create({&block, 1});
    // Added before the listeners are told, so they already find it on the block. PruneInvalidBlock
    // considers only blocks that have it.
    Entities().AddComponent<AwaitsPlaceComponent>(created.front());
    NotifyAdded(created);
    return created.front();
}

std::vector<Entity> StructureManagerSystem::Create(std::span<const NewBlock> blocks) {
    // The buffers decide what a block can be given later: parts take hard magnets, decorations
    // take root points, and both take soft magnets.
    const auto* part = Entities()
                           .CreateArchetype<BlockComponent, BlockGeometryComponent, BlockTransformComponent,
                                            BuildingBlockTransformComponent, HardMagnetElement, SoftMagnetElement>();
    const auto* deco = Entities()
                           .CreateArchetype<BlockComponent, BlockGeometryComponent, BlockTransformComponent,
                                            SoftMagnetElement, RootPointElement>();
    std::vector<Entity> created;
    for (const NewBlock& block : blocks) {
        const Entity entity =
            created.emplace_back(Entities().CreateEntity(block.Geometry.IsBuildingPart ? part : deco));
        Entities().SetComponent(entity, block.Block);
        Entities().SetComponent(entity, block.Geometry);
        Entities().SetComponent(entity, BlockTransformComponent{block.Pose});
    }
    // Has to wait until the components are set, because it reads the key and id back from each
    // block.
    AddMagnets(created);
    return created;
}

void StructureManagerSystem::AddMagnets(std::span<const Entity> blocks) {
    MagnetMaker<HardMagnetComponent, HardMagnetElement, HardMagnetTransformComponent, HardMagnetConnectionComponent>
        hard(Entities());
    MagnetMaker<SoftMagnetComponent, SoftMagnetElement, BlockFaceTransformComponent, SoftMagnetConnectionComponent>
        soft(Entities());
    MagnetMaker<RootPointComponent, RootPointElement, BlockFaceTransformComponent, RootPointConnectionComponent> roots(
        Entities());
    for (const Entity block : blocks) {
        const auto [key, id] = Entities().GetComponent<BlockComponent>(block);
        const BlockTemplateInfo& shape = _blocks[key].Template;
        for (const BlockFaceCoord& coord : shape.SoftMagnets) soft.Add({id, coord, block});
        // The buffer tells a part from a decoration. A part gets no root points, even if its
        // template lists some.
        if (!Entities().HasComponent<HardMagnetElement>(block)) {
            for (const BlockFaceCoord& coord : shape.RootPoints) roots.Add({id, coord, block});
            continue;
        }
        // Every part can stand on another.
        hard.Add({id, Dir3::Down, block});
        // These come on top of the lower magnet, so a template that lists Up and Left gives three
        // hard magnets.
        for (const Dir3 direction : shape.HardMagnets) hard.Add({id, direction, block});
    }
    hard.Make([](const HardMagnetComponent& magnet, Entity made) { return HardMagnetElement{magnet.Direction, made}; });
    soft.Make([](const SoftMagnetComponent& magnet, Entity made) { return SoftMagnetElement{magnet.Coord, made}; });
    roots.Make([](const RootPointComponent& root, Entity made) { return RootPointElement{root.Coord, made}; });
}

void StructureManagerSystem::NotifyAdded(std::span<const Entity> blocks) {
    // Listeners get a copy of the component, which stays valid even if they change entities. The
    // count is told once, after the last block.
    for (const Entity block : blocks) AfterAdd(BlockComponent(Entities().GetComponent<BlockComponent>(block)), block);
    NotifyCountChanged();
}

void StructureManagerSystem::NotifyCountChanged() {
    // With a batch open this only leaves a mark. Otherwise it clears the mark and tells the
    // listeners at once.
    _isCountChanged = _openBatches > 0;
    if (!_isCountChanged) AfterBlockCountChanged();
}

Subscription StructureManagerSystem::BeginBatch() {
    ++_openBatches;
    // Nested batches are counted, so closing an inner one tells nothing. The callback uses this
    // manager, which therefore has to outlive the subscription.
    return Subscription([this] {
        if (--_openBatches == 0 && _isCountChanged) NotifyCountChanged();
    });
}

// Goes through all the blocks on each call, and gives Null if none has the id.
Entity StructureManagerSystem::GetBlockEntity(EditedBlockId id) const {
    Entity found = Entity::Null;
    _allBlocks.ForEach([&](const BlockComponent& block, Entity entity) {
        if (block.BlockId == id) found = entity;
    });
    return found;
}

float StructureManagerSystem::CalculateHighestBlockHeight() const {
    int highest = 0;
    Query(With<const BlockTransformComponent>()).ForEach([&](const BlockTransformComponent& pose) {
        // Measures the lowest corner of each block, not its top: a block that starts at 6 and is 3
        // high counts as 6. Without blocks the result is 0.
        highest = std::max(highest, pose.Value.PosMin.Y.GetValue());
    });
    return static_cast<float>(highest);
}

void StructureManagerSystem::RemoveBlocks(std::span<const Entity> blocks) {
    // Nothing to remove means no notice about the count either.
    if (blocks.empty()) return;
    // All are announced before the first is destroyed, so listeners can still read the whole set.
    for (const Entity block : blocks)
        BeforeRemove(BlockComponent(Entities().GetComponent<BlockComponent>(block)), block);
    std::vector<Entity> parts(blocks.begin(), blocks.end());
    const auto addMagnets = [&]<class Element>(const std::vector<Element>* magnets) {
        // Parts have no root points and decorations no hard magnets, so a missing buffer is
        // normal.
        if (!magnets) return;
        for (const Element& magnet : *magnets) parts.push_back(magnet.Entity);
    };
    // The buffers go away with their blocks, so the magnets have to be gathered before anything is
    // destroyed.
    for (const Entity block : blocks) {
        addMagnets(Entities().TryGetComponent<HardMagnetElement>(block));
        addMagnets(Entities().TryGetComponent<SoftMagnetElement>(block));
        addMagnets(Entities().TryGetComponent<RootPointElement>(block));
    }
    Entities().DestroyEntities(parts);
    NotifyCountChanged();
}

void StructureManagerSystem::PruneInvalidBlock() {
    std::vector<Entity> lost;
    Query(With<const AwaitsPlaceComponent, const BlockTransformComponent>())
        .ForEach([&](const BlockTransformComponent& pose, Entity block) {
            // A block that still stands upright at the origin counts as never placed. It is only
            // noted here, as removing it would change the entities while the query walks over
            // them.
            if (pose.Value.PosMin == UMeter3() && pose.Value.Rotation.Axis == Dir3::Up) lost.push_back(block);
        });
    RemoveBlocks(lost);
}

void StructureManagerSystem::Reset() {
    BeforeReset();
    // Walks over a list of the entities, not the query itself, while the listeners are called.
    for (const Entity block : _allBlocks.ToEntities()) {
        BeforeRemove(BlockComponent(Entities().GetComponent<BlockComponent>(block)), block);
    }
    DestroyAll();
    // Told even if there were no blocks, unlike in RemoveBlocks.
    NotifyCountChanged();
}

// Finds the magnets by their own query instead of the blocks' buffers, and tells no listener;
// Reset does that.
void StructureManagerSystem::DestroyAll() {
    Entities().DestroyEntities(_allBlocks);
    Entities().DestroyEntities(_allMagnets);
}

std::vector<BlockNode> StructureManagerSystem::AnalyzeStructure() const {
    std::vector<BlockNode> nodes;
    Query(With<const BlockComponent, const BlockTransformComponent, const BlockGeometryComponent>())
        .ForEach([&](const BlockComponent& block, const BlockTransformComponent& pose,
                     const BlockGeometryComponent& geometry) {
            // The way back from CreateBlockEntities, with the same geometry turning the pose into
            // a placement. Ids are not kept, so blocks made from these nodes get new ones.
            nodes.push_back({block.Key, pose.Value.ToPlacement(ToGeometry(geometry))});
        });
    return nodes;
}

}
