/*
 * Draws a model in software: DrawPortrait turns its vertices towards the viewer, fits them into
 * the picture and fills the triangles on a Canvas that keeps the nearest depth of each pixel. The
 * canvas is larger than the result by the fineness, and Shrink averages it down at the end.
 */
#include "Content/Art/Tools/Portrait.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>

namespace Nimb::Content {

namespace {

// Drawn larger and then made smaller, which smooths the edges.
constexpr int fineness = 3;

class Canvas {
public:
    // Depths begin at the largest float, so whatever is drawn first on a pixel wins over nothing.
    explicit Canvas(int size) : _size(size), _colors(Count()), _depths(Count(), std::numeric_limits<float>::max()) {}

    // Corners in pixels, with their distance.
    void Fill(const std::array<Vector3, 3>& corners, Vector4 color) {
        const auto [a, b, c] = corners;
        // Twice the triangle's area, with a sign. Triangles that face away come out negative and
        // flat ones zero; both are skipped, which also keeps the divisions below from zero.
        const float area = (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
        if (area <= 0) return;
        const auto [left, right] = std::minmax({a.x, b.x, c.x});
        const auto [bottom, top] = std::minmax({a.y, b.y, c.y});
        for (int y = Clamped(bottom); y <= Clamped(top); ++y) {
            for (int x = Clamped(left); x <= Clamped(right); ++x) {
                const Vector2 at{static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f};
                // The weights of the corners c and b at the pixel's centre; a has the rest. A
                // negative weight, or a sum above 1, means that the centre lies outside.
                const float toC = ((b.x - a.x) * (at.y - a.y) - (b.y - a.y) * (at.x - a.x)) / area;
                const float toB = ((at.x - a.x) * (c.y - a.y) - (at.y - a.y) * (c.x - a.x)) / area;
                if (toB < 0 || toC < 0 || toB + toC > 1) continue;
                const float depth = a.z + (b.z - a.z) * toB + (c.z - a.z) * toC;
                const auto place = static_cast<std::size_t>(y * _size + x);
                // Smaller is nearer. At equal depth, what was drawn first stays.
                if (depth >= _depths[place]) continue;
                _depths[place] = depth;
                _colors[place] = color;
            }
        }
    }

    Image Shrink() const {
        const int size = _size / fineness;
        Image image(size, size, Color32(0, 0, 0, 0));
        for (int y = 0; y < size; ++y) {
            for (int x = 0; x < size; ++x) image.At(x, y) = Average(x * fineness, y * fineness);
        }
        return image;
    }

private:
    std::size_t Count() const { return static_cast<std::size_t>(_size * _size); }
    int Clamped(float value) const { return std::clamp(static_cast<int>(value), 0, _size - 1); }

    Color32 Average(int left, int bottom) const {
        Vector4 sum;
        for (int i = 0; i < fineness * fineness; ++i) {
            sum = sum + _colors[static_cast<std::size_t>((bottom + i / fineness) * _size + left + i % fineness)];
        }
        if (sum.w <= 0) return Color32(0, 0, 0, 0);
        // Divides colour by the covered pixels but alpha by all nine. Three red pixels of nine
        // give pure red at a third of the opacity, so edges are not darkened by the empty ones.
        return Color32(Color{sum.x / sum.w, sum.y / sum.w, sum.z / sum.w, sum.w / (fineness * fineness)});
    }

    int _size;
    std::vector<Vector4> _colors;
    std::vector<float> _depths;
};

// A base light, the sun on sides turned to it, and a little more from above than from below. A
// normal straight up gets about 0.995, one straight down 0.56; channels stop at 1.
Vector4 Shade(Ink ink, Vector3 normal) {
    const Vector3 sun = Vector3{0.35f, 0.75f, 0.56f}.Normalized();
    const float light = 0.62f + 0.42f * std::max(0.0f, Dot(normal, sun)) + 0.06f * normal.y;
    const auto channel = [&](int shift) {
        return std::min(1.0f, static_cast<float>(ink >> shift & 255) / 255 * light);
    };
    return {channel(16), channel(8), channel(0), 1};
}

}

Image DrawPortrait(const Model& model, int size) {
    const Quaternion turn = Quaternion::Euler(26, 0, 0) * Quaternion::Euler(0, -32, 0);
    Vector2 low{1e9f, 1e9f};
    Vector2 high{-1e9f, -1e9f};
    std::vector<Vector3> seen;
    for (const Vector3 vertex : model.Vertices()) {
        // The viewer stands at +Z and looks back along it.
        const Vector3 point = turn * vertex;
        // Turning x and z round puts the viewer in front and makes depth grow away from them: z of
        // 5 becomes -5 and wins over z of 1, which becomes -1.
        seen.push_back({-point.x, point.y, -point.z});
        low = {std::min(low.x, seen.back().x), std::min(low.y, seen.back().y)};
        high = {std::max(high.x, seen.back().x), std::max(high.y, seen.back().y)};
    }
    const auto pixels = static_cast<float>(size * fineness);
    // The longer side fills nine tenths and one scale serves both axes, which keeps the
    // proportions. For a size of 100 the canvas has 300 pixels and the model spans 270, with 15
    // free on either side.
    const float scale = pixels * 0.9f / std::max(high.x - low.x, high.y - low.y);
    const Vector2 middle = (low + high) / 2.0f;
    for (Vector3& point : seen) {
        // Depth stays unscaled, as it is merely compared.
        point = {(point.x - middle.x) * scale + pixels / 2, (point.y - middle.y) * scale + pixels / 2, point.z};
    }

    Canvas canvas(size * fineness);
    const std::vector<std::uint32_t>& triangles = model.Triangles();
    for (std::size_t i = 0; i < triangles.size(); i += 3) {
        // Its colour and normal stand for the whole triangle, so shading is flat and differences
        // at the other two corners do not show.
        const std::uint32_t first = triangles[i];
        // What faces the viewer goes round clockwise.
        canvas.Fill({seen[first], seen[triangles[i + 2]], seen[triangles[i + 1]]},
                    Shade(model.Colors().ColorAt(model.Uv()[first]), model.Normals()[first]));
    }
    return canvas.Shrink();
}

}
