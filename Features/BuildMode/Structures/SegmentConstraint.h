#pragma once

#include "Base/Geometry/Ground.h"

namespace Nimb::Game {

// What the plot of a building allows.
struct SegmentConstraint {
    // In chunks.
    int GridWidth = 0;
    int GridLength = 0;
    // In metres.
    int HeightLimit = 0;
    int BlockVertexMax = 0;

    constexpr Base::UChunk2 Size() const { return {GridWidth, GridLength}; }
    // Plots of one size are the same, whatever they may hold.
    constexpr bool operator==(const SegmentConstraint& other) const {
        return GridWidth == other.GridWidth && GridLength == other.GridLength && HeightLimit == other.HeightLimit;
    }
};

}
