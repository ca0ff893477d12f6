#pragma once

#include <vector>

#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Avatars/Fwd.h"
#include "Features/MultiPlay/Room/Players/PlayerFigure.h"

namespace Nimb::Game {

// Which parts of a player's character are at work on this device. The whole of him sleeps until he appears, since some
// parts obey the player and are for his own character alone.
class PlayerAvatar : public Component, public IPlayerFigure {
public:
    void Appear() override;
    bool IsLocalPlayer() const;

    // Whoever looks like a thing is as solid as that, and whoever only watches is in nobody's way.
    void SetPropState(bool isProp);
    void SetObserverState(bool isObserver);

    static void Describe(ComponentRecord<PlayerAvatar>& record);

private:
    using Parts = std::vector<Handle<Component>>;

    static void Switch(const Parts& parts, bool isOn);

    Parts _localPlayerOnlyComponents;
    Parts _disableObserverLocalPlayerStateComponents, _disableObserverStateComponents;
    Parts _disablePropOtherPlayerStateComponents;
    Container* _container = nullptr;
    PipoControlModeEventBus* _pipoControlModeEventBus = nullptr;
};

}
