#pragma once

#include <functional>
#include <string>

#include "Base/Geometry/CellAddress.h"
#include "Engine/Tasks/Task.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Game {

class CityTourEnterLongTakeFlow;
class InterruptionLock;
class VillageMoveAnimationService;
class WorldMoveService;

// Carries the player into the village of a host and home again, behind a film.
class CityTourTransitioner : public Object {
public:
    CityTourTransitioner(CityTourEnterLongTakeFlow& enterLongTakeFlow,
                         VillageMoveAnimationService& villageMoveAnimationService, WorldMoveService& moves,
                         InterruptionLock& interruptionLock)
        : _enterLongTakeFlow(enterLongTakeFlow),
          _villageMoveAnimationService(villageMoveAnimationService),
          _moves(moves),
          _interruptionLock(interruptionLock) {}

    // The callback runs once the screen is covered. One that fails ends at home, and then throws.
    Task<> EnterAsync(CellAddress cellAddress, std::string hostName, std::function<Task<>()> gameModeStarter,
                      std::function<void()> onFaded);
    // To the space port. The action runs there before the screen is uncovered.
    Task<> ExitAsync(std::function<Task<>()> modeStartAfterAsyncAction);

private:
    CityTourEnterLongTakeFlow& _enterLongTakeFlow;
    VillageMoveAnimationService& _villageMoveAnimationService;
    WorldMoveService& _moves;
    InterruptionLock& _interruptionLock;
};

}
