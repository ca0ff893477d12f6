/*
 * Turns lists of blocks into combined meshes and puts these where they can be seen: in scene
 * objects or in a UI image. A result either hangs below a new object that owns it, or hands its
 * meshes over to the image. Nothing is kept here between calls.
 */
#include "World/Meshes/StructureMeshCombinerUtils.h"

#include "Base/Geometry/BlockPlacement.h"
#include "Base/Interface/UIMeshRender.h"
#include "Base/Scenes/MeshUtils.h"
#include "Engine/Rendering/Renderer.h"
#include "World/Meshes/MeshContainers.h"
#include "World/Meshes/StructureMeshCombiner.h"

namespace Nimb::Game {

SceneObject& StructureMeshCombinerUtils::CreateSceneObject(StructureMeshCombiner& combiner,
                                                           std::span<const BlockNode> blocks, Transform& parent,
                                                           std::string name) {
    auto& owner = SceneObject::Create<DisposeMeshCombineResultBehaviour>(std::move(name), &parent);
    // The layer has to be set before Instantiate, which copies it from this object to the
    // children.
    owner.Owner().Layer = parent.Owner().Layer;
    MeshCombineResult result = combiner.CombineMeshImmediately(blocks);
    Instantiate(result, owner.GetTransform());
    // Moved last, because Instantiate still reads the result.
    owner.SetMeshesToDestroy(std::move(result));
    return owner.Owner();
}

void StructureMeshCombinerUtils::Instantiate(const MeshCombineResult& result, Transform& parent) {
    for (const MeshAndMaterial& item : result) {
        SceneObject& object = MeshUtils::CreateSceneObject(*item.Mesh, *item.Material).Owner();
        object.Layer = parent.Owner().Layer;
        object.GetTransform().SetParent(&parent);
    }
}

void StructureMeshCombinerUtils::Add(MeshCombineResult result, UIMeshRender& image, const Matrix4x4& matrix) {
    for (auto& [mesh, material] : std::move(result).TakeMeshes()) {
        image.AddMeshAndMaterial(std::move(mesh), *material, matrix);
    }
}

MeshCombineResult StructureMeshCombinerUtils::CombineStepBlocks(StructureMeshCombiner& combiner,
                                                                std::span<const BlockKey> stepBlocks) {
    constexpr float blockSize = 4;
    const int stepCount = static_cast<int>(stepBlocks.size());
    std::vector<BlockNode> blocks;
    for (int step = 0; step < stepCount; ++step) {
        for (int i = 0; i <= step; ++i) {
            // Within a step, i and step - i add up to the same number, so its blocks form a
            // diagonal. With three kinds, step 0 is at (0, 8, 0), step 1 at (0, 4, 4) and (4, 4,
            // 0), and step 2 at (0, 0, 8), (4, 0, 4) and (8, 0, 0).
            const Vector3 place =
                Vector3(static_cast<float>(i), static_cast<float>(stepCount - 1 - step), static_cast<float>(step - i)) *
                blockSize;
            blocks.emplace_back(stepBlocks[static_cast<std::size_t>(step)], BlockCoord3::Round(place));
        }
    }
    return combiner.CombineMeshImmediately(blocks);
}

}
