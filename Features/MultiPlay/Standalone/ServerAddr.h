#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace Nimb::Game {

// Where the map and the room are, written as "http://127.0.0.1:7000/maps/1;127.0.0.1:7777". The port may be missing.
struct ServerAddr {
    std::string MapUrl;
    std::string Host;
    std::optional<std::uint16_t> Port;

    // Throws a FormatException for what is no address.
    static ServerAddr Parse(const std::string& text);
};

}
