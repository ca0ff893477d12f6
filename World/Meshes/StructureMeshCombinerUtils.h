#pragma once

#include <span>
#include <string>

#include "Base/Interface/Fwd.h"
#include "Base/Scenes/MeshCombining.h"
#include "World/Meshes/Fwd.h"

namespace Nimb::Game::StructureMeshCombinerUtils {

// The new object owns the meshes that it shows.
SceneObject& CreateSceneObject(StructureMeshCombiner& combiner, std::span<const BlockNode> blocks, Transform& parent,
                               std::string name);
// One object for each mesh, on the layer of the parent.
void Instantiate(const MeshCombineResult& result, Transform& parent);
// The meshes go with the image.
void Add(MeshCombineResult result, UIMeshRender& image, const Matrix4x4& matrix);
// Stairs that end on the ground: one block of the first kind on top, and one more of each kind below.
MeshCombineResult CombineStepBlocks(StructureMeshCombiner& combiner, std::span<const BlockKey> stepBlocks);

}
