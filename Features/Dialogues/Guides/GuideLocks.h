#pragma once

#include "Base/Types/FlagOwner.h"
#include "Engine/Core/Event.h"
#include "Engine/Tasks/Cancellation.h"
#include "Features/Dialogues/Fwd.h"

namespace Nimb::Framework {
class BackKeyIgnoreFlag;
class TouchIgnoreFlag;
}

namespace Nimb::Game {

class InterruptionLock;

// What guides keep from the player while they are on the screen.
class GuideLocks : public Object {
public:
    GuideLocks(Framework::TouchIgnoreFlag& touches, Framework::BackKeyIgnoreFlag& backKey,
               InterruptionLock& interruptions)
        : _touches(touches), _backKey(backKey), _interruptions(interruptions) {}

    Subscription IgnoreTouches(const FlagOwner& key) const;
    Subscription IgnoreBackKeyAndInterruptions(const FlagOwner& key) const;
    // For a tap that the guide passes on, which may stand for the back key.
    Subscription ReturnBackKey(const FlagOwner& key) const;

private:
    Framework::TouchIgnoreFlag& _touches;
    Framework::BackKeyIgnoreFlag& _backKey;
    InterruptionLock& _interruptions;
};

// How long a guide waits for what it points at, since the player can do nothing meanwhile.
class GuidePatience {
public:
    GuidePatience();
    GuidePatience(const GuidePatience&) = delete;
    GuidePatience& operator=(const GuidePatience&) = delete;
    ~GuidePatience() { _end.Cancel(); }

    CancellationToken Token() const { return _end.Token(); }

private:
    CancellationSource _end;
};

}
