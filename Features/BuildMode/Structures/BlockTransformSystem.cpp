#include "Features/BuildMode/Structures/BlockTransformSystem.h"

#include "Engine/Core/Errors.h"
#include "Engine/Entities/ComponentLookup.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"

namespace Nimb::Game {

namespace {

// Brings the magnets of a block to where its pose says.
class MagnetMover {
public:
    explicit MagnetMover(EntityManager& entities)
        : _cells(entities),
          _hardMagnets(entities),
          _softMagnets(entities),
          _rootPoints(entities),
          _hardPlaces(entities),
          _facePlaces(entities) {}

    void Place(Entity block, const BlockTransform& pose, const UMeter3& size) const {
        if (_hardMagnets.Has(block)) PlaceHardMagnets(block, pose, size);
        if (const auto* roots = _rootPoints.Find(block))
            PlaceOnFaces(*roots, pose, size, &BlockFaceCoord::ToInnerCoord);
        PlaceOnFaces(_softMagnets[block], pose, size, &BlockFaceCoord::ToOuterCoord);
    }

private:
    using ToCoord = UMeter3 (BlockFaceCoord::*)(const FixedRotation&, const UMeter3&, Dir3&) const;

    void PlaceHardMagnets(Entity block, const BlockTransform& pose, const UMeter3& size) const {
        const BuildingBlockCoord cell = BuildingBlockCoord::Round(pose.PosMin);
        _cells[block].WorldPosition = cell;
        for (const HardMagnetElement& magnet : _hardMagnets[block]) {
            const Dir3 direction = Rotate(magnet.Direction, pose.Rotation);
            _hardPlaces[magnet.Entity] = {direction, cell.GetHardMagnetPosition(direction, size),
                                          cell.GetAdjacent(direction, size)};
        }
    }
    template <class Element>
    void PlaceOnFaces(const std::vector<Element>& elements, const BlockTransform& pose, const UMeter3& size,
                      ToCoord toCoord) const {
        for (const Element& element : elements) {
            BlockFaceTransformComponent& place = _facePlaces[element.Entity];
            place.WorldPosition = pose.PosMin + (element.Coord.*toCoord)(pose.Rotation, size, place.WorldDirection);
        }
    }

    ComponentLookup<BuildingBlockTransformComponent> _cells;
    ComponentLookup<const HardMagnetElement> _hardMagnets;
    ComponentLookup<const SoftMagnetElement> _softMagnets;
    ComponentLookup<const RootPointElement> _rootPoints;
    ComponentLookup<HardMagnetTransformComponent> _hardPlaces;
    ComponentLookup<BlockFaceTransformComponent> _facePlaces;
};

// Where a part of the shell stands once it is on the grid.
BlockCube BoxInCell(const BuildingBlockCoord& cell, const BlockGeometryComponent& geometry,
                    const FixedRotation& rotation) {
    const BlockCube whole(cell.ToMin(), {UMeter(4), UMeter(4), geometry.Size.Y});
    return whole.RotateInsideCube({geometry.Offset, geometry.Size}, rotation) + whole.Min;
}

}

struct BlockTransformSystem::GroupMove {
    UMeter3 Pivot;
    Quaternion Turn;
    UMeter3 Shift;
    // New parts come from a corner that lies beside the grid.
    bool PutsOnGrid = false;

    BlockTransform operator()(const BlockCube& box, const FixedRotation& rotation) const {
        const BlockCube turned = (box - Pivot).GetRotatedDiagonal(Turn) + Pivot + Shift;
        return {turned.Min, FixedRotation::Round(Turn * rotation.ToRotation())};
    }
};

void BlockTransformSystem::OnCreate() {
    _moved = Query(With<const BlockTransformComponent, const BlockGeometryComponent>());
    _moved.FilterChanged<BlockTransformComponent>();
}

void BlockTransformSystem::OnUpdate() {
    const MagnetMover magnets(Entities());
    _moved.ForEach([&](const BlockTransformComponent& pose, const BlockGeometryComponent& geometry, Entity block) {
        magnets.Place(block, pose.Value, geometry.Size);
    });
}

Entity BlockTransformSystem::Representative() const {
    if (!Entities().HasSingleton<BlockGroupSingleton>()) throw InvalidOperationException("No block is selected.");
    return Entities().GetSingleton<BlockGroupSingleton>().Representative;
}

void BlockTransformSystem::MoveGroup(const BlockTransform& target) {
    const Entity representative = Representative();
    const BlockTransform from = Entities().GetComponent<BlockTransformComponent>(representative).Value;
    if (from == target) return;
    const UMeter3 size = Entities().GetComponent<BlockGeometryComponent>(representative).Size;
    const Quaternion turn = FixedRotation::FromTo(from.Rotation, target.Rotation);
    const BlockCube turned = BlockCube({}, size).RotatePreserveMin(from.Rotation).GetRotatedDiagonal(turn);
    Move({from.PosMin, turn, target.PosMin - from.PosMin - turned.Min});
}

void BlockTransformSystem::MoveGroup(const BuildingBlockTransform& target) {
    const Entity representative = Representative();
    const auto* cell = Entities().TryGetComponent<BuildingBlockTransformComponent>(representative);
    if (!cell) throw InvalidOperationException("No part of a shell stands for the group.");
    const BuildingBlockCoord from = cell->WorldPosition;
    const FixedRotation rotation = Entities().GetComponent<BlockTransformComponent>(representative).Value.Rotation;
    if (from == target.Position && rotation == target.Rotation) return;
    // About the middle of a grid cell, so that all parts stay on the grid.
    const FixedRotation turn(Dir3::Up, target.Rotation.Angle - rotation.Angle);
    Move({from.ToDelta(), turn.ToRotation(), (target.Position - from).ToDelta(), true});
}

void BlockTransformSystem::RotateGroup(const BlockCube& cube) {
    Representative();
    const Quaternion turn = FixedRotation(Dir3::Up, 1).ToRotation();
    Move({{}, turn, -cube.GetRotatedDiagonal(turn).Min});
}

void BlockTransformSystem::Move(const GroupMove& move) {
    const ComponentLookup<const BuildingBlockTransformComponent> cells(Entities());
    Query(With<const BlockGeometryComponent, const BlockGroupComponent, BlockTransformComponent>())
        .ForEach([&](const BlockGeometryComponent& geometry, BlockTransformComponent& pose, Entity block) {
            const FixedRotation rotation = pose.Value.Rotation;
            const auto* cell = move.PutsOnGrid ? cells.Find(block) : nullptr;
            pose.Value = move(cell ? BoxInCell(cell->WorldPosition, geometry, rotation)
                                   : BlockCube(pose.Value.PosMin, geometry.Size).RotatePreserveMin(rotation),
                              rotation);
        });
    Update();
    _collisionState.UpdateCollisionState();
    OnTransformUpdate();
}

void BlockTransformSystem::SetTransform(Entity block, const BlockTransform& pose) {
    Entities().SetComponent(block, BlockTransformComponent{pose});
    Update();
    OnTransformUpdate();
}

void BlockTransformSystem::UpdateSingle(Entity block) {
    MagnetMover(Entities())
        .Place(block, Entities().GetComponent<BlockTransformComponent>(block).Value,
               Entities().GetComponent<BlockGeometryComponent>(block).Size);
}

}
