/*
 * Runs one process's part in a room: it starts the game on the connection, creates the objects
 * that arrive over the network and keeps the list of players' characters. StartGame comes first,
 * while a RoomManager is running, since it stores the type on which later steps depend and hooks
 * up the messages. From then on the connection's callbacks are passed to the members and the event
 * bus, and characters come and go through AddPlayer and RemovePlayer. Dispose leaves the play room
 * and ends the subscriptions.
 */
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"

#include <algorithm>

#include "Engine/Objects/Templates.h"
#include "Engine/Rooms/NetworkObject.h"
#include "Engine/Rooms/RoomClient.h"
#include "Engine/Rooms/RoomManager.h"
#include "Engine/Rooms/RoomServer.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayEventBus.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayRootProvider.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayTemplates.h"
#include "Features/MultiPlay/Room/Manager/PlayMapRuntime.h"
#include "Features/MultiPlay/Room/Manager/PlayRoom.h"
#include "Features/MultiPlay/Room/Messages/NetworkWrapMessage.h"
#include "Features/MultiPlay/Room/Messages/RoomNotices.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMembers.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"

namespace Nimb::Game {

// Just stores its arguments, so it needs no connection yet. The mid is copied; what is held by
// reference must outlive this object.
MultiPlayManager::MultiPlayManager(Container& container, const Named<Mid, "PlayerMid">& mid,
                                   MultiPlayEventBus& eventBus, const MultiPlayTemplates& templates,
                                   const MultiPlayRootProvider& root, const PipoControlModeInputModel& input,
                                   PlayRoom& playRoom, Later<MultiPlayMembers> members,
                                   Optional<IPlayMapRuntime> playMap)
    : _container(container),
      _mid(*mid),
      _multiPlayEventBus(eventBus),
      _templates(templates),
      _rootProvider(root),
      _pipoControlModeInputModel(input),
      _playRoom(playRoom),
      _members(members),
      _playMap(playMap) {}

void MultiPlayManager::StartGame(MultiPlayType type) {
    // Set before the message handlers are in place, because sending, publishing and AddPlayer
    // branch on it.
    _type = type;
    _playRoom.Enter(*this);
    if (_playMap) _playMap->InitPlayMap(_pipoControlModeInputModel);
    RoomManager& room = *RoomManager::Running();
    // A host has a server and a client and goes through both parts; a process without a client
    // stops at the return below.
    if (room.Server()) HandleMessages(*room.Server());
    if (!room.Client()) return;
    RegisterTemplates(*room.Client());
    HandleMessages(*room.Client());
    // SetAdmin stores the admin in the room's own process; a client learns of him here.
    _news += Subscribe<ChangeAdminMessage>(
        [this](const ChangeAdminMessage& message, const Mid&) { _adminMid = Mid(message.TargetMid); });
    if (_templates.Controller) {
        Templates::Instantiate(*_templates.Controller, &_rootProvider.Get(), _container);
    }
}

void MultiPlayManager::RegisterTemplates(RoomClient& client) {
    // It stays until the end of the frame, maybe without the services of the room.
    const auto unspawn = [](SceneObject& object) {
        // Switched off first, so that it does not go on running until it is destroyed.
        object.SetActive(false);
        Destroy(&object);
    };
    const auto spawnPipo = [this](Vector3 position, Quaternion rotation) {
        return &MakeAvatar("<Client> " + _templates.Pipo->Name, position, rotation);
    };
    // The position and rotation offered are ignored.
    const auto spawnRoom = [this](Vector3, Quaternion) {
        return &Templates::Instantiate(*_templates.RoomObject, &_rootProvider.Get(), _container);
    };
    // The ids are read from the templates themselves, so both must have a NetworkObject component.
    client.Register(_templates.Pipo->GetComponent<NetworkObject>()->TemplateId, {spawnPipo, unspawn});
    client.Register(_templates.RoomObject->GetComponent<NetworkObject>()->TemplateId, {spawnRoom, unspawn});
}

// It may outlive the mode by the rest of a frame.
void MultiPlayManager::Dispose() {
    _playRoom.Leave(*this);
    _news.Dispose();
    // Unlike in StartGame, the connection may be gone by now, so it is checked.
    RoomManager* room = RoomManager::Running();
    if (room && room->Server()) room->Server()->Unhandle<NetworkWrapMessage>();
    if (!room || !room->Client()) return;
    room->Client()->DestroyObjects();
    room->Client()->Unhandle<NetworkWrapMessage>();
}

SceneObject& MultiPlayManager::MakeAvatar(const std::string& name, Vector3 position, Quaternion rotation) {
    SceneObject& avatar = Templates::Instantiate(*_templates.Pipo, &_rootProvider.Get(), _container);
    avatar.Name = name;
    avatar.GetTransform().SetPositionAndRotation(position, rotation);
    return avatar;
}

void MultiPlayManager::OnStartServer() {
    SceneObject& object = Templates::Instantiate(*_templates.RoomObject, &_rootProvider.Get(), _container);
    // Spawned before the event, so that listeners to OnStartServer find the object in the room.
    RoomManager::Running()->Server()->Spawn(*object.GetComponent<NetworkObject>());
    _multiPlayEventBus.OnStartServer();
}

void MultiPlayManager::OnStopServer() { _multiPlayEventBus.OnStopServer(); }
void MultiPlayManager::OnServerAddPlayer(RoomConnection& connection) { _members->OnServerAddPlayer(connection); }
void MultiPlayManager::OnServerDisconnect(const RoomConnection& connection) {
    _members->OnServerDisconnect(connection);
}

void MultiPlayManager::OnClientConnect() {
    RoomClient& client = *RoomManager::Running()->Client();
    // Ready comes first, as ProcessAsync broadcasts to ready clients alone and others miss what is
    // said.
    client.BecomeReady();
    client.AskForPlayer();
    _multiPlayEventBus.OnStartClient();
}

void MultiPlayManager::OnClientDisconnect() { _multiPlayEventBus.OnDisconnectClient(); }
void MultiPlayManager::OnStopClient() { _multiPlayEventBus.OnStopClient(); }

void MultiPlayManager::AddPlayer(MultiPlayPipoController& player) {
    // Listed first, so that the rules started below and the listeners to OnSpawnedPlayer find him
    // in PlayerPipos.
    _playerPipos.emplace_back(player);
    // The map's rules are there to greet the first one, and begin when he is among the players.
    const bool isRoom = _type != MultiPlayType::Client;
    // The exchange is reached only with a play map and on a server or host, and lets the first
    // player through. The flag is not reset when the room empties, so the rules start once in the
    // life of this object.
    if (_playMap && isRoom && !std::exchange(_isPlayMapStarted, true)) _playMap->StartPlayMap();
    _multiPlayEventBus.OnSpawnedPlayer(player);
}

void MultiPlayManager::RemovePlayer(MultiPlayPipoController& player) {
    // Erased before the event, so that listeners who go through the players no longer meet him.
    // One who is not in the list raises no event, so a second call is silent.
    if (std::erase(_playerPipos, &player) > 0) _multiPlayEventBus.OnUnSpawnedPlayer(player);
}

// Only where the village is shown is it known what stands in the middle of the map.
void MultiPlayManager::StartLocalPlayer(MultiPlayPipoController& player) {
    player.GetTransform().SetPositionAndRotation(_pipoControlModeInputModel.StartPosition,
                                                 _pipoControlModeInputModel.StartRotation);
    // He is already in place when listeners hear of him.
    _multiPlayEventBus.OnCreatedLocalPlayer(player);
}

MultiPlayPipoController* MultiPlayManager::FindMultiPlayPipoController(const Mid& mid) const {
    // Empty handles are passed over and the first match wins. The caller does not own the result.
    for (const Handle<MultiPlayPipoController>& player : _playerPipos) {
        if (player && player->GetMid() == mid) return player.Get();
    }
    return nullptr;
}

}
