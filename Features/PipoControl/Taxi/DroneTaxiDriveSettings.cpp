#include "Features/PipoControl/Taxi/DroneTaxiDriveSettings.h"

#include "Engine/Assets/AssetKind.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<DroneTaxiDriveSettings> registeredDroneTaxiDriveSettings;
}

void DroneTaxiDriveSettings::Describe(Record<DroneTaxiDriveSettings>& record) {
    record.Field<&DroneTaxiDriveSettings::SegmentMaxHeight>();
    record.Field<&DroneTaxiDriveSettings::DroneHeight>();
    record.Field<&DroneTaxiDriveSettings::MoveAccelFactor>();
    record.Field<&DroneTaxiDriveSettings::MoveSpeed>();
    record.Field<&DroneTaxiDriveSettings::RotationSpeed>();
}

}
