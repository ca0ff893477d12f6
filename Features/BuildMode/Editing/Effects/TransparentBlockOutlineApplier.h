#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Entities/Entity.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Rendering/Material.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Features/BuildMode/Structures/BlockGroup.h"
#include "World/Graphics/Fwd.h"

namespace Nimb::Game {

class StructureMeshCombiner;

// Of the line around what is selected. It is red where that does not fit.
Color SelectionColor(const CollisionStateSystem& collisions);

// Draws a line around selected blocks whose own look would not tell that they are selected.
class TransparentBlockOutlineApplier : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;

    TransparentBlockOutlineApplier(const EntityManager& entities, const BlockPropertyGetter& getter,
                                   const BlockRichTable& blocks, StructureMeshCombiner& combiner,
                                   const IStructureRootProvider& root, const CollisionStateSystem& collisions,
                                   SignalBus& signalBus);
    ~TransparentBlockOutlineApplier() override { RemoveOutline(); }

    void LateTick() override;

private:
    void OutlineBlocks(const BlockGroup& group);
    SceneObject& CreateOutline(std::span<const BlockNode> blocks);
    void FindPose(Vector3& position, Quaternion& rotation) const;
    void RemoveOutline();

    const EntityManager& _entities;
    const BlockPropertyGetter& _getter;
    const BlockRichTable& _blocks;
    StructureMeshCombiner& _combiner;
    const IStructureRootProvider& _root;
    const CollisionStateSystem& _collisions;
    // The blocks themselves are drawn elsewhere.
    Material _unseen{"Nimb/FlatTransparent"};
    Handle<SceneObject> _outline;
    Handle<SSOutlineFeed> _line;
    // All move with this one, which stood here then.
    Entity _representative;
    Vector3 _position;
    Quaternion _rotation;
    Subscription _subscription;
};

}
