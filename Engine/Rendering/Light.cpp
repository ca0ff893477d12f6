#include "Engine/Rendering/Light.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

namespace {

const RegisterComponent<Light> registered;

std::vector<Light*>& Enabled() {
    static std::vector<Light*> lights;
    return lights;
}

}

void Light::Describe(ComponentRecord<Light>& record) {
    record.Field("color", &Light::Color);
    record.Field("shadows", &Light::Shadows);
    record.Field("shadowStrength", &Light::ShadowStrength);
}

Light* Light::Sun() { return Enabled().empty() ? nullptr : Enabled().front(); }
void Light::OnEnable() { Enabled().push_back(this); }
void Light::OnDisable() { std::erase(Enabled(), this); }

}
