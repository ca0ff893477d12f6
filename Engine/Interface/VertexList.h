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

// Where the pixels of the screen lie below a graphic that is not turned.
struct PixelGrid {
    float PixelsPerUnit = 1;
    // From the corner of the screen, in the units of the graphic.
    Vector2 Origin;
    // Of a graphic that is neither enlarged nor shrunk.
    float CanvasPixelsPerUnit = 1;

    // To the nearest corner of a pixel.
    Vector2 Snap(Vector2 point) const;
    bool operator==(const PixelGrid&) const = default;
};

// What a graphic is drawn with: triangles in any winding, the later ones in front.
class VertexList {
public:
    std::vector<InterfaceVertex> Vertices;
    std::vector<std::uint32_t> Triangles;
    PixelGrid Pixels;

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
        Triangles.push_back(a);
        Triangles.push_back(b);
        Triangles.push_back(c);
    }
    // Lower left, upper left, upper right, lower right.
    void AddQuad(const std::array<InterfaceVertex, 4>& corners);
    void AddQuad(const Rect& place, const Rect& uv, Color32 color, const Texture* texture);
    // A plain one. The feather is how far the edge takes to fade out, half of it outside; it is a pixel at least.
    void AddRoundedRectangle(const Rect& place, float radius, Color32 color, float feather = 0);

    // Keeps what lies on the side of the line to which the normal points.
    void CutByLine(Vector2 point, Vector2 normal);
    void CutByRectangle(const Rect& rectangle);
    void Append(const VertexList& other);
    Rect Bounds() const;
};

}
