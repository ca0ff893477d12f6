#pragma once

#include "Engine/Core/Shapes.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Framework {
struct ICustomTapHandlerChain;
}

namespace Nimb::Game {

// Chooses the thing that the player taps, and none when he taps beside them.
class PlayMapInstanceTapHandler : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    PlayMapInstanceTapHandler(Framework::ICustomTapHandlerChain& taps, SignalBus& signalBus);

    bool HandleOnTap(const Ray& ray);
    void Dispose() override;

private:
    Framework::ICustomTapHandlerChain& _taps;
    SignalBus& _signalBus;
};

}
