/*
 * Gives blocks new poses and brings what hangs on them back in line: the grid cell of shell parts
 * and the places of magnets and root points. The group moves each boil down to a pivot, a turn and
 * a shift, which Move applies to the selected blocks. Move then runs the update, asks for a new
 * collision verdict and fires OnTransformUpdate. That order matters, because the verdict reads the
 * magnet places. SetTransform and UpdateSingle are shorter paths that ask for no verdict.
 */
#include "Features/BuildMode/Structures/BlockTransformSystem.h"

#include "Engine/Core/Errors.h"
#include "Engine/Entities/ComponentLookup.h"
#include "Features/BuildMode/Structures/CollisionStateSystem.h"

namespace Nimb::Game {

namespace {

// The cells behind the faces of a block once it is turned. A block has many of them, which all turn alike.
class FaceTurn {
public:
    FaceTurn(const FixedRotation& rotation, const UMeter3& size)
        : _turn(rotation, size), _last(size - UMeter3(1, 1, 1)) {
        for (std::size_t i = 0; i < _directions.size(); ++i) {
            _directions[i] = Rotate(static_cast<Dir3>(i), rotation);
        }
    }

    UMeter3 operator()(const BlockFaceCoord& face, Dir3& direction) const {
        direction = _directions[static_cast<std::size_t>(face.GetNormal())];
        return _turn({Inside(face.X, _last.X), Inside(face.Z, _last.Z), Inside(face.Y, _last.Y)});
    }

private:
    // Across the face, there is a mark for the first or the last cell.
    static UMeter Inside(UMeter cell, UMeter last) {
        // With 4 cells, last is 3: a 2 stays 2, -1 becomes 0, and other negative marks become 3.
        if (cell >= UMeter::Zero) return cell;
        return cell == UMeter(-1) ? UMeter::Zero : last;
    }

    CellTurn _turn;
    UMeter3 _last;
    std::array<Dir3, 6> _directions{};
};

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
        const FaceTurn turn(pose.Rotation, size);
        // Below one metre of height, the last cell that FaceTurn works out for Y lies under zero,
        // so flat blocks turn their faces through BlockFaceCoord instead.
        const bool isFlat = size.Y < UMeter::One;
        if (const auto* roots = _rootPoints.Find(block)) {
            PlaceOnFaces(*roots, pose, [&](const BlockFaceCoord& face, Dir3& direction) {
                return isFlat ? face.ToInnerCoord(pose.Rotation, size, direction) : turn(face, direction);
            });
        }
        // A root point takes a cell inside the block, a soft magnet the cell in front of its face,
        // so the two meet in one cell with opposite directions. The top of a block one metre high
        // at 0 gives 0 + 1 = 1, where a block standing at 1 has its downward root points.
        PlaceOnFaces(_softMagnets[block], pose, [&](const BlockFaceCoord& face, Dir3& direction) {
            if (isFlat) return face.ToOuterCoord(pose.Rotation, size, direction);
            const UMeter3 inner = turn(face, direction);
            return inner + ToMeter(direction);
        });
    }

private:
    void PlaceHardMagnets(Entity block, const BlockTransform& pose, const UMeter3& size) const {
        // Keeps the stored cell in step with the pose. The magnets are placed from the rounded
        // cell, not from the pose itself.
        const BuildingBlockCoord cell = BuildingBlockCoord::Round(pose.PosMin);
        _cells[block].WorldPosition = cell;
        for (const HardMagnetElement& magnet : _hardMagnets[block]) {
            const Dir3 direction = Rotate(magnet.Direction, pose.Rotation);
            _hardPlaces[magnet.Entity] = {direction, cell.GetHardMagnetPosition(direction, size),
                                          cell.GetAdjacent(direction, size)};
        }
    }
    template <class Element>
    void PlaceOnFaces(const std::vector<Element>& elements, const BlockTransform& pose, const auto& toCell) const {
        for (const Element& element : elements) {
            BlockFaceTransformComponent& place = _facePlaces[element.Entity];
            place.WorldPosition = pose.PosMin + toCell(element.Coord, place.WorldDirection);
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
    // The part may fill only some of its cell, so its box is turned within the whole cell, which
    // carries the offset round too. The result counts from the cell's corner, hence the added Min.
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

    // The box is turned about the pivot and taken back before the shift. Turn stands on the left
    // of the product, so that it acts in the structure's axes, on top of the block's own rotation.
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
    // The shift makes up for where the turn leaves the corner. With the corner at 5, a target of 9
    // and a turned box that begins at -2, it is 9 - 5 + 2 = 6, and the block ends at 5 - 2 + 6 =
    // 9.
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
    // Angles count quarter turns: from 1 to 3 the group turns by 2, half a circle.
    Move({from.ToDelta(), turn.ToRotation(), (target.Position - from).ToDelta(), true});
}

void BlockTransformSystem::RotateGroup(const BlockCube& cube) {
    // Called only for its exception when nothing is selected.
    Representative();
    const Quaternion turn = FixedRotation(Dir3::Up, 1).ToRotation();
    // Turns about the origin. If the turned box would begin at -5, every selected block shifts by
    // 5, so that the box begins at 0.
    Move({{}, turn, -cube.GetRotatedDiagonal(turn).Min});
}

void BlockTransformSystem::Move(const GroupMove& move) {
    const ComponentLookup<const BuildingBlockTransformComponent> cells(Entities());
    Query(With<const BlockGeometryComponent, const BlockGroupComponent, BlockTransformComponent>())
        .ForEach([&](const BlockGeometryComponent& geometry, BlockTransformComponent& pose, Entity block) {
            const FixedRotation rotation = pose.Value.Rotation;
            const auto* cell = move.PutsOnGrid ? cells.Find(block) : nullptr;
            // PosMin is the least corner after turning, while Size is that of the unturned block,
            // so the box as it stands has to be rebuilt before it can be moved.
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
