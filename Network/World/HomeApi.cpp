/*
 * Asks the server to set up the home segment, waits for the answer, and returns a transaction that
 * gives the model the structure decoded from its LZ4 bytes.
 */
#include "Network/World/HomeApi.h"

#include "Model/Records/Wire/Segments.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Network/Requests/SenderUtils.h"
#include "Protocol/Codecs.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

Task<ApiResult> HomeApi::InitHomeAsync() {
    const auto response = co_await Send(*_sender, Rpcs::InitHomeSegment, {});
    // Points into the answer, which the local response keeps alive until the coroutine returns.
    const auto& home = response->homesegment();
    co_return ApiResult(Transaction::Of<UpdateSegmentStructureCommand>(
        TransactionType::InitHome, GetGuid(home), Protocol::StructureCodec::DecodeFromLZ4(home.blockbytes())));
}

}
