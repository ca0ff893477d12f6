#pragma once

#include <string>
#include <string_view>

namespace Nimb::Network {

// Where a server listens.
struct Endpoint {
    // Stands before the domain in the text, such as "https://"; empty for the game server.
    std::string Protocol;
    std::string Domain;
    int Port = 0;

    std::string ToString() const { return Protocol + Domain + ':' + std::to_string(Port); }
    bool operator==(const Endpoint&) const = default;

    // Reads "host:port" and "scheme://host:port/path". Port 443 unless another is given, and no domain when the text
    // has neither a port nor a scheme. Throws an OverflowException for a port that is none.
    static Endpoint ParseOriginAsGrpc(std::string_view origin);
};

}
