/*
 * Turns the angle of interaction into a cosine for comparison with a dot product, and lists the
 * fields of the settings.
 */
#include "Features/VillageLife/Near/VillageInteractionConfig.h"

#include <cmath>

#include "Engine/Assets/AssetKind.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<VillageInteractionConfig> registeredVillageInteractionConfig;
}

// The angle is halved because it spans both sides of the forward direction: 60 degrees leave 30 on
// each side, and cos(30) is about 0.866.
float VillageInteractionConfig::AngleDotValueForInteraction() const {
    return std::cos(AngleRangeForInteraction / 2 * DegreesToRadians);
}

void VillageInteractionConfig::Describe(Record<VillageInteractionConfig>& record) {
    using Self = VillageInteractionConfig;
    record.Fields<&Self::IntervalTime, &Self::IntervalDistance, &Self::DistanceForRecognition,
                  &Self::DistanceForInteraction, &Self::DistanceForOutsideOfCatchment, &Self::AngleRangeForInteraction,
                  &Self::RaycastMaxCount, &Self::OutlineColor_RecognizedObject, &Self::OutlineColor_InteractableObject,
                  &Self::PipoCenter>();
}

}
