#pragma once

#include <span>
#include <vector>

#include "Engine/Core/Object.h"
#include "Engine/Core/Vector.h"
#include "Features/Showcase/Fwd.h"

namespace Nimb::Game {

// Where the camera has to look to see some blocks.
class TimelapseCalculator : public Object {
public:
    struct View {
        // As blocks are placed.
        Vector3 Center;
        float Range = 0;
    };

    explicit TimelapseCalculator(const BlockRichTable& blockRichTable) : _blockRichTable(blockRichTable) {}

    // Throws an ArgumentException without blocks.
    View GetProperRange(std::span<const BlockNode> blocks) const;
    // Of the middle of each block.
    std::vector<Vector3> GetPositions(std::span<const BlockNode> blocks) const;
    // Of their longest sides, in metres.
    int CalculateMedianSize(std::span<const BlockNode> blocks) const;

    static Vector3 CalculateMean(std::span<const Vector3> positions);
    static float CalculateStDev(Vector3 mean, std::span<const Vector3> positions);

private:
    const BlockRichTable& _blockRichTable;
};

}
