/*
 * Runs a player's end of a room, either over a socket or next to a server in the same process.
 * Each frame Receive takes in events or queued messages at the input step, and SendChanges sends
 * what owned objects changed at the late tick. Take hands each message to the method for its kind;
 * spawn messages fill _objects, which the later messages look up by id. With a local server no
 * copies are made: the client uses the server's own objects, and both sides exchange data through
 * queues. Event handlers may destroy the client, so the receiving methods hold a handle to it and
 * check that after each call out.
 */
#include "Engine/Rooms/RoomClient.h"

#include <algorithm>
#include <cmath>

#include "Engine/Core/Log.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rooms/NetworkBehaviour.h"
#include "Engine/Rooms/NetworkObject.h"
#include "Engine/Rooms/RemoteCall.h"
#include "Engine/Rooms/RoomServer.h"
#include "Engine/Rooms/RoomSocket.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

namespace {

constexpr double secondsPerPing = 0.5;
// How much of a new measurement counts, so that one slow packet does not shift the clock.
constexpr double newTimeWeight = 0.1;

}

RoomClient::RoomClient(const std::string& host, std::uint16_t port, int timeoutMilliseconds)
    : _socket(RoomSocket::Connect(host, port, timeoutMilliseconds)) {
    RunWithFrames();
}

RoomClient::RoomClient(RoomServer& server) : _server(server) {
    server._local = *this;
    RunWithFrames();
}

RoomClient::~RoomClient() {
    EndLife();
    DestroyObjects();
    // Close clears _isConnected, so the server is not told a second time of a client that has
    // already closed.
    if (_server && _isConnected) _server->Close(RoomConnection::Local);
}

void RoomClient::RunWithFrames() {
    _steps += FrameLoop::On(FrameLoop::Step::Input).Subscribe([this] { Receive(); });
    _steps += FrameLoop::On(FrameLoop::Step::LateTick).Subscribe([this] { SendChanges(); });
}

void RoomClient::BecomeReady() {
    // Repeated calls send one message, as only the first finds the flag unset.
    if (!std::exchange(_isReady, true)) SendData(PackRoomMessage(RoomMessageKind::Ready));
}

void RoomClient::AskForPlayer() { SendData(PackRoomMessage(RoomMessageKind::AddPlayer)); }

NetworkObject* RoomClient::Find(std::uint32_t id) const {
    const auto found = _objects.find(id);
    return found == _objects.end() ? nullptr : found->second;
}

void RoomClient::DestroyObjects() {
    // Goes through a list of handles, since StopClient erases from _objects and hooks may destroy
    // further objects. On a host the object only loses its client role.
    for (const Engine::Handle<NetworkObject>& object : ListObjects(_objects)) {
        if (object) object->IsServer() ? object->StopClient() : Unspawn(*object);
    }
}

void RoomClient::SendData(std::vector<std::uint8_t> data) {
    if (!_isConnected) return;
    if (_socket) return _socket->Send(1, data);
    // Queued rather than handled at once, so the server does not run in the middle of the caller's
    // work.
    if (_server) _server->_fromLocal.push_back(std::move(data));
}

double RoomClient::Silence() const { return _socket && _isConnected ? Engine::Time::RealNow() - _lastHeard : 0; }

void RoomClient::Receive() {
    // Whoever hears of an event may end the client.
    const Engine::Handle<RoomClient> self(this);
    // The handle is tested before _socket on every round, because the event just handled may have
    // destroyed this client and its members.
    while (const auto event = self && _socket ? _socket->Receive() : std::nullopt) {
        _lastHeard = Engine::Time::RealNow();
        if (event->Kind == RoomEventKind::Connected) Open();
        if (event->Kind == RoomEventKind::Disconnected) Close();
        if (event->Kind == RoomEventKind::Received) Take(event->Data);
    }
    if (self && _server) ReceiveHere();
}

void RoomClient::ReceiveHere() {
    const Engine::Handle<RoomClient> self(this);
    // The local connection opens on the first round and not in the constructor, which leaves time
    // to subscribe to Connected. The server's side opens first, and its listeners may already end
    // this client.
    if (!_isConnected && !_isClosed) {
        _server->Open(RoomConnection::Local);
        if (self) Open();
    }
    if (!self) return;
    // The queue is moved out first: handling a message may add new ones, which would upset the
    // loop. They wait for the next round, and the moved data outlives the client if it is
    // destroyed on the way.
    for (const auto& data : std::exchange(_fromServer, {})) {
        if (self) Take(data);
    }
    // Comes after the queue, so that messages sent before the dismissal are still handled.
    if (self && _isDismissed) Close();
}

void RoomClient::Open() {
    _isConnected = true;
    Connected();
}

void RoomClient::Close() {
    // Disconnected is raised once at most, even if a listener leads back here.
    if (std::exchange(_isClosed, true)) return;
    const Engine::Handle<RoomClient> self(this);
    Disconnected();
    if (!self) return;
    const bool wasConnected = std::exchange(_isConnected, false);
    _isReady = false;
    if (_server && wasConnected) _server->Close(RoomConnection::Local);
}

void RoomClient::Take(std::span<const std::uint8_t> data) {
    WireReader reader(data);
    RunLogged([&] {
        switch (reader.Read<RoomMessageKind>()) {
            case RoomMessageKind::Game: return _handlers.Call(reader);
            case RoomMessageKind::Spawn: return TakeSpawn(reader);
            case RoomMessageKind::Unspawn: return TakeUnspawn(reader);
            case RoomMessageKind::CallOwner: return TakeCall(reader);
            case RoomMessageKind::Pong: return TakePong(reader);
            case RoomMessageKind::Changes: return TakeChanges(reader);
            default: throw FormatException("Servers do not send such messages.");
        }
    });
}

void RoomClient::TakeSpawn(WireReader& reader) {
    const auto message = reader.Read<SpawnMessage>();
    NetworkObject* object = Make(message);
    if (!object) return;
    // Entered before the start, so that hooks can already find the object and, if it is one, the
    // player.
    _objects[message.Id] = object;
    if (message.IsPlayer) _player = object;
    object->StartClient(*this, message.Id, message.IsOwned, message.IsPlayer);
}

// Gives the object with its first state already read, since the start hooks rely on it. On a host
// it is the server's own object, or null if that is gone by the time the queued message is read.
NetworkObject* RoomClient::Make(const SpawnMessage& message) {
    if (_server) {
        const auto found = _server->_objects.find(message.Id);
        return found == _server->_objects.end() ? nullptr : found->second;
    }
    const auto handlers = _templates.find(message.TemplateId);
    if (handlers == _templates.end()) throw KeyNotFoundException("Nobody spawns \"" + message.TemplateId + "\".");
    // It may unregister itself.
    const auto spawn = handlers->second.Spawn;
    SceneObject* made = spawn(message.Position, message.Rotation);
    auto* object = made ? made->GetComponent<NetworkObject>() : nullptr;
    if (!object) throw InvalidOperationException("No network object came of \"" + message.TemplateId + "\".");
    try {
        WireReader state(message.State);
        // The states follow each other without names or lengths, so the spawned copy needs the
        // same behaviours in the same order as the server's object.
        for (NetworkBehaviour* behaviour : object->Behaviours()) behaviour->ReadAll(state);
    } catch (const Exception&) {
        // A copy with half a state must not stay behind. It has no client yet, so StopClient does
        // nothing and no stop hooks run.
        Unspawn(*object);
        throw;
    }
    return object;
}

void RoomClient::TakeUnspawn(WireReader& reader) {
    if (NetworkObject* object = Find(reader.Read<std::uint32_t>())) Unspawn(*object);
}

void RoomClient::Unspawn(NetworkObject& object) {
    // The id of the template is copied because it is needed after the hooks have run.
    const std::string templateId = object.TemplateId;
    SceneObject& owner = object.Owner();
    object.StopClient();
    const auto handlers = _templates.find(templateId);
    // Looked up after the hooks, which may have changed the registrations, and copied so that the
    // function survives if it unregisters itself. Without one the object is simply destroyed.
    const auto unspawn = handlers == _templates.end() ? nullptr : handlers->second.Unspawn;
    unspawn ? unspawn(owner) : Destroy(&owner);
}

void RoomClient::Forget(const NetworkObject& object) { _objects.erase(object.Id()); }

void RoomClient::TakeChanges(WireReader& reader) {
    const auto message = reader.Read<ChangesMessage>();
    NetworkObject* object = Find(message.Id);
    // On a host the server's object has changed already.
    if (!object || object->IsServer()) return;
    WireReader changes(message.Changes);
    // An index beyond the behaviours makes at() throw, while an id that is not known here was
    // passed over above.
    object->Behaviours().at(message.Behaviour)->ReadChanges(changes);
}

void RoomClient::TakeCall(WireReader& reader) {
    const auto message = reader.Read<CallMessage>();
    WireReader arguments(message.Arguments);
    if (NetworkObject* object = Find(message.Id)) {
        RemoteCallBase::Run(*object->Behaviours().at(message.Behaviour), message.Call, RunsOn::Owner, arguments);
    }
}

void RoomClient::TakePong(WireReader& reader) {
    const auto pong = reader.Read<PongMessage>();
    const double now = Engine::Time::RealNow();
    // Assumes that the answer took half of the round trip. Sent at 10.0, back at 10.2 with a
    // server time of 50.0, it gives 50.0 + 0.1 - 10.2 = 39.9.
    const double offset = pong.ServerTime + (now - pong.ClientTime) / 2 - now;
    // The first measurement is taken whole, since there is nothing to blend it with. After 39.9, a
    // new 40.9 moves the offset only to 40.0.
    _timeOffset = _isTimeKnown ? std::lerp(_timeOffset, offset, newTimeWeight) : offset;
    _isTimeKnown = true;
}

double RoomClient::Time() const {
    if (_server) return Engine::Time::UnscaledNow();
    if (!_isTimeKnown) return 0;
    // A falling offset would turn the clock back, so the highest time given so far is held until
    // the estimate passes it.
    return _lastTime = std::max(_lastTime, Engine::Time::RealNow() + _timeOffset);
}

void RoomClient::SendChanges() {
    if (!_isConnected) return;
    for (const auto& [id, object] : _objects) {
        // Objects of a host are skipped, as the server sees their changes directly.
        if (!object->IsOwned() || object->IsServer()) continue;
        const auto behaviours = object->Behaviours();
        for (std::size_t i = 0; i < behaviours.size(); ++i) {
            NetworkBehaviour& behaviour = *behaviours[i];
            // An owned object may also have behaviours that the server writes; those are not sent
            // from here.
            if (!behaviour.IsDirty() || !behaviour.IsWrittenHere()) continue;
            SendData(PackRoomMessage(RoomMessageKind::Changes, PackChanges(id, i, behaviour)));
        }
    }
    // A client beside its server reads the same clock and needs no pings.
    if (!_server && Engine::Time::RealNow() >= _nextPing) {
        _nextPing = Engine::Time::RealNow() + secondsPerPing;
        SendData(PackRoomMessage(RoomMessageKind::Ping, Engine::Time::RealNow()));
    }
    // Last, so that this frame's changes and ping leave together.
    if (_socket) _socket->Flush();
}

}
