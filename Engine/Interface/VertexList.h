#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "Engine/Core/Color.h"
#include "Engine/Core/Shapes.h"
#include "Engine/Rendering/Fwd.h"

namespace Nimb::Engine {

// A corner of a triangle, in the space of its graphic.
struct InterfaceVertex {
    Vector3 Position;
    Vector2 Uv;
    Color32 Color{255, 255, 255};
    // Null is plain white.
    const Engine::Texture* Texture = nullptr;
    // 1 leaves no colour but greys.
    float Grayscale = 0;
};

// What a graphic is drawn with: triangles in any winding, the later ones in front.
class VertexList {
public:
    std::vector<InterfaceVertex> Vertices;
    std::vector<std::uint32_t> Triangles;

    void Clear() {
        Vertices.clear();
        Triangles.clear();
    }
    // Gives the number of the new vertex.
    std::uint32_t AddVertex(const InterfaceVertex& vertex) {
        Vertices.push_back(vertex);
        return static_cast<std::uint32_t>(Vertices.size() - 1);
    }
    void AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) {
        Triangles.insert(Triangles.end(), {a, b, c});
    }
    // Lower left, upper left, upper right, lower right.
    void AddQuad(const std::array<InterfaceVertex, 4>& corners);
    void AddQuad(const Rect& place, const Rect& uv, Color32 color, const Texture* texture);
    // A plain one. The feather is how far the edge takes to fade out, half of it outside.
    void AddRoundedRectangle(const Rect& place, float radius, float feather, Color32 color);

    // Keeps what lies on the side of the line to which the normal points.
    void CutByLine(Vector2 point, Vector2 normal);
    void CutByRectangle(const Rect& rectangle);
    void Append(const VertexList& other);
    Rect Bounds() const;
};

}
