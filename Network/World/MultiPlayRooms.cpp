/*
 * Sends the room requests of MultiPlayApi: listing, creating, joining, leaving and looking up
 * rooms. Most of the answers go straight back to the caller, since rooms are not written to the
 * model here. The exceptions are the two joins and the check for a joined room, whose callbacks
 * build a JoinPlayRoom transaction with item changes. The joins also raise the play counters.
 * Calls with their own error type go through TrySend, the others through Send.
 */
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Network/World/MultiPlayApi.h"
#include "Protocol/Services/WorldService.pb.h"

// The rooms.
namespace Nimb::Network {

namespace {

// The limit sent with every room list request; callers can't choose another one. Further rooms are
// reached through the cursors.
constexpr int roomsOfAPage = 30;

}

IMultiPlayApi::Answer<Protocol::ProtoGetMultiModePingEndpointListRes> MultiPlayApi::GetMultiPingEndpointListAsync() {
    return Send(*_sender, Rpcs::GetMultiModePingEndpointList, {});
}

// The cursors are optional and independent, so either, both or neither may be null. They are
// copied into the request before this method returns, so the caller needs to keep them alive only
// during the call.
IMultiPlayApi::Answer<Protocol::ProtoGetMultiModePlayRoomListRes> MultiPlayApi::GetMultiPlayRoomListAsync(
    std::string clusterName, const Protocol::ProtoGetMultiModePlayRoomListCursor* fullRoomCursor,
    const Protocol::ProtoGetMultiModePlayRoomListCursor* recentRoomCursor) {
    Protocol::ProtoGetMultiModePlayRoomListReq request;
    request.set_clustername(clusterName);
    request.set_limit(roomsOfAPage);
    // A null cursor leaves its field unset instead of sending an empty cursor. With only
    // recentRoomCursor given, the request holds that one and has no full room cursor.
    if (fullRoomCursor) *request.mutable_fullroomcursor() = *fullRoomCursor;
    if (recentRoomCursor) *request.mutable_recentroomcursor() = *recentRoomCursor;
    return Send(*_sender, Rpcs::GetMultiModePlayRoomList, request);
}

// Values are sent as given, with no range check on maxPlayerCount here. No callback is passed, so
// creating a room adds no commands and raises no play counter in this method.
Task<CreateMultiModePlayRoomApiResult> MultiPlayApi::CreateMultiModePlayRoomAsync(std::string clusterName,
                                                                                  PlayMapGuid playMapGuid,
                                                                                  std::string playRoomName,
                                                                                  int maxPlayerCount) {
    Protocol::ProtoCreateMultiModePlayRoomReq request;
    request.set_clustername(clusterName);
    request.set_playmapguid(playMapGuid.ToString());
    request.set_playroomname(playRoomName);
    request.set_maxplayercount(maxPlayerCount);
    return TrySend<CreateMultiModePlayRoomError>(*_sender, Rpcs::CreateMultiModePlayRoom, request);
}

// Joins a known room. The counters and the item changes are put into one transaction, built only
// from a response.
Task<JoinMultiModePlayRoomApiResult> MultiPlayApi::JoinMultiModePlayRoomAsync(PlayRoomGuid roomGuid) {
    Protocol::ProtoJoinMultiModePlayRoomReq request;
    request.set_roomguid(roomGuid.ToString());
    return TrySend<JoinMultiModePlayRoomError>(
        *_sender, Rpcs::JoinMultiModePlayRoom, request,
        [](const Protocol::ProtoJoinMultiModePlayRoomRes& response, UtcTime requestTime) {
            CommandList commands;
            // One play is counted twice on purpose, under two event types: Event_MultiPlayCount
            // for the event counters and MultiPlayCount for the accumulated ones. Dropping either
            // line would leave that counter behind.
            commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_MultiPlayCount);
            commands.Add<IncreaseAccumulatedCountCommand>(PlayEventType::MultiPlayCount);
            // The response may change the player's items, so they are applied together with the
            // counters.
            AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
            return Transaction(TransactionType::JoinPlayRoom, std::move(commands));
        });
}

// Needs no room guid: the request is empty, so the server has to know which room the player is in.
Task<LeaveMultiModePlayRoomApiResult> MultiPlayApi::LeaveMultiModePlayRoomAsync() {
    return TrySend<LeaveMultiModePlayRoomError>(*_sender, Rpcs::LeaveMultiModePlayRoom, {});
}

// Asks once per call and does not loop. The caller does the repeating and passes its own
// retryCount, which is only forwarded to the server.
Task<GetMultiModePlayRoomStatusApiResult> MultiPlayApi::GetMultiModePlayRoomStatusAsync(PlayRoomGuid roomGuid,
                                                                                        int retryCount) {
    Protocol::ProtoGetMultiModePlayRoomStatusReq request;
    request.set_roomguid(roomGuid.ToString());
    request.set_retrycount(retryCount);
    return TrySend<GetMultiModePlayRoomStatusError>(*_sender, Rpcs::GetMultiModePlayRoomStatus, request);
}

// Although this is a query, its response can carry item changes, so it needs a callback. It shares
// the JoinPlayRoom type with the joins but leaves the play counters alone, so asking does not
// count as another play.
Task<HasMultiModeJoinedRoomApiResult> MultiPlayApi::HasMultiModeJoinedRoomAsync() {
    return Send(*_sender, Rpcs::HasMultiModeJoinedRoom, {},
                [](const Protocol::ProtoHasMultiModeJoinedRoomRes& response, UtcTime requestTime) {
                    CommandList commands;
                    AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
                    return Transaction(TransactionType::JoinPlayRoom, std::move(commands));
                });
}

// Guids are sent in the given order, duplicates included. An empty vector still sends a request.
IMultiPlayApi::Answer<Protocol::ProtoGetMultiModePlayRoomInfoListByGuidRes>
MultiPlayApi::GetMultiModePlayRoomInfoListByGuidAsync(std::vector<PlayRoomGuid> roomGuids) {
    Protocol::ProtoGetMultiModePlayRoomInfoListByGuidReq request;
    for (const PlayRoomGuid& guid : roomGuids) request.add_roomguidlist(guid.ToString());
    return Send(*_sender, Rpcs::GetMultiModePlayRoomInfoListByGuid, request);
}

// Joins by map instead of by room: the caller names a cluster and a map, and the server picks the
// room.
Task<JoinMultiModePlayRoomByMapGuidApiResult> MultiPlayApi::JoinMultiModePlayRoomByMapGuidAsync(
    std::string clusterName, PlayMapGuid playMapGuid) {
    Protocol::ProtoJoinMultiModePlayRoomByMapGuidReq request;
    request.set_clustername(clusterName);
    request.set_playmapguid(playMapGuid.ToString());
    return TrySend<JoinMultiModePlayRoomByMapGuidError>(
        *_sender, Rpcs::JoinMultiModePlayRoomByMapGuid, request,
        [](const Protocol::ProtoJoinMultiModePlayRoomByMapGuidRes& response, UtcTime requestTime) {
            CommandList commands;
            AddItemUpdate(commands, response, FireUIChangeSignalFlag::All, requestTime);
            // The same two counters as in JoinMultiModePlayRoomAsync, so both ways of joining
            // count as one play. A change to the counting has to be made in both methods.
            commands.Add<IncreaseAccumulatedCountCommand>(PlayEventType::MultiPlayCount);
            commands.Add<IncreaseEventCollectingCountCommand>(PlayEventType::Event_MultiPlayCount);
            return Transaction(TransactionType::JoinPlayRoom, std::move(commands));
        });
}

// The code is sent unchanged as the room code; its form is not checked here.
IMultiPlayApi::Answer<Protocol::ProtoSearchMultiModePlayRoomByCodeRes> MultiPlayApi::SearchMultiModePlayRoomByCodeAsync(
    std::string playCode) {
    Protocol::ProtoSearchMultiModePlayRoomByCodeReq request;
    request.set_roomcode(playCode);
    return Send(*_sender, Rpcs::SearchMultiModePlayRoomByCode, request);
}

}
