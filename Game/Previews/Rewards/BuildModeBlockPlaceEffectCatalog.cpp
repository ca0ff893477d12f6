/*
 * Finds the effect for a step in the world list or the interface list, with one range check for
 * both.
 */
#include "Game/Previews/Rewards/BuildModeBlockPlaceEffectCatalog.h"

#include "Engine/Assets/AssetKind.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<BuildModeBlockPlaceEffectCatalog> registeredBuildModeBlockPlaceEffectCatalog;
}

const SceneObject& BuildModeBlockPlaceEffectCatalog::At(const Effects& effects, int step) {
    // Checked before the cast, which would turn -1 into a huge index. With three effects, steps 0
    // to 2 pass.
    if (step < 0 || step >= static_cast<int>(effects.size())) ThrowOutOfRange("step", step);
    return *effects[static_cast<std::size_t>(step)];
}

void BuildModeBlockPlaceEffectCatalog::Describe(Record<BuildModeBlockPlaceEffectCatalog>& record) {
    using Self = BuildModeBlockPlaceEffectCatalog;
    record.Fields<&Self::_worldEffects, &Self::_uiEffects>();
}

}
