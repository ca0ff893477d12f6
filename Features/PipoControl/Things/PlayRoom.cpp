#include "Features/PipoControl/Things/PlayRoom.h"

#include "Engine/Assets/AssetCatalog.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<MultiPlayConstSettings> registeredMultiPlayConstSettings;
}

void MultiPlayConstSettings::Describe(Record<MultiPlayConstSettings>& record) {
    record.Field<&MultiPlayConstSettings::CameraDefaultTilt>();
    record.Field<&MultiPlayConstSettings::AngleAtDefaultTilt>();
    record.Field<&MultiPlayConstSettings::ProjectileAimDirectionType>();
    record.Field<&MultiPlayConstSettings::NormalAttackCooldown>();
}

}
