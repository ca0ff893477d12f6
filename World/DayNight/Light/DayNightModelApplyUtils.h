#pragma once

#include <span>

#include "World/DayNight/Model/DayNightModel.h"

namespace Nimb::Game::DayNightModelApplyUtils {

enum class SunRotation { Kept, Updated };

// Nothing happens without a sun.
void SetupSun(const DayNightModel& model, Light* sun, SunRotation rotation = SunRotation::Updated,
              float maxShadowStrength = 1);
// What all shaders read.
void SetGlobalShaderProperties(const DayNightModel& model);
// For materials that are not lit like the world.
void Apply(std::span<Material* const> materials, const DayNightModel& model);

}
