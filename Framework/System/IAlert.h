#pragma once

#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Shows short notices that go by themselves.
struct IAlert {
    virtual ~IAlert() = default;
    virtual void Pop(const TextKey& text) = 0;
};

}
