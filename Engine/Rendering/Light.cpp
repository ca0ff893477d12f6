/*
 * Registers the light component with its recorded fields and keeps a list of the enabled lights,
 * from which the sun is taken.
 */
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
    using Self = Light;
    record.Field("color", &Self::Color);
    record.Field("intensity", &Self::Intensity);
    record.Field("shadows", &Self::Shadows);
    record.Field("shadowStrength", &Self::ShadowStrength);
}

// The light enabled longest ago is in front. When it is disabled the next one takes over, and
// enabling it again puts it at the back.
Light* Light::Sun() { return EnabledLights().empty() ? nullptr : EnabledLights().front(); }
void Light::OnEnable() { EnabledLights().push_back(this); }
void Light::OnDisable() { std::erase(EnabledLights(), this); }

}
