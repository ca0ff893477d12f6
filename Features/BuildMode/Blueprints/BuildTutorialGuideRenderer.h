#pragma once

#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Blueprints/Fwd.h"
#include "World/Meshes/BlockMeshCache.h"

namespace Nimb::Game {

class BuildModeMaterials;
class SelectedTutorialBlockProvider;

// Shows the next blocks as ghosts in their places: those of the kind that the player has in hand, or else those that
// are next in the plan.
class BuildTutorialGuideRenderer : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;

    BuildTutorialGuideRenderer(const SelectedTutorialBlockProvider& selectedBlock, const IStructureRootProvider& root,
                               BlockTemplateLoader& blocks, const BuildModeMaterials& materials,
                               const BuildModeFlagCollection& flags)
        : _selectedBlock(selectedBlock), _root(root), _meshes(blocks), _materials(materials), _flags(flags) {}

    void LateTick() override;

private:
    const SelectedTutorialBlockProvider& _selectedBlock;
    const IStructureRootProvider& _root;
    BlockMeshCache _meshes;
    const BuildModeMaterials& _materials;
    const BuildModeFlagCollection& _flags;
};

}
