#pragma once

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "Engine/Core/Event.h"
#include "Engine/Core/Object.h"
#include "Engine/Rooms/RoomHandlers.h"

namespace Nimb::Engine {

// What a client makes a copy of a network object from. The first gives null when it cannot.
struct SpawnHandlers {
    std::function<SceneObject*(Vector3 position, Quaternion rotation)> Spawn;
    std::function<void(SceneObject&)> Unspawn;
};

// A player's end of a room.
class RoomClient : public Object {
public:
    // Throws an IoException for an unknown host. Whether there is a server turns out later.
    RoomClient(const std::string& host, std::uint16_t port, int timeoutMilliseconds);
    // Within the process of the server, whose objects it shares.
    explicit RoomClient(RoomServer& server);
    ~RoomClient() override;

    Event<> Connected;
    // Also when no connection came about. While they hear of a lost one, IsConnected is still true.
    Event<> Disconnected;
    bool IsConnected() const { return _isConnected; }
    bool IsReady() const { return _isReady; }

    // From now on the room's objects appear.
    void BecomeReady();
    void AskForPlayer();
    NetworkObject* Player() const { return _player.Get(); }

    void Register(const std::string& templateId, SpawnHandlers handlers) {
        _templates[templateId] = std::move(handlers);
    }
    void Unregister(const std::string& templateId) { _templates.erase(templateId); }
    NetworkObject* Find(std::uint32_t id) const;
    // A host's objects belong to its server and stay.
    void DestroyObjects();

    template <class Message>
    void Handle(std::function<void(const Message&)> handle) {
        _handlers.Set<Message>(std::move(handle));
    }
    template <class Message>
    void Unhandle() {
        _handlers.Remove<Message>();
    }
    template <class Message>
    void Send(const Message& message) {
        SendData(_handlers.Pack(message));
    }

    // The server's clock, in seconds, as well as this client knows it. Never goes back; 0 until the server told.
    double Time() const;
    // For how many seconds nothing has come from the server. It answers at least twice a second.
    double Silence() const;

    void Receive();
    void SendChanges();

private:
    friend class NetworkObject;
    friend class RemoteCallBase;
    friend class RoomServer;

    void RunWithFrames();
    // From the server of this process.
    void ReceiveHere();
    void SendData(std::vector<std::uint8_t> data);
    void Open();
    void Close();
    void Take(std::span<const std::uint8_t> data);
    void TakeSpawn(WireReader& reader);
    NetworkObject* Make(const SpawnMessage& message);
    void TakeUnspawn(WireReader& reader);
    void TakeChanges(WireReader& reader);
    void TakeCall(WireReader& reader);
    void TakePong(WireReader& reader);
    void Unspawn(NetworkObject& object);
    void Forget(const NetworkObject& object);

    std::unique_ptr<RoomSocket> _socket;
    Engine::Handle<RoomServer> _server;
    std::deque<std::vector<std::uint8_t>> _fromServer;
    std::map<std::string, SpawnHandlers> _templates;
    std::map<std::uint32_t, NetworkObject*> _objects;
    Engine::Handle<NetworkObject> _player;
    RoomHandlers<> _handlers;
    bool _isConnected = false;
    bool _isReady = false;
    bool _isClosed = false;
    // By the server of this process.
    bool _isDismissed = false;
    double _nextPing = 0, _lastHeard = 0;
    double _timeOffset = 0;
    bool _isTimeKnown = false;
    mutable double _lastTime = 0;
    Subscriptions _steps;
};

}
