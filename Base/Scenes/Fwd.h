#pragma once

#include "Base/Types/Fwd.h"
#include "Engine/Objects/Fwd.h"

namespace Nimb::Base {

class EngineApp;
struct CostumeMeshRenderSetting;

}
