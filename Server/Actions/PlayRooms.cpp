/*
 * Opens rooms for published maps, seats players in them and tells clients which rooms there are.
 * Opening and entering are separate calls: a room is created free of charge, and the price is paid
 * when a player joins. Both ways of joining end in one function, which frees the former seat,
 * takes the payment if one is due, and gives out a new seat with a word of its own. Rooms are
 * shared by all callers, while payments and tokens belong to the player.
 */
#include <algorithm>

#include "Base/Types/PlayMapKeys.h"
#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Engine/Core/Guid.h"
#include "Engine/Core/Text.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Names.h"
#include "Server/Players/OwnMaps.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Rooms/PlaySeats.h"
#include "Server/Rooms/RunningRooms.h"

// Rooms in which players meet to play a map.
namespace Nimb::Server {

using namespace Protocol;

namespace {

// Larger requests are cut down to this number.
constexpr int longestRoomPage = 30;
constexpr const char* noMap = "SVR_ERROR_56000_NOT_EXIST_MULTI_MODE_PLAY_MAP_INFO";
constexpr const char* noRoom = "SVR_ERROR_56006_NOT_EXIST_MULTI_MODE_PLAY_ROOM";

const Data::MultiPlaySettings& SettingsOf(const Caller& caller) { return caller.Rules.Get<Data::MultiPlaySettings>(); }

// Reads the number of players from the map's own settings, kept between 1 and the general maximum.
// With a maximum of 8, "12" gives 8, "0" gives 1, and a text that is no number gives 8, as does a
// map without the setting. The maximum itself has to be at least 1 for the clamp to be valid.
int PlayersOf(const Caller& caller, const ProtoMultiModePlayMapInfo& map) {
    const int most = SettingsOf(caller).MultiModePlayRoomMaxPlayerCount;
    for (const auto& setting : map.generalsettings()) {
        if (setting.settingkey() != PlaySettingKeys::PlayerCount.Text()) continue;
        return std::clamp(ParseInt(setting.value()).value_or(most), 1, most);
    }
    return most;
}

// One that he has opened and never seen, as when the answer did not reach him. Any other may have kept him out.
PlayRoom* FindUnused(const Caller& caller, const std::string& map) {
    // The result points into the list of rooms and holds only until that room is removed.
    for (PlayRoom& room : caller.Rooms.All()) {
        const bool isHis = room.Info.ownermid() == caller.Mid && room.Info.playmapguid() == map;
        // Join marks a room as known, so a room is found here only until somebody has been given a
        // seat in it.
        if (isHis && !room.IsKnown && room.Program->IsRunning()) return &room;
    }
    return nullptr;
}

void Create(Caller& caller, const ProtoCreateMultiModePlayRoomReq& request, ProtoCreateMultiModePlayRoomRes& answer) {
    const auto map = caller.Players.FindPlayMap(request.playmapguid());
    if (!map || map->info().status() == MultiModePlayMapStatusDeleted) throw Refusal(noMap);
    const bool isPlayable = map->info().status() == MultiModePlayMapStatusPublished;
    if (!isPlayable) throw Refusal("SVR_ERROR_56005_MULTI_MODE_PLAY_MAP_IS_NOT_ENABLED_STATE");
    if (caller.Rooms.FindOf(caller.Mid)) throw Refusal("SVR_ERROR_56004_USER_ALREADY_IN_THE_PLAY_ROOM");
    *answer.mutable_namevalidationresult() = Names::Check(request.playroomname(), caller.Rules.Words());
    if (!answer.namevalidationresult().isvalid()) return;
    // A repeated request gets the same room again, only with the new name, instead of opening
    // another one.
    if (PlayRoom* unused = FindUnused(caller, request.playmapguid())) {
        unused->Info.set_roomname(request.playroomname());
        *answer.mutable_playroominfo() = unused->Describe();
        return;
    }
    // A room costs nothing until its maker comes in, so he has no more than one that is empty.
    std::erase_if(caller.Rooms.All(),
                  [&](const PlayRoom& room) { return room.Info.ownermid() == caller.Mid && room.Seats.empty(); });
    ProtoMultiModePlayRoomInfo info;
    info.set_playmapguid(request.playmapguid());
    info.set_roomname(request.playroomname());
    info.set_ownermid(caller.Mid);
    // Fixed when the room is opened, from the settings that the map has at that time.
    info.set_maxplayercount(PlayersOf(caller, map->info()));
    *answer.mutable_playroominfo() = caller.Rooms.Open(std::move(info), caller.Now).Describe();
}

// Whoever made the room pays for that, once, and all others for coming in.
void Pay(Caller& caller, PlayRoom& room, Belongings& belongings) {
    // The maker pays the price for creating only while the room is unpaid. After that he is
    // treated like all others.
    const bool isMaker = room.Info.ownermid() == caller.Mid && !room.IsPaidFor;
    const Saves::PlayRooms::Price price = isMaker ? Saves::PlayRooms::TO_CREATE : Saves::PlayRooms::TO_ENTER;
    belongings.Pay(PlaySeats::PriceOf(caller, price));
    // Combined and not assigned, since a plain assignment would clear the mark as soon as the next
    // player pays for entering.
    room.IsPaidFor |= isMaker;
    caller.Player.mutable_playrooms()->set_unusedprice(price);
}

template <class Answer>
void Join(Caller& caller, PlayRoom& room, Answer& answer) {
    // Has to come before the tokens are reported below, so that one that comes back with the
    // former seat is part of the answer.
    PlaySeats::Free(caller);
    Belongings belongings(caller);
    // His former seat may have brought a token back.
    belongings.ChangeTokens(0);
    // Visitors of this room are not charged a second time when they come back.
    if (!room.Visitors.contains(caller.Mid)) Pay(caller, room, belongings);
    *answer.mutable_itemupdateresult() = belongings.Changes();
    // The client counts each seat that it gets, also a free one.
    Deeds::CountForever(caller, PlayEventType::MultiPlayCount);
    // From now on FindUnused passes over this room, and a new request to create one no longer
    // returns it.
    room.IsKnown = true;
    // Each join makes a new word and overwrites the seat that the player had here. The same word
    // goes into the map's address, which ties that address to the seat.
    const std::string word = Guid::New().ToString();
    room.Seats[caller.Mid] = {word, caller.Now};
    answer.mutable_endpoint()->set_dediserverhostname("127.0.0.1");
    answer.mutable_endpoint()->set_dediserverport(room.Program->Port());
    answer.set_playmapurl(caller.Address + "/maps/" + room.Info.playmapguid() + "?seat=" + word);
}

void JoinRoom(Caller& caller, const ProtoJoinMultiModePlayRoomReq& request, ProtoJoinMultiModePlayRoomRes& answer) {
    PlayRoom* room = caller.Rooms.Find(request.roomguid());
    if (!room) throw Refusal(noRoom);
    if (caller.Rooms.FindOf(caller.Mid)) throw Refusal("SVR_ERROR_56004_USER_ALREADY_IN_THE_PLAY_ROOM");
    // A closed room is told apart from a full one, and both are refused before the former seat is
    // freed or anything is paid.
    if (!room->IsOpen()) throw Refusal("SVR_ERROR_56010_INVALID_MULTI_MODE_PLAY_ROOM_STATUS");
    if (room->IsFull()) throw Refusal("SVR_ERROR_56009_MULTI_MODE_FULL_PLAY_ROOM");
    Join(caller, *room, answer);
}

// The fullest one, since that is where the players are. Whoever has paid for one with others in it comes back there,
// and of empty ones into his.
void JoinAnyRoom(Caller& caller, const ProtoJoinMultiModePlayRoomByMapGuidReq& request,
                 ProtoJoinMultiModePlayRoomByMapGuidRes& answer) {
    // Only asks whether the map is known, not for its status, so rooms of a map that was deleted
    // meanwhile can still be joined.
    if (!caller.Players.FindPlayMap(request.playmapguid())) throw Refusal(noMap);
    // This call knows no error for players who have a seat elsewhere.
    PlaySeats::Free(caller);
    // Tuples are compared from left to right. A paid room with one player in it beats an unpaid
    // one with five, since true beats false before the numbers are looked at. Between two empty
    // rooms only the last part differs, and the paid one wins. His own seat is already free here,
    // so it does not count.
    const auto rank = [&](const PlayRoom& room) {
        const bool isPaid = room.Visitors.contains(caller.Mid);
        return std::tuple(isPaid && !room.Seats.empty(), room.Seats.size(), isPaid);
    };
    PlayRoom* best = nullptr;
    for (PlayRoom& room : caller.Rooms.All()) {
        const bool fits = room.Info.playmapguid() == request.playmapguid() && room.IsOpen() && !room.IsFull();
        // Among equals the first one stays, because only a higher rank replaces it.
        if (fits && (!best || rank(room) > rank(*best))) best = &room;
    }
    if (!best) throw Refusal("SVR_ERROR_56017_NO_AVAILABLE_PLAY_ROOM");
    Join(caller, *best, answer);
    *answer.mutable_playroominfo() = best->Describe();
}

template <class Answer>
void AddRoom(Caller& caller, const PlayRoom& room, Answer& answer) {
    // Rooms and maps are told in two lists that belong together by position. A room whose map is
    // not found is left out of both, so that the positions still match.
    const auto map = caller.Players.FindPlayMap(room.Info.playmapguid());
    if (!map) return;
    *answer.add_playroominfo() = room.Describe();
    *answer.add_playmapinfo() = OwnMaps::InfoOf(caller, *map);
}

// The newest first. The next page begins behind the last room that was told.
void ListRooms(Caller& caller, const ProtoGetMultiModePlayRoomListReq& request,
               ProtoGetMultiModePlayRoomListRes& answer) {
    const auto isNext = [&](const PlayRoom& room) {
        const auto& last = request.recentroomcursor();
        // The negative time puts newer rooms first, and the guid decides between rooms of the same
        // moment. If the last room told was made at 500, one from 400 follows because -400 is
        // greater than -500, and one from 600 does not. This relies on the rooms being listed in
        // the same order.
        const auto place = [](const auto& time, const auto& guid) { return std::pair(-time, guid); };
        return !request.has_recentroomcursor() || place(room.Info.createunixtimemillisec(), room.Info.playroomguid()) >
                                                      place(last.createunixtimemillisec(), last.roomguid());
    };
    // A limit of 0 becomes 1 and one of 100 becomes 30. It has to be at least 1, because the last
    // room of a full page is read at limit - 1.
    const int limit = std::clamp(request.limit(), 1, longestRoomPage);
    for (const PlayRoom& room : caller.Rooms.All()) {
        if (!room.IsOpen() || !isNext(room)) continue;
        // The cursor is set only when one more fitting room turns up after a full page. An answer
        // without it is therefore the last page.
        if (answer.playroominfo_size() == limit) {
            const auto& last = answer.playroominfo(limit - 1);
            answer.mutable_newrecentroomcursor()->set_createunixtimemillisec(last.createunixtimemillisec());
            answer.mutable_newrecentroomcursor()->set_roomguid(last.playroomguid());
            return;
        }
        AddRoom(caller, room, answer);
    }
}

void TellStatus(Caller& caller, const ProtoGetMultiModePlayRoomStatusReq& request,
                ProtoGetMultiModePlayRoomStatusRes& answer) {
    const PlayRoom* room = caller.Rooms.Find(request.roomguid());
    if (!room) throw Refusal(noRoom);
    answer.set_roomstatus(room->Info.roomstatus());
}

// With his tokens, since leaving a room may have brought one back.
void TellOwnRoom(Caller& caller, ProtoHasMultiModeJoinedRoomRes& answer) {
    Belongings belongings(caller);
    belongings.ChangeTokens(0);
    *answer.mutable_itemupdateresult() = belongings.Changes();
    const PlayRoom* room = caller.Rooms.FindOf(caller.Mid);
    answer.set_hasjoinedroom(room != nullptr);
    if (!room) return;
    *answer.mutable_playroominfo() = room->Describe();
    // If the map is not found, the room is still told, only without it.
    if (const auto map = caller.Players.FindPlayMap(room->Info.playmapguid())) {
        *answer.mutable_playmapinfo() = OwnMaps::InfoOf(caller, *map);
    }
}

// A web address without its beginning, as the game asks for it.
void TellCluster(Caller& caller, ProtoGetMultiModePingEndpointListRes& answer) {
    auto& endpoint = *answer.add_pingendpointlist();
    endpoint.set_clustername(RunningRooms::ClusterName);
    // Cuts off the first seven characters, so the address has to begin with exactly that prefix.
    // For a shorter text substr would throw.
    endpoint.set_hostname(caller.Address.substr(std::string_view("http://").size()) + "/asset/files/manifest.hash");
}

void AddPlayRooms(CallTable& calls) {
    calls.On(Rpcs::GetMultiModePingEndpointList,
             [](Caller& caller, const auto&, auto& answer) { TellCluster(caller, answer); });
    calls.On(Rpcs::CreateMultiModePlayRoom, Create);
    calls.On(Rpcs::GetMultiModePlayRoomStatus, TellStatus);
    calls.On(Rpcs::JoinMultiModePlayRoom, JoinRoom);
    calls.On(Rpcs::JoinMultiModePlayRoomByMapGuid, JoinAnyRoom);
    calls.On(Rpcs::LeaveMultiModePlayRoom, [](Caller& caller, const auto&, auto&) { PlaySeats::Free(caller); });
    // With each login: whoever comes anew is in no room.
    calls.On(Rpcs::ClearMultiModeUserDisconnectedRoomInfo,
             [](Caller& caller, const auto&, auto&) { PlaySeats::Free(caller); });
    calls.On(Rpcs::HasMultiModeJoinedRoom,
             [](Caller& caller, const auto&, auto& answer) { TellOwnRoom(caller, answer); });
    calls.On(Rpcs::GetMultiModePlayRoomList, ListRooms);
    calls.On(Rpcs::GetMultiModePlayRoomInfoListByGuid, [](Caller& caller, const auto& request, auto& answer) {
        // Guids without a room are skipped, so the answer can be shorter than the request, and its
        // entries have to be matched by guid and not by position.
        for (const std::string& guid : Bounded(request.roomguidlist())) {
            if (const PlayRoom* room = caller.Rooms.Find(guid)) *answer.add_playroominfolist() = room->Describe();
        }
    });
    calls.On(Rpcs::SearchMultiModePlayRoomByCode, [](Caller& caller, const auto& request, auto& answer) {
        for (const PlayRoom& room : caller.Rooms.All()) {
            // Does not stop at the first match: every open room with this code is told.
            if (room.IsOpen() && room.Info.roomcode() == request.roomcode()) AddRoom(caller, room, answer);
        }
    });
}

const RegisterCalls registeredPlayRooms(&AddPlayRooms);

}

}
