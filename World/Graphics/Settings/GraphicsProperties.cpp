/*
 * Writes values that all shaders share: the cut of the background before a camera culls, and glow
 * and greyness on each update.
 */
#include "World/Graphics/Settings/GraphicsProperties.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rendering/Material.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<CameraPropertiesUpdater> registeredCameraPropertiesUpdater;
const RegisterComponent<GlobalGraphicsPropertySetter> registeredGlobalGraphicsPropertySetter;

}

// Both branches meet at 16:9 with a scale of 0.8 and 0.75. An aspect of 2 gives x 0.9 and offset
// 0.05; 4:3 gives y 1 and offset 0. The offsets keep the cut centred.
Vector4 CameraPropertiesUpdater::CalculateBackgroundScaleOffset(float aspect) {
    const bool isWide = aspect > 16.0f / 9;
    const float x = isWide ? aspect * 9 / 20 : 0.8f;
    const float y = isWide ? 0.75f : 16 / aspect / 12;
    return {x, y, (1 - x) / 2, (1 - y) / 2};
}

void CameraPropertiesUpdater::OnPreCull() {
    // Set anew for each culling, since cameras of different shape share this one global.
    Shader::Globals().SetVector(ShaderPropertyIds::BackgroundScaleOffset,
                                CalculateBackgroundScaleOffset(GetComponent<Camera>()->Aspect()));
}

void GlobalGraphicsPropertySetter::OnUpdate() {
    if (!_updateOnEveryFrame && !_updateOnEditMode) return;
    Shader::Globals().SetFloat(ShaderPropertyIds::GlobalEmission, _globalEmission);
    Shader::Globals().SetFloat(ShaderPropertyIds::GlobalGrayscale, _globalGrayscale);
}

void GlobalGraphicsPropertySetter::Describe(ComponentRecord<GlobalGraphicsPropertySetter>& record) {
    using Self = GlobalGraphicsPropertySetter;
    record.Fields<&Self::_globalEmission, &Self::_globalGrayscale, &Self::_updateOnEveryFrame,
                  &Self::_updateOnEditMode>();
}

}
