#pragma once

namespace Nimb::Engine {

enum class ShadowQuality { Disabled, HardOnly };

// What the player's device can bear.
struct QualitySettings {
    ShadowQuality Shadows = ShadowQuality::HardOnly;
    // In metres from the camera.
    float ShadowDistance = 150;
};

QualitySettings& Quality();

}
