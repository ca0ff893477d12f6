/*
 * Names classes so that headers can refer to them without their definitions.
 */
#pragma once

#include "Base/Scenes/Fwd.h"
#include "Engine/Interface/Fwd.h"

namespace Nimb::Base {

class PrefToggle;
class UIMeshRender;
class UIMeshRenderCameraInjection;
class WorldScreenShotService;

}
