/*
 * Works out the light for a progress through the day, and lets a component lay another source of
 * light on a scene's stack. The dynamic provider gets phase weights from its curve, mixes the
 * colours by them and writes the result into one model, which the next call overwrites. The
 * override provider sends the phases of its own curve through the GetModel of another provider,
 * and so hands out that one's model.
 */
#include "World/DayNight/Model/DayNightModelProviders.h"

#include <cmath>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Records/ValueForms.h"
#include "World/DayNight/Model/DayNightCurveProvider.h"

namespace Nimb::Game {

namespace {

const RegisterSettings<DayNightModelDynamicProvider> registeredDayNightModelDynamicProvider;
const RegisterSettings<DayNightModelStaticProvider> registeredDayNightModelStaticProvider;
const RegisterSettings<DayNightModelOverrideProvider> registeredDayNightModelOverrideProvider;
const RegisterComponent<DayNightModelProviderOverride> registeredDayNightModelProviderOverride;

}

Vector4 DayNightModelDynamicProvider::CalculatePhase(float progress) const {
    return _dayNightCurveProvider->CalculatePhaseChannels(progress);
}

DayNightModel& DayNightModelDynamicProvider::GetModel(float progress, Vector4 phase) {
    _model.GlobalPhase = phase;
    _model.GlobalSaturation = _dayNightColor.CalculateSaturation(phase);
    _model.LightColor = _dayNightColor.CalculateLight(phase);
    _model.AmbientColor = _dayNightColor.CalculateAmbient(phase);
    _model.EulerAngles = CalculateEulerAngles(progress, _dayNightColor.CalculateSunAltitude(phase),
                                              _dayNightColor.SunDirection, _throttlingAngle);
    // Shadows belong to the weight of day: at half day the default 0.73 becomes 0.365, and at
    // dusk, night or dawn alone there are none. The model then keeps its last strength above zero.
    const float shadowStrength = phase.x * _shadowStrength;
    _model.LightShadows = shadowStrength > 0 ? LightShadows::Hard : LightShadows::None;
    if (shadowStrength > 0) _model.ShadowStrength = shadowStrength;
    // Lamps follow the weight of night alone, so they are still dark when dusk is at its fullest.
    _model.GlobalEmission = phase.z;
    return _model;
}

Vector3 DayNightModelDynamicProvider::CalculateEulerAngles(float progress, float altitude, float initialAngle,
                                                           float throttlingAngle) {
    // Cuts an angle down to whole steps: with steps of 1.5, 66.7 becomes 66. A step of zero or
    // less leaves it smooth.
    const auto snap = [=](float angle) {
        return throttlingAngle > 0 ? angle - std::fmod(angle, throttlingAngle) : angle;
    };
    // At progress 0 the default start of 0.686111 gives about 247 degrees, cut to 246. Later in
    // the day the angle runs past 360 and is not wrapped.
    return {snap(altitude), snap((progress + initialAngle) * 360), 0};
}

void DayNightModelDynamicProvider::Describe(Record<DayNightModelDynamicProvider>& record) {
    using Self = DayNightModelDynamicProvider;
    record.Fields<&Self::_throttlingAngle, &Self::_shadowStrength, &Self::_dayNightCurveProvider,
                  &Self::_dayNightColor>();
}

void DayNightModelStaticProvider::Describe(Record<DayNightModelStaticProvider>& record) {
    record.Fields<&DayNightModelStaticProvider::Model>();
}

// Goes past the original's own CalculatePhase, since the curve here takes its place.
DayNightModel& DayNightModelOverrideProvider::Get(float progress) {
    return _originalProvider->GetModel(progress, _dayNightCurveProvider->CalculatePhaseChannels(progress));
}

DayNightModel& DayNightModelOverrideProvider::GetModel(float, Vector4) {
    throw InvalidOperationException("It has a curve of its own; ask it by Get.");
}

void DayNightModelOverrideProvider::Describe(Record<DayNightModelOverrideProvider>& record) {
    using Self = DayNightModelOverrideProvider;
    record.Fields<&Self::_originalProvider, &Self::_dayNightCurveProvider>();
}

void DayNightModelProviderOverride::OnEnable() {
    if (!_providerStack) return;
    _overridden = *_providerStack;
    _overridden->Push(*_modelProvider);
}
void DayNightModelProviderOverride::OnDisable() {
    // Remove looks for the provider anywhere in the stack, so overrides need not end in the
    // reverse order of their start.
    if (_overridden && _modelProvider) _overridden->Remove(*_modelProvider);
}

void DayNightModelProviderOverride::Describe(ComponentRecord<DayNightModelProviderOverride>& record) {
    using Self = DayNightModelProviderOverride;
    record.Fields<&Self::_modelProvider>();
    record.Injects<&Self::_providerStack>();
}

}
