#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Cancellation.h"
#include "Game/Roaming/Fwd.h"
#include "Game/Travel/Profiles/UserProfileModelFactory.h"
#include "Network/World/CellApi.h"
#include "Network/World/FillSpecialBlockApi.h"
#include "Network/World/IIslandAddressProvider.h"
#include "Protocol/CellSimple.h"

namespace Nimb::Game {

struct VillageVisit;

struct ISomeoneVillageModeStarter {
    virtual ~ISomeoneVillageModeStarter() = default;
    virtual Task<> StartAsync(VillageGuid villageGuid, bool focus, bool showFootprintNotice,
                              CancellationToken token) = 0;
    virtual Task<> StartAsync(Protocol::CellSimple cell, bool focus, bool showFootprintNotice,
                              CancellationToken token) = 0;
};

// Another player's village. Until all about it is known, the player stays in the mode that he is in.
class SomeoneVillageModeStarter : public Object, public ISomeoneVillageModeStarter {
public:
    using Interfaces = Types<ISomeoneVillageModeStarter>;

    SomeoneVillageModeStarter(GameModeManager& gameModeManager,
                              const RoamingModeCameraHandlerProvider& cameraHandlerProvider, Network::ICellApi& cellApi,
                              Network::IFillSpecialBlockApi& fillSpecialBlockApi,
                              const Network::IIslandAddressProvider& islandAddressProvider,
                              PublishedBlueprintRecordRepoCache& blueprints, UserProfileModelFactory& profiles,
                              Transactor& transactor)
        : _gameModeManager(gameModeManager),
          _cameraHandlerProvider(cameraHandlerProvider),
          _cellApi(cellApi),
          _fillSpecialBlockApi(fillSpecialBlockApi),
          _islandAddressProvider(islandAddressProvider),
          _blueprints(blueprints),
          _profiles(profiles),
          _transactor(transactor) {}

    Task<> StartAsync(VillageGuid villageGuid, bool focus, bool showFootprintNotice, CancellationToken token) override;
    Task<> StartAsync(Protocol::CellSimple cell, bool focus, bool showFootprintNotice,
                      CancellationToken token) override;

private:
    Task<VillageVisit> PrepareAsync(VillageGuid villageGuid, CancellationToken token);
    static void Bind(Container& container, const VillageVisit& visit);

    GameModeManager& _gameModeManager;
    const RoamingModeCameraHandlerProvider& _cameraHandlerProvider;
    Network::ICellApi& _cellApi;
    Network::IFillSpecialBlockApi& _fillSpecialBlockApi;
    const Network::IIslandAddressProvider& _islandAddressProvider;
    PublishedBlueprintRecordRepoCache& _blueprints;
    UserProfileModelFactory& _profiles;
    Transactor& _transactor;
};

}
