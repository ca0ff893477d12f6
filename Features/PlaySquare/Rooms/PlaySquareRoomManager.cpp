/*
 * Pages through the list of rooms, creates rooms, and takes the player from a seat granted by the
 * server into the game. Both ways of joining turn the server's answer into a Seat and hand it to
 * ConnectRoomAsync, which closes the network and frees the seat when anything throws. List
 * requests share the room list, its cursor and two counters, which decide whether an answer still
 * counts. Rooms are shared pointers, so a refresh reaches the records that callers already hold.
 */
#include "Features/PlaySquare/Rooms/PlaySquareRoomManager.h"

#include <algorithm>

#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Engine/Core/Log.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/MultiPlay/Mode/Start/MultiPlayModeStarter.h"
#include "Features/MultiPlay/Room/Connection/DedicatedServerClusterManager.h"
#include "Features/MultiPlay/Room/Connection/MultiPlayNetworkCreator.h"
#include "Features/PlaySquare/Rooms/GonePlayMaps.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Model/Transactions/Transactor.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

using Network::CreateMultiModePlayRoomApiResult;
using Network::CreateMultiModePlayRoomError;
using Network::JoinMultiModePlayRoomApiResult;
using Network::JoinMultiModePlayRoomByMapGuidApiResult;
using Network::JoinMultiModePlayRoomByMapGuidError;
using Network::JoinMultiModePlayRoomError;

// What the server has given the player to get in.
struct PlaySquareRoomManager::Seat {
    PlayRoomInfoRecord Room;
    std::string Host;
    std::uint16_t Port = 0;
    std::string MapUrl;

    // A template because the two join requests answer with different types that share the endpoint
    // and map URL fields.
    template <class Answer>
    Seat(PlayRoomInfoRecord room, const Answer& answer)
        : Room(std::move(room)),
          Host(answer.endpoint().dediserverhostname()),
          Port(static_cast<std::uint16_t>(answer.endpoint().dediserverport())),
          MapUrl(answer.playmapurl()) {}
};

const RoomListCursor::Cursor* RoomListCursor::FullRoomCursor() const {
    // The pointer leads into the page held by _last, so it is valid only as long as something
    // still shares that page.
    return _last && _last->has_newfullroomcursor() ? &_last->newfullroomcursor() : nullptr;
}
const RoomListCursor::Cursor* RoomListCursor::RecentRoomCursor() const {
    return _last && _last->has_newrecentroomcursor() ? &_last->newrecentroomcursor() : nullptr;
}

bool PlaySquareRoomManager::IsEnoughMultiPlayToken(const RewardItems& price) const {
    return _services.Enough.Check(price.ToPrice().value());
}

Task<CreateMultiModePlayRoomApiResult> PlaySquareRoomManager::CreateRoomAsync(std::string roomName, PlayMapGuid mapGuid,
                                                                              int maxPlayerCount) {
    using enum CreateMultiModePlayRoomError;
    // Checked before anything is sent, and reported with an error of the API's own type, so
    // callers handle one kind of failure.
    if (!IsEnoughMultiPlayToken(_services.Settings.MultiModePlayRoomCreatePrice)) {
        co_return CreateMultiModePlayRoomApiResult(SVR_ERROR_51008_NOT_ENOUGH_TIME_CURRENCY);
    }
    const std::string cluster = co_await _services.Clusters.GetBestClusterAsync();
    // The name is passed on without a move, because this call may be made twice.
    const auto create = [&] {
        return _services.Api.CreateMultiModePlayRoomAsync(cluster, mapGuid, roomName, maxPlayerCount);
    };
    auto result = co_await create();
    // One retry only: if the second attempt fails too, its error goes to the caller.
    if (result.TryGetError() == SVR_ERROR_56004_USER_ALREADY_IN_THE_PLAY_ROOM) {
        co_await FreeSeatAsync();
        result = co_await create();
    }
    if (result.TryGetError() == SVR_ERROR_56000_NOT_EXIST_MULTI_MODE_PLAY_MAP_INFO) _services.GoneMaps.Remove(mapGuid);
    co_return result;
}

Task<bool> PlaySquareRoomManager::WaitCreateRoomAsync(PlayRoomGuid roomGuid) {
    // Pauses of 2 within 60 allow about thirty polls, fewer when answers are slow. The end is
    // checked only before a poll, so the last answer may arrive after it.
    constexpr double patience = 60, pause = 2;
    const double end = Time::RealNow() + patience;
    for (int retryCount = 0; Time::RealNow() < end; ++retryCount) {
        const auto answer = co_await _services.Api.GetMultiModePlayRoomStatusAsync(roomGuid, retryCount);
        // A failed request ends the wait at once, while a status that is neither ready nor over
        // leads to another poll.
        if (answer.Failed()) co_return false;
        const auto status = Model::Unmarshal(answer.TryGetResponse()->roomstatus());
        if (status == Model::PlayRoomStatus::Ready) co_return true;
        const bool isOver =
            status == Model::PlayRoomStatus::CreatingFailed || status == Model::PlayRoomStatus::Finished;
        if (isOver) co_return false;
        co_await Delay(pause, DelayClock::RealTime);
    }
    co_return false;
}

Task<JoinMultiModePlayRoomApiResult> PlaySquareRoomManager::JoinRoomAsync(Room room, Step loading, Step exit) {
    using enum JoinMultiModePlayRoomError;
    // Reads the record anew at each call. The refresh updates that same record, so a room at 8 of
    // 8 that comes back as 7 of 8 passes the second check.
    const auto isFull = [&] { return room->CurrentPlayerCount >= room->MaxPlayerCount; };
    // Somebody may have left by now.
    if (isFull()) co_await RefreshNearPlayRoomInfo(room);
    if (isFull()) co_return SVR_ERROR_56009_MULTI_MODE_FULL_PLAY_ROOM;
    const auto joined = co_await TakeSeatAsync(room->PlayRoomGuid);
    // A refusal shows that the known data is out of date, so the room and its neighbours are
    // refreshed before the error is returned.
    if (joined.Failed()) {
        co_await RefreshNearPlayRoomInfo(room);
        co_return joined;
    }
    const Seat seat(*room, *joined.TryGetResponse());
    if (co_await ConnectRoomAsync(seat, std::move(loading), std::move(exit))) co_return joined;
    // The seat was granted but the game did not start, so the successful answer must not be
    // returned and an error takes its place.
    co_return SVR_ERROR_56010_INVALID_MULTI_MODE_PLAY_ROOM_STATUS;
}

// Whoever still has another seat, as after a crash, leaves that one first.
Task<JoinMultiModePlayRoomApiResult> PlaySquareRoomManager::TakeSeatAsync(PlayRoomGuid room) {
    // Each call sends a new request, which the retry below needs.
    const auto join = [&] { return CommitAsync(_services.Transactor, _services.Api.JoinMultiModePlayRoomAsync(room)); };
    auto joined = (co_await join()).Answer;
    if (joined.TryGetError() == JoinMultiModePlayRoomError::SVR_ERROR_56004_USER_ALREADY_IN_THE_PLAY_ROOM) {
        co_await FreeSeatAsync();
        joined = (co_await join()).Answer;
    }
    co_return joined;
}

Task<JoinMultiModePlayRoomByMapGuidApiResult> PlaySquareRoomManager::JoinRoomByMapGuidAsync(PlayMapGuid mapGuid,
                                                                                            Step exit) {
    using enum JoinMultiModePlayRoomByMapGuidError;
    const std::string cluster = co_await _services.Clusters.GetBestClusterAsync();
    const auto joined = (co_await CommitAsync(_services.Transactor,
                                              _services.Api.JoinMultiModePlayRoomByMapGuidAsync(cluster, mapGuid)))
                            .Answer;
    if (joined.Failed()) co_return joined;
    const auto answer = joined.TryGetResponse();
    // The room is built from the answer, as the caller knows only the map.
    const Seat seat(PlayRoomInfoRecord(answer->playroominfo()), *answer);
    // The empty loading step is skipped in PlayAsync.
    if (co_await ConnectRoomAsync(seat, {}, std::move(exit))) co_return joined;
    co_return SVR_ERROR_56017_NO_AVAILABLE_PLAY_ROOM;
}

Task<bool> PlaySquareRoomManager::ConnectRoomAsync(Seat seat, Step loading, Step exit) {
    // A catch block cannot contain co_await, so the exception is kept here and the cleanup runs
    // after the block.
    std::exception_ptr error;
    try {
        co_await PlayAsync(std::move(seat), std::move(loading), std::move(exit));
        co_return true;
    } catch (...) {
        error = std::current_exception();
    }
    Log::Exception(error);
    _services.Network.Close();
    co_await FreeSeatAsync();
    co_return false;
}

Task<> PlaySquareRoomManager::PlayAsync(Seat seat, Step loading, Step exit) {
    const bool isConnected =
        co_await _services.Network.IsConnectableClientWithCreateNetworkManager(seat.Host, seat.Port, seat.MapUrl);
    // Turns a plain false into an exception, so that a refused connection gets the same cleanup as
    // every other failure in ConnectRoomAsync.
    if (!isConnected) throw InvalidOperationException("Dedicated Server Connect Failed : " + seat.Host);
    if (loading) co_await loading();
    // The map may be unknown here, in which case the starter gets an empty optional. Otherwise it
    // gets a copy of the record.
    const auto map = _services.Maps.Get(seat.Room.PlayMapGuid);
    const auto known = map ? std::optional(*map) : std::nullopt;
    // The exit is called while the arguments are built, thus after the connection and the loading
    // have succeeded. Without one, an empty task is passed.
    co_await _services.Starter.StartGuestAsync(seat.Room, known, seat.MapUrl, exit ? exit() : Task<>());
}

// The second answer tells of the token that comes back with the seat.
Task<> PlaySquareRoomManager::FreeSeatAsync() {
    co_await _services.Api.LeaveMultiModePlayRoomAsync();
    co_await CommitAsync(_services.Transactor, _services.Api.HasMultiModeJoinedRoomAsync());
}

Task<> PlaySquareRoomManager::GetRoomListAsync(bool isContinue) {
    // The next page of a list that begins anew just now.
    if (isContinue && _beginningCount > 0) co_return;
    // A count and not a flag, because restarts can overlap: when one of two ends, the count falls
    // from 2 to 1 and next pages are still refused.
    _beginningCount += isContinue ? 0 : 1;
    const Subscription ended([this, isContinue] { _beginningCount -= isContinue ? 0 : 1; });
    const int request = ++_requestCount;
    // A copy, because _lastRoomCursor may change during the waits below, while the request uses
    // pointers into this page.
    const RoomListCursor cursor = isContinue ? _lastRoomCursor : RoomListCursor();
    const std::string cluster = co_await _services.Clusters.GetBestClusterAsync();
    const auto page =
        co_await _services.Api.GetMultiPlayRoomListAsync(cluster, cursor.FullRoomCursor(), cursor.RecentRoomCursor());
    // If page request 3 is still waiting when restart 4 begins, answer 3 finds the count at 4 and
    // is dropped. Otherwise it would add old rooms to the new list and overwrite its cursor.
    if (request != _requestCount) co_return;
    // Cleared only now, so that the old rooms stay visible until the new page is there.
    if (!isContinue) _roomList.clear();
    AddRooms(*page);
    _lastRoomCursor.UpdateFromCursorData(page);
}

void PlaySquareRoomManager::AddRooms(const Protocol::ProtoGetMultiModePlayRoomListRes& page) {
    // Maps go in before the rooms, since the loop skips every room whose map cannot be found.
    _services.Maps.AddOrUpdate(page.playmapinfo());
    for (const auto& info : page.playroominfo()) {
        const PlayRoomInfoRecord room(info);
        if (!_services.Maps.Get(room.PlayMapGuid)) continue;
        // Pages can overlap, so a room already listed is updated in place. That avoids a duplicate
        // and keeps its position.
        const auto known =
            std::ranges::find(_roomList, room.PlayRoomGuid, [](const Room& r) { return r->PlayRoomGuid; });
        if (known != _roomList.end()) {
            (*known)->Update(info);
        } else {
            _roomList.push_back(std::make_shared<PlayRoomInfoRecord>(room));
        }
    }
}

std::vector<IPlaySquareRoomManager::Room> PlaySquareRoomManager::GetNearPlayRooms(
    const PlayRoomInfoRecord& room) const {
    constexpr std::ptrdiff_t reach = 5;
    if (std::ssize(_roomList) <= 2 * reach) return _roomList;
    const auto found = std::ranges::find(_roomList, room.PlayRoomGuid, [](const Room& r) { return r->PlayRoomGuid; });
    // In a list of 20, index 7 gives positions 2 to 12, and index 18 gives 13 to 19. An unlisted
    // room has index -1, which gives the first five.
    const std::ptrdiff_t index = found == _roomList.end() ? -1 : found - _roomList.begin();
    return {_roomList.begin() + std::max<std::ptrdiff_t>(index - reach, 0),
            _roomList.begin() + std::min(index + reach + 1, std::ssize(_roomList))};
}

// One that was found by its code stands in no list.
Task<> PlaySquareRoomManager::RefreshNearPlayRoomInfo(Room room) {
    std::vector<Room> rooms = GetNearPlayRooms(*room);
    // Compares pointers, not guids. A record kept from before the list was rebuilt is therefore
    // added even if a newer one for the same room is present, and so gets refreshed too.
    if (std::ranges::find(rooms, room) == rooms.end()) rooms.push_back(room);
    std::vector<PlayRoomGuid> guids;
    for (const Room& near : rooms) guids.push_back(near->PlayRoomGuid);
    const auto answer = co_await _services.Api.GetMultiModePlayRoomInfoListByGuidAsync(std::move(guids));
    const auto& infos = answer->playroominfolist();
    for (const Room& near : rooms) {
        const auto info = std::ranges::find(infos, near->PlayRoomGuid.ToString(),
                                            &Protocol::ProtoMultiModePlayRoomInfo::playroomguid);
        if (info == infos.end()) {
            // A room that the server leaves out of its answer counts as finished.
            near->RoomStatus = Model::PlayRoomStatus::Finished;
        } else {
            near->Update(*info);
        }
    }
    // Sent after the updates, so that listeners read the new values.
    _services.Events.OnNotifyCannotEnterRoom(room->PlayRoomGuid);
}

PlayRoomNetworkQuality PlaySquareRoomManager::GetNetworkQuality(const std::string& clusterName) const {
    constexpr std::int64_t good = 200, normal = 500;
    const std::int64_t milliseconds = _services.Clusters.GetResponseTimeAsync(clusterName).GetValue();
    // The limits belong to the worse grade: 199 is good, 200 and 499 are normal, 500 is bad.
    if (milliseconds < good) return PlayRoomNetworkQuality::Good;
    return milliseconds < normal ? PlayRoomNetworkQuality::Normal : PlayRoomNetworkQuality::Bad;
}

}
