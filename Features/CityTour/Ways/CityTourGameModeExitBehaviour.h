/*
 * Declares a scene action that works through pointers to its collaborators: the server api, the
 * transactor, the reward container and the mode exit among them. They start as null and have to be
 * filled before Execute can use them. EndAsync takes the request as a task of whatever answer
 * type, so one body can serve different requests.
 */
#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Game {

class CommonPopupOpener;
struct CityTourTotalRewardContainer;

// Ends the tour, when the player really wants to.
class CityTourGameModeExitBehaviour : public Base::ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<CityTourGameModeExitBehaviour>& record);

private:
    Task<> AskAndExitAsync();
    // Keeps what the player brings home.
    template <class Answer>
    Task<> EndAsync(Task<Answer> request);

    Network::ICityTourApi* _cityTourApi = nullptr;
    CityTourTotalRewardContainer* _totalRewardContainer = nullptr;
    IGameModeExit* _gameModeExit = nullptr;
    const CityTourRecord* _cityTourRecord = nullptr;
    GameEventBus* _gameEventBus = nullptr;
    Transactor* _transactor = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    OneFlow _exiting;
};

}
