/*
 * Starts and stops the room server and client of one component and turns their events into its
 * virtual hooks. StartServer and StartClient call Stop first, which drops all subscriptions
 * together, so a restart does not leave hooks connected twice. StartHost starts the server and
 * then adds a client on top of it, with no Stop in between.
 */
#include "Engine/Rooms/RoomManager.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rooms/RoomClient.h"
#include "Engine/Rooms/RoomServer.h"
#include "Engine/Rooms/RoomSocket.h"

namespace Nimb::Engine {

namespace {

Handle<RoomManager> running;

}

RoomManager::RoomManager() = default;
RoomManager::~RoomManager() = default;

void RoomManager::Describe(ComponentRecord<RoomManager>& record) {
    using Self = RoomManager;
    record.Fields<&Self::NetworkAddress, &Self::Port, &Self::TimeoutMilliseconds, &Self::MostConnections>();
}

RoomManager* RoomManager::Running() { return running.Get(); }

void RoomManager::StartServer() {
    Stop();
    _server = std::make_unique<RoomServer>(static_cast<std::uint16_t>(Port), MostConnections, TimeoutMilliseconds);
    _subscriptions += _server->PlayerWanted.Subscribe([this](RoomConnection& client) { OnServerAddPlayer(client); });
    _subscriptions += _server->Disconnected.Subscribe([this](RoomConnection& client) { OnServerDisconnect(client); });
    _subscriptions +=
        _server->Failed.Subscribe([this](RoomError error, const std::string& reason) { OnServerError(error, reason); });
    // Set before the hook, so that Running() already gives this manager inside OnStartServer.
    running = this;
    OnStartServer();
}

void RoomManager::StartHost() {
    StartServer();
    Open(std::make_unique<RoomClient>(*_server));
}

void RoomManager::StartClient() {
    Stop();
    try {
        // If the client cannot be made, Open is not entered, so no client is kept and the manager
        // does not become the running one.
        Open(std::make_unique<RoomClient>(NetworkAddress, static_cast<std::uint16_t>(Port), TimeoutMilliseconds));
    } catch (const IoException& error) {
        OnClientError(RoomError::UnknownHost, error.Message());
    }
}

void RoomManager::Open(std::unique_ptr<RoomClient> client) {
    _client = std::move(client);
    _subscriptions += _client->Connected.Subscribe([this] { OnClientConnect(); });
    _subscriptions += _client->Disconnected.Subscribe([this] { HandleDisconnected(); });
    running = this;
}

void RoomManager::HandleDisconnected() {
    // OnClientError may destroy this component, so the handle is asked again before the second
    // hook.
    const Handle<RoomManager> self(this);
    if (!IsClientConnected()) OnClientError(RoomError::Timeout, "The server does not answer.");
    if (self) OnClientDisconnect();
}

void RoomManager::Stop() {
    if (_client) {
        OnStopClient();
        _client.reset();
    }
    if (_server) {
        OnStopServer();
        _server.reset();
    }
    _subscriptions.Dispose();
    // Another manager may have started since, and then it stays the running one.
    if (running == this) running = nullptr;
}

bool RoomManager::IsClientConnected() const { return _client && _client->IsConnected(); }

void RoomManager::OnServerDisconnect(RoomConnection& connection) { _server->DestroyObjectsOf(connection); }

}
