/*
 * Keeps the ghosts of the guided blocks in step with the selection. LateTick compares the wanted
 * places with those it rendered last and rebuilds the combined mesh on a difference. While an
 * outline feed exists, it then renews the outline colour and gathers the matrices of the squares
 * afresh, so these follow the root without a rebuild.
 */
#include "Features/BuildMode/Blueprints/BuildTutorialGuideRenderer.h"

#include <cmath>

#include "Base/Numbers/Vectors.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/BuildMode/Blueprints/Guides/SelectedTutorialBlockProvider.h"
#include "Features/BuildMode/Editing/Effects/MagnetGuides.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/Display/BuildModeMaterials.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"
#include "World/Graphics/Outline/SSOutlineFeed.h"
#include "World/Meshes/StructureMeshCombiner.h"
#include "World/Meshes/StructureMeshCombinerUtils.h"

namespace Nimb::Game {

void BuildTutorialGuideRenderer::LateTick() {
    std::vector<BlockNode> places;
    // Hidden guides leave the list empty. It then differs from what was rendered, and
    // RenderBlockPlaces takes the ghosts down.
    if (!_flags.HideGuides) places = _selectedBlock.GetGuidedBlocks();
    if (places != _renderedBlocks) RenderBlockPlaces(std::move(places));
    if (!_renderOutlineFeed) return;
    // The fraction of the second picks the colour: at 12.25 it is 0.25, between white and blue.
    // Both ends are white, so the wrap from 1 to 0 does not show.
    _renderOutlineFeed->Color = _tutorialGuideGradient.Evaluate(static_cast<float>(std::fmod(Time::Now(), 1)));
    const Matrix4x4 root = _root.Get().LocalToWorldMatrix();
    _rootMatrices.clear();
    for (const BlockNode& block : _renderedBlocks) AddRoots(block, root);
    if (!_rootMatrices.empty()) _squares.Draw(_rootMatrices);
}

void BuildTutorialGuideRenderer::RenderBlockPlaces(std::vector<BlockNode> places) {
    if (_renderGameObject) Destroy(&*_renderGameObject);
    _renderedBlocks = std::move(places);
    if (_renderedBlocks.empty()) return;
    if (!_tutorialMaterial) _tutorialMaterial = MakeOwned<Material>(_materials.Ghost());
    SceneObject& ghosts =
        StructureMeshCombinerUtils::CreateSceneObject(_combiner, _renderedBlocks, _root.Get(), "Tutorial Blocks");
    for (Renderer* renderer : ghosts.GetComponentsInChildren<Renderer>()) {
        renderer->SetSharedMaterial(&*_tutorialMaterial);
        renderer->ShadowCasting = ShadowCastingMode::Off;
    }
    _renderGameObject = ghosts;
    _renderOutlineFeed = SSOutlineFeed::AddComponent(ghosts, OutlineCollecting::Now);
}

void BuildTutorialGuideRenderer::AddRoots(const BlockNode& block, const Matrix4x4& root) {
    const BlockTemplateInfo& shape = _blocks[block.BlockKey].Template;
    // The guides of a building part are computed from its placement, so they need the root matrix
    // alone. Those of other blocks lie in the block's own space and go through its placement
    // first.
    if (shape.IsBuildingPart) {
        for (const MagnetGuide& face : MagnetGuides::OfSupports(_entities, _magnets, block.Placement, shape)) {
            _rootMatrices.push_back(root * face.ToMatrix());
        }
        return;
    }
    const Matrix4x4 place = root * block.Placement.CreateTRS();
    for (const MagnetGuide& point : MagnetGuides::OfRoots(shape)) _rootMatrices.push_back(place * point.ToMatrix());
}

}
