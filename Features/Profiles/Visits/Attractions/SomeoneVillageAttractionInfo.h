/*
 * Joins the segment of another player's attraction with details that are fetched later, and reads
 * guid, key and structure from the segment.
 */
#pragma once

#include <memory>

#include "Features/Profiles/Fwd.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

// An attraction of another player.
struct SomeoneVillageAttractionInfo {
    // Must be set, since the methods below all read through it.
    std::shared_ptr<Model::SegmentRecord> SegmentRecord;
    // Null until somebody wants to know more.
    std::shared_ptr<Model::AttractionInfoRecord> AttractionInfoRecord;

    Base::SegmentGuid SegmentGuid() const { return SegmentRecord->Guid; }
    Base::BuildingKey BuildingKey() const { return SegmentRecord->BuildingKey; }
    // Without a structure this gives a default StructureModel, so callers need no test.
    Base::StructureModel StructureModel() const { return SegmentRecord->Structure.value_or(Base::StructureModel()); }
};

}
