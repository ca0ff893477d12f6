/*
 * Finds a centre and a range that describe where some blocks lie. GetProperRange averages the
 * middles of the blocks and adds half of a typical block size to their spread, so that a single
 * block, whose spread is 0, still gets a range.
 */
#include "Features/Showcase/Timelapse/TimelapseCalculator.h"

#include <algorithm>
#include <cmath>

#include "Base/Geometry/BlockPlacement.h"
#include "Data/Tables/Blocks/BlockRichTable.h"

namespace Nimb::Game {

TimelapseCalculator::View TimelapseCalculator::GetProperRange(std::span<const BlockNode> blocks) const {
    if (blocks.empty()) throw ArgumentException("There is nothing to look at.");
    const std::vector<Vector3> positions = GetPositions(blocks);
    const Vector3 center = CalculateMean(positions);
    // Two blocks with their middles 6 apart and a median size of 4 give 3 + 2 = 5.
    return {center, CalculateStDev(center, positions) + static_cast<float>(CalculateMedianSize(blocks)) * 0.5f};
}

std::vector<Vector3> TimelapseCalculator::GetPositions(std::span<const BlockNode> blocks) const {
    std::vector<Vector3> positions;
    for (const BlockNode& block : blocks) {
        const float height = static_cast<float>(_blockRichTable[block.BlockKey].Template.Size.Y.GetValue());
        const Vector3Int axis = ToUnit(FixedRotation(block.Placement.Rot).Axis);
        const Vector3 up{static_cast<float>(axis.x), static_cast<float>(axis.y), static_cast<float>(axis.z)};
        // Half the height is added along the block's own axis, so one that lies on its side is
        // measured sideways.
        positions.push_back(block.Placement.Pos.ToUnit() + up * (height * 0.5f));
    }
    return positions;
}

int TimelapseCalculator::CalculateMedianSize(std::span<const BlockNode> blocks) const {
    std::vector<int> sizes;
    for (const BlockNode& block : blocks) {
        const UMeter3& size = _blockRichTable[block.BlockKey].Template.Size;
        sizes.push_back(std::max({size.X.GetValue(), size.Y.GetValue(), size.Z.GetValue()}));
    }
    // Only this element has to be in its sorted place. Of an even number it is the upper one: 1,
    // 2, 4, 8 give 4. There must be at least one block.
    const auto median = sizes.begin() + std::ssize(sizes) / 2;
    std::ranges::nth_element(sizes, median);
    return *median;
}

Vector3 TimelapseCalculator::CalculateMean(std::span<const Vector3> positions) {
    Vector3 sum;
    for (const Vector3& position : positions) sum = sum + position;
    return sum / static_cast<float>(positions.size());
}

float TimelapseCalculator::CalculateStDev(Vector3 mean, std::span<const Vector3> positions) {
    float sum = 0;
    for (const Vector3& position : positions) sum += Dot(position - mean, position - mean);
    return std::sqrt(sum / static_cast<float>(positions.size()));
}

}
