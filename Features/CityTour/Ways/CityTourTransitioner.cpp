#include "Features/CityTour/Ways/CityTourTransitioner.h"

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/KeySets.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Roaming/Visits/VillageMoveAnimationService.h"
#include "Game/Travel/WorldMoveService.h"

namespace Nimb::Game {

Task<> CityTourTransitioner::EnterAsync(CellAddress cellAddress, std::string, std::function<Task<>()> gameModeStarter,
                                        std::function<void()> onFaded) {
    const Subscription uninterrupted = _interruptionLock.BeginFlowScope(*this);
    co_await _villageMoveAnimationService.PlayEnterAsync([=, this] {
        if (onFaded) onFaded();
        return _moves.GoToSingleVillageAsync(cellAddress, gameModeStarter);
    });
}

Task<> CityTourTransitioner::ExitAsync(std::function<Task<>()> modeStartAfterAsyncAction) {
    const Subscription uninterrupted = _interruptionLock.BeginFlowScope(*this);
    co_await _villageMoveAnimationService.PlayExitAsync([=, this]() -> Task<> {
        co_await _moves.GoHomeAsync(BuildingKeys::SpacePort);
        if (modeStartAfterAsyncAction) co_await modeStartAfterAsyncAction();
    });
}

}
