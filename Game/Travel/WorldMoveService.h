#pragma once

#include <functional>
#include <optional>

#include "Base/Geometry/CellAddress.h"
#include "Engine/Core/Event.h"
#include "Engine/Tasks/Task.h"
#include "Game/Travel/Fwd.h"

namespace Nimb::Game {

// Takes the player to a place that the present world does not reach. First the world is shut down, then another one is
// entered at the destination, with a still camera until the new mode has its own. One that fails lets go of all that it
// holds.
//
// Whoever wants to go somewhere calls one of the first three, which do all of it. He has read before whatever may fail,
// and covers the screen meanwhile:
//     co_await _cover.PlayEnterAsync([=, this] { return _moves.GoToSingleVillageAsync(address, start); });
// He belongs to the scene, since the old mode ends on the way with all that is its own.
class WorldMoveService : public Object {
public:
    // Starts the mode at the destination.
    using StartGameMode = std::function<Task<>()>;

    WorldMoveService(GameModeManager& gameModes, WorldManager& worlds, const ICoordTranslator& coords,
                     VillageTransitionSystemActiveFlag& transitionFlag, WorldOriginChangeService& origins,
                     CameraSystem& cameraSystem, GlobalStreamerState& streamerState,
                     IVillageRoamingStartService& villages, const VillageRecord& ownVillage, const LoginResult& login)
        : _gameModes(gameModes),
          _worlds(worlds),
          _coords(coords),
          _transitionFlag(transitionFlag),
          _origins(origins),
          _cameraSystem(cameraSystem),
          _streamerState(streamerState),
          _villages(villages),
          _ownVillage(ownVillage),
          _login(login) {}

    // These wait for one another, so that no start may wait for a move. One that fails ends at home, and then throws.
    // To a village among its neighbours:
    Task<> GoToVillageAsync(CellAddress address, IslandTitle island, StartGameMode start);
    // To one that stands alone, also from another such. Its mode builds it by GameModePlugin_SingleVillage.
    Task<> GoToSingleVillageAsync(CellAddress address, StartGameMode start);
    // From anywhere, without asking the server. The camera goes to the signature building, or to one of the given kind.
    // Whoever asks on the way home waits for that one.
    Task<> GoHomeAsync(std::optional<BuildingKey> focus = {});
    // A mode that fails to start meanwhile is their affair.
    bool IsOnTheWay() const { return _isOnTheWay; }
    // The player is nowhere then.
    Event<const std::exception_ptr&> OnHomeFailed;

    // Whether the player can go there without leaving the present world.
    bool IsInReach(const CellAddress& address) const;
    Task<> SetEnvironmentWithShutDownWorldAsync();

    // Enters the player's village. What is held stays until CompleteWithoutGameModeChange.
    Task<> SetupCameraWorldGameModeAsync(CellAddress address, IslandTitle island);
    void CompleteWithoutGameModeChange() { Release(); }

    Task<> CompleteWithStartGameModeAsync(CellAddress address, IslandTitle island, StartGameMode startGameMode,
                                          WorldType worldType);

private:
    Task<> MoveAsync(StartGameMode enter);
    Task<> EnterVillageAsync(CellAddress address, IslandTitle island, StartGameMode start);
    Task<> EnterSingleVillageAsync(CellAddress address, StartGameMode start);
    Task<> EnterHomeAsync(std::optional<BuildingKey> focus);
    Task<> ReturnHomeAsync();
    Subscription HoldWorld();

    void HoldCameraAt(const FCell2& cell);
    Task<> EnterRoamingAsync(CellAddress address, StartGameMode startGameMode);
    Task<> EnterExploreAsync(CellAddress address, StartGameMode startGameMode);
    void Release();

    GameModeManager& _gameModes;
    WorldManager& _worlds;
    const ICoordTranslator& _coords;
    VillageTransitionSystemActiveFlag& _transitionFlag;
    WorldOriginChangeService& _origins;
    CameraSystem& _cameraSystem;
    GlobalStreamerState& _streamerState;
    IVillageRoamingStartService& _villages;
    const VillageRecord& _ownVillage;
    const LoginResult& _login;
    bool _isOnTheWay = false;
    Task<> _wayHome;
    // From the end of the old world until the new one has its mode.
    bool _isBetweenWorlds = false;
    bool _isHolding = false;
    // Its place in the mixer.
    std::optional<int> _virtualCameraIndex;
};

}
