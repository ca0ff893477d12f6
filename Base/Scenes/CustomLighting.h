#pragma once

#include "Base/Scenes/Fwd.h"
#include "Engine/Core/Color.h"
#include "Engine/Core/Rotation.h"

namespace Nimb::Base {

// Light that comes from all around.
struct AmbientColors {
    Color Sky = Color::Clear;
    Color EquatorX = Color::Clear;
    Color EquatorZ = Color::Clear;
    Color Ground = Color::Clear;

    // As shaders take it: linear colours, one to a column.
    Matrix4x4 Matrix() const;
    static void Describe(Record<AmbientColors>& record);
};

// The light of things that are not lit like the world around them.
struct CustomLighting {
    // How much of day, dusk, night and dawn there is.
    Vector4 Phase;
    // Towards the light.
    Vector3 LightDir;
    Color LightColor = Color::Clear;
    Base::AmbientColors AmbientColors;
    // Of what glows at night.
    float Emission = 0;
    float Saturation = 0;

    void Apply(Material& material) const;
    // The material is lit like the world again.
    static void Unset(Material& material);
};

struct ICustomLightRenderer {
    virtual ~ICustomLightRenderer() = default;
    virtual void ApplyLighting(const CustomLighting& lighting) = 0;
};

}
