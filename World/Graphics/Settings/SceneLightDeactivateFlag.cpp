/*
 * Ties the active state of a light's object to a flag that several owners can hold, and picks the
 * shadow quality from the power saving preference. SceneLightDeactivateBehaviour holds the flag
 * for as long as it is enabled, with itself as the owner.
 */
#include "World/Graphics/Settings/SceneLightDeactivateFlag.h"

#include "Data/Preferences/PreferenceCollection.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Light.h"
#include "Engine/Rendering/Quality.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<SceneLightDeactivateBehaviour> registeredSceneLightDeactivateBehaviour;
}

SceneLightDeactivateFlag::SceneLightDeactivateFlag(Light* light) : _light(light ? &light->Owner() : nullptr) {}

void SceneLightDeactivateFlag::Set(const FlagOwner& owner) {
    // The flag comes first in the condition, so owners are recorded even when there is no light to
    // switch.
    if (_flag.Set(owner) && _light) _light->SetActive(false);
}
void SceneLightDeactivateFlag::Unset(const FlagOwner& owner) {
    if (_flag.Unset(owner) && _light) _light->SetActive(true);
}

void SceneLightDeactivateBehaviour::OnEnable() {
    if (_flag) _flag->Set(this);
}
void SceneLightDeactivateBehaviour::OnDisable() {
    if (_flag) _flag->Unset(this);
}

void SceneLightDeactivateBehaviour::Describe(ComponentRecord<SceneLightDeactivateBehaviour>& record) {
    record.Injects<&SceneLightDeactivateBehaviour::_flag>();
}

void CustomQualitySettings::RefreshShadowQuality() const {
    const bool savesPower = _preference.IsSetPowerSavingMode.GetOrDefault();
    Quality().Shadows = savesPower ? ShadowQuality::Disabled : ShadowQuality::HardOnly;
}

}
