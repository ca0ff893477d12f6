#pragma once

#include <filesystem>
#include <functional>
#include <list>
#include <map>
#include <memory>
#include <set>
#include <string>

#include "Base/Types/TimeValues.h"
#include "Entities/MultiMode.pb.h"
#include "Server/Content/PatchData.h"
#include "Server/Fwd.h"
#include "Server/Rooms/RoomProgram.h"

namespace Nimb::Server {

struct PlayRoom {
    struct Seat {
        // Tells the room's program that it is this player.
        std::string Word;
        UtcTime Since;
        bool IsTaken = false;
    };

    // The number of players in it is only right in what Describe gives.
    Protocol::ProtoMultiModePlayRoomInfo Info;
    std::string Secret;
    // By its maker.
    bool IsPaidFor = false;
    // Somebody has tried to come in.
    bool IsKnown = false;
    // By player.
    std::map<std::string, Seat> Seats;
    // Whoever has ever been in it comes back free.
    std::set<std::string> Visitors;
    std::unique_ptr<RoomProgram> Program;

    Protocol::ProtoMultiModePlayRoomInfo Describe() const;
    bool IsOpen() const { return Info.roomstatus() == Protocol::MultiModePlayRoomStatusReady; }
    bool IsFull() const { return static_cast<int>(Seats.size()) >= Info.maxplayercount(); }
};

// Where the rooms' programs find everything.
struct RoomSurroundings {
    // Of the pages: "http://127.0.0.1:7000".
    std::string Web;
    std::function<int()> GamePort;
    const FileTree& Files;
    // Where the rooms read them. It belongs to the rooms alone.
    std::filesystem::path Folder;
};

// The rooms in which players meet, each with a program of its own. All of them end with the server.
class RunningRooms {
public:
    static constexpr const char* ClusterName = "Local";

    explicit RunningRooms(RoomSurroundings surroundings) : _surroundings(std::move(surroundings)) {}

    // Starts its program. The map and the players' number stand in the description, all else is added.
    PlayRoom& Open(Protocol::ProtoMultiModePlayRoomInfo info, UtcTime now);
    // Lets go of rooms whose program has ended, and of players who never came.
    void Refresh(UtcTime now);
    // The newest first.
    std::list<PlayRoom>& All() { return _rooms; }
    // Null when there is none, or no more.
    PlayRoom* Find(const std::string& guid);
    // In which the player has a seat.
    PlayRoom* FindOf(const std::string& mid);

private:
    void WriteTables();

    const RoomSurroundings _surroundings;
    bool _hasTables = false;
    std::list<PlayRoom> _rooms;
};

}
