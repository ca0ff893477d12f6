/*
 * Turns the graphics of a root canvas into batches of vertices that share a material and a set of
 * textures. MakeBatches compares each graphic's look with the one remembered for its place in the
 * drawing order, and fills its triangles anew only when they differ. If nothing changed it gives
 * false and leaves the batches alone; otherwise all of them are put together again from the
 * remembered triangles, in the memory of the old ones.
 */
#include <algorithm>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/CanvasPicture.h"
#include "Engine/Interface/Graphic.h"
#include "Engine/Interface/LayoutStamp.h"
#include "Engine/Rendering/RenderTexture.h"

namespace Nimb::Engine {

namespace {

// The textures of a graphic are mostly those of the one before, so the last one is tried first.
class Batches {
public:
    explicit Batches(std::vector<CanvasBatch>& batches) : _batches(batches) {}

    void Add(const VertexList& list, const Material* material) {
        // Only the last batch is tried, which keeps the drawing order. The order of the tests
        // matters: Last needs a batch to exist, and FitsTextures adds textures to it, which must
        // not happen for another material.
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
            const auto slot = static_cast<float>(SlotOf(vertex.Texture));
            batch.Details[first + i] = {slot / slots, vertex.Grayscale, _isDrawn ? 1.0f : 0.0f};
        }
        const std::size_t firstIndex = batch.Triangles.size();
        batch.Triangles.resize(firstIndex + list.Triangles.size());
        // A list counts its vertices from 0, so index 2 becomes 42 when the batch already held 40.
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
        // With two batches used and two in the vector, a third is added; with more left over, the
        // next one is taken and cleared, which keeps its capacity.
        if (_count++ == _batches.size()) _batches.emplace_back();
        CanvasBatch& batch = Last();
        batch.Material = material;
        batch.Textures.clear();
        batch.Positions.clear();
        batch.Uv.clear();
        batch.Colors.clear();
        batch.Details.clear();
        batch.Triangles.clear();
        // The remembered slot belongs to the textures of the batch before, and may be one that
        // FitsTextures took back.
        _texture = nullptr;
        _slot = 0;
        _isDrawn = false;
    }

    // Adds the list's textures on trial. With room for one more and two new ones, the count goes
    // one over the limit, so both are taken off again.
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
        _isDrawn = dynamic_cast<const RenderTexture*>(texture) != nullptr;
        if (!texture) return _slot = 0;
        const auto found = std::ranges::find(textures, texture);
        // Slots count from 1, so a new texture after three others gets 4. Worked out before
        // push_back, which may make the iterator invalid.
        _slot = static_cast<std::size_t>(found - textures.begin()) + 1;
        if (found == textures.end()) textures.push_back(texture);
        return _slot;
    }

    std::vector<CanvasBatch>& _batches;
    std::size_t _count = 0;
    const Texture* _texture = nullptr;
    std::size_t _slot = 0;
    // By a camera.
    bool _isDrawn = false;
};

// An empty stamp means that the look cannot be compared. It stays empty whatever the effects are,
// and Refresh then fills the graphic each time.
std::optional<std::size_t> LookStampOf(const PlacedGraphic& placed) {
    std::optional<std::size_t> stamp = placed.Graphic->LookStamp();
    for (const IVertexEffect* effect : placed.Effects) {
        if (stamp) stamp = Stamp(*stamp, effect, effect->LookStamp());
    }
    return stamp;
}

GraphicLook LookAt(const PlacedGraphic& placed, const Matrix4x4& toCanvas, const Canvas& root) {
    const Engine::Graphic& graphic = *placed.Graphic;
    GraphicLook look;
    look.Graphic = placed.Graphic;
    look.Rectangle = graphic.Rectangle().GetRect();
    look.Origin = toCanvas.Position();
    look.Right = toCanvas.MultiplyVector(Vector3::Right);
    look.Up = toCanvas.MultiplyVector(Vector3::Up);
    look.Forward = toCanvas.MultiplyVector(Vector3::Forward);
    // A graphic flattened to no height would divide by zero, so its scale counts as 1. With a
    // scale of 1.5 on a canvas of factor 2, one unit of the graphic takes 3 pixels.
    const float height = look.Up.Length(), scale = height > 0 ? height : 1;
    const Vector2 corner = root.Rectangle().GetRect().Min(), origin{look.Origin.x, look.Origin.y};
    look.Pixels = {root.ScaleFactor() * scale, (origin - corner) / scale, root.ScaleFactor()};
    look.Tint = graphic.Tint * Color{1, 1, 1, Clamp01(placed.Alpha)};
    if (graphic.Maskable) look.Clip = placed.Clip;
    return look;
}

// Makes the triangles of one graphic as the canvas shows them.
void Populate(VertexList& list, const PlacedGraphic& placed, const GraphicLook& look) {
    list.Clear();
    list.Pixels = look.Pixels;
    placed.Graphic->Populate(list);
    // Effects still work in the graphic's own space; only afterwards do the vertices move to the
    // canvas, where the clip is cut.
    for (const IVertexEffect* effect : placed.Effects) effect->ModifyVertices(list);
    const bool isTinted = look.Tint != Color::White;
    for (InterfaceVertex& vertex : list.Vertices) {
        const Vector3 place = vertex.Position;
        vertex.Position = look.Origin + look.Right * place.x + look.Up * place.y + look.Forward * place.z;
        if (isTinted) vertex.Color = Color32(Color(vertex.Color) * look.Tint);
    }
    if (look.Clip) list.CutByRectangle(*look.Clip);
}

// Gives false when it looks as before.
bool Refresh(ShownGraphic& shown, const PlacedGraphic& placed, const Matrix4x4& toCanvas, const Canvas& root) {
    GraphicLook look = LookAt(placed, toCanvas, root);
    const std::optional<std::size_t> stamp = LookStampOf(placed);
    look.Stamp = stamp.value_or(0);
    const Material* material = placed.Graphic->Material.Get();
    const bool isSame = stamp && shown.Look == look && shown.Material == material;
    if (isSame) return false;
    Populate(shown.Triangles, placed, look);
    shown.Look = stamp ? std::optional(look) : std::nullopt;
    shown.Material = material;
    return true;
}

}

bool MakeBatches(const Canvas& root, std::vector<ShownGraphic>& shown, std::vector<CanvasBatch>& reused) {
    const Matrix4x4 worldToCanvas = root.GetTransform().WorldToLocalMatrix();
    std::size_t count = 0;
    bool isChanged = false;
    for (const PlacedGraphic& placed : PlaceGraphics(root)) {
        if (placed.Alpha <= 0) continue;
        if (count == shown.size()) shown.emplace_back();
        const Matrix4x4 toCanvas = worldToCanvas * placed.Graphic->GetTransform().LocalToWorldMatrix();
        // Looks are remembered by place, so when one graphic vanishes, those behind it move up and
        // are filled anew.
        isChanged |= Refresh(shown[count++], placed, toCanvas, root);
    }
    // When the last of five goes, the other four may look as before, and only the count tells of
    // it.
    isChanged |= count < shown.size();
    if (!isChanged) return false;
    shown.resize(count);
    Batches batches(reused);
    for (const ShownGraphic& graphic : shown) {
        if (!graphic.Triangles.Triangles.empty()) batches.Add(graphic.Triangles, graphic.Material);
    }
    batches.End();
    return true;
}

}
