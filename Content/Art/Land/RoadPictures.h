#pragma once

#include <vector>

#include "Content/Art/Tools/Painting.h"

namespace Nimb::Content {

// The sides on which a road goes on: -X 1, -Z 2, +X 4, +Z 8. These six are turned to make all others.
inline constexpr int RoadShapes[] = {0, 1, 3, 5, 7, 15};

struct RoadStyle {
    // As the tables name it.
    const char* Key;
    Painting (*Paint)(int shape, int variation);
    // Null for ways without a pavement.
    Painting (*PaintSidewalk)();
};

inline constexpr int RoadPixels = 240;
// From the middle of a road to its pavement.
inline constexpr float Lane = 4;
// Of the straight shape, beside the plain one.
inline constexpr int RoadVariations = 3;

const std::vector<RoadStyle>& RoadStyles();

}
