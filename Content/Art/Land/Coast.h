#pragma once

#include <vector>

#include "Content/Art/Tools/Model.h"

namespace Nimb::Content {

// One of the six wedges of a cell, each around one corner of the hexagon: half of the side before it and half of the
// one behind it, clockwise from +Z. Sides that are not connected have a border.
struct Wedge {
    int Index = 0;
    bool IsCcwConnected = false;
    bool IsCwConnected = false;

    Vector2 Corner() const;
    // From the side before the corner to the one behind it, so many metres within the hexagon. It waves where there is
    // a border, and meets those of all neighbours.
    std::vector<Vector2> Contour(float inset, float waves) const;
    bool HasBorder() const { return !IsCcwConnected || !IsCwConnected; }
    bool Contains(Vector2 place) const;
    // How far a place keeps from the borders, within the wedge.
    float DistanceToBorder(Vector2 place) const;
};

// A strip between two contours.
struct CoastStep {
    float Inset, Height, Waves;
    Ink Color;
};
// From the highest to the lowest. The colour of each is that of the strip that ends there.
void AddCoast(Model& model, const Wedge& wedge, const std::vector<CoastStep>& steps);
// All within the contour.
void AddSurface(Model& model, const Wedge& wedge, const CoastStep& edge);

}
