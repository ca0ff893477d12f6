/*
 * Asks the server for the total interaction counts of one user and returns the answer as it is,
 * without a transaction for the model.
 */
#include "Network/World/UserInteractionApi.h"

#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

Task<std::shared_ptr<const Protocol::ProtoGetUserTotalInteractionCountsRes>>
UserInteractionApi::GetUserTotalInteractionCountsAsync(Mid mid) {
    Protocol::ProtoGetUserTotalInteractionCountsReq request;
    request.set_mid(mid.ToString());
    return Send(*_sender, Rpcs::GetUserTotalInteractionCounts, request);
}

}
