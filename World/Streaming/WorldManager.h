#pragma once

#include <optional>

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

enum class WorldType { Roaming, Explore };

// Switches between the world of villages and the island seen from far above. Only one of them is there at a time: exit
// the current one before the other is entered.
class WorldManager : public Object {
public:
    WorldManager(Container& container, Named<World, "WorldRoaming"> roamingWorld,
                 Named<Transform, "WorldRoaming"> roamingRoot, Named<Transform, "WorldRoot"> worldRoot,
                 Named<Transform, "MyVillageRoot"> myVillageRoot, Named<Transform, "MyVillagePinRoot"> myVillagePinRoot,
                 Named<World, "WorldExplore"> exploreWorld, Named<Transform, "WorldExplore"> exploreRoot,
                 GameEventBus& gameEventBus);

    std::optional<WorldType> CurrentWorldType() const { return _currentWorldType; }

    // Shows the world and starts to stream it.
    Task<CellStreamer*> EnterRoamingAsync();
    Task<VillageExploreStreamer*> EnterExploreAsync();
    // Destroy everything that stands in the world. Nothing happens to an empty one.
    void ExitRoaming();
    void ExitExplore();
    Task<> ExitCurrentWorld();

    void SetRoamingActive(bool isActive);
    // Without what belongs to the player's own village.
    void ShowWorldRoaming(bool isShown);

private:
    void SetRootsActive(bool isActive);
    template <class Streamer>
    Task<Streamer*> StartStreamerAsync(std::string key);

    Container& _container;
    World& _roamingWorld;
    World& _exploreWorld;
    Handle<Transform> _roamingRoot, _worldRoot, _myVillageRoot, _myVillagePinRoot, _exploreRoot;
    GameEventBus& _gameEventBus;
    std::optional<WorldType> _currentWorldType;
    // Counts them, since a world may be entered again while its streamer is still being loaded.
    int _visit = 0;
};

}
