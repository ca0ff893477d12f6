#pragma once

#include <vector>

#include "Base/Geometry/BlockPlacement.h"
#include "Engine/Core/Curve.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Rendering/Material.h"
#include "Features/BuildMode/Blueprints/Fwd.h"
#include "Features/BuildMode/Editing/Effects/GuideSquares.h"
#include "World/Graphics/Fwd.h"
#include "World/Meshes/Fwd.h"

namespace Nimb::Game {

class BuildModeMaterials;
class SelectedTutorialBlockProvider;

// Shows the next blocks as ghosts in their places: those of the kind that the player has in hand, or else those that
// are next in the plan. The line around them pulses, and squares mark what they will rest on.
class BuildTutorialGuideRenderer : public Object, public ILateTickable {
public:
    using Interfaces = Types<ILateTickable>;

    BuildTutorialGuideRenderer(const SelectedTutorialBlockProvider& selectedBlock, const IStructureRootProvider& root,
                               StructureMeshCombiner& combiner, const BuildModeMaterials& materials,
                               const BuildModeFlagCollection& flags, const BlockRichTable& blocks,
                               EntityManager& entities, const MagnetOccupancySystem& magnets)
        : _selectedBlock(selectedBlock),
          _root(root),
          _combiner(combiner),
          _materials(materials),
          _flags(flags),
          _blocks(blocks),
          _entities(entities),
          _magnets(magnets) {}

    void LateTick() override;

private:
    void RenderBlockPlaces(std::vector<BlockNode> places);
    // Where it will be held.
    void AddRoots(const BlockNode& block, const Matrix4x4& root);

    const SelectedTutorialBlockProvider& _selectedBlock;
    const IStructureRootProvider& _root;
    StructureMeshCombiner& _combiner;
    const BuildModeMaterials& _materials;
    const BuildModeFlagCollection& _flags;
    const BlockRichTable& _blocks;
    EntityManager& _entities;
    const MagnetOccupancySystem& _magnets;
    // Runs once in a second.
    const Gradient _tutorialGuideGradient{{{0, Color::White}, {0.5f, {0.16f, 0.5f, 0.85f}}, {1, Color::White}},
                                          {{0, 1}}};
    Owned<Material> _tutorialMaterial;
    std::vector<BlockNode> _renderedBlocks;
    Handle<SceneObject> _renderGameObject;
    Handle<SSOutlineFeed> _renderOutlineFeed;
    std::vector<Matrix4x4> _rootMatrices;
    const GuideSquares _squares{{0.25f, 0.65f, 0.94f, 0.6f}};
};

}
