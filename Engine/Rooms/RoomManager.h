#pragma once

#include <memory>
#include <string>

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Rooms/Fwd.h"

namespace Nimb::Engine {

// Takes part in a room as its server, as a client, or as both in one process. Games derive from it and override what
// concerns them.
class RoomManager : public Component {
public:
    RoomManager();
    ~RoomManager() override;
    static void Describe(ComponentRecord<RoomManager>& record);

    std::string NetworkAddress = "127.0.0.1";
    // 0 lets the server take a free one.
    int Port = 0;
    int TimeoutMilliseconds = 10000;
    int MostConnections = 100;

    // The one that started last, until it stops.
    static RoomManager* Running();

    // They throw an IoException when the port cannot be had, and stop what ran before.
    void StartServer();
    void StartHost();
    // Connects in the course of the following frames, or never.
    void StartClient();
    void Stop();

    // Null while there is none.
    RoomServer* Server() const { return _server.get(); }
    RoomClient* Client() const { return _client.get(); }
    bool IsServerActive() const { return _server != nullptr; }
    bool IsClientActive() const { return _client != nullptr; }
    bool IsClientConnected() const;

    void OnDestroy() override { Stop(); }

protected:
    virtual void OnStartServer() {}
    virtual void OnStopServer() {}
    virtual void OnServerAddPlayer(RoomConnection&) {}
    // Destroys what belonged to the connection.
    virtual void OnServerDisconnect(RoomConnection& connection);
    virtual void OnServerError(RoomError, const std::string&) {}
    virtual void OnClientConnect() {}
    virtual void OnClientDisconnect() {}
    virtual void OnStopClient() {}
    virtual void OnClientError(RoomError, const std::string&) {}

private:
    void Open(std::unique_ptr<RoomClient> client);
    void HandleDisconnected();

    std::unique_ptr<RoomServer> _server;
    std::unique_ptr<RoomClient> _client;
    Subscriptions _subscriptions;
};

}
