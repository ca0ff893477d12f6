/*
 * Writes a model to the places light is read from: the sun, the values shared by all shaders, and
 * single materials. Nothing is remembered between calls, so a value that a branch skips stays as
 * it was last set.
 */
#include "World/DayNight/Light/DayNightModelApplyUtils.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Rendering/Material.h"
#include "Engine/Rendering/Texture.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger dayNightModelApplyLogger{"DayNightModelApplyUtils"};
}

void DayNightModelApplyUtils::SetupSun(const DayNightModel& model, Light* sun, SunRotation rotation,
                                       float maxShadowStrength) {
    if (!sun) return;
    sun->Color = model.LightColor;
    // Kept leaves the light turned as it is in the scene, while colour and shadows still follow
    // the model.
    if (rotation == SunRotation::Updated) sun->GetTransform().SetEulerAngles(model.EulerAngles);
    sun->Shadows = model.LightShadows;
    if (model.LightShadows != LightShadows::None) {
        // The cap can only weaken: with a maximum of 0.4 a strength of 0.9 becomes 0.4, and one of
        // 0.3 stays.
        sun->ShadowStrength = std::min(model.ShadowStrength, maxShadowStrength);
    }
}

void DayNightModelApplyUtils::SetGlobalShaderProperties(const DayNightModel& model) {
    ShaderValues& globals = Shader::Globals();
    globals.SetFloat(ShaderPropertyIds::GlobalEmission, model.GlobalEmission);
    globals.SetVector(ShaderPropertyIds::GlobalPhase, model.GlobalPhase);
    // The shaders expect the opposite of saturation: 0.75 becomes a grayscale of 0.25.
    globals.SetFloat(ShaderPropertyIds::GlobalGrayscale, 1 - model.GlobalSaturation);
    globals.SetMatrix(ShaderPropertyIds::GlobalAmbient, model.AmbientColor.Matrix());
    // At zero emission the keyword is turned off and the texture is left alone. Above zero it is
    // reset to black with each call.
    if (model.GlobalEmission > 0) {
        Shader::GlobalKeywords().Enable(ShaderPropertyIds::UseStreetLight);
        // Cameras that draw the lamps put theirs in its place.
        globals.SetTexture(ShaderPropertyIds::StreetLightTex, &Texture2D::Black());
    } else {
        Shader::GlobalKeywords().Disable(ShaderPropertyIds::UseStreetLight);
    }
}

void DayNightModelApplyUtils::Apply(std::span<Material* const> materials, const DayNightModel& model) {
    // Converted once, since the same lighting goes to each of the materials.
    const CustomLighting lighting = model.ToCustomLighting();
    for (Material* material : materials) {
        if (material) {
            lighting.Apply(*material);
        } else {
            // A missing material is reported and skipped, and those after it are still lit.
            dayNightModelApplyLogger.Error("존재하지 않는 매터리얼의 속성을 변경하려했습니다.");
        }
    }
}

}
