#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <utility>
#include <vector>

#include "Base/Geometry/MeshMatrix.h"
#include "Base/Geometry/XZ.h"
#include "Base/Scenes/Fwd.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Rendering/Graphics.h"

namespace Nimb::Base {

// Rectangles on the ground, written one by one into the channels of a mesh.
namespace MeshUtils {

using Vertices = std::vector<Vector3>;
using Indices = std::vector<std::uint32_t>;

std::pair<Vertices, Indices> CreateQuadMeshChannels(int quadCount);
// The corners come in two rows, each from left to right.
void SetQuadVertex(Vector3 a, Vector3 b, Vector3 c, Vector3 d, std::span<Vector3> vertices,
                   std::span<std::uint32_t> indices, int quad);
void SetQuadVertex(XZ min, XZ size, std::span<Vector3> vertices, std::span<std::uint32_t> indices, int quad);
void SetQuadUV(const Rect& rect, std::span<Vector2> uv, int quad);
inline void SetQuadUV(Vector2 min, Vector2 size, std::span<Vector2> uv, int quad) {
    SetQuadUV({min.x, min.y, size.x, size.y}, uv, quad);
}
inline void SetQuadUVTo01(std::span<Vector2> uv, int quad) { SetQuadUV({0, 0, 1, 1}, uv, quad); }
// Four strips along the inside of a rectangle, which overlap at its corners.
std::pair<Vertices, Indices> CreateInnerBorder(XZ size, XZ offset, float thickness);

// Its owner is the new scene object.
MeshRenderer& CreateSceneObject(Mesh& mesh, Material& material, ShadowCastingMode shadows = ShadowCastingMode::On,
                                std::string name = {});

}

namespace MeshMatrixUtils {

// Without a name, in its place below the parent.
SceneObject& Instantiate(const MeshMatrix& mesh, Material& material, Transform* parent, ShadowCastingMode shadows);
// All of them below a new object, which is returned.
SceneObject& Instantiate(std::span<const MeshMatrix> meshes, Material& material, Transform* parent,
                         ShadowCastingMode shadows);

}

}
