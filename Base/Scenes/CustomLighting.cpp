/*
 * Writes a light into a material's shader properties and switches the shader keywords that go with
 * it. Apply enables the keyword for the material's own light, and Unset disables it while the
 * property values stay in the material.
 */
#include "Base/Scenes/CustomLighting.h"

#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Texture.h"

namespace Nimb::Base {

namespace {

constexpr const char* ownLight = "USE_MATERIAL_SHA";
constexpr const char* streetLight = "NIMB_STREET_LIGHT";

}

Matrix4x4 AmbientColors::Matrix() const {
    Matrix4x4 matrix;
    int column = 0;
    // The order fixes the columns: Sky is 0, EquatorX 1, EquatorZ 2 and Ground 3. Shaders that
    // read the matrix depend on it.
    for (const Color& color : {Sky, EquatorX, EquatorZ, Ground}) {
        const Color linear = color.ToLinear();
        matrix(0, column) = linear.r;
        matrix(1, column) = linear.g;
        matrix(2, column) = linear.b;
        // Alpha is taken from the original colour, not from the converted one.
        matrix(3, column) = color.a;
        ++column;
    }
    return matrix;
}

void AmbientColors::Describe(Record<AmbientColors>& record) {
    using Self = AmbientColors;
    record.Fields<&Self::Sky, &Self::EquatorX, &Self::EquatorZ, &Self::Ground>();
}

void CustomLighting::Apply(Material& material) const {
    material.Keywords.Enable(ownLight);
    material.SetMatrix("_Ambient", AmbientColors.Matrix());
    // By convention a w of 0 marks a direction rather than a position.
    material.SetVector("_NimbWorldSpaceLight", {LightDir.x, LightDir.y, LightDir.z, 0});
    material.SetColor("_NimbLightColor", LightColor);
    material.SetFloat("_NightEmission", Emission);
    // The shader takes the opposite of saturation: 0.75 becomes 0.25, and the default of 0 becomes
    // 1.
    material.SetFloat("_NightGrayscale", 1 - Saturation);
    if (Emission > 0) {
        material.Keywords.Enable(streetLight);
        material.SetTexture("_StreetLightTex", &Texture2D::Black());
    } else {
        // Disabled explicitly, because an earlier Apply with some emission may have left the
        // keyword on.
        material.Keywords.Disable(streetLight);
    }
}

void CustomLighting::Unset(Material& material) { material.Keywords.Disable(ownLight); }

}
