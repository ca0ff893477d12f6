/*
 * Derives the sample count and shadow map size from the application's quality level, and keeps one
 * set of settings for the whole program.
 */
#include "Engine/Rendering/Quality.h"

#include "Engine/Frame/Application.h"

namespace Nimb::Engine {

int QualitySettings::AntiAliasing() const { return HasSmoothEdges && Application::QualityLevel() > 0 ? 4 : 0; }
int QualitySettings::ShadowMapSize() const { return Application::QualityLevel() == 0 ? 1024 : 2048; }

QualitySettings& Quality() {
    static QualitySettings settings;
    return settings;
}

}
