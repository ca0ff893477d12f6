#include "Features/VillageEdit/Editing/Held/VillageEditModeConfig.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Mesh.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<VillageEditModeConfig> registeredVillageEditModeConfig;
}

void VillageEditModeConfig::MaterialLink::Describe(Record<MaterialLink>& record) {
    record.Field<&MaterialLink::Original>();
    record.Field<&MaterialLink::Replacement>();
}

void VillageEditModeConfig::Describe(Record<VillageEditModeConfig>& record) {
    record.Field<&VillageEditModeConfig::ErrorColor>();
    record.Field<&VillageEditModeConfig::SegmentHandleMaterialMap>();
    record.Field<&VillageEditModeConfig::OutlineColor>();
    record.Field<&VillageEditModeConfig::Cube>();
    record.Field<&VillageEditModeConfig::SelectGroundMaterial>();
    record.Field<&VillageEditModeConfig::SelectGroundAfford>();
    record.Field<&VillageEditModeConfig::SelectGroundYOffset>();
}

}
