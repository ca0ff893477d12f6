/*
 * Splits the text at semicolons and only then the second part at colons, so the colons of the
 * map's URL do no harm.
 */
#include "Features/MultiPlay/Standalone/ServerAddr.h"

#include "Engine/Core/Errors.h"
#include "Engine/Core/Text.h"

namespace Nimb::Game {

namespace {

std::uint16_t ParsePort(const std::string& text) {
    const auto port = Engine::ParseInt(Engine::Trim(text));
    // Both 0 and 65535 pass, while 65536 or an empty text ends in the exception.
    if (port && *port >= 0 && *port <= UINT16_MAX) return static_cast<std::uint16_t>(*port);
    throw Engine::FormatException("\"" + text + "\" is no port.");
}

}

ServerAddr ServerAddr::Parse(const std::string& text) {
    const std::vector<std::string> parts = Engine::Split(text, ';');
    if (parts.size() < 2) throw Engine::FormatException("There is no address behind the map: " + text);
    const std::vector<std::string> address = Engine::Split(parts[1], ':');
    // Only exactly two pieces give a port: "a:b:7777" has three and yields host "a" without one.
    return {parts[0], address[0], address.size() == 2 ? std::optional(ParsePort(address[1])) : std::nullopt};
}

}
