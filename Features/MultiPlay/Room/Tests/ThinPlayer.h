#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Objects/Templates.h"
#include "Engine/Rooms/NetworkObject.h"
#include "Engine/Rooms/RoomClient.h"
#include "Features/MultiPlay/Room/Manager/MultiPlayTemplates.h"
#include "Features/MultiPlay/Room/Messages/MessageCatalogue.h"
#include "Features/MultiPlay/Room/Players/MultiPlayMypoSyncBehaviour.h"
#include "Features/MultiPlay/Room/Players/MultiPlayPipoController.h"

namespace Nimb::Game {

// A player without a game. He comes in by himself, says what a test lets him say, and keeps what he hears. Many of them
// and their room fit into one process.
class ThinPlayer {
public:
    // The templates are those of the room.
    ThinPlayer(std::uint16_t port, const std::string& mid, const MultiPlayTemplates& templates,
               const std::string& seat = {})
        : Mid(mid), Login{.Mid = mid, .Name = "Name of " + mid, .Seat = seat}, Client("127.0.0.1", port, 3000) {
        for (const SceneObject* original : {templates.Pipo.Get(), templates.RoomObject.Get()}) {
            Client.Register(original->GetComponent<NetworkObject>()->TemplateId,
                            {[original](Vector3, Quaternion) { return &Templates::Instantiate(*original); }, {}});
        }
        Client.Handle<NetworkWrapMessage>([this](const NetworkWrapMessage& envelope) { _heard.push_back(envelope); });
        _subscriptions += Client.Connected.Subscribe([this] {
            Client.Send(Login);
            Client.BecomeReady();
            Client.AskForPlayer();
        });
        _subscriptions += Client.Disconnected.Subscribe([this] { IsOut = true; });
    }

    const std::string Mid;
    // Sent in one of the next frames.
    LoginMessage Login;
    RoomClient Client;
    // Whether the room has closed the connection.
    bool IsOut = false;

    void Say(const BaseNetworkMessage& message) { SayAs(Mid, message); }
    // As only a forger does.
    void SayAs(const std::string& caster, const BaseNetworkMessage& message) {
        const MessageKind& kind = MessageCatalogue::Of(message);
        Client.Send(NetworkWrapMessage{caster, kind.Name, kind.Pack(message), kind.BroadCastType});
    }

    template <class Message>
    struct Word {
        std::string Caster;
        std::shared_ptr<Message> What;
    };
    // All of one kind that the room has told, in their order.
    template <class Message>
    std::vector<Word<Message>> Heard() const {
        std::vector<Word<Message>> words;
        for (const NetworkWrapMessage& envelope : _heard) {
            const auto message = MessageCatalogue::Find(envelope.ClassTypeName)->Unpack(envelope.Message);
            if (auto what = std::dynamic_pointer_cast<Message>(message)) words.push_back({envelope.CasterMid, what});
        }
        return words;
    }

    bool IsIn() const { return Client.Player() != nullptr; }
    template <class Behaviour>
    Behaviour& Own() const {
        return *Client.Player()->GetComponent<Behaviour>();
    }

private:
    std::vector<NetworkWrapMessage> _heard;
    Subscriptions _subscriptions;
};

}
