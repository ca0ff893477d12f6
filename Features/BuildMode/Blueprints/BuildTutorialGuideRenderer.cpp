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
    if (!_flags.HideGuides) places = _selectedBlock.GetGuidedBlocks();
    if (places != _renderedBlocks) RenderBlockPlaces(std::move(places));
    if (!_renderOutlineFeed) return;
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
    if (shape.IsBuildingPart) {
        for (const MagnetGuide& face : MagnetGuides::OfSupports(_entities, _magnets, block.Placement, shape)) {
            _rootMatrices.push_back(root * Matrix4x4::TRS(face.Position, face.Rotation, face.Scale));
        }
        return;
    }
    const Matrix4x4 place = root * block.Placement.CreateTRS();
    const Vector3 middle = ToFloat(shape.Size.ToUnit()) * 0.5f;
    for (const BlockFaceCoord& point : shape.RootPoints) {
        // Above what it rests on, so that both are seen.
        constexpr float lift = 0.03f;
        const Quaternion rotation = GetRotationFromUp(Invert(point.GetNormal()));
        const Vector3 position = point.GetCoordFromMin(shape.Size).ToUnit() - Vector3(middle.x, 0, middle.z);
        _rootMatrices.push_back(place *
                                Matrix4x4::TRS(position + rotation * Vector3::Up * lift, rotation, Vector3::One));
    }
}

}
