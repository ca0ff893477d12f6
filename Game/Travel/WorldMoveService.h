#pragma once

#include <functional>
#include <optional>

#include "Base/Geometry/CellAddress.h"
#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Game/Travel/Fwd.h"

namespace Nimb::Game {

// Takes the player to a place that the present world does not reach. First the world is shut down, then another one is
// entered at the destination, with a still camera until the new mode has its own. One move at a time; one that fails
// lets go of all that it holds.
class WorldMoveService : public Object {
public:
    using StartGameMode = std::function<Task<>()>;

    WorldMoveService(GameModeManager& gameModes, WorldManager& worlds, const ICoordTranslator& coords,
                     VillageTransitionSystemActiveFlag& transitionFlag, WorldOriginChangeService& origins,
                     CameraSystem& cameraSystem)
        : _gameModes(gameModes),
          _worlds(worlds),
          _coords(coords),
          _transitionFlag(transitionFlag),
          _origins(origins),
          _cameraSystem(cameraSystem) {}

    // Whether the villages are there, and not the island from above.
    bool IsAmongVillages() const;
    Task<> SetEnvironmentWithShutDownWorldAsync();

    // Enters the player's village. What is held stays until CompleteWithoutGameModeChange.
    Task<> SetupCameraWorldGameModeAsync(CellAddress address, IslandTitle island);
    void CompleteWithoutGameModeChange() { Release(); }

    Task<> CompleteWithStartGameModeAsync(CellAddress address, IslandTitle island, StartGameMode startGameMode,
                                          WorldType worldType);

private:
    void HoldCameraAt(const CellAddress& address, const IslandTitle& island);
    Task<> EnterRoamingAsync(CellAddress address, StartGameMode startGameMode);
    Task<> EnterExploreAsync(CellAddress address, StartGameMode startGameMode);
    void Release();

    GameModeManager& _gameModes;
    WorldManager& _worlds;
    const ICoordTranslator& _coords;
    VillageTransitionSystemActiveFlag& _transitionFlag;
    WorldOriginChangeService& _origins;
    CameraSystem& _cameraSystem;
    bool _isHolding = false;
    // Its place in the mixer.
    std::optional<int> _virtualCameraIndex;
};

}
