/*
 * Turns the room's command line into options, each name taking the argument after it, and adds the
 * secret from the environment.
 */
#include "Server/Room/RoomOptions.h"

#include <cstdlib>

#include "Engine/Core/Errors.h"

namespace Nimb::Room {

RoomOptions RoomOptions::Parse(const std::vector<std::string>& arguments) {
    RoomOptions options;
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string& name = arguments[i];
        // Steps over the value, so that the loop goes on with the next option's name.
        const auto value = [&] {
            if (i + 1 == arguments.size()) throw Engine::ArgumentException(name + " lacks its value.");
            return arguments[++i];
        };
        if (name == "--web") {
            options.Web = value();
        } else if (name == "--game") {
            options.Game = value();
        } else if (name == "--guid") {
            options.Guid = Base::PlayRoomGuid::Parse(value());
        } else if (name == "--map") {
            options.MapUrl = value();
        } else if (name == "--content") {
            options.Content = value();
        } else if (name == "--help") {
            // Parsing goes on, so an unknown option after it still throws.
            options.Help = true;
        } else {
            throw Engine::ArgumentException("There is no option " + name + ".\n" + Usage);
        }
    }
    // A null pointer means that the variable is not set, and the secret then stays empty.
    if (const char* secret = std::getenv("LUMARET_ROOM_SECRET")) options.Secret = secret;
    return options;
}

}
