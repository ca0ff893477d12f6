#include "Features/BuildMode/Editing/Effects/GuideSquares.h"

#include "Base/Scenes/MeshUtils.h"
#include "Engine/Rendering/Graphics.h"

namespace Nimb::Game {

GuideSquares::GuideSquares(const Color& color) {
    auto [vertices, indices] = MeshUtils::CreateQuadMeshChannels(1);
    MeshUtils::SetQuadVertex({-0.5f, -0.5f}, {1, 1}, vertices, indices, 0);
    _square.SetVertices(std::move(vertices));
    _square.SetTriangles(std::move(indices));
    _material.EnableInstancing = true;
    _material.SetColor("_Color", color);
}

void GuideSquares::Draw(std::span<const Matrix4x4> places) const {
    Graphics::DrawMeshInstanced(_square, _material, places);
}

}
