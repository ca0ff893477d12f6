/*
 * Leaves the current game mode, waits for the village and then highlights one segment there.
 */
#include "Features/BuildMode/PipoPlacement/Session/ExitAndVisitSegmentService.h"

#include "Base/Types/KeySets.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Travel/Focus/SegmentHighlightService.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

namespace {

// Goes on when the mode and its services have ended.
Task<> LeaveAndHighlightAsync(SegmentHighlightService& highlights, GameEventBus& gameEventBus,
                              IGameModeExit& gameModeExit, SegmentGuid segmentGuid) {
    CompletionSource<> arrival;
    // Subscribed before the exit is requested, or an arrival reported during RequestExit would be
    // missed.
    const Subscription arriving = gameEventBus.OnGameModeChanged.Subscribe([&arrival](const GameModeKey& key) {
        if (key == GameModeKeys::MyVillage) arrival.TrySetResult();
    });
    gameModeExit.RequestExit();
    co_await arrival.GetTask();
    co_await highlights.HighlightAsync(segmentGuid);
}

}

Task<> ExitAndVisitSegmentService::VisitAsync(SegmentGuid segmentGuid) {
    // Hands over the references and not this, so the task can go on without the service.
    return LeaveAndHighlightAsync(_highlights, _gameEventBus, _gameModeExit, segmentGuid);
}

}
