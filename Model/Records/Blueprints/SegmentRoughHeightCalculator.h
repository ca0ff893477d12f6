#pragma once

#include "Model/Records/Fwd.h"

namespace Nimb::Base {

class StructureModel;

}

namespace Nimb::Model {

enum class HeightMargin { None, Contained };

class SegmentRoughHeightCalculator {
public:
    // In metres, up to where the highest block begins. The margin makes up for the block itself.
    static float Calculate(const StructureModel& structure, HeightMargin margin = HeightMargin::Contained);
};

}
