#pragma once

#include <functional>

#include "Base/Geometry/CellAddress.h"
#include "Game/Openers/VillageModes.h"
#include "Game/Roaming/Fwd.h"
#include "Network/Player/SocialApi.h"
#include "Network/World/CellApi.h"
#include "Network/World/IIslandAddressProvider.h"

namespace Nimb::Game {

class ImmediatelyVillageVisitService : public Object, public IImmediatelyVillageVisitService {
public:
    using Interfaces = Types<IImmediatelyVillageVisitService>;
    using Action = std::function<void()>;

    ImmediatelyVillageVisitService(IVillageRoamingStartService& villageRoamingStartService,
                                   WorldMoveService& worldMoveService,
                                   const Network::IIslandAddressProvider& islandAddressProvider,
                                   VillageTransitionSystemActiveFlag& transitionSystemActiveFlag,
                                   GlobalStreamerState& streamerState, Network::IWorldQueryApi& worldQueryApi,
                                   const UserRecord& user, const VillageRecord& villageRecord,
                                   Network::ISocialApi& socialApi,
                                   VillageMoveAnimationService& villageMoveAnimationService, PopupStack& popupStack,
                                   PanelStack& panelStack, Alert& alert)
        : _villageRoamingStartService(villageRoamingStartService),
          _worldMoveService(worldMoveService),
          _islandAddressProvider(islandAddressProvider),
          _transitionSystemActiveFlag(transitionSystemActiveFlag),
          _streamerState(streamerState),
          _worldQueryApi(worldQueryApi),
          _user(user),
          _villageRecord(villageRecord),
          _socialApi(socialApi),
          _villageMoveAnimationService(villageMoveAnimationService),
          _popupStack(popupStack),
          _panelStack(panelStack),
          _alert(alert) {}

    Task<bool> CheckAndGoAsync(Mid mid, WorldId worldId, Action onFaded, ResetUI resetUI) override;
    // To the own village when it is the player himself.
    Task<> GoAsync(Mid mid, WorldId worldId, Action onFaded, ResetUI resetUI);
    Task<> GoHomeAsync(Action onFadedEnterBefore = {}, ResetUI resetUI = ResetUI::No, Action onFadedEnterAfter = {});

private:
    using GameModeStarter = std::function<Task<>()>;

    Task<IslandTitle> GetIslandTitleAsync(CellAddress cellAddress);
    // A visit that fails on another island ends at home.
    Task<> EnterVisitAsync(CellAddress cellAddress, IslandTitle islandTitle, VillageGuid village);
    Task<> EnterHomeAsync(IslandTitle islandTitle, Action onEntered);
    void Reset(ResetUI resetUI);
    Task<> InternalEnterRoamingMode(CellAddress cellAddress, IslandTitle islandTitle, GameModeStarter gameModeStarter);

    IVillageRoamingStartService& _villageRoamingStartService;
    WorldMoveService& _worldMoveService;
    const Network::IIslandAddressProvider& _islandAddressProvider;
    VillageTransitionSystemActiveFlag& _transitionSystemActiveFlag;
    GlobalStreamerState& _streamerState;
    Network::IWorldQueryApi& _worldQueryApi;
    const UserRecord& _user;
    const VillageRecord& _villageRecord;
    Network::ISocialApi& _socialApi;
    VillageMoveAnimationService& _villageMoveAnimationService;
    PopupStack& _popupStack;
    PanelStack& _panelStack;
    Alert& _alert;
    int _moves = 0;
    // Until a move to another island has succeeded.
    bool _isBetweenWorlds = false;
};

}
