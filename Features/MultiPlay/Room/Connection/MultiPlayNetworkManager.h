#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "Engine/Rooms/RoomManager.h"
#include "Features/MultiPlay/Room/Fwd.h"

namespace Nimb::Game {

// The connection with a room. A player has it before his game shows the room, and it ends with the mode that takes it
// over.
class MultiPlayNetworkManager : public RoomManager {
public:
    // Whether there is an answer turns out in the course of the next frames.
    void ConnectGameByClient(const std::string& ip, std::optional<std::uint16_t> port);

    // Each begins the game. The last one throws an InvalidOperationException when the connection was lost meanwhile.
    void StartGameByServer(MultiPlayManager& game);
    void StartGameByHost(MultiPlayManager& game);
    void StartGameByClient(MultiPlayManager& game);

    static void Describe(ComponentRecord<MultiPlayNetworkManager>& record);

protected:
    void OnStopServer() override;
    void OnServerAddPlayer(RoomConnection& connection) override;
    void OnServerDisconnect(RoomConnection& connection) override;
    void OnServerError(RoomError error, const std::string& reason) override;
    void OnClientConnect() override;
    void OnClientDisconnect() override;
    void OnStopClient() override;
    void OnClientError(RoomError error, const std::string& reason) override;

private:
    // Null until the game begins.
    Handle<MultiPlayManager> _game;
};

}
