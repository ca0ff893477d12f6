#pragma once

#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Shows short notices that go by themselves.
struct IAlert {
    virtual ~IAlert() = default;
    virtual void Pop(const TextKey& text) = 0;
    // Ends those that say what is no longer true.
    virtual void Withdraw(const TextKey&) {}
};

}
