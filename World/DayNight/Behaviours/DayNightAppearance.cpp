/*
 * Switches objects between their day and night looks according to a phase vector, whose x above 0
 * counts as day and whose z above 0 counts as night. ChangeAppearanceByDayNightPhase compares the
 * phase with the last one it showed and acts on a difference. Lighting given through ApplyLighting
 * takes the place of the global phase. A shared flag, held by enabled
 * DayNightOverrideIgnoreFlagBehavior components, suspends these switches.
 */
#include "World/DayNight/Behaviours/DayNightAppearance.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Material.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<DayNightOverrideIgnoreFlagBehavior> registeredDayNightOverrideIgnoreFlagBehavior;
const RegisterComponent<ChangeAppearanceByDayNightPhase> registeredChangeAppearanceByDayNightPhase;
const RegisterComponent<FlipByDayNight> registeredFlipByDayNight;

Vector4 GlobalPhase() { return Shader::Globals().GetVector(ShaderPropertyIds::GlobalPhase); }

void Show(const Handle<SceneObject>& object, bool isShown) {
    if (object) object->SetActive(isShown);
}

}

void DayNightOverrideIgnoreFlagBehavior::OnEnable() {
    // The component itself is the key, so OnDisable must pass the same one to release its hold.
    if (_flag) _flag->Set(this);
}
void DayNightOverrideIgnoreFlagBehavior::OnDisable() {
    if (_flag) _flag->Unset(this);
}
void DayNightOverrideIgnoreFlagBehavior::Describe(ComponentRecord<DayNightOverrideIgnoreFlagBehavior>& record) {
    record.Injects<&DayNightOverrideIgnoreFlagBehavior::_flag>();
}

void ChangeAppearanceByDayNightPhase::OnEnable() {
    // Forgetting both makes the next update count as a first sight, without effects, and returns
    // to the global phase until ApplyLighting is called again.
    _wasDay.reset();
    _overrideIsDay.reset();
}

void ChangeAppearanceByDayNightPhase::ApplyLighting(const CustomLighting& lighting) {
    _overrideIsDay = lighting.Phase.x > 0;
    OnLateUpdate();
}

bool ChangeAppearanceByDayNightPhase::IsDay() const { return _overrideIsDay ? *_overrideIsDay : GlobalPhase().x > 0; }

void ChangeAppearanceByDayNightPhase::OnLateUpdate() {
    const bool isDay = IsDay();
    // An empty _wasDay equals neither true nor false, so the first pass goes through. While the
    // flag is held _wasDay stays untouched, and a change missed meanwhile is made up for after its
    // release.
    if ((_ignoreFlag && _ignoreFlag->Get()) || _wasDay == isDay) return;
    // Whoever sees it for the first time sees no change.
    const bool hasChanged = std::exchange(_wasDay, isDay).has_value();
    // From day to night, _wasDay held true and isDay is false: the day-to-night effect and the
    // night object are shown, the other two hidden.
    Show(_nightToDayEffect, hasChanged && isDay);
    Show(_dayToNightEffect, hasChanged && !isDay);
    Show(_dayObject, isDay);
    Show(_nightObject, !isDay);
}

void ChangeAppearanceByDayNightPhase::Describe(ComponentRecord<ChangeAppearanceByDayNightPhase>& record) {
    using Self = ChangeAppearanceByDayNightPhase;
    record.Fields<&Self::_dayObject, &Self::_nightObject, &Self::_nightToDayEffect, &Self::_dayToNightEffect>();
    record.Injects<&Self::_ignoreFlag>();
}

// Replaces the whole local scale, and reads the phase just at enabling, so a later nightfall does
// not turn it.
void FlipByDayNight::OnEnable() { GetTransform().SetLocalScale({GlobalPhase().z > 0 ? -1.0f : 1.0f, 1, 1}); }

}
