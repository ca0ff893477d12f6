/*
 * Runs a single-village game mode for the village of a visit. After the start it tells the visit
 * to the shared provider, and before the exit it unsets the provider again.
 */
#pragma once

#include "Features/CityTour/Fwd.h"
#include "Game/Roaming/Plugins/VillagePlugins.h"
#include "Game/Roaming/Plugins/WorldPlugins.h"

namespace Nimb::Game {

// Builds the host's village. Screens know it as one that the player visits.
class GameModePlugIn_CityTour : public GameModePlugin_SingleVillage {
public:
    // The base takes the village from the parameter, because _visit is not yet built when the base
    // is initialised.
    GameModePlugIn_CityTour(const Site& site, ISomeoneVillageVisitInfoProvider& someoneVillageVisitInfoProvider,
                            const VillageVisit& visit)
        : GameModePlugin_SingleVillage(site, visit.Village),
          _someoneVillageVisitInfoProvider(someoneVillageVisitInfoProvider),
          _visit(visit) {}

    void OnAfterGameModeStart() override { _visit.Tell(_someoneVillageVisitInfoProvider); }
    void OnBeforeGameModeExit() override {
        // The base finishes its own exit step while the visit is still set.
        GameModePlugin_SingleVillage::OnBeforeGameModeExit();
        _someoneVillageVisitInfoProvider.Unset();
    }

private:
    ISomeoneVillageVisitInfoProvider& _someoneVillageVisitInfoProvider;
    const VillageVisit _visit;
};

}
