#pragma once

namespace Nimb::Engine {

enum class ShadowQuality { Disabled, HardOnly };

// What the player's device can bear.
struct QualitySettings {
    ShadowQuality Shadows = ShadowQuality::HardOnly;
    // In metres from the camera.
    float ShadowDistance = 150;
    // Off on machines that draw without a graphics card, where they take longer than all the rest.
    bool HasSmoothEdges = true;

    // These follow from the quality level of the application.
    // Samples for each pixel, which make edges smooth. Holds for windows and textures that are made later.
    int AntiAliasing() const;
    int ShadowMapSize() const;
};

QualitySettings& Quality();

}
