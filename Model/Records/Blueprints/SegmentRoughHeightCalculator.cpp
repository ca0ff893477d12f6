#include "Model/Records/Blueprints/SegmentRoughHeightCalculator.h"

#include <algorithm>

#include "Base/Records/StructureModel.h"

namespace Nimb::Model {

float SegmentRoughHeightCalculator::Calculate(const StructureModel& structure, HeightMargin margin) {
    constexpr float safeMargin = 8;
    if (structure.IsEmpty()) return 0;
    int highest = 0;
    for (const BlockNode& block : structure) highest = std::max(highest, block.Placement.Pos.DoubledY.GetValue());
    return static_cast<float>(highest) / 2 + (margin == HeightMargin::Contained ? safeMargin : 0);
}

}
