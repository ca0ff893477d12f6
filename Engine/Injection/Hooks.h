#pragma once

namespace Nimb::Engine {

// The container calls these on services that are bound with them among their interfaces.
struct ITickable {
    virtual ~ITickable() = default;
    // In every frame, after the updates of the components.
    virtual void Tick() = 0;
};

struct ILateTickable {
    virtual ~ILateTickable() = default;
    // In every frame, after all late updates.
    virtual void LateTick() = 0;
};

struct IDisposable {
    virtual ~IDisposable() = default;
    // When the container ends, the youngest service first. All others are still there.
    virtual void Dispose() = 0;
};

}
