/*
 * Runs the server end of a room: it takes in messages, keeps the table of spawned objects and
 * tells ready clients what changes. Receive runs in the input step of a frame and passes socket
 * events on to Open, Close or Take, then takes what the client in this process has queued.
 * SendChanges runs in the late tick, sends one message per dirty behaviour and flushes the socket.
 * Spawn and SetPlayer both enter objects through Begin, which also announces them. The connection
 * numbered RoomConnection::Local bypasses the socket in both directions.
 */
#include "Engine/Rooms/RoomServer.h"

#include <fmt/format.h>

#include "Engine/Core/Log.h"
#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Rooms/NetworkBehaviour.h"
#include "Engine/Rooms/NetworkObject.h"
#include "Engine/Rooms/RemoteCall.h"
#include "Engine/Rooms/RoomClient.h"
#include "Engine/Rooms/RoomSocket.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Engine {

std::uint32_t WireNumber(std::string_view name) {
    std::uint32_t hash = 2166136261u;
    // This is 32-bit FNV-1a, and the product wraps around by design. The cast keeps a letter above
    // 127 from being sign-extended where char is signed, which would give another number than
    // elsewhere.
    for (const char letter : name) hash = (hash ^ static_cast<std::uint8_t>(letter)) * 16777619u;
    return hash;
}

ChangesMessage PackChanges(std::uint32_t object, std::size_t index, NetworkBehaviour& behaviour) {
    WireWriter changes;
    behaviour.WriteChanges(changes);
    // Only after writing: a SyncCollection, for one, empties its list of pending changes here.
    behaviour.ClearDirty();
    return {object, static_cast<std::uint8_t>(index), {changes.Data().begin(), changes.Data().end()}};
}

RoomServer::RoomServer(std::uint16_t port, int mostConnections, int timeoutMilliseconds)
    : _socket(RoomSocket::Listen(port, mostConnections, timeoutMilliseconds)) {
    _steps += FrameLoop::On(FrameLoop::Step::Input).Subscribe([this] { Receive(); });
    _steps += FrameLoop::On(FrameLoop::Step::LateTick).Subscribe([this] { SendChanges(); });
}

RoomServer::~RoomServer() {
    EndLife();
    // Destroying one object may take others with it, so the loop holds handles and asks each
    // before use.
    for (const Engine::Handle<NetworkObject>& object : ListObjects(_objects)) {
        if (!object) continue;
        object->StopServer();
        DestroyImmediate(&object->Owner());
    }
}

std::uint16_t RoomServer::Port() const { return _socket->Port(); }

RoomConnection* RoomServer::Find(int connection) const {
    const auto found = _connections.find(connection);
    return found == _connections.end() ? nullptr : found->second.get();
}

std::vector<RoomConnection*> RoomServer::Connections() const {
    std::vector<RoomConnection*> connections;
    for (const auto& [id, connection] : _connections) connections.push_back(connection.get());
    return connections;
}

void RoomServer::Disconnect(RoomConnection& connection) {
    // From now on Take ignores what still arrives from it. The entry in _connections stays until
    // the socket reports the disconnection and Close removes it.
    connection._isLeaving = true;
    if (connection.Id() != RoomConnection::Local) return _socket->Disconnect(connection.Id());
    if (_local) _local->_isDismissed = true;
}

void RoomServer::DestroyObjectsOf(const RoomConnection& connection) {
    // Goes over a copy of the map, since destroying an object may lead to Forget, which erases
    // from _objects.
    for (const auto& [id, object] : std::map(_objects)) {
        if (object->OwnerConnection() == connection.Id()) Destroy(&object->Owner());
    }
}

void RoomServer::SendData(const RoomConnection& connection, std::vector<std::uint8_t> data) {
    if (connection.Id() != RoomConnection::Local) return _socket->Send(connection.Id(), data);
    if (_local) _local->_fromServer.push_back(std::move(data));
}

void RoomServer::SendToReady(const std::vector<std::uint8_t>& data, const RoomConnection* except) {
    for (const auto& [id, connection] : _connections) {
        if (connection->IsReady() && connection.get() != except) SendData(*connection, data);
    }
}

void RoomServer::Receive() {
    // Whoever hears of an event may end the server.
    const Engine::Handle<RoomServer> self(this);
    // The handle is asked before each read, because after a handler has destroyed the server
    // _socket must not be touched.
    while (const auto event = self ? _socket->Receive() : std::nullopt) {
        if (event->Kind == RoomEventKind::Connected) Open(event->Connection);
        if (event->Kind == RoomEventKind::Disconnected) Close(event->Connection);
        if (event->Kind == RoomEventKind::Received) Take(event->Connection, event->Data);
    }
    if (!self) return;
    // The queue is emptied before its messages are handled, so what the local client adds
    // meanwhile waits for the next call.
    for (const auto& data : std::exchange(_fromLocal, {})) {
        if (self) Take(RoomConnection::Local, data);
    }
}

void RoomServer::Open(int connection) {
    auto& opened = _connections[connection] = MakeOwned<RoomConnection>(connection);
    Connected(*opened);
}

void RoomServer::Close(int connection) {
    const auto found = _connections.find(connection);
    if (found == _connections.end()) return;
    // Taken out of the map but kept alive until the event is over: handlers can still use the
    // connection, for example to destroy its objects, while Find already gives null for it.
    const Owned<RoomConnection> closed = std::move(found->second);
    _connections.erase(found);
    Disconnected(*closed);
}

void RoomServer::Take(int connection, std::span<const std::uint8_t> data) {
    const Engine::Handle<RoomConnection> sender = Find(connection);
    if (!sender || sender->_isLeaving) return;
    try {
        WireReader reader(data);
        TakeMessage(*sender, reader);
    } catch (const FormatException& error) {
        // Whoever sends nonsense must not go on troubling the others.
        Log::Warning(fmt::format("Connection {} is closed: {}", connection, error.Message()));
        // A handler may have removed the connection before the exception came.
        if (!sender) return;
        Disconnect(*sender);
        Failed(RoomError::InvalidMessage, error.Message());
    } catch (const Exception&) {
        // Other engine exceptions are logged, and the connection stays open.
        Log::Exception(std::current_exception());
    }
}

void RoomServer::TakeMessage(RoomConnection& connection, WireReader& reader) {
    switch (reader.Read<RoomMessageKind>()) {
        case RoomMessageKind::Game: return _handlers.Call(connection, reader);
        case RoomMessageKind::Ready: return MakeReady(connection);
        case RoomMessageKind::AddPlayer: return PlayerWanted(connection);
        case RoomMessageKind::CallServer: return TakeCall(connection, reader);
        case RoomMessageKind::Ping:
            // The client's own time goes back unchanged beside the server's, so the client can
            // measure the round trip by its own clock.
            return SendData(connection, PackRoomMessage(RoomMessageKind::Pong,
                                                        PongMessage{reader.Read<double>(), Time::UnscaledNow()}));
        case RoomMessageKind::Changes: return TakeChanges(connection, reader);
        // Kinds that only the server sends end here as well, and Take closes the connection for
        // it.
        default: throw FormatException("Clients do not send such messages.");
    }
}

void RoomServer::MakeReady(RoomConnection& connection) {
    // Remembered even if the next line returns, so that SetPlayer can finish the work once there
    // is a player. Being ready already, a second Ready message changes nothing.
    connection._wantsToHear = true;
    if (connection._isReady || (IsForPlayersAlone && !connection._player)) return;
    // What the others have yet to hear is already in what the new one gets.
    SendChanges();
    // Set only after SendChanges, which addresses ready connections. Otherwise the newcomer would
    // get changes for objects that it has not been told of.
    connection._isReady = true;
    for (const auto& [id, object] : _objects) SendSpawn(connection, *object);
}

NetworkBehaviour* RoomServer::FindBehaviour(const RoomConnection& connection, std::uint32_t id,
                                            std::size_t index) const {
    const auto found = _objects.find(id);
    // It may have been destroyed while the message was on its way.
    if (found == _objects.end()) return nullptr;
    const auto behaviours = found->second->Behaviours();
    // An unknown object is passed over quietly, but a wrong index or a foreign owner throws, and
    // Take then closes the connection. With three behaviours, the indices 0 to 2 pass and 3
    // throws.
    if (index >= behaviours.size()) throw FormatException("The object has no such behaviour.");
    if (found->second->OwnerConnection() == connection.Id()) return behaviours[index];
    throw FormatException("The object belongs to another client.");
}

void RoomServer::TakeChanges(const RoomConnection& connection, WireReader& reader) {
    // All others get it.
    constexpr std::size_t most = 100'000;
    const auto message = reader.Read<ChangesMessage>();
    if (message.Changes.size() > most) throw FormatException("Nobody changes so much at once.");
    NetworkBehaviour* behaviour = FindBehaviour(connection, message.Id, message.Behaviour);
    if (!behaviour) return;
    if (behaviour->Direction != SyncDirection::OwnerToServer) throw FormatException("Only the server changes it.");
    WireReader changes(message.Changes);
    // If the behaviour passes these changes on, it is dirty now, and the next SendChanges sends
    // them to the ready connections other than the owner.
    behaviour->ReadChanges(changes);
}

void RoomServer::TakeCall(const RoomConnection& connection, WireReader& reader) {
    const auto message = reader.Read<CallMessage>();
    WireReader arguments(message.Arguments);
    if (NetworkBehaviour* behaviour = FindBehaviour(connection, message.Id, message.Behaviour)) {
        RemoteCallBase::Run(*behaviour, message.Call, RunsOn::Server, arguments);
    }
}

void RoomServer::Spawn(NetworkObject& object, const RoomConnection* owner) { Begin(object, owner, false); }

// MakeReady has to run before Begin. The player is not in _objects yet, so the newcomer gets the
// older objects from MakeReady and its player once, from Begin; the other way round it would get
// the player twice. The player is assigned before both, because MakeReady may refuse a connection
// without one.
void RoomServer::SetPlayer(RoomConnection& connection, NetworkObject& player) {
    connection._player = &player;
    if (connection._wantsToHear) MakeReady(connection);
    Begin(player, &connection, true);
}

void RoomServer::Begin(NetworkObject& object, const RoomConnection* owner, bool isPlayer) {
    if (object.IsServer()) throw InvalidOperationException("The object is spawned already.");
    // Counted up before use, so the first object gets number 1.
    _objects[++_lastObject] = &object;
    object._isPlayer = isPlayer;
    object.StartServer(*this, _lastObject, owner ? owner->Id() : -1);
    // The spawn message carries the full state, so changes made before it must not be sent again.
    for (NetworkBehaviour* behaviour : object.Behaviours()) behaviour->ClearDirty();
    for (const auto& [id, connection] : _connections) {
        if (connection->IsReady()) SendSpawn(*connection, object);
    }
}

void RoomServer::SendSpawn(const RoomConnection& connection, NetworkObject& object) {
    WireWriter state;
    // The states follow one another in the order of Behaviours(), with no separator added here, so
    // the reading end has to go through the same behaviours in the same order.
    for (const NetworkBehaviour* behaviour : object.Behaviours()) behaviour->WriteAll(state);
    const Transform& transform = object.GetTransform();
    const bool isOwned = object.OwnerConnection() == connection.Id();
    const SpawnMessage message{object.Id(),
                               object.TemplateId,
                               transform.Position(),
                               transform.Rotation(),
                               isOwned,
                               isOwned && object._isPlayer,
                               {state.Data().begin(), state.Data().end()}};
    SendData(connection, PackRoomMessage(RoomMessageKind::Spawn, message));
}

void RoomServer::Forget(const NetworkObject& object) {
    _objects.erase(object.Id());
    // The owner hears of it too, as nobody is excepted.
    SendToReady(PackRoomMessage(RoomMessageKind::Unspawn, object.Id()), nullptr);
}

void RoomServer::SendChanges() {
    for (const auto& [id, object] : _objects) {
        const auto behaviours = object->Behaviours();
        for (std::size_t i = 0; i < behaviours.size(); ++i) {
            NetworkBehaviour& behaviour = *behaviours[i];
            if (!behaviour.IsDirty()) continue;
            // The owner knows already what came from it.
            const bool isFromOwner = behaviour.Direction == SyncDirection::OwnerToServer;
            // Packing clears the dirty mark, so it happens once per behaviour and all receivers
            // share the same bytes.
            SendToReady(PackRoomMessage(RoomMessageKind::Changes, PackChanges(id, i, behaviour)),
                        isFromOwner ? Find(object->OwnerConnection()) : nullptr);
        }
    }
    // Runs even if nothing is dirty, since spawns, calls and game messages may be waiting as well.
    _socket->Flush();
}

}
