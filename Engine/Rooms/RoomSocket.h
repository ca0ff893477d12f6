#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace Nimb::Engine {

enum class RoomEventKind { Connected, Disconnected, Received };

struct RoomEvent {
    RoomEventKind Kind;
    int Connection = 0;
    std::vector<std::uint8_t> Data;
};

// One end of the network. Everything that is sent arrives whole, once and in order, or the connection ends.
class RoomSocket {
public:
    // Larger messages are refused by both ends.
    static constexpr std::size_t LargestMessage = 4 * 1024 * 1024;
    // Whoever lets more than this wait for it is disconnected.
    static constexpr std::size_t MostWaiting = 16 * LargestMessage;

    // For clients on this machine alone. Port 0 takes a free one. Both throw an IoException.
    static std::unique_ptr<RoomSocket> Listen(std::uint16_t port, int mostConnections, int timeoutMilliseconds);
    // Connected only once the event says so; until the time-out it may also turn out as disconnected.
    static std::unique_ptr<RoomSocket> Connect(const std::string& host, std::uint16_t port, int timeoutMilliseconds);
    virtual ~RoomSocket() = default;

    virtual std::uint16_t Port() const = 0;
    virtual std::optional<RoomEvent> Receive() = 0;
    virtual void Send(int connection, std::span<const std::uint8_t> data) = 0;
    // Puts all that was sent on its way.
    virtual void Flush() = 0;
    // After what was sent has arrived. The other end hears of it.
    virtual void Disconnect(int connection) = 0;
};

}
