/*
 * Declares immediate visits to another player's village or the own one, and a variant that asks
 * first whether the village can be visited. The checked call leads into GoAsync, which turns to
 * GoHomeAsync for the player's own id, so they share one animation service and one way of
 * resetting the screens.
 */
#pragma once

#include <functional>

#include "Base/Geometry/CellAddress.h"
#include "Game/Openers/VillageModes.h"
#include "Game/Roaming/Fwd.h"
#include "Network/Player/SocialApi.h"
#include "Network/World/WorldQueryApi.h"

namespace Nimb::Game {

class ImmediatelyVillageVisitService : public Object, public IImmediatelyVillageVisitService {
public:
    using Interfaces = Types<IImmediatelyVillageVisitService>;
    using Action = std::function<void()>;

    ImmediatelyVillageVisitService(IVillageRoamingStartService& villageRoamingStartService,
                                   WorldMoveService& worldMoveService, Network::IWorldQueryApi& worldQueryApi,
                                   const UserRecord& user, Network::ISocialApi& socialApi,
                                   VillageMoveAnimationService& villageMoveAnimationService, PopupStack& popupStack,
                                   PanelStack& panelStack, Alert& alert)
        : _villageRoamingStartService(villageRoamingStartService),
          _worldMoveService(worldMoveService),
          _worldQueryApi(worldQueryApi),
          _user(user),
          _socialApi(socialApi),
          _villageMoveAnimationService(villageMoveAnimationService),
          _popupStack(popupStack),
          _panelStack(panelStack),
          _alert(alert) {}

    // Gives false, after an alert, when the village cannot be visited, and true only after the
    // whole visit has completed.
    Task<bool> CheckAndGoAsync(Mid mid, WorldId worldId, Action onFaded, ResetUI resetUI) override;
    // To the own village when it is the player himself.
    Task<> GoAsync(Mid mid, WorldId worldId, Action onFaded, ResetUI resetUI);
    // The first action runs before the move and the second after it has succeeded. Empty actions
    // are skipped.
    Task<> GoHomeAsync(Action onFadedEnterBefore = {}, ResetUI resetUI = ResetUI::No, Action onFadedEnterAfter = {});

private:
    // Called from within the animation, ahead of the caller's action. Persistent panels stay open.
    void Reset(ResetUI resetUI);

    IVillageRoamingStartService& _villageRoamingStartService;
    WorldMoveService& _worldMoveService;
    Network::IWorldQueryApi& _worldQueryApi;
    // Held by reference, so GoAsync compares with the id the record has at that moment.
    const UserRecord& _user;
    Network::ISocialApi& _socialApi;
    VillageMoveAnimationService& _villageMoveAnimationService;
    PopupStack& _popupStack;
    PanelStack& _panelStack;
    Alert& _alert;
};

}
