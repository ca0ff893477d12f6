/*
 * Draws a frame with rounded corners around its rectangle. PointAt goes around the outline, and
 * Populate sets four vertices outwards from each of its points and joins them to those of the next
 * point. The triangles are found by counting vertices, so each point must add exactly four.
 */
#include "Features/Dialogues/Guides/UIGuideFrame.h"

#include <cmath>

namespace Nimb::Game {

namespace {

const RegisterComponent<UIGuideFrame> registeredUIGuideFrame;

// Both ends of a quarter circle count, hence 11 points to a corner and 44 in all.
constexpr std::uint32_t stepsOfCorner = 10, pointsOfCorner = stepsOfCorner + 1, pointCount = 4 * pointsOfCorner;

struct OutlinePoint {
    // The middle of its corner, as a share of the way from the middle of the rectangle.
    Vector2 Corner;
    Vector2 Outwards;
};

// Index 16 is step 5 of corner 1: the upper left one, at 135 degrees.
OutlinePoint PointAt(std::uint32_t index) {
    const std::uint32_t corner = index / pointsOfCorner, step = index % pointsOfCorner;
    const float angle = (static_cast<float>(corner) + static_cast<float>(step) / stepsOfCorner) * Pi / 2;
    return {{corner == 0 || corner == 3 ? 1.0f : -1.0f, corner < 2 ? 1.0f : -1.0f}, {std::cos(angle), std::sin(angle)}};
}

}

void UIGuideFrame::Populate(VertexList& vertices) {
    const Rect inside = Rectangle().GetRect();
    const Vector2 half = inside.Size() / 2;
    // A larger radius would push the middles of the corners past each other.
    const float radius = std::min({_cornerRadius, half.x, half.y});
    const float softness = 1 / vertices.Pixels.PixelsPerUnit;
    const Color32 color(Color), clear{color.r, color.g, color.b, 0};
    // Each edge fades over a pixel.
    const std::pair<float, Color32> rings[] = {
        {0, clear}, {softness, color}, {_width - softness, color}, {_width, clear}};
    for (std::uint32_t i = 0; i < pointCount; ++i) {
        const auto [corner, outwards] = PointAt(i);
        const Vector2 middle = inside.Center() + corner * (half - Vector2{radius, radius});
        for (const auto& [distance, shade] : rings) {
            const Vector2 point = middle + outwards * (radius + distance);
            const std::uint32_t here = vertices.AddVertex({{point.x, point.y, 0}, {}, shade});
            // The innermost vertex has nothing further in to be joined to.
            if (distance == 0) continue;
            // The last point closes the outline by joining the vertices of the first: at i = 43
            // that is 172 back. The others refer to vertices that the next round adds.
            const std::uint32_t first = here - 4 * i, next = i + 1 < pointCount ? here + 4 : first;
            vertices.AddTriangle(here - 1, here, next);
            vertices.AddTriangle(here - 1, next, next - 1);
        }
    }
}

void UIGuideFrame::Describe(ComponentRecord<UIGuideFrame>& record) {
    using Self = UIGuideFrame;
    record.Extends<Graphic>();
    record.Fields<&Self::_cornerRadius, &Self::_width>();
}

}
