/*
 * Mixes the light of a moment from what is set for the four phases: the phase vector weighs each
 * colour or number, and the parts are added up. The weights are used as they come, so a vector
 * that does not add up to one makes the result too bright or too dark. The model that carries such
 * a mix can turn its angles into a direction and pack itself for things with lighting of their
 * own.
 */
#include "World/DayNight/Model/DayNightModel.h"

#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

// Forward, turned by the angles, is the way the light travels; the minus turns it round.
Vector3 DayNightModel::LightDirection() const { return -(Quaternion::Euler(EulerAngles) * Vector3::Forward); }

CustomLighting DayNightModel::ToCustomLighting() const {
    return {GlobalPhase, LightDirection(), LightColor, AmbientColor, GlobalEmission, GlobalSaturation};
}

void DayNightModel::Describe(Record<DayNightModel>& record) {
    using Self = DayNightModel;
    record.Fields<&Self::EulerAngles, &Self::LightColor, &Self::AmbientColor, &Self::LightShadows,
                  &Self::ShadowStrength, &Self::GlobalEmission, &Self::GlobalSaturation, &Self::GlobalPhase>();
}

Color DayNightColor::PhaseBlend(Color day, Color dusk, Color night, Color dawn, Vector4 phase) {
    return day * phase.x + dusk * phase.y + night * phase.z + dawn * phase.w;
}

Color DayNightColor::CalculateLight(Vector4 phase) const {
    return PhaseBlend(DayLight, DuskLight, NightLight, DawnLight, phase);
}

AmbientColors DayNightColor::CalculateAmbient(Vector4 phase) const {
    // The pointer to a member picks which ambient colour to mix, so one blend serves all four.
    const auto blend = [&](Color AmbientColors::* color) {
        return PhaseBlend(DayAmbient.*color, DuskAmbient.*color, NightAmbient.*color, DawnAmbient.*color, phase);
    };
    return {blend(&AmbientColors::Sky), blend(&AmbientColors::EquatorX), blend(&AmbientColors::EquatorZ),
            blend(&AmbientColors::Ground)};
}

float DayNightColor::CalculateSaturation(Vector4 phase) const {
    return DaySaturation * phase.x + DuskSaturation * phase.y + NightSaturation * phase.z + DawnSaturation * phase.w;
}

float DayNightColor::CalculateSunAltitude(Vector4 phase) const {
    // With the default altitudes, half day and half dusk give 33 + 18.75 = 51.75 degrees.
    return DaySunAltitude * phase.x + DuskSunAltitude * phase.y + NightSunAltitude * phase.z +
           DawnSunAltitude * phase.w;
}

void DayNightColor::Describe(Record<DayNightColor>& record) {
    using Self = DayNightColor;
    record.Fields<&Self::SunDirection, &Self::DayLight, &Self::DuskLight, &Self::NightLight, &Self::DawnLight,
                  &Self::DaySaturation, &Self::DuskSaturation, &Self::NightSaturation, &Self::DawnSaturation,
                  &Self::DaySunAltitude, &Self::DuskSunAltitude, &Self::NightSunAltitude, &Self::DawnSunAltitude,
                  &Self::DayAmbient, &Self::DuskAmbient, &Self::NightAmbient, &Self::DawnAmbient>();
}

}
