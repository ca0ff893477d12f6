#pragma once

#include <functional>

#include "Base/Scenes/Fwd.h"

namespace Nimb::Base {

// After so many seconds of scaled time, unless the owner's routines are stopped before or its object is deactivated.
void RunAfter(Component& owner, float seconds, std::function<void()> action);

}
