#pragma once

#include <memory>

namespace Nimb::Engine {

// What the graphics device keeps for a texture, mesh or shader. It belongs to that object and goes with it.
class GpuResource {
public:
    virtual ~GpuResource() = default;
};

using GpuSlot = std::unique_ptr<GpuResource>;

}
