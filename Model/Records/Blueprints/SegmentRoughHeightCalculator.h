#pragma once

#include <optional>

#include "Engine/Core/Object.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Base {

class StructureModel;

}

namespace Nimb::Data {

class BuildingTable;
class StructureRepo;

}

namespace Nimb::Model {

enum class HeightMargin { None, Contained };

// How high buildings are, for cameras and lists.
class SegmentRoughHeightCalculator : public Object {
public:
    SegmentRoughHeightCalculator(const BuildingTable& buildingTable, StructureRepo& structureRepo)
        : _buildingTable(buildingTable), _structureRepo(structureRepo) {}

    // In metres, up to where the highest block begins. The margin makes up for the block itself.
    static float Calculate(const StructureModel& structure, HeightMargin margin = HeightMargin::Contained);
    // Of what the building looks like at that level. Those that do not consist of blocks are all taken to be equally
    // high.
    float Calculate(const BuildingLevelKey& key, HeightMargin margin = HeightMargin::Contained) const;
    // Its own blocks, if it has any, count before its level.
    float Calculate(const BuildingLevelKey& key, const std::optional<StructureModel>& structure,
                    HeightMargin margin = HeightMargin::Contained) const;
    float Calculate(const SegmentRecord& segment, HeightMargin margin = HeightMargin::Contained) const;

private:
    const BuildingTable& _buildingTable;
    StructureRepo& _structureRepo;
};

}
