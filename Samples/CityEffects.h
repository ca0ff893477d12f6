#pragma once

#include <string_view>

#include "Engine/Rendering/Camera.h"
#include "Engine/Rendering/DrawCommandList.h"
#include "Engine/Rendering/Material.h"
#include "Samples/CityShapes.h"

namespace Nimb::Samples {

using namespace Engine;

// The light of one time of day.
struct DayLight {
    Color Sun;
    Vector3 SunAngles;
    float ShadowStrength;
    // In linear space: from above, along X, along Z, from below.
    Vector4 Ambient[4];
    Color SkyTop, SkyHorizon, SkyGround;
    float Emission;
    float Saturation;

    static const DayLight Day, Dusk, Night;

    // Sets the sun and what all shaders read.
    void Apply() const;
};

// Draws the sky small, lets the world fade into it, casts the shadows of clouds by day, lights the streets at night and
// makes bright things shine.
class CityEffects : public Component, public ICameraCallbacks {
public:
    const DayLight* TimeOfDay = &DayLight::Day;
    // One matrix for each pool of light on the ground.
    std::vector<Matrix4x4> StreetLights;

    void OnEnable() override;
    void OnDisable() override;
    void OnPreCull() override { TimeOfDay->Apply(); }
    void OnPreRender() override;
    void OnPostRender() override;

private:
    void DrawSky(const Camera& camera);
    void PassFog(const Camera& camera) const;
    void RecordClouds(const Camera& camera);
    void RecordStreetLights(const Camera& camera);
    void Bloom();
    bool IsNight() const { return TimeOfDay->Emission > 0; }

    Material _sky{"Nimb/Sky"};
    Material _skyToFog{"Nimb/SkyToFog"};
    Material _streetLight{"Nimb/StreetLight"};
    Material _bloom{"Nimb/Bloom"};
    Material _cloud{"Nimb/FlatTransparent"};
    Texture2D _glow{PaintGlow()};
    Texture2D _cloudShape{PaintCloud()};
    DrawCommandList _before{"Light on the ground"};
    DrawCommandList _after{"Light on the ground off"};
    Engine::Owned<RenderTexture> _fog;
    RenderTexture* _frame = nullptr;
};

}
