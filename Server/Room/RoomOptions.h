#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "Base/Types/PlayMapKeys.h"

namespace Nimb::Room {

// What the game server says to the room that it starts.
struct RoomOptions {
    // Of the server's pages: "http://127.0.0.1:7000".
    std::string Web;
    // Of its calls: "127.0.0.1:7001".
    std::string Game;
    Base::PlayRoomGuid Guid;
    std::string MapUrl;
    // The game's data files, as players download them.
    std::filesystem::path Content;
    // By it the server knows the room. Arguments can be read by everybody on the machine, so it comes by another way.
    std::string Secret;
    bool Help = false;

    static constexpr const char* Usage = R"(Room [options], started by the game server for each room
  --web URL         where the server's pages are
  --game HOST:PORT  where it takes calls
  --guid GUID       which room this is
  --map URL         the map that is played
  --content FOLDER  the game's data files, as players download them

The environment variable LUMARET_ROOM_SECRET holds the word by which the server knows the room.
)";

    // Throws an ArgumentException for what it does not know.
    static RoomOptions Parse(const std::vector<std::string>& arguments);
};

}
