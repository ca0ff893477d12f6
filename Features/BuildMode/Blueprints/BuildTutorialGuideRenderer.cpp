#include "Features/BuildMode/Blueprints/BuildTutorialGuideRenderer.h"

#include "Base/Numbers/Vectors.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/Mesh.h"
#include "Features/BuildMode/Blueprints/Guides/SelectedTutorialBlockProvider.h"
#include "Features/BuildMode/Editing/Effects/MagnetGuides.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/Display/BuildModeMaterials.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"

namespace Nimb::Game {

void BuildTutorialGuideRenderer::LateTick() {
    if (_flags.HideGuides) return;
    const Matrix4x4 root = _root.Get().LocalToWorldMatrix();
    _rootMatrices.clear();
    for (const BlockNode& block : _selectedBlock.GetGuidedBlocks()) {
        DrawBlock(block, root * block.Placement.CreateTRS());
        AddRoots(block, root);
    }
    if (!_rootMatrices.empty()) _squares.Draw(_rootMatrices);
}

void BuildTutorialGuideRenderer::DrawBlock(const BlockNode& block, const Matrix4x4& place) {
    const BlockMeshPair& meshes = _meshes.Load(block.BlockKey);
    for (const Handle<Mesh>& mesh : {meshes.MeshOpaque, meshes.MeshTransparent}) {
        if (mesh) Graphics::DrawMeshInstanced(*mesh, _materials.Ghost(), std::span(&place, 1));
    }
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
