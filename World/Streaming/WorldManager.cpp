#include "World/Streaming/WorldManager.h"

#include "Base/Scenes/Containers.h"
#include "Base/Scenes/SceneUtils.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Entities/World.h"
#include "Engine/Tasks/Await.h"
#include "Model/Events/GameEventBus.h"
#include "World/Streaming/CellStreamer.h"
#include "World/Streaming/CellStreamerInstaller.h"

namespace Nimb::Game {

WorldManager::WorldManager(Container& container, Named<Engine::World, "WorldRoaming"> roamingWorld,
                           Named<Transform, "WorldRoaming"> roamingRoot, Named<Transform, "WorldRoot"> worldRoot,
                           Named<Transform, "MyVillageRoot"> myVillageRoot,
                           Named<Transform, "MyVillagePinRoot"> myVillagePinRoot, GameEventBus& gameEventBus)
    : _container(container),
      _roamingWorld(*roamingWorld),
      _roamingRoot(*roamingRoot),
      _worldRoot(*worldRoot),
      _myVillageRoot(*myVillageRoot),
      _myVillagePinRoot(*myVillagePinRoot),
      _gameEventBus(gameEventBus) {
    AddStreamerTemplates(AssetCatalog::Instance());
}

Task<CellStreamer*> WorldManager::EnterRoamingAsync() {
    _currentWorldType = WorldType::Roaming;
    SetRootsActive(true);
    const SceneObject* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>("CellStreamer");
    co_await NextFrame();
    if (!IsAlive()) throw OperationCancelledException();
    co_return InstantiateTemplate2(_container, *original).GetComponent<CellStreamer>();
}

void WorldManager::ExitRoaming() {
    _gameEventBus.BeforeExitRoaming();
    _currentWorldType.reset();
    SetRootsActive(false);
    EmptyRoamingWorld();
    if (const auto* installer = SceneUtils::FindRootObjectOfType<CellStreamerInstaller>())
        DestroyImmediate(&installer->Owner());
}

Task<> WorldManager::ExitCurrentWorld() {
    if (_currentWorldType == WorldType::Roaming) {
        ExitRoaming();
    } else {
        ShowWorldRoaming(false);
        EmptyRoamingWorld();
    }
    co_return;
}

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

// The systems clean up behind the entities in one more update.
void WorldManager::EmptyRoamingWorld() {
    EntityManager& entities = _roamingWorld.Entities();
    entities.DestroyEntities(EntityQuery(entities, {}));
    _roamingWorld.Update();
}

}
