#include "Features/BuildMode/Blueprints/BuildTutorialGuideRenderer.h"

#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/Mesh.h"
#include "Features/BuildMode/Blueprints/Guides/SelectedTutorialBlockProvider.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"
#include "Features/BuildMode/Structures/Display/BuildModeMaterials.h"
#include "Features/BuildMode/Structures/IStructureRootProvider.h"

namespace Nimb::Game {

void BuildTutorialGuideRenderer::LateTick() {
    if (_flags.HideGuides) return;
    const Matrix4x4 root = _root.Get().LocalToWorldMatrix();
    for (const BlockNode& block : _selectedBlock.GetGuidedBlocks()) {
        const Matrix4x4 place = root * block.Placement.CreateTRS();
        const BlockMeshPair& meshes = _meshes.Load(block.BlockKey);
        for (const Handle<Mesh>& mesh : {meshes.MeshOpaque, meshes.MeshTransparent}) {
            if (mesh) Graphics::DrawMeshInstanced(*mesh, _materials.Ghost(), std::span(&place, 1));
        }
    }
}

}
