#pragma once

#include "Engine/Core/Color.h"
#include "Engine/Objects/Component.h"

namespace Nimb::Engine {

enum class LightShadows { None, Hard, Soft };

// The sun: it shines along the forward axis of its object, equally everywhere. The first one that is enabled counts.
class Light : public Component {
public:
    Engine::Color Color = Engine::Color::White;
    // The colour counts as often.
    float Intensity = 1;
    LightShadows Shadows = LightShadows::None;
    float ShadowStrength = 1;

    // Null in the dark.
    static Light* Sun();

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<Light>& record);
};

}
