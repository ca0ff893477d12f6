/*
 * Splits the text of a server's origin into domain and port, dropping the scheme and the path.
 */
#include "Network/Requests/Endpoint.h"

#include <charconv>

#include "Engine/Core/Errors.h"

namespace Nimb::Network {

namespace {

bool IsPort(std::string_view text) {
    return !text.empty() && text.find_first_not_of("0123456789") == std::string_view::npos;
}

int ParsePort(std::string_view text) {
    int port = 0;
    const auto error = std::from_chars(text.data(), text.data() + text.size(), port).ec;
    // A number too large for an int fails in from_chars, and one such as 70000 fails the
    // comparison.
    if (error != std::errc() || port > 65535) throw Engine::OverflowException("No port: " + std::string(text));
    return port;
}

}

Endpoint Endpoint::ParseOriginAsGrpc(std::string_view origin) {
    constexpr int securePort = 443;
    const std::size_t scheme = origin.find("//");
    std::string_view host = scheme == std::string_view::npos ? origin : origin.substr(scheme + 2);
    host = host.substr(0, host.find('/'));
    const std::size_t colon = host.rfind(':');
    // The last colon counts, and only if nothing but digits follow. "localhost:5000/x" gives
    // localhost and 5000; a host without a port goes on to the default below.
    if (colon != std::string_view::npos && IsPort(host.substr(colon + 1))) {
        return {{}, std::string(host.substr(0, colon)), ParsePort(host.substr(colon + 1))};
    }
    return {{}, scheme == std::string_view::npos ? std::string() : std::string(host), securePort};
}

}
