/*
 * Names the shared reference to a bridge object without needing its definition.
 */
#pragma once

#include <memory>

#include "Engine/Objects/Fwd.h"
#include "Engine/Rendering/Fwd.h"

namespace Nimb::Engine {

class NativeObject;
using NativeReference = std::shared_ptr<NativeObject>;

}
