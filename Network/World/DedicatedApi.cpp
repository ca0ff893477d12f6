/*
 * Sends the reports of a room's host to the game server. Each method goes through TrySendIndirect
 * and passes no lambda, so no transaction is built here and the caller gets the response as it
 * comes. The pings and the start of a game send an empty request, while the rest carry the player
 * count given by the caller.
 */
#include "Network/World/DedicatedApi.h"

#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/MultiModeService.pb.h"

namespace Nimb::Network {

namespace {

// The connect and disconnect requests are unrelated protobuf types with the same two fields. The
// template sets them by name, so a type without either setter does not compile.
template <class TRequest>
TRequest RequestOfPlayer(Mid mid, int maxPlayerConnectionCount) {
    TRequest request;
    request.set_usermid(mid.ToString());
    request.set_concurrentmaxplaycount(maxPlayerConnectionCount);
    return request;
}

}

Task<PingIndirectApiResult> DedicatedApi::PingIndirectAsync() { return TrySendIndirect(*_sender, Rpcs::DediPing, {}); }

Task<AuthPingIndirectApiResult> DedicatedApi::AuthPingIndirectAsync() {
    return TrySendIndirect(*_sender, Rpcs::DediAuthPing, {});
}

Task<DediStartNewGameIndirectApiResult> DedicatedApi::DediStartNewGameIndirectAsync() {
    return TrySendIndirect(*_sender, Rpcs::DediStartNewGame, {});
}

Task<DediCloseRoomIndirectApiResult> DedicatedApi::DediCloseRoomIndirectAsync(int maxPlayerConnectionCount,
                                                                              std::string metaDataJson) {
    Protocol::ProtoDediCloseRoomReq request;
    request.set_concurrentmaxplaycount(maxPlayerConnectionCount);
    // The text goes out as it was given. It is neither parsed nor checked here.
    request.set_closeroommetadatajsonstr(metaDataJson);
    return TrySendIndirect(*_sender, Rpcs::DediCloseRoom, request);
}

Task<OnUserConnectedIndirectApiResult> DedicatedApi::OnUserConnectedIndirectAsync(Mid mid,
                                                                                  int maxPlayerConnectionCount) {
    return TrySendIndirect(*_sender, Rpcs::OnUserConnected,
                           RequestOfPlayer<Protocol::ProtoOnUserConnectedReq>(mid, maxPlayerConnectionCount));
}

Task<OnUserDisconnectedIndirectApiResult> DedicatedApi::OnUserDisconnectedIndirectAsync(Mid mid,
                                                                                        int maxPlayerConnectionCount) {
    return TrySendIndirect(*_sender, Rpcs::OnUserDisconnected,
                           RequestOfPlayer<Protocol::ProtoOnUserDisconnectedReq>(mid, maxPlayerConnectionCount));
}

}
