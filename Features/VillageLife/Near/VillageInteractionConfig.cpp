#include "Features/VillageLife/Near/VillageInteractionConfig.h"

#include <cmath>

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<VillageInteractionConfig> registeredVillageInteractionConfig;
}

float VillageInteractionConfig::AngleDotValueForInteraction() const {
    return std::cos(AngleRangeForInteraction / 2 * DegreesToRadians);
}

void VillageInteractionConfig::Describe(Record<VillageInteractionConfig>& record) {
    record.Field<&VillageInteractionConfig::IntervalTime>();
    record.Field<&VillageInteractionConfig::IntervalDistance>();
    record.Field<&VillageInteractionConfig::DistanceForRecognition>();
    record.Field<&VillageInteractionConfig::DistanceForInteraction>();
    record.Field<&VillageInteractionConfig::DistanceForOutsideOfCatchment>();
    record.Field<&VillageInteractionConfig::AngleRangeForInteraction>();
    record.Field<&VillageInteractionConfig::RaycastMaxCount>();
    record.Field<&VillageInteractionConfig::OutlineColor_RecognizedObject>();
    record.Field<&VillageInteractionConfig::OutlineColor_InteractableObject>();
    record.Field<&VillageInteractionConfig::PipoCenter>();
}

}
