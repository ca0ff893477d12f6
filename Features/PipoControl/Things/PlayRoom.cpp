#include "Features/PipoControl/Things/PlayRoom.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<MultiPlayConstSettings> registeredMultiPlayConstSettings;
}

void MultiPlayConstSettings::Describe(Record<MultiPlayConstSettings>& record) {
    using Self = MultiPlayConstSettings;
    record.Fields<&Self::HitRadius, &Self::HitHeight, &Self::HitAngle>();
    record.Fields<&Self::CameraDefaultTilt, &Self::AngleAtDefaultTilt, &Self::ProjectileAimDirectionType>();
    record.Fields<&Self::NormalAttackCooldown>();
    record.Fields<&Self::HitEffectOverlayColor, &Self::HitEffectPeriod, &Self::HitEffectRepeat,
                  &Self::HitEffectOverlayColorIntensityCurve, &Self::HitEffectVfxTemplate>();
    record.Fields<&Self::ProjectileTemplate, &Self::ProjectileExplosionTemplate>();
    record.Fields<&Self::TeamColors, &Self::TeamFashionKeys>();
}

}
