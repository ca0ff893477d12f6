/*
 * Declares how the player learns what is on a cell known by its address alone, and the two
 * controllers that keep him informed. UnknownVillageModeStarter asks the island map and the cell
 * repository, then leaves an occupied village to ISomeoneVillageModeStarter. The controllers are
 * bound in the container of their own mode, and both do without the top left group if there is
 * none.
 */
#pragma once

#include "Base/Geometry/CellAddress.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Cancellation.h"
#include "Game/Modes/IGameModePlugin.h"
#include "Game/Openers/Hud.h"
#include "Game/Roaming/Fwd.h"
#include "Network/World/CellSimpleRepo.h"
#include "Network/World/IIslandMap.h"

namespace Nimb::Game {

struct IUnknownVillageModeStarter {
    virtual ~IUnknownVillageModeStarter() = default;
    virtual Task<> StartAsync(GCell2 cell, bool focus, CancellationToken token) = 0;
};

// Finds out who lives on a cell, and starts the mode for it. The player waits in a mode of its own meanwhile.
class UnknownVillageModeStarter : public Object, public IUnknownVillageModeStarter {
public:
    using Interfaces = Types<IUnknownVillageModeStarter>;

    UnknownVillageModeStarter(GameModeManager& gameModeManager, const Network::IIslandMap& islandMap,
                              Network::ICellSimpleRepo& cellSimpleRepo, ISomeoneVillageModeStarter& someoneVillage,
                              const RoamingModeCameraHandlerProvider& cameraHandlerProvider)
        : _gameModeManager(gameModeManager),
          _islandMap(islandMap),
          _cellSimpleRepo(cellSimpleRepo),
          _someoneVillage(someoneVillage),
          _cameraHandlerProvider(cameraHandlerProvider) {}

    Task<> StartAsync(GCell2 cell, bool focus, CancellationToken token) override;

private:
    // Empty when the server does not tell.
    Task<std::optional<Protocol::CellSimple>> AskAsync(GCell2 cell);
    // Rethrows the failure of the visit even after it has put an empty cell mode in place of the
    // waiting one.
    Task<> VisitAsync(Protocol::CellSimple cell, bool focus, CancellationToken token);
    // Moves the camera first if asked to, then refreshes the running empty cell mode or starts a
    // new one.
    Task<> StartEmptyCellModeAsync(GCell2 cell, EmptyCellType emptyCellType, bool focus, CancellationToken token);
    Task<> StartUnknownWaitingModeAsync(CancellationToken token);
    bool IsIn(const GameModeKey& key) const;

    GameModeManager& _gameModeManager;
    const Network::IIslandMap& _islandMap;
    Network::ICellSimpleRepo& _cellSimpleRepo;
    ISomeoneVillageModeStarter& _someoneVillage;
    const RoamingModeCameraHandlerProvider& _cameraHandlerProvider;
};

// Tells the player what he sees instead of a village. From one empty cell to the next, only that changes.
class EmptyCellGameModeController : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    // The type is copied out of the argument, as Refresh overwrites it later.
    EmptyCellGameModeController(Optional<ITopLeftGroupManager> topLeftGroupManager, const EmptyCellType& emptyCellType)
        : _topLeftGroupManager(topLeftGroupManager), _emptyCellType(emptyCellType) {}

    // Raised at the end of Refresh, when Type gives the new value already. The first start of the
    // mode does not raise it.
    Event<> OnRefreshed;

    EmptyCellType Type() const { return _emptyCellType; }
    void Refresh(EmptyCellType emptyCellType);
    void OnAfterGameModeStart() override;
    void OnBeforeGameModeExit() override;

private:
    const Optional<ITopLeftGroupManager> _topLeftGroupManager;
    EmptyCellType _emptyCellType;
    // Given by Show and handed back on hiding. Without a manager it stays 0 and is not used.
    int _topLeftGroupToken = 0;
};

// Keeps no token, unlike the empty cell controller, and so hides nothing on exit.
class UnknownWaitingGameModeController : public Object, public IGameModePlugin {
public:
    using Interfaces = Types<IGameModePlugin>;

    explicit UnknownWaitingGameModeController(Optional<ITopLeftGroupManager> topLeftGroupManager)
        : _topLeftGroupManager(topLeftGroupManager) {}
    // Stays until the next mode shows something else.
    void OnAfterGameModeStart() override {
        if (_topLeftGroupManager) _topLeftGroupManager->ShowOtherUserWaiting();
    }

private:
    const Optional<ITopLeftGroupManager> _topLeftGroupManager;
};

}
