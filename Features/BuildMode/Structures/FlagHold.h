#pragma once

#include "Base/Types/ObjectSetFlag.h"
#include "Engine/Core/Event.h"

namespace Nimb::Game {

// Sets a flag of the session for as long as the subscription lives. Flows may end after their session, and then leave
// it alone.
inline Subscription HoldFlag(ObjectSetFlag& flag, const Object& owner) {
    flag.Set(owner);
    return Subscription([&flag, life = Handle(&owner)] {
        if (life) flag.Unset(*life);
    });
}

}
