#pragma once

#include <any>

#include "Base/Scenes/Fwd.h"
#include "Engine/Objects/Component.h"

namespace Nimb::Base {

// Lets code attach a value of its own to a scene object.
struct PayloadBehaviour : Component {
    std::any Payload;
};

}
