#pragma once

#include <optional>
#include <span>
#include <string>

#include "Base/Geometry/Space.h"
#include "Base/Records/CompositeKeys.h"
#include "Base/Records/StructureModel.h"
#include "Data/Tables/Fwd.h"
#include "Model/Records/Village/PipoMannequinRecords.h"
#include "Protocol/Fwd.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

// What a building looks like. Names are empty where it has no such thing.
struct SegmentAppearanceDef {
    // In chunks, before any turn.
    UChunk2 BuildingSize;
    std::string SceneTemplateName;
    // Names of files.
    std::string BuildingTemplate;
    std::string MannequinTemplate;
    std::optional<Base::SegmentSkinKey> SegmentSkinKey;
    // The blocks that the player has put there instead.
    std::optional<StructureModel> CustomStructure;
    std::vector<PipoMannequinState> MannequinPlacements;
    // Under construction or renovation.
    bool IsClosed = false;
};

namespace SegmentAppearanceUtils {

SegmentAppearanceDef Create(const BuildingTable& table, const BuildingLevelKey& key);
SegmentAppearanceDef Create(const BuildingTable& table, const Protocol::ProtoSegment& segment,
                            const PipoMannequinRecord* mannequins);
SegmentAppearanceDef Create(const BuildingTable& table, const SegmentRecord& segment,
                            const PipoMannequinRecord* mannequins);

}

}
