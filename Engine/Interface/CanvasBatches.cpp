#include <algorithm>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasPicture.h"
#include "Engine/Interface/Graphic.h"

namespace Nimb::Engine {

namespace {

// The textures of a graphic are mostly those of the one before, so the last one is tried first.
class Batches {
public:
    explicit Batches(std::vector<CanvasBatch>& batches) : _batches(batches) {}

    void Add(const VertexList& list, const Material* material) {
        if (_count == 0 || Last().Material != material || !FitsTextures(list)) Begin(material);
        CanvasBatch& batch = Last();
        const std::size_t first = batch.Positions.size(), count = list.Vertices.size();
        batch.Positions.resize(first + count);
        batch.Uv.resize(first + count);
        batch.Colors.resize(first + count);
        batch.Details.resize(first + count);
        constexpr auto slots = static_cast<float>(CanvasBatch::LargestTextureCount);
        for (std::size_t i = 0; i < count; ++i) {
            const InterfaceVertex& vertex = list.Vertices[i];
            batch.Positions[first + i] = vertex.Position;
            batch.Uv[first + i] = vertex.Uv;
            batch.Colors[first + i] = vertex.Color;
            batch.Details[first + i] = {static_cast<float>(SlotOf(vertex.Texture)) / slots, vertex.Grayscale, 0};
        }
        const std::size_t firstIndex = batch.Triangles.size();
        batch.Triangles.resize(firstIndex + list.Triangles.size());
        for (std::size_t i = 0; i < list.Triangles.size(); ++i) {
            batch.Triangles[firstIndex + i] = static_cast<std::uint32_t>(first) + list.Triangles[i];
        }
    }
    // Drops what is left of longer lists.
    void End() { _batches.resize(_count); }

private:
    CanvasBatch& Last() { return _batches[_count - 1]; }

    // Takes over the memory of an older batch.
    void Begin(const Material* material) {
        if (_count++ == _batches.size()) _batches.emplace_back();
        CanvasBatch& batch = Last();
        batch.Material = material;
        batch.Textures.clear();
        batch.Positions.clear();
        batch.Uv.clear();
        batch.Colors.clear();
        batch.Details.clear();
        batch.Triangles.clear();
        _texture = nullptr;
        _slot = 0;
    }

    bool FitsTextures(const VertexList& list) {
        std::vector<const Texture*>& textures = Last().Textures;
        const std::size_t before = textures.size();
        for (const InterfaceVertex& vertex : list.Vertices) {
            if (vertex.Texture != _texture) SlotOf(vertex.Texture);
        }
        if (textures.size() <= CanvasBatch::LargestTextureCount) return true;
        textures.resize(before);
        return false;
    }

    // Zero is plain white.
    std::size_t SlotOf(const Texture* texture) {
        if (texture == _texture) return _slot;
        std::vector<const Texture*>& textures = Last().Textures;
        _texture = texture;
        if (!texture) return _slot = 0;
        const auto found = std::ranges::find(textures, texture);
        _slot = static_cast<std::size_t>(found - textures.begin()) + 1;
        if (found == textures.end()) textures.push_back(texture);
        return _slot;
    }

    std::vector<CanvasBatch>& _batches;
    std::size_t _count = 0;
    const Texture* _texture = nullptr;
    std::size_t _slot = 0;
};

// Makes the triangles of one graphic as the canvas shows them.
void Populate(VertexList& list, const PlacedGraphic& placed, const Matrix4x4& toCanvas) {
    placed.Graphic->Populate(list);
    for (const IVertexEffect* effect : placed.Effects) effect->ModifyVertices(list);
    const Color tint = placed.Graphic->Tint * Color{1, 1, 1, Clamp01(placed.Alpha)};
    const bool isTinted = tint != Color::White;
    const Vector3 right = toCanvas.MultiplyVector(Vector3::Right), up = toCanvas.MultiplyVector(Vector3::Up);
    const Vector3 forward = toCanvas.MultiplyVector(Vector3::Forward), origin = toCanvas.Position();
    for (InterfaceVertex& vertex : list.Vertices) {
        const Vector3 place = vertex.Position;
        vertex.Position = origin + right * place.x + up * place.y + forward * place.z;
        if (isTinted) vertex.Color = Color32(Color(vertex.Color) * tint);
    }
    if (placed.Clip && placed.Graphic->Maskable) list.CutByRectangle(*placed.Clip);
}

}

void MakeBatches(const Canvas& root, std::vector<CanvasBatch>& reused) {
    Batches batches(reused);
    const Matrix4x4 worldToCanvas = root.GetTransform().WorldToLocalMatrix();
    const Vector2 corner = root.Rectangle().GetRect().Min();
    const float pixelsPerUnit = root.ScaleFactor();
    VertexList list;
    for (const PlacedGraphic& placed : PlaceGraphics(root)) {
        if (placed.Alpha <= 0) continue;
        const Matrix4x4 toCanvas = worldToCanvas * placed.Graphic->GetTransform().LocalToWorldMatrix();
        list.Clear();
        const float height = toCanvas.MultiplyVector(Vector3::Up).Length();
        const float scale = height > 0 ? height : 1;
        const Vector2 origin{toCanvas.Position().x, toCanvas.Position().y};
        list.Pixels = {pixelsPerUnit * scale, (origin - corner) / scale, pixelsPerUnit};
        Populate(list, placed, toCanvas);
        if (!list.Triangles.empty()) batches.Add(list, placed.Graphic->Material.Get());
    }
    batches.End();
}

}
