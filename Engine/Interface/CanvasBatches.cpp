#include <algorithm>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasPicture.h"
#include "Engine/Interface/Graphic.h"

namespace Nimb::Engine {

namespace {

std::vector<const Texture*> TexturesOf(const VertexList& list) {
    std::vector<const Texture*> textures;
    for (const InterfaceVertex& vertex : list.Vertices) {
        if (vertex.Texture && std::ranges::find(textures, vertex.Texture) == textures.end()) {
            textures.push_back(vertex.Texture);
        }
    }
    return textures;
}

bool TryAddTextures(CanvasBatch& batch, const std::vector<const Texture*>& textures) {
    std::vector<const Texture*> all = batch.Textures;
    for (const Texture* texture : textures) {
        if (std::ranges::find(all, texture) == all.end()) all.push_back(texture);
    }
    if (all.size() > CanvasBatch::LargestTextureCount) return false;
    batch.Textures = std::move(all);
    return true;
}

float SlotOf(const CanvasBatch& batch, const Texture* texture) {
    if (!texture) return 0;
    return static_cast<float>(std::ranges::find(batch.Textures, texture) - batch.Textures.begin() + 1);
}

void Append(CanvasBatch& batch, const VertexList& list) {
    const auto first = static_cast<std::uint32_t>(batch.Positions.size());
    for (const InterfaceVertex& vertex : list.Vertices) {
        batch.Positions.push_back(vertex.Position);
        batch.Uv.push_back(vertex.Uv);
        batch.Colors.push_back(vertex.Color);
        batch.Details.push_back({SlotOf(batch, vertex.Texture), vertex.Grayscale, 0});
    }
    for (const std::uint32_t index : list.Triangles) batch.Triangles.push_back(first + index);
}

// Gives the triangles of one graphic as the canvas shows them.
VertexList VerticesOf(const PlacedGraphic& placed, const Matrix4x4& worldToCanvas) {
    VertexList list;
    placed.Graphic->Populate(list);
    for (const IVertexEffect* effect : placed.Effects) effect->ModifyVertices(list);
    const Matrix4x4 toCanvas = worldToCanvas * placed.Graphic->GetTransform().LocalToWorldMatrix();
    const Color tint = placed.Graphic->Tint * Color{1, 1, 1, Clamp01(placed.Alpha)};
    for (InterfaceVertex& vertex : list.Vertices) {
        vertex.Position = toCanvas.MultiplyPoint3x4(vertex.Position);
        if (tint != Color::White) vertex.Color = Color32(Color(vertex.Color) * tint);
    }
    if (placed.Clip && placed.Graphic->Maskable) list.CutByRectangle(*placed.Clip);
    return list;
}

}

std::vector<CanvasBatch> MakeBatches(const Canvas& root) {
    std::vector<CanvasBatch> batches;
    const Matrix4x4 worldToCanvas = root.GetTransform().WorldToLocalMatrix();
    for (const PlacedGraphic& placed : PlaceGraphics(root)) {
        if (placed.Alpha <= 0) continue;
        const VertexList list = VerticesOf(placed, worldToCanvas);
        if (list.Triangles.empty()) continue;
        const Material* material = placed.Graphic->Material.Get();
        const auto textures = TexturesOf(list);
        if (batches.empty() || batches.back().Material != material || !TryAddTextures(batches.back(), textures)) {
            batches.emplace_back().Material = material;
            TryAddTextures(batches.back(), textures);
        }
        Append(batches.back(), list);
    }
    return batches;
}

}
