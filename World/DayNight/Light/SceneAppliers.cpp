/*
 * Holds what a scene does with the model of the moment. The post-processors change it first, by
 * turning the sun or by taking over the scene's own light. After that the appliers write it to the
 * sun and the shaders, or turn it into events about the phase of the day.
 */
#include "World/DayNight/Light/SceneAppliers.h"

#include <algorithm>

#include "Base/Numbers/Arithmetic.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Records/ValueForms.h"
#include "World/DayNight/Light/DayNightModelApplyUtils.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<DayNightModelSceneApplier> registeredDayNightModelSceneApplier;
const RegisterComponent<DayNightPhaseUpdater> registeredDayNightPhaseUpdater;
const RegisterComponent<LightApplyDayNightModelPostProcessor> registeredLightApplyDayNightModelPostProcessor;
const RegisterComponent<RotateSunPostProcessor> registeredRotateSunPostProcessor;

using DayNightModelApplyUtils::SunRotation;

}

void DayNightModelSceneApplier::OnAwake() {
    // A sun assigned in the fields wins; otherwise the light on the same object is taken, if there
    // is one.
    if (!_sun) _sun = GetComponent<Light>();
}

void DayNightModelSceneApplier::Apply(const DayNightModel& model) {
    // Without overrides the cap is 1, which leaves shadow strengths up to 1 as the model has them.
    const float maxShadow = _dayNightOverrideProperties ? _dayNightOverrideProperties->MaxShadowStrength() : 1;
    DayNightModelApplyUtils::SetupSun(model, _sun.Get(), SunRotation::Updated, maxShadow);
    DayNightModelApplyUtils::SetGlobalShaderProperties(model);
}

void DayNightModelSceneApplier::Describe(ComponentRecord<DayNightModelSceneApplier>& record) {
    using Self = DayNightModelSceneApplier;
    record.Fields<&Self::_sun>();
    record.Injects<&Self::_dayNightOverrideProperties>();
}

void DayNightPhaseProvider::Apply(const DayNightModel& model) {
    PhaseVector = {model.GlobalPhase};
    const DayNightPhase phase = PhaseVector.GetPhase();
    // The new phase is stored before the events go out, so listeners that ask for the current one
    // already get it. Models in phases A, A and B raise OnFirstPhase(A), nothing, and
    // OnChangePhase(A, B).
    const std::optional<DayNightPhase> previous = std::exchange(CurrentPhase, phase);
    if (!previous) return OnFirstPhase(phase);
    if (*previous != phase) OnChangePhase(*previous, phase);
}

void DayNightPhaseUpdater::Apply(const DayNightModel& model) {
    if (_phaseProvider) _phaseProvider->Apply(model);
}

void DayNightPhaseUpdater::Describe(ComponentRecord<DayNightPhaseUpdater>& record) {
    record.Injects<&DayNightPhaseUpdater::_phaseProvider>();
}

void LightApplyDayNightModelPostProcessor::Process(DayNightModel& model) {
    DayNightModelApplyUtils::SetupSun(model, _sun.Get(), _updateSunRotation ? SunRotation::Updated : SunRotation::Kept);
    // If the rotation is kept, this brings the scene's own sun angles into the model; if it is
    // updated, it reads back what was just written.
    model.EulerAngles = _sun->GetTransform().EulerAngles();
    // Must come after SetupSun: the sun gets the plain colour, because its intensity already acts
    // on it. The appliers get the product, so a channel of 0.4 at intensity 2 reaches them as 0.8.
    model.LightColor = model.LightColor * _sun->Intensity;
}

void LightApplyDayNightModelPostProcessor::Describe(ComponentRecord<LightApplyDayNightModelPostProcessor>& record) {
    using Self = LightApplyDayNightModelPostProcessor;
    record.Fields<&Self::_sun, &Self::_updateSunRotation>();
}

void RotateSunPostProcessor::Process(DayNightModel& model) {
    // The tilt stays between the horizon and straight down: 70 degrees with a delta of 30 end at
    // 90. The spin needs no limit, since angles around the axis repeat.
    model.EulerAngles.x = std::clamp(model.EulerAngles.x + _deltaTilt, 0.0f, 90.0f);
    model.EulerAngles.y += _deltaSpin;
}

// Adding 90 and taking 180 off after the modulo is a step of -90 that stays from -180 up to, but
// not including, 180. Starting at 0, the calls give -90, -180 and then 90.
void RotateSunPostProcessor::Minus90() { _deltaSpin = ModPositive(_deltaSpin + 90, 360.0f) - 180; }
// The same with 270 for a step of +90: 0 becomes 90, and 90 wraps around to -180.
void RotateSunPostProcessor::Plus90() { _deltaSpin = ModPositive(_deltaSpin + 270, 360.0f) - 180; }

void RotateSunPostProcessor::Describe(ComponentRecord<RotateSunPostProcessor>& record) {
    using Self = RotateSunPostProcessor;
    record.Fields<&Self::_deltaTilt, &Self::_deltaSpin>();
}

}
