/*
 * Ties an object to the server and the client of a room and tells its behaviours when either
 * begins or ends. The starts set the object's role before they call the hooks, and the stops clear
 * it only afterwards, so the hooks can ask for it. On a host one object has both roles, and each
 * ends by itself.
 */
#include "Engine/Rooms/NetworkObject.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Rooms/NetworkBehaviour.h"
#include "Engine/Rooms/RoomClient.h"
#include "Engine/Rooms/RoomServer.h"

namespace Nimb::Engine {

namespace {
const RegisterComponent<NetworkObject> registeredNetworkObject;
}

void NetworkObject::Describe(ComponentRecord<NetworkObject>& record) { record.Fields<&NetworkObject::TemplateId>(); }

// Inactive ones count too: messages name a behaviour by its index here, which must not shift when
// a child is switched off.
std::vector<NetworkBehaviour*> NetworkObject::Behaviours() const {
    return Owner().GetComponentsInChildren<NetworkBehaviour>(Inactive::Included);
}

void NetworkObject::StartServer(RoomServer& server, std::uint32_t id, int ownerConnection) {
    _server = &server;
    _id = id;
    _ownerConnection = ownerConnection;
    for (NetworkBehaviour* behaviour : Behaviours()) behaviour->OnStartServer();
}

void NetworkObject::StartClient(RoomClient& client, std::uint32_t id, bool isOwned, bool isLocalPlayer) {
    _client = &client;
    _id = id;
    _isOwned = isOwned;
    _isLocalPlayer = isLocalPlayer;
    const auto behaviours = Behaviours();
    for (NetworkBehaviour* behaviour : behaviours) behaviour->OnStartClient();
    // Every behaviour has had OnStartClient before the first one hears OnStartLocalPlayer.
    // StopClient goes the opposite way.
    if (!isLocalPlayer) return;
    for (NetworkBehaviour* behaviour : behaviours) behaviour->OnStartLocalPlayer();
}

void NetworkObject::StopClient() {
    if (!_client) return;
    const auto behaviours = Behaviours();
    if (_isLocalPlayer) {
        for (NetworkBehaviour* behaviour : behaviours) behaviour->OnStopLocalPlayer();
    }
    for (NetworkBehaviour* behaviour : behaviours) behaviour->OnStopClient();
    // Forget looks the object up by its id, so _id must still be set here.
    _client->Forget(*this);
    _client = nullptr;
    _isOwned = _isLocalPlayer = false;
}

void NetworkObject::StopServer() {
    if (!_server) return;
    for (NetworkBehaviour* behaviour : Behaviours()) behaviour->OnStopServer();
    // The pointer is cleared before the server forgets the object, so a second call returns at
    // once.
    std::exchange(_server, nullptr)->Forget(*this);
}

void NetworkObject::OnDestroy() {
    StopClient();
    StopServer();
}

// Objects that were never active are not told of their end.
NetworkObject::~NetworkObject() {
    // The client's map holds bare pointers, so the entry has to go before the object does.
    if (_client) _client->Forget(*this);
    if (_server) _server->Forget(*this);
}

std::vector<Handle<NetworkObject>> ListObjects(const std::map<std::uint32_t, NetworkObject*>& objects) {
    std::vector<Handle<NetworkObject>> list;
    for (const auto& [id, object] : objects) list.emplace_back(object);
    return list;
}

}
