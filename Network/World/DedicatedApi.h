/*
 * Declares what a room's host reports to the game server: pings, the start of a game, players who
 * come and go, and the closing of the room. The results are all TrySendIndirectResponse types, so
 * a caller has to look at the response before using the message in it. DedicatedApi declares no
 * fields and so keeps no count of players; the caller passes it each time.
 */
#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/Requests/ResultTypes.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

using PingIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using AuthPingIndirectApiResult = TrySendIndirectResponse<Protocol::Empty>;
using DediStartNewGameIndirectApiResult = TrySendIndirectResponse<Protocol::ProtoDediStartNewGameRes>;
using DediCloseRoomIndirectApiResult = TrySendIndirectResponse<Protocol::ProtoDediCloseRoomRes>;
using OnUserConnectedIndirectApiResult = TrySendIndirectResponse<Protocol::ProtoOnUserConnectedRes>;
using OnUserDisconnectedIndirectApiResult = TrySendIndirectResponse<Protocol::ProtoOnUserDisconnectedRes>;

// What a program that hosts a play room tells the game server.
struct IDedicatedApi {
    virtual ~IDedicatedApi() = default;
    // Both pings send an empty request and are answered by an empty message. They differ in the
    // rpc that they use.
    virtual Task<PingIndirectApiResult> PingIndirectAsync() = 0;
    virtual Task<AuthPingIndirectApiResult> AuthPingIndirectAsync() = 0;
    virtual Task<DediStartNewGameIndirectApiResult> DediStartNewGameIndirectAsync() = 0;
    // The caller makes the JSON text itself. This call puts it into the request unchanged, next to
    // the player count.
    virtual Task<DediCloseRoomIndirectApiResult> DediCloseRoomIndirectAsync(int maxPlayerConnectionCount,
                                                                            std::string metaDataJson) = 0;
    // Shares its request layout with the disconnect call below: the player's Mid as text, and the
    // count.
    virtual Task<OnUserConnectedIndirectApiResult> OnUserConnectedIndirectAsync(Mid mid,
                                                                                int maxPlayerConnectionCount) = 0;
    virtual Task<OnUserDisconnectedIndirectApiResult> OnUserDisconnectedIndirectAsync(Mid mid,
                                                                                      int maxPlayerConnectionCount) = 0;
};

class DedicatedApi : public Api, public IDedicatedApi {
public:
    using Interfaces = Types<IDedicatedApi>;
    using Api::Api;

    // These overrides repeat the interface's signatures; override makes the compiler report it
    // when one of the two is changed alone.
    Task<PingIndirectApiResult> PingIndirectAsync() override;
    Task<AuthPingIndirectApiResult> AuthPingIndirectAsync() override;
    Task<DediStartNewGameIndirectApiResult> DediStartNewGameIndirectAsync() override;
    Task<DediCloseRoomIndirectApiResult> DediCloseRoomIndirectAsync(int maxPlayerConnectionCount,
                                                                    std::string metaDataJson) override;
    Task<OnUserConnectedIndirectApiResult> OnUserConnectedIndirectAsync(Mid mid, int maxPlayerConnectionCount) override;
    Task<OnUserDisconnectedIndirectApiResult> OnUserDisconnectedIndirectAsync(Mid mid,
                                                                              int maxPlayerConnectionCount) override;
};

}
