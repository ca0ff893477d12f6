/*
 * Keeps the play rooms from their opening to their end. Open writes the shared tables, completes
 * the room's description and starts its program, while Find and FindOf search the list. Refresh
 * has to be called again and again, since it drops late seats and ended rooms by the time it is
 * given. The rooms stand in a linked list, so a reference to one stays valid until that very room
 * is erased.
 */
#include "Server/Rooms/RunningRooms.h"

#include <algorithm>
#include <fstream>

#include "Engine/Core/Guid.h"
#include "Server/Accounts/Credentials.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// From his seat to the room, a player's game needs seconds.
constexpr Seconds longestWay(60);

// Digits alone, since players read them to each other.
std::string NewRoomCode(const std::string& guid) {
    constexpr std::size_t codes = 1'000'000;
    std::string code = std::to_string(std::hash<std::string>()(guid) % codes);
    // The remainder has at most six digits, and zeros fill up a shorter one: 4711 becomes 004711.
    return std::string(6 - code.size(), '0') + code;
}

}

ProtoMultiModePlayRoomInfo PlayRoom::Describe() const {
    // The count goes into a copy. It includes players who have a seat but are still on their way.
    ProtoMultiModePlayRoomInfo info = Info;
    info.set_currentplayercount(static_cast<int>(Seats.size()));
    return info;
}

// They are the same for all rooms, and for players who download them.
void RunningRooms::WriteTables() {
    // exchange sets the flag and gives its old value, so the files are written at the first Open
    // alone.
    if (std::exchange(_hasTables, true)) return;
    std::filesystem::create_directories(_surroundings.Folder / "Tables");
    for (const auto& [path, content] : _surroundings.Files) {
        if (path.starts_with("Tables/")) std::ofstream(_surroundings.Folder / path, std::ios::binary) << content;
    }
}

PlayRoom& RunningRooms::Open(ProtoMultiModePlayRoomInfo info, UtcTime now) {
    WriteTables();
    const std::string guid = Guid::New().ToString();
    info.set_clustername(ClusterName);
    info.set_playroomguid(guid);
    info.set_roomcode(NewRoomCode(guid));
    info.set_roomstatus(MultiModePlayRoomStatusCreating);
    info.set_createunixtimemillisec(now.GetValue());
    const std::string& web = _surroundings.Web;
    // New rooms go to the front, which keeps the newest first. Secret and description are filled
    // in before the program starts, because its arguments are made from them.
    PlayRoom& room = _rooms.emplace_front();
    room.Info = std::move(info);
    room.Secret = Credentials::NewKey();
    room.Program = std::make_unique<RoomProgram>(
        std::vector<std::string>{"--web", web, "--game", "127.0.0.1:" + std::to_string(_surroundings.GamePort()),
                                 "--guid", guid, "--map", web + "/maps/" + room.Info.playmapguid(), "--content",
                                 _surroundings.Folder.string()},
        room.Secret);
    return room;
}

PlayRoom* RunningRooms::Find(const std::string& guid) {
    const auto found = std::ranges::find(_rooms, guid, [](const PlayRoom& room) { return room.Info.playroomguid(); });
    return found == _rooms.end() ? nullptr : &*found;
}

PlayRoom* RunningRooms::FindOf(const std::string& mid) {
    const auto found = std::ranges::find_if(_rooms, [&](const PlayRoom& room) { return room.Seats.contains(mid); });
    return found == _rooms.end() ? nullptr : &*found;
}

void RunningRooms::Refresh(UtcTime now) {
    std::erase_if(_rooms, [&](PlayRoom& room) {
        // A taken seat stays however old it is. An untaken one goes once more than 60 seconds have
        // passed.
        std::erase_if(room.Seats,
                      [&](const auto& seat) { return !seat.second.IsTaken && seat.second.Since + longestWay < now; });
        if (room.Program->IsRunning()) return false;
        // Whoever waits for a room that never came up still has to hear of it.
        const bool isNew = UtcTime(room.Info.createunixtimemillisec()) + longestWay > now;
        const bool hasFailed = room.Info.roomstatus() != MultiModePlayRoomStatusFinished && !room.IsOpen();
        if (hasFailed) room.Info.set_roomstatus(MultiModePlayRoomStatusCreatingFailed);
        // If the program ends while the room is still being created, the room is kept as failed
        // until 60 seconds after its creation. A room that was ready or finished goes at once.
        return !isNew || !hasFailed;
    });
}

}
