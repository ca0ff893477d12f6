#pragma once

#include "Base/Geometry/Ground.h"
#include "Engine/Records/Record.h"

namespace Nimb::Base {

// The limits within which a building is built.
struct SegmentConstraint {
    // Chunks.
    int GridWidth = 0;
    int GridLength = 0;
    // Metres.
    int HeightLimit = 0;
    int BlockVertexMax = 0;

    UChunk2 Size() const { return {GridWidth, GridLength}; }
    // The number of vertices does not count.
    friend bool operator==(const SegmentConstraint& a, const SegmentConstraint& b) {
        return a.Size() == b.Size() && a.HeightLimit == b.HeightLimit;
    }
    int GetHashCode() const { return CombineHash(CombineHash(GridWidth, GridLength), HeightLimit); }
    static void Describe(Record<SegmentConstraint>& record);
};

}
