#pragma once

#include "Base/Scenes/CustomLighting.h"
#include "Engine/Records/Record.h"
#include "Engine/Rendering/Light.h"
#include "World/DayNight/Fwd.h"

namespace Nimb::Game {

// The light of the world at one time of day.
struct DayNightModel {
    // Of the sun: its height, and where it stands.
    Vector3 EulerAngles{45, 30, 0};
    Color LightColor{1, 0.858f, 0.824f, 1};
    AmbientColors AmbientColor;
    Engine::LightShadows LightShadows = Engine::LightShadows::Hard;
    float ShadowStrength = 0.3f;
    // Of lamps and windows.
    float GlobalEmission = 0;
    float GlobalSaturation = 1;
    // See DayNightPhaseVector.
    Vector4 GlobalPhase{1, 0, 0, 0};

    // Towards the sun.
    Vector3 LightDirection() const;
    // The same light for things that are not lit like the world around them.
    CustomLighting ToCustomLighting() const;
    static void Describe(Record<DayNightModel>& record);
};

// The light at each of the four phases, which mixes in between.
struct DayNightColor {
    // Where the sun stands at the beginning of the day, as part of a full turn.
    float SunDirection = 0.686111f;
    Color DayLight = Color::Clear, DuskLight = Color::Clear, NightLight = Color::Clear, DawnLight = Color::Clear;
    float DaySaturation = 0, DuskSaturation = 0, NightSaturation = 0, DawnSaturation = 0;
    // In degrees.
    float DaySunAltitude = 66, DuskSunAltitude = 37.5f, NightSunAltitude = 0, DawnSunAltitude = 37.5f;
    AmbientColors DayAmbient, DuskAmbient, NightAmbient, DawnAmbient;

    static Color PhaseBlend(Color day, Color dusk, Color night, Color dawn, Vector4 phase);
    Color CalculateLight(Vector4 phase) const;
    AmbientColors CalculateAmbient(Vector4 phase) const;
    float CalculateSaturation(Vector4 phase) const;
    float CalculateSunAltitude(Vector4 phase) const;
    static void Describe(Record<DayNightColor>& record);
};

}
