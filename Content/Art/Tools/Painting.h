#pragma once

#include "Content/Art/Tools/Inks.h"
#include "Engine/Core/Color.h"
#include "Engine/Core/FunctionRef.h"

namespace Nimb::Content {

// How far a place lies outside of a shape, negative within it.
using Distance = FunctionRef<float(Vector2 place)>;

// A square picture of the ground in the making, seen from above: +X to the right and +Z to the top, in metres from the
// middle. It begins as nothing, in the colour that its soft edges fade to.
class Painting {
public:
    Painting(int pixels, float meters, Ink ground = Inks::Grass);

    // Covers the shape. Its edge is as sharp as the pixels allow, or softer by so many metres.
    Painting& Fill(Ink ink, Distance distance, float opacity = 1, float softness = 0);
    // The same for small things, looked for only so near to a place.
    Painting& FillNear(Ink ink, Vector2 middle, float reach, Distance distance);
    Painting& FillAll(Ink ink) {
        return Fill(ink, [](Vector2) { return -1.0f; });
    }
    // Each place by itself, where there is something already.
    Painting& Tint(FunctionRef<Color(Vector2 place, Color before)> change);

    const Image& Picture() const { return _image; }

private:
    Vector2 PlaceOf(int x, int y) const;
    void Cover(int x, int y, Ink ink, float distance, float opacity, float edge);

    Image _image;
    float _meters;
};

// Distances to simple shapes.
namespace Shapes {

float Circle(Vector2 place, Vector2 center, float radius);
float Box(Vector2 place, Vector2 center, Vector2 halfSize, float rounding = 0);
// A line with round ends.
float Line(Vector2 place, Vector2 from, Vector2 to, float halfWidth);
// Of the part of a circle's line between two angles, counted from +X to +Z in degrees.
float Arc(Vector2 place, Vector2 center, float radius, float from, float to, float halfWidth);

}

// From 0 to 1, the same at each build, different for each whole place.
float Speckle(int x, int y, int seed = 0);
// The same between whole places, without edges. It repeats after so many.
float SoftNoise(Vector2 place, int period, int seed = 0);

}
