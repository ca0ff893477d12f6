#pragma once

#include "Features/Onboarding/Fwd.h"
#include "Game/Interruptions/OneShotInterruptionHandler.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

// For players who come home without a name: nobody has asked them for one while a store reviews the game.
class IntroEvent : public IOneShotInterruptionEvent {
public:
    IntroEvent(const UserRecord& user, Framework::PopupOpener& popups) : _user(user), _popups(popups) {}

    // Ends when the player has seen it. Nothing comes when he was asked before its turn.
    Task<> PlayAsync() const override;

private:
    const UserRecord& _user;
    Framework::PopupOpener& _popups;
};

}
