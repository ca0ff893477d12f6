/*
 * Estimates building heights from block positions. The overloads lead into one another: a segment
 * passes on its key and its own blocks, those blocks win over the level, and the template of a
 * level is loaded and measured like any other structure. The margin is added where blocks are
 * measured, so the fixed results for a level, 24 and 0, come without it.
 */
#include "Model/Records/Blueprints/SegmentRoughHeightCalculator.h"

#include <algorithm>

#include "Base/Records/StructureModel.h"
#include "Data/Structures/StructureRepo.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Model {

float SegmentRoughHeightCalculator::Calculate(const StructureModel& structure, HeightMargin margin) {
    constexpr float safeMargin = 8;
    if (structure.IsEmpty()) return 0;
    int highest = 0;
    for (const BlockNode& block : structure) highest = std::max(highest, block.Placement.Pos.DoubledY.GetValue());
    // Positions count in halves, and the cast comes before the division to keep the half: 13 gives
    // 6.5, or 14.5 with the margin.
    return static_cast<float>(highest) / 2 + (margin == HeightMargin::Contained ? safeMargin : 0);
}

float SegmentRoughHeightCalculator::Calculate(const BuildingLevelKey& key, HeightMargin margin) const {
    constexpr float buildingTemplateHeight = 24;
    const BuildingLevelInfo& level = _buildingTable[key];
    if (!level.BuildingAssetTemplate.empty()) return buildingTemplateHeight;
    if (!level.BuildingTemplate || level.BuildingTemplate->empty()) return 0;
    return Calculate(_structureRepo.LoadBuildingTemplate(*level.BuildingTemplate), margin);
}

float SegmentRoughHeightCalculator::Calculate(const BuildingLevelKey& key,
                                              const std::optional<StructureModel>& structure,
                                              HeightMargin margin) const {
    // A structure that is present but empty still wins over the level and gives 0.
    return structure ? Calculate(*structure, margin) : Calculate(key, margin);
}

float SegmentRoughHeightCalculator::Calculate(const SegmentRecord& segment, HeightMargin margin) const {
    return Calculate(segment.BuildingLevelKey(), segment.Structure, margin);
}

}
