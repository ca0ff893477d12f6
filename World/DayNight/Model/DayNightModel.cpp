#include "World/DayNight/Model/DayNightModel.h"

#include "Engine/Records/ValueForms.h"

namespace Nimb::Game {

Vector3 DayNightModel::LightDirection() const { return -(Quaternion::Euler(EulerAngles) * Vector3::Forward); }

CustomLighting DayNightModel::ToCustomLighting() const {
    return {GlobalPhase, LightDirection(), LightColor, AmbientColor, GlobalEmission, GlobalSaturation};
}

void DayNightModel::Describe(Record<DayNightModel>& record) {
    record.Field<&DayNightModel::EulerAngles>();
    record.Field<&DayNightModel::LightColor>();
    record.Field<&DayNightModel::AmbientColor>();
    record.Field<&DayNightModel::LightShadows>();
    record.Field<&DayNightModel::ShadowStrength>();
    record.Field<&DayNightModel::GlobalEmission>();
    record.Field<&DayNightModel::GlobalSaturation>();
    record.Field<&DayNightModel::GlobalPhase>();
}

Color DayNightColor::PhaseBlend(Color day, Color dusk, Color night, Color dawn, Vector4 phase) {
    return day * phase.x + dusk * phase.y + night * phase.z + dawn * phase.w;
}

Color DayNightColor::CalculateLight(Vector4 phase) const {
    return PhaseBlend(DayLight, DuskLight, NightLight, DawnLight, phase);
}

AmbientColors DayNightColor::CalculateAmbient(Vector4 phase) const {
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
    return DaySunAltitude * phase.x + DuskSunAltitude * phase.y + NightSunAltitude * phase.z +
           DawnSunAltitude * phase.w;
}

void DayNightColor::Describe(Record<DayNightColor>& record) {
    record.Field<&DayNightColor::SunDirection>();
    record.Field<&DayNightColor::DayLight>();
    record.Field<&DayNightColor::DuskLight>();
    record.Field<&DayNightColor::NightLight>();
    record.Field<&DayNightColor::DawnLight>();
    record.Field<&DayNightColor::DaySaturation>();
    record.Field<&DayNightColor::DuskSaturation>();
    record.Field<&DayNightColor::NightSaturation>();
    record.Field<&DayNightColor::DawnSaturation>();
    record.Field<&DayNightColor::DaySunAltitude>();
    record.Field<&DayNightColor::DuskSunAltitude>();
    record.Field<&DayNightColor::NightSunAltitude>();
    record.Field<&DayNightColor::DawnSunAltitude>();
    record.Field<&DayNightColor::DayAmbient>();
    record.Field<&DayNightColor::DuskAmbient>();
    record.Field<&DayNightColor::NightAmbient>();
    record.Field<&DayNightColor::DawnAmbient>();
}

}
