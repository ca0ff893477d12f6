/*
 * Keeps one callback per message type and calls it with the message read from the wire. Set stores
 * a callback that decodes its own type, under a 32-bit number made from the type's full name. Call
 * reads that number first and leaves the rest of the reader to the callback, so the room message
 * kind that Pack writes in front must have been read before.
 */
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <unordered_map>

#include "Engine/Core/TypeName.h"
#include "Engine/Rooms/RoomMessages.h"

namespace Nimb::Engine {

// What goes wrong between the two ends of a room.
enum class RoomError { UnknownHost, Timeout, InvalidMessage };

// Who takes which message of the game. Messages that nobody takes are dropped.
template <class... Sender>
class RoomHandlers {
public:
    template <class Message>
    void Set(std::function<void(Sender..., const Message&)> handle) {
        // A second callback for the same type replaces the first.
        _handlers[NumberOf<Message>()] =
            std::make_shared<Handler>([handle = std::move(handle)](Sender... sender, WireReader& reader) {
                handle(sender..., reader.Read<Message>());
            });
    }
    template <class Message>
    void Remove() {
        _handlers.erase(NumberOf<Message>());
    }
    void Call(Sender... sender, WireReader& reader) const {
        const auto found = _handlers.find(reader.Read<std::uint32_t>());
        if (found == _handlers.end()) return;
        // It may remove itself.
        const std::shared_ptr<Handler> handler = found->second;
        (*handler)(sender..., reader);
    }

    template <class Message>
    static std::vector<std::uint8_t> Pack(const Message& message) {
        return PackRoomMessage(RoomMessageKind::Game, NumberOf<Message>(), message);
    }

private:
    using Handler = std::function<void(Sender..., WireReader&)>;

    template <class Message>
    static std::uint32_t NumberOf() {
        // Static, so the name is hashed once per type and not with each message.
        static const std::uint32_t number = WireNumber(FullTypeName(typeid(Message)));
        return number;
    }

    std::unordered_map<std::uint32_t, std::shared_ptr<Handler>> _handlers;
};

}
