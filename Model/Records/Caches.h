#pragma once

#include <memory>
#include <span>

#include "Model/Records/Fwd.h"

namespace Nimb::Base {

struct BuildingBlueprint;

}

// The caches of what was asked of the server, as far as the player's own changes must reach them.
namespace Nimb::Model {

struct IStructureModelCache {
    virtual ~IStructureModelCache() = default;
    // Replaces what was kept under the GUID.
    virtual std::shared_ptr<const StructureModelRecord> Add(BlueprintGuid guid, const BuildingBlueprint& blueprint) = 0;
};

struct IArchivedAttractionCache {
    virtual ~IArchivedAttractionCache() = default;
    virtual void AddLocalRecord(std::shared_ptr<ArchivedAttractionRecord> record) = 0;
    // Does nothing when it is not archived.
    virtual void Remove(SegmentGuid guid) = 0;
};

struct IAttractionInfoCache {
    virtual ~IAttractionInfoCache() = default;
    // Only of an attraction that is cached.
    virtual void UpdateLastEditedTime(SegmentGuid guid, UtcTime lastEditedTime) = 0;
};

// Special blocks that others gave for attractions.
struct IAttractionAltBlockCache {
    virtual ~IAttractionAltBlockCache() = default;
    virtual void IncreaseGift(SegmentGuid guid, BlockKey specialBlock) = 0;
    // One fewer for each time that a block is named.
    virtual void DecreaseGift(SegmentGuid guid, std::span<const BlockKey> specialBlocks) = 0;
};

}
