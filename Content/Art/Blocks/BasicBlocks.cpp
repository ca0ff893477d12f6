/*
 * Builds the plainest solids, such as boxes, slopes, an arch and stairs, all in one ink.
 * BasicBlocks pairs each name with a function that adds its shape to the Model it is handed, so
 * nothing is built until a caller runs that function. Simple shapes are single calls in lambdas;
 * round and slanted ones go through helpers that work out their corners first. The functions share
 * nothing but the constants, so they may run in any order.
 */
#include <array>
#include <cmath>
#include <numbers>

#include "Content/Art/Blocks/Blocks.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

namespace {

constexpr float half = 2;
constexpr Ink plain = Inks::Cream;

// Through the whole block from -X to +X, as seen from there.
void Profile(Model& model, const std::vector<Vector2>& outline) {
    // Extrusion would run along Z; this turn lays its length along X for as long as the object
    // lives.
    const Model::Placed turned(model, {}, {0, 90, 0});
    model.Extrusion({}, outline, 4, plain);
}

// Gives steps + 1 points, both ends included, so steps must be at least 1. From 180 to 0 in 8
// steps it yields 9 points, 22.5 degrees apart, from left to right over the top.
std::vector<Vector2> PointsOnArc(Vector2 center, float radius, float fromDegrees, float toDegrees, int steps) {
    std::vector<Vector2> points;
    for (int i = 0; i <= steps; ++i) {
        const float angle = std::lerp(fromDegrees, toDegrees, static_cast<float>(i) / static_cast<float>(steps)) *
                            std::numbers::pi_v<float> / 180;
        points.push_back(center + Vector2{std::cos(angle), std::sin(angle)} * radius);
    }
    return points;
}

// A slope on two neighbouring sides, which meet at the highest or the lowest corner.
void SlopeCorner(Model& model, bool isInner) {
    // A point within the solid tells Face which side is out, as the corners below are listed in
    // either direction. The outer corner is a pyramid with its tip above a, so its point lies
    // nearer to a.
    const Vector3 inside{isInner ? 0.0f : -0.8f, 0.8f, isInner ? 0.0f : -0.8f};
    const Vector3 a{-half, 0, -half}, b{half, 0, -half}, c{half, 0, half}, d{-half, 0, half};
    const Vector3 up{0, 4, 0};
    model.Face({a, b, c, d}, plain, inside);
    if (!isInner) {
        model.Face({a, b, a + up}, plain, inside).Face({a, d, a + up}, plain, inside);
        model.Face({b, c, a + up}, plain, inside).Face({c, d, a + up}, plain, inside);
        return;
    }
    model.Face({a, b, b + up, a + up}, plain, inside).Face({a, d, d + up, a + up}, plain, inside);
    model.Face({b, c, b + up}, plain, inside).Face({d, c, d + up}, plain, inside);
    model.Face({a + up, b + up, c}, plain, inside).Face({a + up, d + up, c}, plain, inside);
}

void Arch(Model& model) {
    // Two pillars, and between them and the top the strips over the opening.
    for (const float side : {-1.0f, 1.0f}) model.Box({side * 1.7f, 0, 0}, {0.6f, 4, 4}, plain);
    // The arc spans x from -1.4 to 1.4, where the pillars begin, and peaks at 1.8 + 1.4 = 3.2,
    // which leaves 0.8 of wall above it.
    const std::vector<Vector2> opening = PointsOnArc({0, 1.8f}, 1.4f, 180, 0, 8);
    for (std::size_t i = 0; i + 1 < opening.size(); ++i) {
        const Vector2 left = opening[i];
        const Vector2 right = opening[i + 1];
        model.Extrusion({}, {left, right, {right.x, 4}, {left.x, 4}}, 4, plain);
    }
}

// Keeps the place of somebody who has still to come.
void Mannequin(Model& model) {
    model.Cylinder({}, 1, 0.2f, 8, plain).Cone({0, 0.2f, 0}, 0.3f, 0.5f, 1, 8, plain);
    model.Cone({0, 1.2f, 0}, 0.65f, 0.4f, 0.8f, 8, plain).Ball({0, 2.75f, 0}, {0.85f, 0.8f, 0.85f}, plain, 0, 0);
}

void Dome(Model& model) {
    constexpr std::array<Vector2, 4> profile{Vector2{2, 0}, Vector2{1.75f, 0.9f}, Vector2{1.05f, 1.65f}, Vector2{0, 2}};
    model.Lathe({}, profile, 8, plain);
}

}

std::vector<BlockShape> BasicBlocks() {
    return {
        {"cube", [](Model& model) { model.Box({}, {4, 4, 4}, plain); }},
        {"slab", [](Model& model) { model.Box({}, {4, 2, 4}, plain); }},
        {"plate", [](Model& model) { model.Box({}, {4, 1, 4}, plain); }},
        {"half", [](Model& model) { model.Box({}, {2, 4, 4}, plain); }},
        {"quarter", [](Model& model) { model.Box({}, {2, 4, 2}, plain); }},
        {"small", [](Model& model) { model.Box({}, {2, 2, 2}, plain); }},
        {"beam", [](Model& model) { model.Box({}, {4, 1, 1}, plain); }},
        {"post", [](Model& model) { model.Box({}, {1, 4, 1}, plain); }},
        {"slope", [](Model& model) { Profile(model, {{-half, 0}, {half, 0}, {half, 4}}); }},
        {"low_slope", [](Model& model) { Profile(model, {{-half, 0}, {half, 0}, {half, 2}}); }},
        {"slope_corner_out", [](Model& model) { SlopeCorner(model, false); }},
        {"slope_corner_in", [](Model& model) { SlopeCorner(model, true); }},
        {"cylinder", [](Model& model) { model.Cylinder({}, 2, 4, 8, plain); }},
        {"column", [](Model& model) { model.Cylinder({}, 1, 4, 8, plain); }},
        {"cone", [](Model& model) { model.Cone({}, 2, 0, 4, 8, plain); }},
        {"dome", &Dome},
        {"quarter_round",
         [](Model& model) {
             // The arc falls from {2, 4} to {-2, 0}; the corner below its high end then closes the
             // outline.
             std::vector<Vector2> outline = PointsOnArc({half, 0}, 4, 90, 180, 6);
             outline.push_back({half, 0});
             Profile(model, outline);
         }},
        {"arch", &Arch},
        {"mannequin", &Mannequin},
        {"stairs",
         [](Model& model) {
             for (int step = 0; step < 4; ++step) {
                 const auto way = static_cast<float>(step);
                 // Each step reaches down to the ground: the first is 1 high at z = 1.5, the last
                 // 4 high at z = -1.5.
                 model.Box({0, 0, 1.5f - way}, {4, way + 1, 1}, plain);
             }
         }},
    };
}

}
