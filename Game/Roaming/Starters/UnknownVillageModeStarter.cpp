/*
 * Turns a cell address into a mode. A cell that cannot hold a village gets the empty cell mode at
 * once; for any other the waiting mode starts, the server is asked, and the answer leads either to
 * a visit or to an empty cell with its reason. The controller at the end shows that reason and
 * swaps it when the running mode is used again.
 */
#include "Game/Roaming/Starters/UnknownVillageModeStarter.h"

#include "Base/Types/KeySets.h"
#include "Engine/Core/Log.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Modes/RoamingModeCameraHandlerProvider.h"
#include "Game/Roaming/Plugins/CameraPlugins.h"
#include "Game/Roaming/Plugins/VillagePlugins.h"
#include "Game/Roaming/Starters/SomeoneVillageModeStarter.h"

namespace Nimb::Game {

// The key alone does not tell, since a start that was cancelled leaves its key behind without an
// activity.
bool UnknownVillageModeStarter::IsIn(const GameModeKey& key) const {
    return _gameModeManager.CurrentGameModeKey() == key && _gameModeManager.HasActivity();
}

Task<> UnknownVillageModeStarter::StartAsync(GCell2 cell, bool focus, CancellationToken token) {
    if (!_islandMap.IsVillage(cell)) {
        co_return co_await StartEmptyCellModeAsync(cell, EmptyCellType::Wasteland, focus, token);
    }
    co_await StartUnknownWaitingModeAsync(token);
    // No token goes along with the question, so cancellation is checked after the answer, before
    // it can start another mode.
    const auto summary = co_await AskAsync(cell);
    token.ThrowIfRequested();
    if (summary && summary->Owner) co_return co_await VisitAsync(*summary, focus, token);
    // A summary that gets this far has no owner, so it means EmptyVillage, and nullopt means
    // NetworkFailure.
    const auto type = summary ? EmptyCellType::EmptyVillage : EmptyCellType::NetworkFailure;
    co_await StartEmptyCellModeAsync(cell, type, focus, token);
}

Task<> UnknownVillageModeStarter::VisitAsync(Protocol::CellSimple cell, bool focus, CancellationToken token) {
    // A catch block cannot contain co_await, so the exception is kept, the empty cell mode is
    // started after the block, and the caller still gets the original error.
    std::exception_ptr error;
    try {
        co_return co_await _someoneVillage.StartAsync(cell, focus, true, token);
    } catch (...) {
        error = std::current_exception();
    }
    // Or the player would wait for the owner for good.
    if (IsAlive() && !token.IsRequested() && IsIn(GameModeKeys::UnknownWaiting)) {
        // Reached only while the waiting mode is still up, so a mode that has begun in the
        // meantime is not replaced.
        co_await StartEmptyCellModeAsync(cell.Coord(), EmptyCellType::NetworkFailure, focus, token);
    }
    std::rethrow_exception(error);
}

// A summary is passed on, a missing one becomes a blank summary, and an exception is logged and
// becomes nullopt.
Task<std::optional<Protocol::CellSimple>> UnknownVillageModeStarter::AskAsync(GCell2 cell) {
    try {
        // Nobody lives on a cell of which the server tells nothing.
        co_return (co_await _cellSimpleRepo.GetAsync(cell)).value_or(Protocol::CellSimple());
    } catch (...) {
        Log::Exception(std::current_exception(), this);
    }
    co_return std::nullopt;
}

Task<> UnknownVillageModeStarter::StartEmptyCellModeAsync(GCell2 cell, EmptyCellType emptyCellType, bool focus,
                                                          CancellationToken token) {
    if (focus) _cameraHandlerProvider.SetRootPosition(cell.Center());
    // A running empty cell mode is kept and told the new reason. Cells that may hold a village go
    // through the waiting mode first, so this is the way of a wasteland cell: from EmptyVillage to
    // Wasteland no new environment is made.
    if (IsIn(GameModeKeys::EmptyCell)) {
        Container& running = _gameModeManager.CurrentGameModeEnvironment()->DiContainer();
        running.Resolve<EmptyCellGameModeController>().Refresh(emptyCellType);
        co_return;
    }
    const auto environment = _gameModeManager.CreateEnvironment(GameModeKeys::EmptyCell);
    GameModePlugin_CameraOwnershipScope::Bind(environment->DiContainer(), _cameraHandlerProvider.CameraHandler());
    environment->DiContainer().BindInterfacesAndSelfSingle<EmptyCellGameModeController>().WithArguments(emptyCellType);
    environment->DiContainer().BindInterfacesSingle<GameModePlugin_ExitOnBackKey>();
    co_await _gameModeManager.StartAsync(environment, token);
}

Task<> UnknownVillageModeStarter::StartUnknownWaitingModeAsync(CancellationToken token) {
    // A second question asked while the first still waits uses the same mode.
    if (IsIn(GameModeKeys::UnknownWaiting)) co_return;
    const auto environment = _gameModeManager.CreateEnvironment(GameModeKeys::UnknownWaiting);
    environment->DiContainer().BindInterfacesAndSelfSingle<UnknownWaitingGameModeController>();
    environment->DiContainer().BindInterfacesSingle<GameModePlugin_ExitOnBackKey>();
    GameModePlugin_CameraOwnershipScope::Bind(environment->DiContainer(), _cameraHandlerProvider.CameraHandler());
    co_await _gameModeManager.StartAsync(environment, token);
}

void EmptyCellGameModeController::OnAfterGameModeStart() {
    if (_topLeftGroupManager) _topLeftGroupToken = _topLeftGroupManager->Show(_emptyCellType);
}
void EmptyCellGameModeController::OnBeforeGameModeExit() {
    // What is shown already stays for the next mode to replace.
    if (!_topLeftGroupManager || !_topLeftGroupManager->NeedUpdate(_emptyCellType)) return;
    _topLeftGroupManager->HideAndClear(_topLeftGroupToken);
}
void EmptyCellGameModeController::Refresh(EmptyCellType emptyCellType) {
    // Needs the old type and token, so it comes before they are replaced. The event comes last, so
    // that its listeners find the new type.
    OnBeforeGameModeExit();
    _emptyCellType = emptyCellType;
    OnAfterGameModeStart();
    OnRefreshed();
}

}
