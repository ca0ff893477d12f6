#pragma once

#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BuildMode/Blueprints/Fwd.h"
#include "Features/BuildMode/Editing/Effects/GuideSquares.h"
#include "World/Meshes/BlockMeshCache.h"

namespace Nimb::Game {

class BuildModeMaterials;
class SelectedTutorialBlockProvider;

// Shows the next blocks as ghosts in their places: those of the kind that the player has in hand, or else those that
// are next in the plan. Squares mark what they will rest on.
class BuildTutorialGuideRenderer : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;

    BuildTutorialGuideRenderer(const SelectedTutorialBlockProvider& selectedBlock, const IStructureRootProvider& root,
                               BlockTemplateLoader& meshes, const BuildModeMaterials& materials,
                               const BuildModeFlagCollection& flags, const BlockRichTable& blocks,
                               EntityManager& entities, const MagnetOccupancySystem& magnets)
        : _selectedBlock(selectedBlock),
          _root(root),
          _meshes(meshes),
          _materials(materials),
          _flags(flags),
          _blocks(blocks),
          _entities(entities),
          _magnets(magnets) {}

    void LateTick() override;

private:
    void DrawBlock(const BlockNode& block, const Matrix4x4& place);
    // Where it will be held.
    void AddRoots(const BlockNode& block, const Matrix4x4& root);

    const SelectedTutorialBlockProvider& _selectedBlock;
    const IStructureRootProvider& _root;
    BlockMeshCache _meshes;
    const BuildModeMaterials& _materials;
    const BuildModeFlagCollection& _flags;
    const BlockRichTable& _blocks;
    EntityManager& _entities;
    const MagnetOccupancySystem& _magnets;
    std::vector<Matrix4x4> _rootMatrices;
    const GuideSquares _squares{{0.25f, 0.65f, 0.94f, 0.6f}};
};

}
