/*
 * Turns the triangles of a mesh into interface geometry, scaled evenly to its rectangle and tinted
 * with the graphic's colour.
 */
#include "Game/Previews/Pictures/UIMeshRenderer.h"

#include <algorithm>

namespace Nimb::Game {

namespace {
const RegisterComponent<UIMeshRenderer> registeredUIMeshRenderer;
}

void UIMeshRenderer::Populate(VertexList& vertices) {
    if (!_mesh) return;
    const Vector3 size = _mesh->Bounds.Size();
    if (size.x <= 0 || size.y <= 0) return;
    const Vector2 room = Rectangle().Size();
    // The smaller ratio, so that neither side is larger than the room: a mesh of 2 by 4 in 100 by
    // 100 gets 25 and becomes 50 by 100.
    const float scale = std::min(room.x / size.x, room.y / size.y);
    const auto& positions = _mesh->Vertices();
    const auto& uv = _mesh->Uv();
    const bool hasUv = uv.size() == positions.size();
    // The list may already hold vertices, so the indices of the mesh are shifted past them.
    const auto first = static_cast<std::uint32_t>(vertices.Vertices.size());
    for (std::size_t i = 0; i < positions.size(); ++i) {
        vertices.AddVertex(
            {.Position = positions[i] * scale, .Uv = hasUv ? uv[i] : Vector2(), .Color = Color32(Color)});
    }
    for (const std::uint32_t index : _mesh->Triangles(0)) vertices.Triangles.push_back(first + index);
}

void UIMeshRenderer::Describe(ComponentRecord<UIMeshRenderer>& record) {
    record.Extends<Graphic>();
    record.Fields<&UIMeshRenderer::_mesh>();
}

}
