/*
 * Declares the starter that opens a village as one step of a rating round. It keeps references
 * only, so the manager, the camera provider and the visits must outlive it and each StartAsync
 * still under way.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Showcase/Fwd.h"
#include "Game/Openers/VillageModes.h"

namespace Nimb::Game {

class VillageVisits;

// A visit whose mode knows the round that it is part of.
class CityRatingVillageModeStarter : public Object, public ICityRatingVillageModeStarter {
public:
    using Interfaces = Types<ICityRatingVillageModeStarter>;

    CityRatingVillageModeStarter(GameModeManager& gameModeManager,
                                 const RoamingModeCameraHandlerProvider& cameraHandlerProvider, VillageVisits& visits)
        : _gameModeManager(gameModeManager), _cameraHandlerProvider(cameraHandlerProvider), _visits(visits) {}

    // The profiles are taken by value, so the coroutine has its own list while it waits for the
    // visit, whatever the caller does with his.
    Task<> StartAsync(CityRatingGroupGuid group, std::vector<CityRatingProfileModel> profiles, int profileIndex,
                      CancellationToken token) override;

private:
    static void BindRound(Container& mode, const CityRatingGroupGuid& group,
                          const std::vector<CityRatingProfileModel>& profiles, int profileIndex);

    GameModeManager& _gameModeManager;
    const RoamingModeCameraHandlerProvider& _cameraHandlerProvider;
    VillageVisits& _visits;
};

}
