/*
 * Builds the edge and the surface of a hexagonal cell, one wedge around each corner at a time.
 * Contour gives the line that runs at some inset from the middle of one side to the middle of the
 * next; AddCoast spans strips between two such lines, and AddSurface fills the area from the
 * centre up to one. All places are relative to the centre of the cell. Neighbouring wedges fit
 * together because their contours end at the same points, and strips fit because the number of
 * points depends on the connections alone.
 */
#include "Content/Art/Land/Coast.h"

#include <algorithm>
#include <cmath>

#include "Content/Art/Tools/Painting.h"

namespace Nimb::Content {

namespace {

constexpr int steps = 10;

constexpr Vector2 corners[] = {{288, 576}, {576, 0}, {288, -576}, {-288, -576}, {-576, 0}, {-288, 576}};

// Lets a wedge ask for the corners beside its own without wrapping: -1 gives corner 5 and 6 gives
// corner 0.
Vector2 CornerAt(int index) { return corners[(index + 6) % 6]; }

// Where the borders of two sides meet.
Vector2 MeetingPoint(Vector2 corner, Vector2 before, Vector2 after, float inset) {
    const Vector2 one = (before - corner).Normalized(), other = (after - corner).Normalized();
    const float halfAngle = std::acos(one.x * other.x + one.y * other.y) / 2;
    // The point lies on the line that halves the angle, just far enough out to keep the inset from
    // both sides. At the corner (576, 0) half the angle is 63.4 degrees, so an inset of 10 moves
    // it by 11.18 to about (564.8, 0).
    return corner + (one + other).Normalized() * (inset / std::sin(halfAngle));
}
// Where a border goes over into that of the next cell, on the side between the two.
Vector2 CrossingPoint(Vector2 corner, Vector2 connected, float inset) {
    // Between those of the two angles that the cells have there.
    constexpr float slant = 1.18f;
    // The exact factor is one over the sine of the cell's angle, which is 1.118 at some corners
    // and 1.25 at others. Both cells must use the same one, or their borders would miss each other
    // on the shared side.
    return corner + (connected - corner).Normalized() * (inset * slant);
}

// From a point near the corner to the middle of one of its sides.
std::vector<Vector2> HalfBorder(Vector2 start, Vector2 corner, Vector2 next, float inset, float waves, int seed) {
    const Vector2 along = (next - corner).Normalized();
    Vector2 inwards{-along.y, along.x};
    // The centre of the cell is the origin, so a normal that points the same way as the corner
    // points outwards and is turned round.
    if (inwards.x * corner.x + inwards.y * corner.y > 0) inwards = -inwards;
    const Vector2 end = (corner + next) / 2 + inwards * inset;
    std::vector<Vector2> line;
    for (int i = 0; i <= steps; ++i) {
        const float share = static_cast<float>(i) / steps;
        // Nothing at both ends, where it meets its neighbours.
        const float wave = std::sin(share * 9.42478f) * (Speckle(seed, 1) - 0.3f) + std::sin(share * 15.708f) * 0.35f;
        line.push_back(start + (end - start) * share + inwards * (waves * wave));
    }
    return line;
}

// Takes the edge off where two borders meet.
void Round(std::vector<Vector2>& line, std::size_t corner) {
    // All three points are read before the line changes. The point behind is inserted first, since
    // the other insertion moves everything from the corner on. The corner needs a neighbour on
    // each side, and the line grows by two points.
    const Vector2 before = line[corner - 1], at = line[corner], after = line[corner + 1];
    line[corner] = at * 0.4f + (before + after) * 0.3f;
    line.insert(line.begin() + static_cast<std::ptrdiff_t>(corner) + 1, at * 0.35f + after * 0.65f);
    line.insert(line.begin() + static_cast<std::ptrdiff_t>(corner), at * 0.35f + before * 0.65f);
}

Vector3 At(Vector2 place, float height) { return {place.x, height, place.y}; }

}

Vector2 Wedge::Corner() const { return CornerAt(Index); }

std::vector<Vector2> Wedge::Contour(float inset, float waves) const {
    const Vector2 corner = Corner(), before = CornerAt(Index - 1), after = CornerAt(Index + 1);
    if (!HasBorder()) return {(corner + before) / 2, corner, (corner + after) / 2};
    const bool isPair = !IsCcwConnected && !IsCwConnected;
    const Vector2 meeting = MeetingPoint(corner, before, after, inset);
    std::vector<Vector2> contour{(corner + before) / 2};
    if (!IsCcwConnected) {
        const Vector2 start = isPair ? meeting : CrossingPoint(corner, after, inset);
        contour = HalfBorder(start, corner, before, inset, waves, Index * 2);
        // HalfBorder runs away from the corner, but the contour has to arrive there.
        std::ranges::reverse(contour);
    }
    const std::size_t turn = contour.size() - 1;
    if (!IsCwConnected) {
        const Vector2 start = isPair ? meeting : CrossingPoint(corner, before, inset);
        const std::vector<Vector2> other = HalfBorder(start, corner, after, inset, waves, Index * 2 + 1);
        // With two borders both halves start at the same meeting point, so the second one drops
        // it. That makes 21 points, or 23 once rounded; with one border there are 12, and with
        // none 3.
        contour.insert(contour.end(), other.begin() + (isPair ? 1 : 0), other.end());
    } else {
        contour.push_back((corner + after) / 2);
    }
    if (isPair) Round(contour, turn);
    return contour;
}

bool Wedge::Contains(Vector2 place) const {
    const Vector2 corner = Corner(), first = (corner + CornerAt(Index - 1)) / 2,
                  second = (corner + CornerAt(Index + 1)) / 2;
    const auto isRightOf = [&](Vector2 way) { return way.x * place.y - way.y * place.x <= 0; };
    // A place on the first line belongs to this wedge and one on the second to the next, so no
    // place is in two wedges. The very centre is in none.
    return isRightOf(first) && !isRightOf(second);
}

float Wedge::DistanceToBorder(Vector2 place) const {
    float nearest = 1000;
    for (const int next : {Index - 1, Index + 1}) {
        // The cross product with a unit vector is the distance to the endless line through a side.
        // Both sides count, connected or not.
        const Vector2 along = (CornerAt(next) - Corner()).Normalized(), from = place - Corner();
        nearest = std::min(nearest, std::abs(along.x * from.y - along.y * from.x));
    }
    return nearest;
}

void AddCoast(Model& model, const Wedge& wedge, const std::vector<CoastStep>& coast) {
    // Fewer than two steps add nothing. The sum on the left avoids size() - 1, which would wrap
    // round for an empty list.
    for (std::size_t i = 0; i + 1 < coast.size(); ++i) {
        const CoastStep& high = coast[i];
        const CoastStep& low = coast[i + 1];
        std::vector<Vector2> inner = wedge.Contour(high.Inset, high.Waves), outer = wedge.Contour(low.Inset, low.Waves);
        // On the connected side there is nothing but the way to the border.
        const std::size_t first = wedge.IsCcwConnected ? 1 : 0, last = inner.size() - 1 - (wedge.IsCwConnected ? 1 : 0);
        // Points with the same number face each other across the strip. One border gives 10 faces
        // and two give 22; a wedge connected on both sides gives none.
        for (std::size_t k = first; k < last; ++k) {
            model.Face({At(inner[k], high.Height), At(inner[k + 1], high.Height), At(outer[k + 1], low.Height),
                        At(outer[k], low.Height)},
                       low.Color, {0, -500, 0});
        }
    }
}

void AddSurface(Model& model, const Wedge& wedge, const CoastStep& edge) {
    const std::vector<Vector2> contour = wedge.Contour(edge.Inset, edge.Waves);
    // A fan of triangles around the centre of the cell, so six wedges together close the whole
    // surface.
    for (std::size_t i = 0; i + 1 < contour.size(); ++i) {
        model.Face({At({}, edge.Height), At(contour[i], edge.Height), At(contour[i + 1], edge.Height)}, edge.Color,
                   {0, -500, 0});
    }
}

}
