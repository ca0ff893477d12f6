/*
 * Declares the way out of the mode to one building in the village: an interface with a single
 * asynchronous call, and the service that fulfils it with the exit, the event bus and the
 * highlights it is given.
 */
#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/BuildMode/PipoPlacement/Fwd.h"
#include "Model/Events/Fwd.h"

namespace Nimb::Game {

class SegmentHighlightService;
struct IGameModeExit;

struct IExitAndVisitSegmentService {
    virtual ~IExitAndVisitSegmentService() = default;
    // Leaves the mode as it is, and ends when the player has seen the building in his village.
    virtual Task<> VisitAsync(SegmentGuid segmentGuid) = 0;
};

class ExitAndVisitSegmentService : public Object, public IExitAndVisitSegmentService {
public:
    using Interfaces = Types<IExitAndVisitSegmentService>;

    ExitAndVisitSegmentService(SegmentHighlightService& highlights, GameEventBus& gameEventBus,
                               IGameModeExit& gameModeExit)
        : _highlights(highlights), _gameEventBus(gameEventBus), _gameModeExit(gameModeExit) {}

    Task<> VisitAsync(SegmentGuid segmentGuid) override;

private:
    // None of the three is owned. The running task keeps using them, so they must outlive it.
    SegmentHighlightService& _highlights;
    GameEventBus& _gameEventBus;
    IGameModeExit& _gameModeExit;
};

}
