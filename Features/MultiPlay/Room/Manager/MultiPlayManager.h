#pragma once

#include <cstdint>
#include <set>
#include <string>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "Base/Types/PlayerKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/MultiPlay/Room/Fwd.h"
#include "Features/PipoControl/Things/PlayRoom.h"

namespace Nimb::Game {

// What a process is in its room.
enum class MultiPlayType {
    // The room's program, in which nobody plays.
    Server,
    // Both at once, to try out a map.
    Host,
    Client
};

// One process of a running room: its players, and the messages that they and the room tell each other. Lasts as long as
// the mode in which the map is played.
class MultiPlayManager : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    template <class Message>
    using Handler = std::function<void(const Message& message, const Mid& caster)>;

    MultiPlayManager(Container& container, const Named<Mid, "PlayerMid">& mid, MultiPlayEventBus& eventBus,
                     const MultiPlayTemplates& templates, const MultiPlayRootProvider& root,
                     const PipoControlModeInputModel& input, PlayRoom& playRoom, Later<MultiPlayMembers> members,
                     Optional<IPlayMapRuntime> playMap);

    // Once, when the connection is there.
    void StartGame(MultiPlayType type);
    MultiPlayType Type() const { return _type; }
    // Only he has the menu of the host. None in an empty room.
    const Mid& AdminMid() const { return _adminMid; }
    const Mid& OwnMid() const { return _mid; }

    // The catalogue of messages says who gets it, and whether this process may say it at all.
    void SendNetworkMessage(std::shared_ptr<BaseNetworkMessage> message);
    // In the name of a player. For the room alone.
    void SendNetworkMessage(std::shared_ptr<BaseNetworkMessage> message, const Mid& caster);
    // With the player whose process sent it.
    template <class Message>
    Subscription Subscribe(Handler<Message> handler) {
        return _subscribers[typeid(Message)].Subscribe(
            [handler = std::move(handler)](const BaseNetworkMessage& message, const Mid& caster) {
                handler(static_cast<const Message&>(message), caster);
            });
    }

    // Unlike that of all others, while it is being heard.
    std::int64_t MessageNumber() const { return _messageNumber; }

    // Those that this process knows of.
    const std::vector<Handle<MultiPlayPipoController>>& PlayerPipos() const { return _playerPipos; }
    // Null when there is none.
    MultiPlayPipoController* FindMultiPlayPipoController(const Mid& mid) const;

    // For the connection.
    void OnStartServer();
    void OnStopServer();
    void OnServerAddPlayer(RoomConnection& connection);
    void OnServerDisconnect(const RoomConnection& connection);
    void OnClientConnect();
    void OnClientDisconnect();
    void OnStopClient();

    // For players' characters, as they come and go.
    void AddPlayer(MultiPlayPipoController& player);
    void RemovePlayer(MultiPlayPipoController& player);
    void StartLocalPlayer(MultiPlayPipoController& player);
    SceneObject& MakeAvatar(const std::string& name, Vector3 position, Quaternion rotation);
    void SetAdmin(const Mid& admin);

    void Dispose() override;

private:
    using Publish = Event<const BaseNetworkMessage&, const Mid&>;

    void HandleMessages(RoomServer& server);
    void HandleMessages(RoomClient& client);
    void RegisterTemplates(RoomClient& client);
    void HandleOnNetworkMessageServer(const RoomConnection& connection, const NetworkWrapMessage& envelope);
    void HandleOnNetworkMessageClient(const NetworkWrapMessage& envelope);
    Task<> ProcessAsync(const MessageKind& kind, std::shared_ptr<BaseNetworkMessage> message, Mid caster);
    void PublishMessage(const BaseNetworkMessage& message, const Mid& caster);

    Container& _container;
    const Mid _mid;
    MultiPlayEventBus& _multiPlayEventBus;
    const MultiPlayTemplates& _templates;
    const MultiPlayRootProvider& _rootProvider;
    const PipoControlModeInputModel& _pipoControlModeInputModel;
    PlayRoom& _playRoom;
    const Later<MultiPlayMembers> _members;
    const Optional<IPlayMapRuntime> _playMap;
    MultiPlayType _type = MultiPlayType::Server;
    bool _isPlayMapStarted = false;
    Mid _adminMid;
    std::vector<Handle<MultiPlayPipoController>> _playerPipos;
    std::unordered_map<std::type_index, Publish> _subscribers;
    std::int64_t _messageCount = 0;
    std::int64_t _messageNumber = 0;
    // Of messages, each logged once.
    std::set<std::string> _unknownNames;
    Subscriptions _news;
};

}
