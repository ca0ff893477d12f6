#include "Engine/Rendering/Light.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<Light> registeredLight;

std::vector<Light*>& EnabledLights() {
    static std::vector<Light*> lights;
    return lights;
}

}

void Light::Describe(ComponentRecord<Light>& record) {
    record.Field("color", &Light::Color);
    record.Field("intensity", &Light::Intensity);
    record.Field("shadows", &Light::Shadows);
    record.Field("shadowStrength", &Light::ShadowStrength);
}

Light* Light::Sun() { return EnabledLights().empty() ? nullptr : EnabledLights().front(); }
void Light::OnEnable() { EnabledLights().push_back(this); }
void Light::OnDisable() { std::erase(EnabledLights(), this); }

}
