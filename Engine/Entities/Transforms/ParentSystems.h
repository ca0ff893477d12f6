/*
 * Declares the two systems that tend the links between parents and children: one updates the
 * lists, the other destroys tagged entities without a parent.
 */
#pragma once

#include "Engine/Entities/SystemGroup.h"

namespace Nimb::Engine {

// Keeps the lists of children in line with the parents that the children name.
class EndFrameParentSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    void ReleaseChildrenOfDeletedParents();
    void Release(std::span<const Entity> orphans);
    void ForgetRemovedChildren();
    void MoveChangedChildren();
    void RemoveFromList(Entity parent, Entity child);

    EntityQuery _deletedParents, _removedChildren, _newChildren, _changedChildren;
};

// Runs after the parent system, so children released in this update go in the same one. A tagged
// entity must have its Parent before the next update, or it goes too.
class DestroyWithoutParentSystem : public ComponentSystem {
public:
    using UpdateInGroup = Types<PresentationSystemGroup>;
    using UpdateAfter = Types<EndFrameParentSystem>;

protected:
    void OnCreate() override;
    void OnUpdate() override { Entities().DestroyEntities(_orphans); }

private:
    EntityQuery _orphans;
};

}
