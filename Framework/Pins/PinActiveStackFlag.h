#pragma once

#include <array>

#include "Base/Types/ObjectStackFlag.h"
#include "Framework/Pins/PinGroupRegistry.h"

namespace Nimb::Framework {

// Switches pin groups on and off. Of all who ask for a group, the last one who is still there has the say.
class PinActiveStackFlag : public Object {
public:
    explicit PinActiveStackFlag(PinGroupRegistry& registry) : _pinGroupRegistry(registry) {}

    // The key is a single group.
    void Set(PinGroupKey key, const FlagOwner& owner, bool isActive);
    void Unset(PinGroupKey key, const FlagOwner& owner);

private:
    void SyncVisibility(PinGroupKey key);

    PinGroupRegistry& _pinGroupRegistry;
    std::array<ObjectStackFlag<bool>, 32> _flags;
    std::array<bool, 32> _actives{};
};

}
