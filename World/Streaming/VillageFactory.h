#pragma once

#include "Base/Geometry/Cell.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// Builds all that stands in a village. What was there before has to be destroyed first; afterwards the factories of the
// single things change them.
struct IVillageFactory {
    virtual ~IVillageFactory() = default;
    // As the server knows it. A cell without a village gets its cloud.
    virtual void Create(const FCell2& cell, const Protocol::ProtoVillageDetail& detail) = 0;
    virtual void Create(const FCell2& cell, const VillageRecord& village) = 0;

    enum class Vehicles { None, Driving };
    // Shown over the buildings.
    enum class SegmentData { Hidden, Shown };
    virtual void Create(const FCell2& cell, const NPCVillageData& village, Vehicles vehicles,
                        SegmentData segmentData) = 0;
    virtual void CreateNotOwnedVillage(const FCell2& cell) = 0;
};

}
