/*
 * Declares the pin types by name for headers that need no definitions, and opens Engine and Base
 * to Framework.
 */
#pragma once

#include "Base/Interface/Fwd.h"
#include "Base/Scenes/Fwd.h"
#include "Base/Time/Fwd.h"
#include "Base/Types/Fwd.h"
#include "Engine/Interface/Fwd.h"

namespace Nimb::Framework {

using namespace Engine;
using namespace Base;

class PinActivationUpdateManager;
class PinActiveStackFlag;
class PinGroupRegistry;
struct IPinTweenManager;
struct PinVisibilityConfigTable;

}
