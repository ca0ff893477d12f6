/*
 * Offers the start of a visit to another player's village, named either by its guid or by a cell
 * summary that holds the guid. The implementation keeps no state of a visit itself: VillageVisits
 * gathers the facts, and the GameModeManager runs the mode. Both are references that have to
 * outlive the starter.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Cancellation.h"
#include "Game/Roaming/Fwd.h"
#include "Protocol/CellSimple.h"

namespace Nimb::Game {

struct ISomeoneVillageModeStarter {
    virtual ~ISomeoneVillageModeStarter() = default;
    virtual Task<> StartAsync(VillageGuid villageGuid, bool focus, bool showFootprintNotice,
                              CancellationToken token) = 0;
    // The cell is taken by value, so the caller's summary need not last until the task ends.
    virtual Task<> StartAsync(Protocol::CellSimple cell, bool focus, bool showFootprintNotice,
                              CancellationToken token) = 0;
};

// Another player's village. Until all about it is known, the player stays in the mode that he is in.
class SomeoneVillageModeStarter : public Object, public ISomeoneVillageModeStarter {
public:
    using Interfaces = Types<ISomeoneVillageModeStarter>;

    SomeoneVillageModeStarter(GameModeManager& gameModeManager,
                              const RoamingModeCameraHandlerProvider& cameraHandlerProvider, VillageVisits& visits)
        : _gameModeManager(gameModeManager), _cameraHandlerProvider(cameraHandlerProvider), _visits(visits) {}

    Task<> StartAsync(VillageGuid villageGuid, bool focus, bool showFootprintNotice, CancellationToken token) override;
    Task<> StartAsync(Protocol::CellSimple cell, bool focus, bool showFootprintNotice,
                      CancellationToken token) override;

private:
    GameModeManager& _gameModeManager;
    const RoamingModeCameraHandlerProvider& _cameraHandlerProvider;
    VillageVisits& _visits;
};

}
