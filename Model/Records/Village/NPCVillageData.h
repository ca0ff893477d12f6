#pragma once

#include <optional>
#include <string>

#include "Base/Geometry/SegmentPlacement.h"
#include "Base/Records/NPCVillageFiles.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Model {

// A village of non-player characters, which the player can walk into.
struct NPCVillageData {
    Model::VillageRecord VillageRecord;
    Base::VillageColliderModelSet VillageColliderModelSet;
    Base::VillageInteractionObjectModelSet VillageInteractionObjectModelSet;
    NPCVillageDecoTemplateModelSet DecoTemplateModelSet;
    NPCVillageWaypointModelSet WaypointModelSet;
    // Of the player who enters.
    PositionAndRotation StartPosition;
    std::optional<std::string> SkyBoxKey;
    std::optional<std::string> PipoTextureCatalogKey;

    static NPCVillageData CreateEmpty(VillageLayoutName layoutName);
};

// The forms of its data file.
SiteCleanRecordSetSerde Marshal(const SiteCleanRecordSet& sites);
SiteGroupUnlockRecordSerde Marshal(const SiteGroupUnlockRecord& groups);

}
