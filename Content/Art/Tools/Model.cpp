/*
 * Builds meshes out of flat faces. The shapes work out their corners and a point inside, and Face
 * does the rest: it moves them to the current place, turns the front outwards and appends vertices
 * and triangles. Placed changes that place for as long as it lives. Smooth and Project go over
 * vertices that are already there, so they come after the shapes they are meant for.
 */
#include "Content/Art/Tools/Model.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace Nimb::Content {

namespace {

constexpr float fullTurn = 2 * std::numbers::pi_v<float>;

// Corners that lie on each other have no normal of their own.
Vector3 NormalOf(const std::vector<Vector3>& corners) {
    // Tries the triangles of the fan round the first corner until one has an area. If none has,
    // the normal points up.
    for (std::size_t i = 1; i + 1 < corners.size(); ++i) {
        const Vector3 normal = Cross(corners[i] - corners[0], corners[i + 1] - corners[0]);
        if (normal.Length() > 1e-6f) return normal.Normalized();
    }
    return Vector3::Up;
}

// The half step turns flat sides, not corners, towards the axes: with 4 sides the first corner is
// at 45 degrees. An index equal to the number of sides comes round to the first corner again.
Vector3 OnCircle(float radius, float height, int index, int sides) {
    const float angle = fullTurn * (static_cast<float>(index) + 0.5f) / static_cast<float>(sides);
    return {std::cos(angle) * radius, height, std::sin(angle) * radius};
}

}

// The old place is kept before the new one is multiplied onto it from the right, so positions and
// angles count within the outer place. The destructor puts the old one back, so nested objects
// have to end in reverse order, as they do in scopes.
Model::Placed::Placed(Model& model, Vector3 position, Vector3 angles, float scale)
    : _model(model), _before(model._place) {
    model._place = model._place * Matrix4x4::TRS(position, Quaternion::Euler(angles), {scale, scale, scale});
}

Model& Model::Face(std::vector<Vector3> corners, Ink ink, Vector3 inside) {
    for (Vector3& corner : corners) corner = _place.MultiplyPoint3x4(corner);
    const Vector3 normal = NormalOf(corners);
    // The normal should point the same way as the line from the inside to a corner. If it doesn't,
    // both the order of the corners and the normal are turned, so callers may list corners either
    // way round. With the inside at the origin, a corner at height 1 and a normal pointing down,
    // the product is -1 and the face is turned.
    const bool isTurned = Dot(normal, corners.front() - _place.MultiplyPoint3x4(inside)) < 0;
    if (isTurned) std::ranges::reverse(corners);
    const auto first = static_cast<std::uint32_t>(_vertices.size());
    // Corners are not shared between faces, as each face has its own normal and colour. The four
    // lists grow together, so one index fits them all.
    for (const Vector3 corner : corners) {
        _vertices.push_back(corner);
        _normals.push_back(isTurned ? normal * -1.0f : normal);
        _uv.push_back(_palette.TexelOf(ink));
        _tones.push_back(Tone);
    }
    // A fan round the first corner, which only fills outlines that don't bend inwards. Four
    // corners from vertex 8 on give the triangles 8, 9, 10 and 8, 10, 11.
    for (std::uint32_t i = 1; i + 1 < corners.size(); ++i) {
        _triangles.insert(_triangles.end(), {first, first + i, first + i + 1});
    }
    return *this;
}

Model& Model::Box(Vector3 base, Vector3 size, Ink ink, float lean) {
    // The indices 0 to 3 go once round the box, starting at low x and low z. Only the top leans: a
    // width of 2 with a lean of 0.3 leaves 1.4 up there.
    const auto corner = [&](int index, float height) {
        const float shrink = height > 0 ? lean : 0;
        const float x = (index == 1 || index == 2 ? 1.0f : -1.0f) * (size.x / 2 - shrink);
        const float z = (index >= 2 ? 1.0f : -1.0f) * (size.z / 2 - shrink);
        return base + Vector3{x, height, z};
    };
    const Vector3 middle = base + Vector3::Up * (size.y / 2);
    for (int i = 0; i < 4; ++i) {
        const int next = (i + 1) % 4;
        Face({corner(i, 0), corner(next, 0), corner(next, size.y), corner(i, size.y)}, ink, middle);
    }
    for (const float height : {0.0f, size.y}) {
        Face({corner(0, height), corner(1, height), corner(2, height), corner(3, height)}, ink, middle);
    }
    return *this;
}

// Two boxes on top of each other. The upper one is as high as it leans, which cuts the edges at 45
// degrees: with a height of 3 and a cut of 0.3, the lower box takes 2.7. The cut has to stay below
// the height and below half of the width and depth.
Model& Model::SoftBox(Vector3 base, Vector3 size, Ink ink, float cut) {
    Box(base, {size.x, size.y - cut, size.z}, ink);
    return Box(base + Vector3::Up * (size.y - cut), {size.x, cut, size.z}, Lighter(ink, 0.15f), cut);
}

Model& Model::Lathe(Vector3 base, std::span<const Vector2> profile, int sides, Ink ink) {
    const float height = profile.back().y;
    for (std::size_t ring = 0; ring + 1 < profile.size(); ++ring) {
        const Vector2 low = profile[ring];
        const Vector2 high = profile[ring + 1];
        const Vector3 inside = base + Vector3::Up * ((low.y + high.y) / 2);
        for (int i = 0; i < sides; ++i) {
            // At a tip both corners of a ring fall together, so only one is kept and the face
            // becomes a triangle. Where both radii are 0, two corners remain and there is no face.
            std::vector<Vector3> corners{base + OnCircle(low.x, low.y, i, sides)};
            if (low.x > 0) corners.push_back(base + OnCircle(low.x, low.y, i + 1, sides));
            corners.push_back(base + OnCircle(high.x, high.y, i + 1, sides));
            if (high.x > 0) corners.push_back(base + OnCircle(high.x, high.y, i, sides));
            if (corners.size() > 2) Face(std::move(corners), ink, inside);
        }
    }
    for (const Vector2 end : {profile.front(), profile.back()}) {
        // A tip needs no lid.
        if (end.x <= 0) continue;
        std::vector<Vector3> lid;
        for (int i = 0; i < sides; ++i) lid.push_back(base + OnCircle(end.x, end.y, i, sides));
        Face(std::move(lid), ink, base + Vector3::Up * (height / 2));
    }
    return *this;
}

Model& Model::Cone(Vector3 base, float lowerRadius, float upperRadius, float height, int sides, Ink ink) {
    const std::array<Vector2, 2> profile{Vector2{lowerRadius, 0}, Vector2{upperRadius, height}};
    return Lathe(base, profile, sides, ink);
}

Model& Model::Extrusion(Vector3 base, const std::vector<Vector2>& outline, float depth, Ink ink) {
    Vector2 middle;
    // The average of the corners lies inside any outline that doesn't bend inwards, which Face
    // needs to find the outer side.
    for (const Vector2 point : outline) middle = middle + point / static_cast<float>(outline.size());
    const Vector3 inside = base + Vector3{middle.x, middle.y, 0};
    const auto at = [&](std::size_t index, float side) {
        // Wraps round, so that the last side leads back to the first corner.
        const Vector2 point = outline[index % outline.size()];
        return base + Vector3{point.x, point.y, side * depth / 2};
    };
    for (const float side : {-1.0f, 1.0f}) {
        std::vector<Vector3> corners;
        for (std::size_t i = 0; i < outline.size(); ++i) corners.push_back(at(i, side));
        Face(std::move(corners), ink, inside);
    }
    for (std::size_t i = 0; i < outline.size(); ++i)
        Face({at(i, -1), at(i + 1, -1), at(i + 1, 1), at(i, 1)}, ink, inside);
    return *this;
}

// Starts from the 20 triangles of an icosahedron. A detail of 0 keeps them, and any other value
// splits each into four once, which makes 80.
Model& Model::Ball(Vector3 center, Vector3 radius, Ink ink, int detail, float roughness) {
    constexpr float golden = std::numbers::phi_v<float>;
    constexpr std::array<Vector3, 12> corners{{{-1, golden, 0},
                                               {1, golden, 0},
                                               {-1, -golden, 0},
                                               {1, -golden, 0},
                                               {0, -1, golden},
                                               {0, 1, golden},
                                               {0, -1, -golden},
                                               {0, 1, -golden},
                                               {golden, 0, -1},
                                               {golden, 0, 1},
                                               {-golden, 0, -1},
                                               {-golden, 0, 1}}};
    constexpr std::array<std::array<std::uint8_t, 3>, 20> faces{
        {{0, 11, 5},  {0, 5, 1},  {0, 1, 7},  {0, 7, 10}, {0, 10, 11}, {1, 5, 9}, {5, 11, 4},
         {11, 10, 2}, {10, 7, 6}, {7, 1, 8},  {3, 9, 4},  {3, 4, 2},   {3, 2, 6}, {3, 6, 8},
         {3, 8, 9},   {4, 9, 5},  {2, 4, 11}, {6, 2, 10}, {8, 6, 7},   {9, 8, 1}}};
    // The wave depends only on the direction and the center, so neighbouring faces move a common
    // corner to the same place and no gaps open. A roughness of 0.06 keeps the length between 0.94
    // and 1.06.
    const auto place = [&](Vector3 direction) {
        const float wave =
            std::sin(direction.x * 7 + center.x) * std::cos(direction.z * 6 + center.z + direction.y * 4);
        const float length = 1 + roughness * wave;
        return center + Vector3{direction.x * radius.x, direction.y * radius.y, direction.z * radius.z} * length;
    };
    const auto add = [&](Vector3 a, Vector3 b, Vector3 c) {
        // Taken from the directions before they are stretched by the radius, so a flat ball is
        // shaded in the same way as a round one.
        const float up = (a + b + c).Normalized().y;
        // Skin and hair have shades of their own.
        const bool isOutside = Tone == Content::Tone::Palette;
        const Ink shade = isOutside && up > 0.35f   ? Blend(ink, 0xF6F08A, 0.18f)
                          : isOutside && up < -0.2f ? Blend(ink, 0x1F5F6A, 0.22f)
                                                    : ink;
        Face({place(a), place(b), place(c)}, shade, center);
    };
    for (const auto& face : faces) {
        const Vector3 a = corners[face[0]].Normalized();
        const Vector3 b = corners[face[1]].Normalized();
        const Vector3 c = corners[face[2]].Normalized();
        if (detail == 0) {
            add(a, b, c);
            continue;
        }
        // The middles of the edges are pushed back out to the unit sphere. Without that the four
        // triangles would lie flat in the old one.
        const Vector3 ab = (a + b).Normalized();
        const Vector3 bc = (b + c).Normalized();
        const Vector3 ca = (c + a).Normalized();
        add(a, ab, ca);
        add(ab, b, bc);
        add(ca, bc, c);
        add(ab, bc, ca);
    }
    return *this;
}

Model& Model::Gable(Vector3 base, Vector3 size, float overhang, Ink roof, Ink wall) {
    const float halfX = size.x / 2;
    const float halfZ = size.z / 2;
    // A point low under the ridge, from which walls, slopes and edges all face outwards.
    const Vector3 inside = base + Vector3::Up * (size.y / 3);
    const Vector3 ridge = base + Vector3::Up * size.y;
    for (const float side : {-1.0f, 1.0f}) {
        Face({base + Vector3{side * halfX, 0, -halfZ}, base + Vector3{side * halfX, 0, halfZ},
              ridge + Vector3{side * halfX, 0, 0}},
             wall, inside);
        // The eave goes down as it goes out, so the slope stays straight past the wall. With a
        // depth of 4, a height of 3 and an overhang of 0.4 it lies 0.6 below the base and 2.4 from
        // the middle, still 1.5 down for each metre.
        const Vector3 eave = base + Vector3{0, -overhang * size.y / halfZ, side * (halfZ + overhang)};
        const Vector3 left{-halfX - overhang, 0, 0};
        const Vector3 right{halfX + overhang, 0, 0};
        const Vector3 thick{0, 0.3f, 0};
        Face({eave + left + thick, eave + right + thick, ridge + right + thick, ridge + left + thick}, roof, inside);
        Face({eave + left, eave + right, eave + right + thick, eave + left + thick}, Darker(roof), inside);
        for (const Vector3 end : {left, right}) {
            Face({eave + end, ridge + end, ridge + end + thick, eave + end + thick}, Lighter(roof, 0.45f), inside);
        }
        const Vector3 down = (eave - ridge).Normalized() * 0.25f;
        for (const float part : {0.3f, 0.6f}) {
            // Lifted a little off the slope, as faces in the same plane would flicker.
            const Vector3 row = ridge + (eave - ridge) * part + thick + Vector3{0, 0.04f, 0};
            Face({row + left, row + right, row + right + down, row + left + down}, Darker(roof, 0.12f), inside);
        }
    }
    return *this;
}

// The function gets vertices as they were placed, not in the coordinates of their shape. The first
// vertex is the size of the list before the shapes in question were added.
void Model::Project(FunctionRef<Vector2(Vector3 vertex)> placeOf, std::size_t first) {
    for (std::size_t i = first; i < _vertices.size(); ++i) {
        if (_tones[i] == Content::Tone::Palette) _uv[i] = placeOf(_vertices[i]);
    }
}

void Model::Smooth(Vector3 middle, std::size_t first) {
    // The middle goes through the current place, so this has to be called while the place of the
    // smoothed shape still holds.
    const Vector3 placed = _place.MultiplyPoint3x4(middle);
    for (std::size_t i = first; i < _vertices.size(); ++i) _normals[i] = (_vertices[i] - placed).Normalized();
}

// Needs at least one vertex. Returns the center and half the size: from 0 to 4 along an axis gives
// 2 and 2.
Engine::Bounds Model::Bounds() const {
    Vector3 low = _vertices.front();
    Vector3 high = low;
    for (const Vector3 vertex : _vertices) {
        low = {std::min(low.x, vertex.x), std::min(low.y, vertex.y), std::min(low.z, vertex.z)};
        high = {std::max(high.x, vertex.x), std::max(high.y, vertex.y), std::max(high.z, vertex.z)};
    }
    return {(low + high) / 2.0f, (high - low) / 2.0f};
}

}
