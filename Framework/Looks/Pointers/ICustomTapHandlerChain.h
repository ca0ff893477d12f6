#pragma once

#include <functional>

#include "Engine/Core/Shapes.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// Asked first for every tap that reaches the world.
struct ICustomTapHandlerChain {
    // Tells whether it has used the tap.
    using Handler = std::function<bool(const Ray& ray)>;

    virtual ~ICustomTapHandlerChain() = default;
    // Lower priorities come first.
    virtual void Add(const Object& key, int priority, Handler handler) = 0;
    virtual void Remove(const Object& key) = 0;
};

}
