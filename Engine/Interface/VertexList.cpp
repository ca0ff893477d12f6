/*
 * Builds and reshapes the triangles that a graphic is drawn with. The adding methods put new
 * vertices at the end and number their triangles from the count they found, so what was there
 * before stays as it was. Cutting rebuilds the vertices and triangles instead, one line at a time,
 * and a rectangle is cut by up to four lines. The points where a cut crosses an edge are blended
 * from the two corners of that edge.
 */
#include "Engine/Interface/VertexList.h"

#include <algorithm>
#include <cmath>

namespace Nimb::Engine {

namespace {

// The texture and the greyness are not blended but come from the first vertex alone.
InterfaceVertex Between(const InterfaceVertex& from, const InterfaceVertex& to, float weight) {
    InterfaceVertex vertex = from;
    vertex.Position = Lerp(from.Position, to.Position, weight);
    vertex.Uv = Lerp(from.Uv, to.Uv, weight);
    vertex.Color = Color32(Lerp<Color>(from.Color, to.Color, weight));
    return vertex;
}

// This also sizes the table in Quarter, so no larger count may be asked of it.
constexpr std::size_t LargestStepCount = 24;

// A quarter of a circle from the right up, in so many steps.
const std::vector<Vector2>& Quarter(std::size_t steps) {
    // Made on the first call and shared from then on. A count of n gives n + 1 points, since both
    // ends belong to the quarter.
    static const auto quarters = [] {
        std::array<std::vector<Vector2>, LargestStepCount + 1> made;
        for (std::size_t count = 0; count <= LargestStepCount; ++count) {
            for (std::size_t step = 0; step <= count; ++step) {
                // A count of 0 would divide by zero, so it gives the single point at 45 degrees.
                const float part = count == 0 ? 0.5f : static_cast<float>(step) / static_cast<float>(count);
                made[count].push_back({std::cos(part * Pi / 2), std::sin(part * Pi / 2)});
            }
        }
        return made;
    }();
    return quarters[steps];
}

// One corner of a rounded rectangle, and how its quarter lies.
struct Corner {
    Vector2 Center;
    Vector2 Right;
    Vector2 Up;
};

// The corners go round from the upper right over the upper left and lower left to the lower right.
// Each turns the quarter by 90 degrees more, so their points follow one another as a single
// outline.
std::array<Corner, 4> CornersOf(const Rect& place, float radius) {
    const Vector2 min = place.Min() + Vector2::One * radius, max = place.Max() - Vector2::One * radius;
    return {Corner{max, Vector2::Right, Vector2::Up},
            {{min.x, max.y}, Vector2::Up, Vector2::Left},
            {min, Vector2::Left, Vector2::Down},
            {{max.x, min.y}, Vector2::Down, Vector2::Right}};
}

}

Vector2 PixelGrid::Snap(Vector2 point) const {
    // With 2 pixels per unit and an origin of 0.3, a point at 1 lies at pixel 2.6, goes to 3 and
    // comes back as 1.2.
    const Vector2 onScreen = (point + Origin) * PixelsPerUnit;
    return Vector2{std::round(onScreen.x), std::round(onScreen.y)} / PixelsPerUnit - Origin;
}

void VertexList::AddQuad(const std::array<InterfaceVertex, 4>& corners) {
    const auto first = static_cast<std::uint32_t>(Vertices.size());
    Vertices.insert(Vertices.end(), corners.begin(), corners.end());
    // Both triangles share the diagonal from the first corner to the third: after 4 older vertices
    // they are 4, 5, 6 and 4, 6, 7.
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

void VertexList::AddRoundedRectangle(const Rect& place, float radius, Color32 color, float feather) {
    const float largest = std::max(0.0f, std::min(place.width, place.height) / 2);
    // Never more than the largest radius, as the clamp below needs its bounds in order and the
    // inner radius must not fall below zero.
    const float half = std::min(std::max(feather, 1 / Pixels.PixelsPerUnit) / 2, largest);
    // Both edges of the feather turn around the same points.
    const float middle = std::clamp(radius, half, largest);
    // A place of 100 by 40 with radius 8, no feather and 1 pixel per unit gives a half of 0.5, so
    // the radii are 7.5 and 8.5.
    const float inner = middle - half, outer = middle + half;
    // Growing with the root of the radius keeps the gap between the straight pieces and the true
    // arc about the same at all sizes within the limits. A radius of 8.5 gives 5 steps.
    const auto steps = static_cast<std::size_t>(std::clamp(std::sqrt(outer) * 2, 2.0f, float{LargestStepCount}));
    // Keeps the hue, so that only the opacity changes across the feather.
    const Color32 faded{color.r, color.g, color.b, 0};
    const auto first = static_cast<std::uint32_t>(Vertices.size());
    for (const Corner& corner : CornersOf(place, middle)) {
        for (const Vector2 direction : Quarter(steps)) {
            const Vector2 outwards = corner.Right * direction.x + corner.Up * direction.y;
            const Vector2 inside = corner.Center + outwards * inner;
            const Vector2 outside = corner.Center + outwards * outer;
            AddVertex({{inside.x, inside.y, 0}, {}, color});
            AddVertex({{outside.x, outside.y, 0}, {}, faded});
        }
    }
    // Vertices come in pairs, the inner one first. Five steps make 6 pairs a corner and 24 in all,
    // which takes 22 triangles for the inside and 48 for the edge.
    const auto count = (static_cast<std::uint32_t>(Vertices.size()) - first) / 2;
    const std::size_t firstCorner = Triangles.size();
    // At once, since most of what a screen shows is made of these.
    Triangles.resize(firstCorner + 3 * (count - 2) + 6 * count);
    std::uint32_t* corner = &Triangles[firstCorner];
    // The inside is a fan around the first inner vertex, which works because the outline is
    // convex.
    for (std::uint32_t i = 2; i < count; ++i) {
        for (const std::uint32_t at : {first, first + 2 * (i - 1), first + 2 * i}) *corner++ = at;
    }
    // The feather is a ring of quads between neighbouring pairs, and the last pair joins the first
    // again.
    for (std::uint32_t i = 0; i < count; ++i) {
        const std::uint32_t here = first + 2 * i, next = i + 1 < count ? here + 2 : first;
        for (const std::uint32_t at : {here, here + 1, next + 1, here, next + 1, next}) *corner++ = at;
    }
}

void VertexList::CutByLine(Vector2 point, Vector2 normal) {
    VertexList cut;
    std::vector<float> distances;
    for (const InterfaceVertex& vertex : Vertices) {
        // Positive on the side that is kept. Only the signs and ratios count, so the normal may
        // have any length but zero.
        distances.push_back(Dot(Vector2{vertex.Position.x, vertex.Position.y} - point, normal));
    }
    for (std::size_t i = 0; i < Triangles.size(); i += 3) {
        const auto first = static_cast<std::uint32_t>(cut.Vertices.size());
        for (std::size_t corner = 0; corner < 3; ++corner) {
            const std::uint32_t here = Triangles[i + corner], next = Triangles[i + (corner + 1) % 3];
            const float a = distances[here], b = distances[next];
            if (a >= 0) cut.AddVertex(Vertices[here]);
            // The signs differ here, so a - b is not zero. Distances of 3 and -1 put the new
            // corner three quarters of the way along.
            if ((a >= 0) != (b >= 0)) cut.AddVertex(Between(Vertices[here], Vertices[next], a / (a - b)));
        }
        const auto end = static_cast<std::uint32_t>(cut.Vertices.size());
        // One cut leaves a triangle with up to four corners, which a fan turns into two triangles.
        // If nothing is left, the loop adds none.
        for (std::uint32_t corner = first + 2; corner < end; ++corner) cut.AddTriangle(first, corner - 1, corner);
    }
    *this = std::move(cut);
}

void VertexList::CutByRectangle(const Rect& rectangle) {
    if (Vertices.empty()) return;
    // Measuring once is enough, since a cut moves no vertex outwards: a side that does not stick
    // out now will not do so later.
    const Rect bounds = Bounds();
    const Vector2 min = rectangle.Min(), max = rectangle.Max();
    if (!bounds.Overlaps(rectangle)) return Clear();
    // Most graphics lie wholly inside.
    if (bounds.Min().x < min.x) CutByLine(min, Vector2::Right);
    if (bounds.Max().x > max.x) CutByLine(max, Vector2::Left);
    if (bounds.Min().y < min.y) CutByLine(min, Vector2::Up);
    if (bounds.Max().y > max.y) CutByLine(max, Vector2::Down);
}

// The other list must not be this one, as it is read while this one grows.
void VertexList::Append(const VertexList& other) {
    const auto first = static_cast<std::uint32_t>(Vertices.size());
    Vertices.insert(Vertices.end(), other.Vertices.begin(), other.Vertices.end());
    for (const std::uint32_t index : other.Triangles) Triangles.push_back(first + index);
}

Rect VertexList::Bounds() const {
    if (Vertices.empty()) return {};
    // Starts from a real vertex, as starting from zero would draw the origin into the bounds.
    Vector3 min = Vertices.front().Position, max = min;
    for (const InterfaceVertex& vertex : Vertices) {
        min = Min(min, vertex.Position);
        max = Max(max, vertex.Position);
    }
    return Rect::FromCorners({min.x, min.y}, {max.x, max.y});
}

}
