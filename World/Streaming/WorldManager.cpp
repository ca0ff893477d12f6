/*
 * Turns the roaming world and the explore view on and off by showing their scene roots, starting a
 * streamer from a template and later destroying what was built. Entering sets the current type at
 * once, but the streamer comes after an asynchronous load, so the type and the visit counter are
 * checked again before it is created. Leaving clears the type, which also makes a load that is
 * still running give up.
 */
#include "World/Streaming/WorldManager.h"

#include "Base/Scenes/Containers.h"
#include "Base/Scenes/SceneUtils.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Entities/World.h"
#include "Engine/Tasks/Await.h"
#include "Model/Events/GameEventBus.h"
#include "World/Streaming/CellStreamer.h"
#include "World/Streaming/CellStreamerInstaller.h"
#include "World/Streaming/Explore/VillageExploreStreamer.h"

namespace Nimb::Game {

namespace {

// The systems clean up behind the entities in one more update.
void Empty(World& world) {
    EntityManager& entities = world.Entities();
    entities.DestroyEntities(EntityQuery(entities, {}));
    world.Update();
}

// Finds the streamer by its installer on a root object and does nothing if there is none, as when
// the world is left during the load. It is destroyed immediately, so the steps that follow in the
// caller no longer meet it.
template <class Installer>
void DestroyStreamer() {
    if (const auto* installer = SceneUtils::FindRootObjectOfType<Installer>()) DestroyImmediate(&installer->Owner());
}

}

WorldManager::WorldManager(Container& container, Named<Engine::World, "WorldRoaming"> roamingWorld,
                           Named<Transform, "WorldRoaming"> roamingRoot, Named<Transform, "WorldRoot"> worldRoot,
                           Named<Transform, "MyVillageRoot"> myVillageRoot,
                           Named<Transform, "MyVillagePinRoot"> myVillagePinRoot,
                           Named<Engine::World, "WorldExplore"> exploreWorld,
                           Named<Transform, "WorldExplore"> exploreRoot, GameEventBus& gameEventBus)
    : _container(container),
      _roamingWorld(*roamingWorld),
      _exploreWorld(*exploreWorld),
      _roamingRoot(*roamingRoot),
      _worldRoot(*worldRoot),
      _myVillageRoot(*myVillageRoot),
      _myVillagePinRoot(*myVillagePinRoot),
      _exploreRoot(*exploreRoot),
      _gameEventBus(gameEventBus) {
    AddStreamerTemplates(AssetCatalog::Instance());
}

Task<CellStreamer*> WorldManager::EnterRoamingAsync() {
    _currentWorldType = WorldType::Roaming;
    SetRootsActive(true);
    return StartStreamerAsync<CellStreamer>("CellStreamer");
}

Task<VillageExploreStreamer*> WorldManager::EnterExploreAsync() {
    _currentWorldType = WorldType::Explore;
    _exploreRoot->Owner().SetActive(true);
    return StartStreamerAsync<VillageExploreStreamer>("ExploreStreamer");
}

template <class Streamer>
Task<Streamer*> WorldManager::StartStreamerAsync(std::string key) {
    // Entering, leaving and entering again gives the first load visit 1 and the second visit 2.
    // When the first one ends, a type is set again, but 1 is not 2, so it is cancelled and a
    // single streamer is created.
    const int visit = ++_visit;
    const SceneObject* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>(key);
    co_await NextFrame();
    // The world may have been left meanwhile, and nobody would stop the streamer.
    if (!IsAlive() || !_currentWorldType || visit != _visit) throw OperationCancelledException();
    co_return InstantiateTemplate2(_container, *original).template GetComponent<Streamer>();
}

void WorldManager::ExitRoaming() {
    // Listeners are told first, while the entities, the roots and the current type are still in
    // place.
    _gameEventBus.BeforeExitRoaming();
    _currentWorldType.reset();
    SetRootsActive(false);
    Empty(_roamingWorld);
    DestroyStreamer<CellStreamerInstaller>();
}

void WorldManager::ExitExplore() {
    _currentWorldType.reset();
    // Before the zones that it keeps.
    DestroyStreamer<VillageExploreStreamerInstaller>();
    Empty(_exploreWorld);
    _exploreRoot->Owner().SetActive(false);
}

Task<> WorldManager::ExitCurrentWorld() {
    if (_currentWorldType == WorldType::Roaming) {
        ExitRoaming();
    } else if (_currentWorldType == WorldType::Explore) {
        ExitExplore();
    } else {
        // Modes without a streamer have built something there.
        ShowWorldRoaming(false);
        Empty(_roamingWorld);
    }
    co_return;
}

// Hides or shows the roaming world without leaving it: the entities, the streamer and the current
// type stay, so it can be shown again without a load.
void WorldManager::SetRoamingActive(bool isActive) {
    SetRootsActive(isActive);
    if (const auto* installer = SceneUtils::FindRootObjectOfType<CellStreamerInstaller>()) {
        installer->Owner().SetActive(isActive);
    }
}

void WorldManager::ShowWorldRoaming(bool isShown) {
    _roamingRoot->Owner().SetActive(isShown);
    _worldRoot->Owner().SetActive(isShown);
}

void WorldManager::SetRootsActive(bool isActive) {
    ShowWorldRoaming(isActive);
    _myVillageRoot->Owner().SetActive(isActive);
    _myVillagePinRoot->Owner().SetActive(isActive);
}

}
