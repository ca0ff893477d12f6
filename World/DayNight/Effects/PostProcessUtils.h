#pragma once

#include "World/DayNight/Fwd.h"

namespace Nimb::Game::PostProcessUtils {

// Gives another camera the shine of the night, and lets that of the main camera rest.
PostProcessApplier& NewOverridePostProcess(Camera& target, PostProcessApplier& mainApplier);

}
