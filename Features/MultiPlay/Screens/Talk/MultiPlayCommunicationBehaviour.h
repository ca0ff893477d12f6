/*
 * Holds the chat log and the waiting announcements of one stay in a room, and passes on what
 * arrives. The services it works with are kept as references, so they have to outlive it.
 */
#pragma once

#include "Data/Texts/Fwd.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/MultiPlay/Screens/Fwd.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayChatLog.h"

namespace Nimb::Game {

struct CommunicationMessage;

// Sorts what the room tells its players by whom it is for and where it is shown.
class MultiPlayCommunicationBehaviour : public Object, public IMultiPlayCommunicationBehaviour {
public:
    using Interfaces = Types<IMultiPlayCommunicationBehaviour>;
    MultiPlayCommunicationBehaviour(MultiPlayManager& room, const PlayMapPlayerInfoStorage& players,
                                    Framework::GlobalEventBus& events, MultiPlayPrivateMessage& privateMessage,
                                    const TextRepo& texts);

    // The reference shows later lines too, but a new line may move the elements, so keep no
    // pointer or iterator into it.
    const std::vector<MultiPlayChatLog>& MultiPlayChatLogs() const override { return _multiPlayChatLogs; }
    // Given out changeable on purpose: whoever shows an announcement pops it from this queue.
    std::queue<std::string>& MultiPlayPublicMessageQueue() override { return _multiPlayPublicMessageQueue; }
    void SendChat(const std::string& chatMessage) override;

private:
    void OnReceiveCommunicationMessageInClient(const CommunicationMessage& message, const Mid& caster);
    void OnHandleChatMessage(const std::string& text, const Mid& caster);
    void OnHandlePublicMessage(const std::string& text);
    void OnHandlePrivateMessage(const std::string& text);

    MultiPlayManager& _room;
    const PlayMapPlayerInfoStorage& _playerInfoStorage;
    Framework::GlobalEventBus& _globalEventBus;
    MultiPlayPrivateMessage& _privateMessage;
    const TextRepo& _textRepo;
    std::vector<MultiPlayChatLog> _multiPlayChatLogs;
    std::queue<std::string> _multiPlayPublicMessageQueue;
    // Keep this last. It is then set up after the members that its callback uses, and ends before
    // they are destroyed.
    Subscription _messages;
};

}
