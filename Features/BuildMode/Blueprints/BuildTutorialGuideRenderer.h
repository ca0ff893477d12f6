#pragma once

#include <optional>

#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Blueprints/Fwd.h"
#include "World/Meshes/BlockMeshCache.h"

namespace Nimb::Game {

class BuildModeMaterials;
struct BlockDragSignal;

// Shows the next blocks as ghosts in their places: those of the kind that the player has in hand, or else those that
// are next in the plan.
class BuildTutorialGuideRenderer : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;

    BuildTutorialGuideRenderer(const BuildTutorialProgress& progress, const BlockGroupSystem& groups,
                               const IStructureRootProvider& root, BlockTemplateLoader& blocks,
                               const BuildModeMaterials& materials, const BuildModeFlagCollection& flags,
                               SignalBus& signalBus);

    void LateTick() override;

private:
    void HandleDrag(const BlockDragSignal& signal);
    void EndDrag();

    const BuildTutorialProgress& _progress;
    const BlockGroupSystem& _groups;
    const IStructureRootProvider& _root;
    BlockMeshCache _meshes;
    const BuildModeMaterials& _materials;
    const BuildModeFlagCollection& _flags;
    std::optional<BlockKey> _selectedBlock;
    Subscriptions _subscriptions;
    Subscription _drag;
};

}
