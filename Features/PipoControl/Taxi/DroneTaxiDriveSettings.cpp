/*
 * Registers the flight settings as an asset type and describes its five fields to the record
 * system, from the height limit for buildings to the turning speed.
 */
#include "Features/PipoControl/Taxi/DroneTaxiDriveSettings.h"

#include "Engine/Assets/AssetKind.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<DroneTaxiDriveSettings> registeredDroneTaxiDriveSettings;
}

void DroneTaxiDriveSettings::Describe(Record<DroneTaxiDriveSettings>& record) {
    using Self = DroneTaxiDriveSettings;
    record.Fields<&Self::SegmentMaxHeight, &Self::DroneHeight, &Self::MoveAccelFactor, &Self::MoveSpeed,
                  &Self::RotationSpeed>();
}

}
