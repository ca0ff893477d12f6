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
    // For each vertex the number of its texture, as a fraction of the largest one, and its greyness.
    std::vector<Vector3> Details;
    std::vector<std::uint32_t> Triangles;
};

// Puts all graphics of a root canvas into as few batches as their order allows. The memory of older batches is used
// again.
void MakeBatches(const Canvas& root, std::vector<CanvasBatch>& batches);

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

    std::vector<CanvasBatch> _batches;
    std::vector<Part> _parts;
    std::size_t _usedParts = 0;
};

}
