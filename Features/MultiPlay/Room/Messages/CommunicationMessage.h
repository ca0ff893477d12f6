#pragma once

#include <string>

#include "Features/PipoControl/Things/PlayRoom.h"

namespace Nimb::Game {

enum class CommunicationType { Chat, PublicMessage, PrivateMessage, Emote, SystemMessage };

// A line for the players to read. Only chat comes from players, all else from the rules of the map.
struct CommunicationMessage : BaseNetworkMessage {
    CommunicationType Type = CommunicationType::Chat;
    // A private one begins with "@" + player id + "#" for each player that it is for.
    std::string Message;
    // The ISO code of the language in which it is written.
    std::string Language;

    // Chat is cut to its longest length. Bad words of players, and of those who made the map, are masked.
    Task<> CheckValidAsync() override;

    template <class Wire>
    void Exchange(Wire& wire) {
        wire(Type, Message, Language);
    }

private:
    Task<> CheckChatAsync();
    Task<> CheckRuleLineAsync();
};

}
