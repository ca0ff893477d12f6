/*
 * Passes the events of a room connection on to the game played over it, and starts that game as
 * server, host or client. A connection can exist before its game does, so the handlers test _game
 * and drop what comes too early. Errors are only logged. A client connects first and gets its game
 * later, and the connect event is then repeated for it.
 */
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkManager.h"

#include <fmt/format.h>

#include "Base/Types/DebugLogger.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rooms/RoomHandlers.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayManager.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger connectionLogger("MultiPlayNetworkManager");

const RegisterComponent<MultiPlayNetworkManager> registeredNetworkManager;

void LogRoomError(std::string_view event, RoomError error, const std::string& reason) {
    connectionLogger.Error(fmt::format("{} - {} : {}", event, EnumName(error), reason));
}

}

void MultiPlayNetworkManager::Describe(ComponentRecord<MultiPlayNetworkManager>& record) {
    record.Extends<RoomManager>();
}

void MultiPlayNetworkManager::ConnectGameByClient(const std::string& ip, std::optional<std::uint16_t> port) {
    NetworkAddress = ip;
    // Without a port, the one already set stays in force.
    if (port) Port = *port;
    StartClient();
}

void MultiPlayNetworkManager::StartGameByServer(MultiPlayManager& game) {
    // _game is set after this call, so events raised while the server starts do not reach this
    // game through the handlers. OnStartServer is therefore called by hand, once the game has
    // started.
    StartServer();
    _game = game;
    game.StartGame(MultiPlayType::Server);
    game.OnStartServer();
}

void MultiPlayNetworkManager::StartGameByHost(MultiPlayManager& game) {
    StartHost();
    _game = game;
    game.StartGame(MultiPlayType::Host);
    game.OnStartServer();
}

void MultiPlayNetworkManager::StartGameByClient(MultiPlayManager& game) {
    // Tested before _game is set, so a failed start does not attach the game to a dead connection.
    if (!IsClientConnected()) throw InvalidOperationException("The connection with the room was lost.");
    _game = game;
    game.StartGame(MultiPlayType::Client);
    // The real event came while _game was still null, and OnClientConnect dropped it.
    game.OnClientConnect();
}

void MultiPlayNetworkManager::OnStopServer() {
    if (_game) _game->OnStopServer();
}
void MultiPlayNetworkManager::OnServerAddPlayer(RoomConnection& connection) {
    if (_game) _game->OnServerAddPlayer(connection);
}
void MultiPlayNetworkManager::OnServerDisconnect(RoomConnection& connection) {
    RoomManager::OnServerDisconnect(connection);
    if (_game) _game->OnServerDisconnect(connection);
}
void MultiPlayNetworkManager::OnServerError(RoomError error, const std::string& reason) {
    LogRoomError("OnServerError", error, reason);
}
void MultiPlayNetworkManager::OnClientConnect() {
    if (_game) _game->OnClientConnect();
}
void MultiPlayNetworkManager::OnClientDisconnect() {
    // An attempt that never got through is not reported to the game as a lost connection.
    if (_game && IsClientConnected()) _game->OnClientDisconnect();
}
void MultiPlayNetworkManager::OnStopClient() {
    if (_game) _game->OnStopClient();
}
void MultiPlayNetworkManager::OnClientError(RoomError error, const std::string& reason) {
    LogRoomError("OnClientError", error, reason);
}

}
