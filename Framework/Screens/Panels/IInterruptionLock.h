#pragma once

#include "Engine/Core/Event.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// Keeps what interrupts the player, such as rewards and offers, from coming between a tap and its screen. The scopes
// count until they are disposed.
struct IInterruptionLock {
    virtual ~IInterruptionLock() = default;
    virtual Subscription PanelLoadScope() = 0;
    virtual Subscription PopupLoadScope() = 0;
};

}
