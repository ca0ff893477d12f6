#pragma once

#include "Engine/Core/Event.h"
#include "World/DayNight/Fwd.h"

namespace Nimb::Game::PostProcessUtils {

// By day the camera shines as that of a film does, until the subscription ends.
Subscription NewOverridePostProcess(Camera& target, const BloomBehaviour& source);

}
