#pragma once

#include <deque>
#include <map>
#include <memory>

#include "Engine/Core/Event.h"
#include "Engine/Rooms/RoomConnection.h"
#include "Engine/Rooms/RoomHandlers.h"

namespace Nimb::Engine {

// The end of a room that all clients are connected with. It owns the truth about the network objects.
class RoomServer : public Object {
public:
    // Listens from now on; port 0 takes a free one. Throws an IoException.
    RoomServer(std::uint16_t port, int mostConnections, int timeoutMilliseconds);
    ~RoomServer() override;

    std::uint16_t Port() const;
    // Clients are ready only once they have a player, so that nobody listens whom the game has not let in.
    bool IsForPlayersAlone = false;

    Event<RoomConnection&> Connected;
    // A client that is ready asks for its player, which SetPlayer gives it.
    Event<RoomConnection&> PlayerWanted;
    // The connection is still known, but cannot be sent anything.
    Event<RoomConnection&> Disconnected;
    // A client sent nonsense. It is disconnected.
    Event<RoomError, const std::string&> Failed;

    // Null when there is none.
    RoomConnection* Find(int connection) const;
    std::vector<RoomConnection*> Connections() const;
    // In the course of the following frames.
    void Disconnect(RoomConnection& connection);
    // What most games do when a client is gone.
    void DestroyObjectsOf(const RoomConnection& connection);

    template <class Message>
    void Handle(std::function<void(RoomConnection&, const Message&)> handle) {
        _handlers.Set<Message>(std::move(handle));
    }
    template <class Message>
    void Unhandle() {
        _handlers.Remove<Message>();
    }
    template <class Message>
    void Send(const RoomConnection& connection, const Message& message) {
        SendData(connection, _handlers.Pack(message));
    }
    // Also to a host's own client.
    template <class Message>
    void SendToReady(const Message& message) {
        SendToReady(_handlers.Pack(message), nullptr);
    }

    // All ready clients get a copy. Destroying the object destroys theirs.
    void Spawn(NetworkObject& object, const RoomConnection* owner = nullptr);
    void SetPlayer(RoomConnection& connection, NetworkObject& player);

    // Receives, and sends what has changed. The frame loop does it once a frame.
    void Receive();
    void SendChanges();

private:
    friend class NetworkObject;
    friend class RemoteCallBase;
    friend class RoomClient;

    void SendData(const RoomConnection& connection, std::vector<std::uint8_t> data);
    void SendToReady(const std::vector<std::uint8_t>& data, const RoomConnection* except);
    void Open(int connection);
    void Close(int connection);
    void Take(int connection, std::span<const std::uint8_t> data);
    void TakeMessage(RoomConnection& connection, WireReader& reader);
    void MakeReady(RoomConnection& connection);
    void TakeChanges(const RoomConnection& connection, WireReader& reader);
    void TakeCall(const RoomConnection& connection, WireReader& reader);
    void Begin(NetworkObject& object, const RoomConnection* owner, bool isPlayer);
    void SendSpawn(const RoomConnection& connection, NetworkObject& object);
    NetworkBehaviour* FindBehaviour(const RoomConnection& connection, std::uint32_t id, std::size_t index) const;
    void Forget(const NetworkObject& object);

    std::unique_ptr<RoomSocket> _socket;
    std::map<int, Owned<RoomConnection>> _connections;
    std::map<std::uint32_t, NetworkObject*> _objects;
    std::uint32_t _lastObject = 0;
    RoomHandlers<RoomConnection&> _handlers;
    // The client in this process.
    Engine::Handle<RoomClient> _local;
    std::deque<std::vector<std::uint8_t>> _fromLocal;
    Subscriptions _steps;
};

}
