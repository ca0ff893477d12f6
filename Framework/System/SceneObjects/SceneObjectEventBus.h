#pragma once

#include <string>

#include "Engine/Core/Event.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Tells of what SceneObjectRegistry holds. Lives as long as the process.
class SceneObjectEventBus : public Object {
public:
    // Id, object, whether it was added, and whether it is being destroyed.
    Event<const std::string&, SceneObject&, bool, bool> OnChangeRegisteredState;
    Event<const std::string&, bool> OnChangeActiveState;
};

}
