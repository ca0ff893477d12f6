#include "Engine/Interface/VertexList.h"

#include <algorithm>
#include <cmath>

namespace Nimb::Engine {

namespace {

InterfaceVertex Between(const InterfaceVertex& from, const InterfaceVertex& to, float weight) {
    InterfaceVertex vertex = from;
    vertex.Position = Lerp(from.Position, to.Position, weight);
    vertex.Uv = Lerp(from.Uv, to.Uv, weight);
    vertex.Color = Color32(Lerp<Color>(from.Color, to.Color, weight));
    return vertex;
}

// The corners of a rounded rectangle, one after another around it.
std::vector<Vector2> Outline(const Rect& place, float radius) {
    const float largest = std::min(place.width, place.height) / 2;
    const float round = std::clamp(radius, 0.0f, std::max(largest, 0.0f));
    const int steps = round <= 0 ? 0 : std::clamp(static_cast<int>(std::sqrt(round) * 2), 3, 24);
    std::vector<Vector2> points;
    for (int corner = 0; corner < 4; ++corner) {
        const bool isRight = corner < 2;
        const bool isUpper = corner == 1 || corner == 2;
        const Vector2 center{isRight ? place.Max().x - round : place.Min().x + round,
                             isUpper ? place.Max().y - round : place.Min().y + round};
        for (int step = 0; step <= steps; ++step) {
            const float part = steps == 0 ? 0.5f : static_cast<float>(step) / static_cast<float>(steps);
            const float angle = (static_cast<float>(corner) - 1 + part) * Pi / 2;
            points.push_back(center + Vector2{std::cos(angle), std::sin(angle)} * round);
        }
    }
    return points;
}

}

void VertexList::AddQuad(const std::array<InterfaceVertex, 4>& corners) {
    const auto first = static_cast<std::uint32_t>(Vertices.size());
    Vertices.insert(Vertices.end(), corners.begin(), corners.end());
    AddTriangle(first, first + 1, first + 2);
    AddTriangle(first, first + 2, first + 3);
}

void VertexList::AddQuad(const Rect& place, const Rect& uv, Color32 color, const Texture* texture) {
    const Vector2 min = place.Min(), max = place.Max(), uvMin = uv.Min(), uvMax = uv.Max();
    AddQuad({InterfaceVertex{{min.x, min.y, 0}, uvMin, color, texture},
             {{min.x, max.y, 0}, {uvMin.x, uvMax.y}, color, texture},
             {{max.x, max.y, 0}, uvMax, color, texture},
             {{max.x, min.y, 0}, {uvMax.x, uvMin.y}, color, texture}});
}

void VertexList::AddRoundedRectangle(const Rect& place, float radius, float feather, Color32 color) {
    const float half = std::min({feather / 2, place.width / 2, place.height / 2});
    const Rect inner{place.x + half, place.y + half, place.width - 2 * half, place.height - 2 * half};
    const Rect outer{place.x - half, place.y - half, place.width + 2 * half, place.height + 2 * half};
    const std::vector<Vector2> inside = Outline(inner, radius - half);
    // The same number of points, so that they pair up.
    std::vector<Vector2> outside = Outline(outer, radius + half);
    if (outside.size() != inside.size()) {
        outside.clear();
        for (const Vector2 point : inside)
            outside.push_back(point + (point - place.Center()).Normalized() * (2 * half));
    }
    const auto count = static_cast<std::uint32_t>(inside.size());
    const auto first = static_cast<std::uint32_t>(Vertices.size());
    const Color32 faded{color.r, color.g, color.b, 0};
    for (std::uint32_t i = 0; i < count; ++i) {
        AddVertex({{inside[i].x, inside[i].y, 0}, {}, color});
        AddVertex({{outside[i].x, outside[i].y, 0}, {}, faded});
    }
    for (std::uint32_t i = 2; i < count; ++i) AddTriangle(first, first + 2 * (i - 1), first + 2 * i);
    for (std::uint32_t i = 0; i < count; ++i) {
        const std::uint32_t here = first + 2 * i, next = first + 2 * ((i + 1) % count);
        AddTriangle(here, here + 1, next + 1);
        AddTriangle(here, next + 1, next);
    }
}

void VertexList::CutByLine(Vector2 point, Vector2 normal) {
    VertexList cut;
    std::vector<float> distances;
    for (const InterfaceVertex& vertex : Vertices) {
        distances.push_back(Dot(Vector2{vertex.Position.x, vertex.Position.y} - point, normal));
    }
    for (std::size_t i = 0; i < Triangles.size(); i += 3) {
        const auto first = static_cast<std::uint32_t>(cut.Vertices.size());
        for (std::size_t corner = 0; corner < 3; ++corner) {
            const std::uint32_t here = Triangles[i + corner], next = Triangles[i + (corner + 1) % 3];
            const float a = distances[here], b = distances[next];
            if (a >= 0) cut.AddVertex(Vertices[here]);
            if ((a >= 0) != (b >= 0)) cut.AddVertex(Between(Vertices[here], Vertices[next], a / (a - b)));
        }
        const auto end = static_cast<std::uint32_t>(cut.Vertices.size());
        for (std::uint32_t corner = first + 2; corner < end; ++corner) cut.AddTriangle(first, corner - 1, corner);
    }
    *this = std::move(cut);
}

void VertexList::CutByRectangle(const Rect& rectangle) {
    if (Vertices.empty()) return;
    const Rect bounds = Bounds();
    const Vector2 min = rectangle.Min(), max = rectangle.Max();
    if (!bounds.Overlaps(rectangle)) return Clear();
    // Most graphics lie wholly inside.
    if (bounds.Min().x < min.x) CutByLine(min, Vector2::Right);
    if (bounds.Max().x > max.x) CutByLine(max, Vector2::Left);
    if (bounds.Min().y < min.y) CutByLine(min, Vector2::Up);
    if (bounds.Max().y > max.y) CutByLine(max, Vector2::Down);
}

void VertexList::Append(const VertexList& other) {
    const auto first = static_cast<std::uint32_t>(Vertices.size());
    Vertices.insert(Vertices.end(), other.Vertices.begin(), other.Vertices.end());
    for (const std::uint32_t index : other.Triangles) Triangles.push_back(first + index);
}

Rect VertexList::Bounds() const {
    if (Vertices.empty()) return {};
    Vector3 min = Vertices.front().Position, max = min;
    for (const InterfaceVertex& vertex : Vertices) {
        min = Min(min, vertex.Position);
        max = Max(max, vertex.Position);
    }
    return Rect::FromCorners({min.x, min.y}, {max.x, max.y});
}

}
