/*
 * Answers the calls of the rooms' programs. Answer finds the room by its guid header, checks the
 * secret and runs the action that the table holds for the call's path. The actions change the room
 * in place, and a player's first arrival also changes his save and the map's play count.
 * IsFromRoom reads the same table and has to be asked first, since the lookup in Answer throws for
 * a path that is not in it.
 */
#include "Server/Rooms/RoomCalls.h"

#include <functional>
#include <map>

#include "Protocol/Rpcs.h"
#include "Saves.pb.h"
#include "Server/Calls/GameCalls.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Rooms/RunningRooms.h"
#include "Services/MultiModeService.pb.h"

namespace Nimb::Server::RoomCalls {

using namespace Protocol;

namespace {

struct RoomCaller {
    PlayRoom& Room;
    PlayerStore& Players;
    const IncomingCall& Call;
};

// A play counts when the player is really there, and what he paid for it is used up.
void CountPlay(const RoomCaller& caller, const std::string& mid) {
    // This comes before the search for the map, so the price is used up even when the map is gone.
    caller.Players.Change(mid, [](Saves::Player& player) { player.mutable_playrooms()->clear_unusedprice(); });
    const auto map = caller.Players.FindPlayMap(caller.Room.Info.playmapguid());
    if (!map) return;
    map->mutable_info()->set_playcount(map->info().playcount() + 1);
    caller.Players.SavePlayMap(*map);
}

void LetIn(const RoomCaller& caller) {
    ProtoOnUserConnectedReq request;
    request.ParseFromString(caller.Call.Request);
    const auto seat = caller.Room.Seats.find(request.usermid());
    // The word has to match the one kept with his seat. A wrong word and a missing seat get the
    // same refusal.
    const bool isHis = seat != caller.Room.Seats.end() && seat->second.Word == caller.Call.Header("session-token");
    if (!isHis) throw Refusal("SVR_ERROR_56008_MULTI_MODE_USER_NO_ROOM_INFO");
    seat->second.IsTaken = true;
    // Visitors still holds him after LetGo, so coming back counts no second play.
    if (caller.Room.Visitors.insert(request.usermid()).second) CountPlay(caller, request.usermid());
}

void LetGo(const RoomCaller& caller) {
    ProtoOnUserDisconnectedReq request;
    request.ParseFromString(caller.Call.Request);
    const auto seat = caller.Room.Seats.find(request.usermid());
    // He may be on his way back by now.
    if (seat != caller.Room.Seats.end() && seat->second.IsTaken) caller.Room.Seats.erase(seat);
}

void SetStatus(const RoomCaller& caller, ProtoMultiModePlayRoomStatus status) {
    caller.Room.Info.set_roomstatus(status);
}

// All their answers are empty.
const std::map<std::string, std::function<void(const RoomCaller&)>>& Actions() {
    // The pings change nothing but need their entries, or IsFromRoom would deny that they come
    // from a room.
    static const std::map<std::string, std::function<void(const RoomCaller&)>> actions{
        {Rpcs::DediStartNewGame.Path, [](const auto& caller) { SetStatus(caller, MultiModePlayRoomStatusReady); }},
        {Rpcs::DediCloseRoom.Path, [](const auto& caller) { SetStatus(caller, MultiModePlayRoomStatusFinished); }},
        {Rpcs::DediRoomCreateFailed.Path,
         [](const auto& caller) { SetStatus(caller, MultiModePlayRoomStatusCreatingFailed); }},
        {Rpcs::OnUserConnected.Path, &LetIn},
        {Rpcs::OnUserDisconnected.Path, &LetGo},
        {Rpcs::DediPing.Path, [](const auto&) {}},
        {Rpcs::DediAuthPing.Path, [](const auto&) {}},
    };
    return actions;
}

}

bool IsFromRoom(const IncomingCall& call) { return Actions().contains(call.Rpc); }

OutgoingAnswer Answer(const IncomingCall& call, RunningRooms& rooms, PlayerStore& players) {
    PlayRoom* room = rooms.Find(call.Header("room-guid"));
    // An unknown guid and a wrong secret get the same answer.
    if (!room || call.Header("authorization") != "Bearer " + room->Secret) {
        return {{}, Outcome::Unauthenticated, "There is no such room."};
    }
    Actions().at(call.Rpc)({*room, players, call});
    return {};
}

}
