#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "Engine/Objects/Component.h"
#include "Engine/Rooms/Fwd.h"

namespace Nimb::Engine {

// Stands on the root of an object that the server of a room spawns and all clients get a copy of.
class NetworkObject : public Component {
public:
    ~NetworkObject() override;
    static void Describe(ComponentRecord<NetworkObject>& record);

    // By it the clients know what to make the copy from.
    std::string TemplateId;

    // 0 before it is spawned.
    std::uint32_t Id() const { return _id; }
    bool IsServer() const { return _server != nullptr; }
    bool IsClient() const { return _client != nullptr; }
    // Whether it belongs to the client of this process, as its player or else.
    bool IsOwned() const { return _isOwned; }
    bool IsLocalPlayer() const { return _isLocalPlayer; }
    // On the server: the number of the owning connection. Negative without an owner.
    int OwnerConnection() const { return _ownerConnection; }
    RoomServer* Server() const { return _server; }
    RoomClient* Client() const { return _client; }

    // In the order of their components.
    std::vector<NetworkBehaviour*> Behaviours() const;

    void OnDestroy() override;

private:
    friend class RoomClient;
    friend class RoomServer;

    void StartServer(RoomServer& server, std::uint32_t id, int ownerConnection);
    void StartClient(RoomClient& client, std::uint32_t id, bool isOwned, bool isLocalPlayer);
    void StopClient();
    void StopServer();

    std::uint32_t _id = 0;
    int _ownerConnection = -1;
    RoomServer* _server = nullptr;
    RoomClient* _client = nullptr;
    // On the server: the player of its owner.
    bool _isPlayer = false;
    bool _isOwned = false;
    bool _isLocalPlayer = false;
};

// Those who go through them may destroy some on the way.
std::vector<Handle<NetworkObject>> ListObjects(const std::map<std::uint32_t, NetworkObject*>& objects);

}
