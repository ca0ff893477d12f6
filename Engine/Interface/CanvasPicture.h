#pragma once

#include <array>

#include "Engine/Interface/CanvasPart.h"
#include "Engine/Interface/VertexList.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Engine {

class DrawCommandList;

// The triangles of a canvas that are drawn in one go, in the space of the root canvas.
struct CanvasBatch {
    // How many textures fit, besides plain white.
    static constexpr std::size_t LargestTextureCount = 7;

    // Null is the interface's own.
    const Engine::Material* Material = nullptr;
    std::vector<const Texture*> Textures;
    std::vector<Vector3> Positions;
    std::vector<Vector2> Uv;
    std::vector<Color32> Colors;
    // For each vertex the number of its texture, as a fraction of the largest one, its greyness, and 1 where a camera
    // has drawn the texture.
    std::vector<Vector3> Details;
    std::vector<std::uint32_t> Triangles;
};

// All that decides how a canvas shows a graphic.
struct GraphicLook {
    Engine::Graphic* Graphic = nullptr;
    // Of the graphic and its effects.
    std::size_t Stamp = 0;
    Rect Rectangle;
    // The graphic's own space in that of the canvas.
    Vector3 Origin, Right, Up, Forward;
    PixelGrid Pixels;
    Color Tint;
    std::optional<Rect> Clip;

    bool operator==(const GraphicLook&) const = default;
};

// The triangles of a graphic on its canvas, from when it last looked different.
struct ShownGraphic {
    std::optional<GraphicLook> Look;
    VertexList Triangles;
    const Engine::Material* Material = nullptr;
};

// Puts all graphics of a root canvas into as few batches as their order allows. Both lists are those of the frame
// before, whose memory is used again. Gives false when the batches have stayed the same.
bool MakeBatches(const Canvas& root, std::vector<ShownGraphic>& shown, std::vector<CanvasBatch>& batches);

// Keeps the batches of a canvas on the graphics card and sends only what has changed.
class CanvasPicture {
public:
    void Update(const Canvas& root);
    void AddTo(DrawCommandList& list, const Matrix4x4& canvasToWorld) const;

private:
    struct Part {
        Owned<Engine::Mesh> Mesh;
        Owned<Engine::Material> Material;
    };
    static void Fill(Part& part, const CanvasBatch& batch);

    std::vector<ShownGraphic> _shown;
    std::vector<CanvasBatch> _batches;
    std::vector<Part> _parts;
    std::size_t _usedParts = 0;
};

}
