/*
 * Compares the Parent that a child names with its PreviousParent, the list it stands in, and moves
 * it between the Child lists of the parents where the two differ. Both notes are state and outlive
 * their entities, so deleted parents and children can still be found and cleaned up. Structural
 * changes move entities between chunks, so the steps first collect what to do and then do it.
 */
#include "Engine/Entities/Transforms/ParentSystems.h"

#include <algorithm>

#include "Engine/Entities/Transforms/Transforms.h"

namespace Nimb::Engine {

void EndFrameParentSystem::OnCreate() {
    // A destroyed parent loses its LocalToWorld but keeps its Child list, and that is how it is
    // recognised.
    _deletedParents = Query(With<Child>().Without<LocalToWorld>().RespectingWriteGroups());
    _removedChildren = Query(With<PreviousParent>().Without<Parent>().RespectingWriteGroups());
    _newChildren = Query(With<const Parent, const LocalToWorld, const LocalToParent>()
                             .Without<PreviousParent>()
                             .RespectingWriteGroups());
    _changedChildren =
        Query(With<const Parent, const LocalToWorld, const LocalToParent, PreviousParent>().RespectingWriteGroups())
            .FilterChanged<Parent>();
}

void EndFrameParentSystem::OnUpdate() {
    ReleaseChildrenOfDeletedParents();
    ForgetRemovedChildren();
    // Gives new children an empty note, so the last step handles them as a move from nowhere. It
    // must come before that step.
    Entities().AddComponent<PreviousParent>(_newChildren);
    MoveChangedChildren();
}

void EndFrameParentSystem::ReleaseChildrenOfDeletedParents() {
    const NativeArray<Entity> parents = _deletedParents.ToEntities();
    std::vector<Entity> orphans;
    for (const Entity parent : parents) {
        for (const Child child : Entities().GetComponent<Child>(parent)) {
            // A child that has found another parent since keeps it.
            const Parent* link = Entities().TryGetComponent<Parent>(child.Value);
            if (link && link->Value == parent) orphans.push_back(child.Value);
        }
    }
    Release(orphans);
    // Drops the last note of the deleted parents, which lets them vanish for good.
    Entities().RemoveComponent<Child>(parents.Span());
}

// Parent and PreviousParent go together, so the child does not turn up among the removed children
// later. LocalToWorld stays and keeps the last place.
void EndFrameParentSystem::Release(std::span<const Entity> orphans) {
    Entities().RemoveComponent<Parent>(orphans);
    Entities().RemoveComponent<PreviousParent>(orphans);
    Entities().RemoveComponent<LocalToParent>(orphans);
}

void EndFrameParentSystem::ForgetRemovedChildren() {
    const NativeArray<Entity> children = _removedChildren.ToEntities();
    // These children were destroyed or lost their Parent, and the note is all that still tells
    // whose list names them.
    for (const Entity child : children) RemoveFromList(Entities().GetComponent<PreviousParent>(child).Value, child);
    Entities().RemoveComponent<PreviousParent>(children.Span());
}

void EndFrameParentSystem::MoveChangedChildren() {
    struct Move {
        Entity Child, From, To;
    };
    std::vector<Move> moves;
    _changedChildren.ForEach([&moves](Entity child, const Parent& parent, PreviousParent& previous) {
        // The filter lets whole chunks through, so children whose parent stayed the same arrive
        // here as well.
        if (parent.Value == previous.Value) return;
        moves.push_back({child, previous.Value, parent.Value});
        previous.Value = parent.Value;
    });
    std::vector<Entity> orphans;
    for (const Move& move : moves) {
        RemoveFromList(move.From, move.Child);
        // It may have gone since the child was made.
        if (!Entities().Exists(move.To)) {
            orphans.push_back(move.Child);
            continue;
        }
        // Leaves a list that is already there as it is and makes one for a first child.
        Entities().AddComponent<Child>(move.To);
        Entities().GetBuffer<Child>(move.To).push_back({move.Child});
    }
    Release(orphans);
}

// The parent may be gone, or never have been there.
void EndFrameParentSystem::RemoveFromList(Entity parent, Entity child) {
    if (!Entities().HasComponent<Child>(parent)) return;
    std::vector<Child>& children = Entities().GetBuffer<Child>(parent);
    // The note and the list must agree. A child that is missing here means that one was changed
    // without the other.
    if (std::erase(children, Child{child}) == 0) throw InvalidOperationException("Child entity not in parent");
    // An empty list would keep a destroyed parent in existence, since it is state.
    if (children.empty()) Entities().RemoveComponent<Child>(parent);
}

void DestroyWithoutParentSystem::OnCreate() { _orphans = Query(With<DestroyWithoutParent>().Without<Parent>()); }

}
