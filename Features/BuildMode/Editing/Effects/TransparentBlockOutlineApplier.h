#pragma once

#include <unordered_map>

#include "Engine/Core/Event.h"
#include "Engine/Entities/Entity.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Rendering/Material.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Features/BuildMode/Structures/BlockGroup.h"

namespace Nimb::Game {

class StructureMeshCombiner;

// Draws a line around selected blocks whose own look would hide that they are selected, such as those of glass.
class TransparentBlockOutlineApplier : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;

    TransparentBlockOutlineApplier(const BlockPropertyGetter& getter, const BlockRichTable& blocks,
                                   StructureMeshCombiner& combiner, const IStructureRootProvider& root,
                                   SignalBus& signalBus);
    ~TransparentBlockOutlineApplier() override { RemoveOutlines(); }

    void LateTick() override;

private:
    void OutlineBlocks(const BlockGroup& group);
    SceneObject& CreateOutline(BlockKey key);
    void RemoveOutlines();

    const BlockPropertyGetter& _getter;
    const BlockRichTable& _blocks;
    StructureMeshCombiner& _combiner;
    const IStructureRootProvider& _root;
    // The blocks themselves are drawn elsewhere.
    Material _unseen{"Nimb/FlatTransparent"};
    std::unordered_map<Entity, Handle<SceneObject>> _outlines;
    Subscription _subscription;
};

}
