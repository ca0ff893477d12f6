#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "Features/MultiPlay/Room/Messages/NetworkWrapMessage.h"
#include "Features/PipoControl/Things/PlayRoom.h"

namespace Nimb::Game {

// Who says something. From any other process the message does not leave, and a client that sends it is disconnected.
enum class SendType {
    All,
    ClientOnly,
    // The room, or the host.
    ServerOnly,
    // The client of the room's admin.
    AdminOnly
};

// One kind of message, and the way that it takes.
struct MessageKind {
    // As it stands on the envelope.
    std::string Name;
    Game::SendType SendType;
    Game::BroadCastType BroadCastType;
    std::vector<std::uint8_t> (*Pack)(const BaseNetworkMessage& message);
    // Null when there was none. Throws a FormatException.
    std::shared_ptr<BaseNetworkMessage> (*Unpack)(std::span<const std::uint8_t> data);
    // For kinds of which players may only say some. May be null.
    bool (*IsForPlayers)(const BaseNetworkMessage& message);
};

namespace MessageCatalogue {

// Throws a KeyNotFoundException for a message that nobody sends.
const MessageKind& Of(const BaseNetworkMessage& message);
// By the name on an envelope. Null for an unknown one.
const MessageKind* Find(std::string_view name);

}

}
