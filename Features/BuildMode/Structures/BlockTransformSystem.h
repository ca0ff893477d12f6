#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Entities/SystemGroup.h"
#include "Features/BuildMode/Structures/Components.h"
#include "Features/BuildMode/Structures/Fwd.h"

namespace Nimb::Game {

// Moves blocks, and keeps their magnets with them.
class BlockTransformSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;

    explicit BlockTransformSystem(CollisionStateSystem& collisionState) : _collisionState(collisionState) {}

    // Moves and turns the selected group as one, until its representative is there. These throw an
    // InvalidOperationException when nothing is selected.
    void MoveGroup(const BlockTransform& target);
    // For groups that a part of the shell stands for.
    void MoveGroup(const BuildingBlockTransform& target);
    // A quarter turn that brings the box to the corner of the structure.
    void RotateGroup(const BlockCube& cube);

    void SetTransform(Entity block, const BlockTransform& pose);
    // For all blocks whose pose was written since.
    void UpdateImmediately() { Update(); }
    // For one that has just been made.
    void UpdateSingle(Entity block);

    Event<> OnTransformUpdate;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    struct GroupMove;

    Entity Representative() const;
    void Move(const GroupMove& move);

    CollisionStateSystem& _collisionState;
    EntityQuery _moved;
};

}
