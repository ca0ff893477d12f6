/*
 * Turns the blocks of a segment into an ordered blueprint, by way of an analysis of how they
 * connect on a plot measured in metres.
 */
#include "Features/Showcase/Timelapse/TimelapseBlueprintCreator.h"

#include "Base/Records/SegmentConstraint.h"
#include "Base/Types/Constants.h"
#include "Features/BuildMode/Steps/ConnectionAnalysis.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

BuildingBlueprint TimelapseBlueprintCreator::Create(const SegmentRecord& segment, const SegmentConstraint& site) const {
    // A segment without a structure is treated as an empty one.
    const StructureModel structure = segment.Structure.value_or(StructureModel());
    const UMeter2 plot{site.GridWidth * MetersPerChunk, site.GridLength * MetersPerChunk};
    return _blueprints.CreateTimelapse(AnalyzeConnections(structure.Blocks(), _blocks, plot));
}

}
