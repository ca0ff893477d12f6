#pragma once

#include <vector>

#include "Engine/Injection/Hooks.h"
#include "Engine/Objects/Component.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// Disposes what was set up to end with its object.
class DisposeOnDestroyBehaviour : public Component {
public:
    void OnDestroy() override;
    static void Describe(ComponentRecord<DisposeOnDestroyBehaviour>& record);

private:
    std::vector<Handle<IDisposable>> _targets;
};

}
