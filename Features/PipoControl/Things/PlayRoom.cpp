/*
 * Makes the settings for play in rooms known to the engine at the start of the program and lists
 * their fields for records.
 */
#include "Features/PipoControl/Things/PlayRoom.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<MultiPlayConstSettings> registeredMultiPlayConstSettings;
}

void MultiPlayConstSettings::Describe(Record<MultiPlayConstSettings>& record) {
    using Self = MultiPlayConstSettings;
    // A setting that is added to the class has to be added here too, or records know nothing of
    // it.
    record.Fields<&Self::HitRadius, &Self::HitHeight, &Self::HitAngle, &Self::CameraDefaultTilt,
                  &Self::AngleAtDefaultTilt, &Self::ProjectileAimDirectionType, &Self::NormalAttackCooldown,
                  &Self::HitEffectOverlayColor, &Self::HitEffectPeriod, &Self::HitEffectRepeat,
                  &Self::HitEffectOverlayColorIntensityCurve, &Self::HitEffectVfxTemplate, &Self::ProjectileTemplate,
                  &Self::ProjectileExplosionTemplate, &Self::TeamColors, &Self::TeamFashionKeys>();
}

}
