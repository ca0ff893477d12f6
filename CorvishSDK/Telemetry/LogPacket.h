#pragma once

#include <istream>
#include <memory>
#include <ostream>
#include <string>
#include <vector>

#include "CorvishSDK/Telemetry/BreadcrumbEvent.h"

namespace Nimb::CorvishSDK {

using EventList = std::vector<std::shared_ptr<const BreadcrumbEvent>>;

// A few events on their way to the log service.
class LogPacket {
public:
    LogPacket(std::string uri, EventList events);

    const std::string& Uri() const { return _uri; }
    const EventList& Events() const { return _events; }
    std::string ToString() const;
    std::string Gzip() const;

private:
    std::string _uri, _messageId;
    EventList _events;
};

// One that has to wait until the service can be reached, maybe until another run of the game.
class OfflineLogPacket {
public:
    explicit OfflineLogPacket(const LogPacket& logPacket);
    // Throws a FormatException for a record that ends too early or is longer than any packet.
    explicit OfflineLogPacket(std::istream& stream);
    void Serialize(std::ostream& stream) const;

    const std::string& Uri() const { return _uri; }
    std::string ToString() const;
    std::string GetBytes() const;

private:
    std::string _messageId, _uri;
    // Their JSON, with commas between them.
    std::string _events;
};

namespace Gzip {

std::string Compress(std::string_view text);
// Throws a FormatException for what is no gzip, or unpacks to more than the limit.
std::string Decompress(std::string_view bytes, std::size_t limit);

}

}
