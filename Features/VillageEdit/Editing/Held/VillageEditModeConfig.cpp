/*
 * Registers the settings for held buildings and lists the fields that belong to their record, so a
 * new field has to be added to Describe as well as to the class.
 */
#include "Features/VillageEdit/Editing/Held/VillageEditModeConfig.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<VillageEditModeConfig> registeredVillageEditModeConfig;
}

// Links are records of their own, because SegmentHandleMaterialMap holds a list of them.
void VillageEditModeConfig::MaterialLink::Describe(Record<MaterialLink>& record) {
    using Self = MaterialLink;
    record.Fields<&Self::Original, &Self::Replacement>();
}

void VillageEditModeConfig::Describe(Record<VillageEditModeConfig>& record) {
    using Self = VillageEditModeConfig;
    record.Fields<&Self::ErrorColor, &Self::SegmentHandleMaterialMap, &Self::OutlineColor, &Self::Cube,
                  &Self::SelectGroundMaterial, &Self::SelectGroundAfford, &Self::SelectGroundYOffset>();
}

}
