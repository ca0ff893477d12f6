#pragma once

#include <functional>

#include "Engine/Core/Event.h"

namespace Nimb::Engine::Time {

// Says how long each frame lasts, in place of the clock, until the subscription goes. At 0 the game stands still.
Subscription SetPace(std::function<float()> lengthOfFrame);

}
