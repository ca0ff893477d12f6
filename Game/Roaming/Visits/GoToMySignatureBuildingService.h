/*
 * Declares the service that brings the player to the own signature building, and an action
 * component that triggers it with a duration of its own. Outside the own village both service
 * methods use the same two routes home; once there, GoAsync still moves the camera.
 */
#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Openers/VillageModes.h"
#include "Game/Openers/WayHome.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Game {

struct ISegmentFocusCameraTweener;

class GoToMySignatureBuildingService : public Object, public IGoToMySignatureBuildingService, public IWayHome {
public:
    using Interfaces = Types<IGoToMySignatureBuildingService, IWayHome>;

    GoToMySignatureBuildingService(const GameModeManager& gameModeManager,
                                   ISegmentFocusCameraTweener& segmentFocusCameraTweener,
                                   VillageTransitionSystemActiveFlag& transitionSystemActiveFlag,
                                   ImmediatelyVillageVisitService& immediatelyVillageVisitService,
                                   IRoamingWorldEnterFlow& roamingWorldEnterFlow, GameEventBus& gameEventBus)
        : _gameModeManager(gameModeManager),
          _segmentFocusCameraTweener(segmentFocusCameraTweener),
          _transitionSystemActiveFlag(transitionSystemActiveFlag),
          _immediatelyVillageVisitService(immediatelyVillageVisitService),
          _roamingWorldEnterFlow(roamingWorldEnterFlow),
          _gameEventBus(gameEventBus) {}

    // Throws an InvalidOperationException in modes that have no home button.
    Task<> GoAsync(float duration) override;
    // Does nothing when the own village is already the current mode. Throws an
    // OperationCancelledException if the trip ends in another mode.
    Task<> ReturnAsync() override;

private:
    // Meant for the own village only; GoAsync checks the mode before calling it.
    Task<> FocusAsync(float duration);

    const GameModeManager& _gameModeManager;
    ISegmentFocusCameraTweener& _segmentFocusCameraTweener;
    VillageTransitionSystemActiveFlag& _transitionSystemActiveFlag;
    ImmediatelyVillageVisitService& _immediatelyVillageVisitService;
    IRoamingWorldEnterFlow& _roamingWorldEnterFlow;
    GameEventBus& _gameEventBus;
    // Number of tweens now running. This service keeps village transitions disabled while it is
    // above zero.
    int _focuses = 0;
};

class HomeVillageModeStartActionBehaviour : public ActionBehaviour {
public:
    // The task is not awaited, so the action does not wait for the arrival.
    void Execute() override { _goToMySignatureBuildingService->GoAsync(_duration); }
    static void Describe(ComponentRecord<HomeVillageModeStartActionBehaviour>& record);

private:
    // Affects only the camera tween inside the own village, as the other routes take no duration.
    float _duration = 0.6f;
    IGoToMySignatureBuildingService* _goToMySignatureBuildingService = nullptr;
};

}
