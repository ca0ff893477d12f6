/*
 * Sends a heartbeat, waits for the interval and repeats until the token is cancelled, ignoring the
 * result of each request.
 */
#include "Network/Requests/HeartBeatDaemon.h"

#include "Engine/Tasks/Await.h"
#include "Network/Requests/SenderUtils.h"
#include "Protocol/Entities/Common.pb.h"

namespace Nimb::Network {

Task<> HeartBeatDaemon::RunAsync(CancellationToken token) {
    while (!token.IsRequested()) {
        co_await TrySendIndirect(_sender, Rpcs::Heartbeat, {});
        co_await Delay(Interval, token);
    }
}

}
