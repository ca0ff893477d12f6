/*
 * Two flows that lead between exploring from above and a single village, both built on the same
 * transitioner. The flow upward keeps no trip of its own and asks the mode manager whether there
 * is anything to do; the flow downward remembers its current trip and gives that to later callers.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Game/Openers/WorldEnterFlows.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Game {

class ExploreWorldEnterFlow : public Object, public IExploreWorldEnterFlow {
public:
    using Interfaces = Types<IExploreWorldEnterFlow>;
    ExploreWorldEnterFlow(GameModeManager& gameModes, IVillageExploreTransitioner& transitioner)
        : _gameModes(gameModes), _transitioner(transitioner) {}

    Task<> EnterAsync() override;

private:
    GameModeManager& _gameModes;
    IVillageExploreTransitioner& _transitioner;
};

class RoamingWorldEnterFlow : public Object, public IRoamingWorldEnterFlow {
public:
    using Interfaces = Types<IRoamingWorldEnterFlow>;
    RoamingWorldEnterFlow(IVillageRoamingStartService& modes, IVillageExploreTransitioner& transitioner,
                          const CameraArmTweenerProvider& camera, const ICoordTranslator& coords,
                          const VillageRecord& ownVillage, GameEventBus& events)
        : _modes(modes),
          _transitioner(transitioner),
          _camera(camera),
          _coords(coords),
          _ownVillage(ownVillage),
          _events(events) {}

    // Whoever is on the way somewhere arrives there first.
    Task<> EnterAsync(CellAddress cellAddress, CMeter2 signatureCenter) override;
    // Goes through EnterAsync, so during a trip it too returns the task of that trip.
    Task<> EnterMyVillageToSignatureBuildingAsync() override;

private:
    Task<> TravelAsync(CellAddress cellAddress, CMeter2 signatureCenter);
    // Pans there, the faster the farther it is.
    Task<> FocusCellCoordAsync(GCell2 cell);

    IVillageRoamingStartService& _modes;
    IVillageExploreTransitioner& _transitioner;
    const CameraArmTweenerProvider& _camera;
    const ICoordTranslator& _coords;
    const VillageRecord& _ownVillage;
    GameEventBus& _events;
    // The latest trip. A new one starts when this is completed; a call with another address in the
    // meantime has its address ignored.
    Task<> _way;
};

}
