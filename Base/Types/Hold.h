#pragma once

#include "Base/Types/FlagOwner.h"
#include "Engine/Core/Event.h"

namespace Nimb::Base {

// Sets a flag of a service until the subscription goes, for flows to take before their first wait:
//     const Subscription still = Hold(_animationPause, *this);
// Does nothing then if the service has gone before. Pins and music, which have other names for it, are held alike.
template <class Flag, class... Value>
    requires requires(Flag& flag, const FlagOwner& owner, const Value&... value) {
        flag.Set(owner, value...);
        flag.Unset(owner);
    }
Subscription Hold(Flag& flag, const FlagOwner& owner, const Value&... value) {
    flag.Set(owner, value...);
    return Subscription([held = Handle(&flag), owner] {
        if (held) held->Unset(owner);
    });
}

}
