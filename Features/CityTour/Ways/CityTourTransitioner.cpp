/*
 * Wraps the moves between home and a host's village in their films. Each move runs inside a
 * callback of the film, and the caller's own step is joined to the move: the mode starter on the
 * way out, the follow-up action on the way back.
 */
#include "Features/CityTour/Ways/CityTourTransitioner.h"

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/KeySets.h"
#include "Features/CityTour/Films/CityTourEnterLongTakeFlow.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Roaming/Visits/VillageMoveAnimationService.h"
#include "Game/Travel/WorldMoveService.h"

namespace Nimb::Game {

Task<> CityTourTransitioner::EnterAsync(CellAddress cellAddress, std::string hostName,
                                        std::function<Task<>()> gameModeStarter, std::function<void()> onFaded) {
    co_await _enterLongTakeFlow.PlayAsync(
        std::move(hostName),
        [=, this] {
            // Called before the move begins. It may be empty.
            if (onFaded) onFaded();
            return _moves.GoToSingleVillageAsync(cellAddress, gameModeStarter);
        },
        nullptr);
}

Task<> CityTourTransitioner::ExitAsync(std::function<Task<>()> modeStartAfterAsyncAction) {
    const Subscription uninterrupted = _interruptionLock.BeginFlowScope(*this);
    // The captures live in the lambda and not in its coroutine, so the function must stay alive
    // until its task has ended. The follow-up action is awaited inside, after the player has come
    // home.
    co_await _villageMoveAnimationService.PlayExitAsync([=, this]() -> Task<> {
        co_await _moves.GoHomeAsync(BuildingKeys::SpacePort);
        if (modeStartAfterAsyncAction) co_await modeStartAfterAsyncAction();
    });
}

}
