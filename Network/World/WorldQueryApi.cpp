/*
 * Reads world data from the server: the cell id for a mid, a segment by its guid, and an island by
 * its address. Each call fills one request and returns the answer unchanged, with no transaction,
 * so applying the data is left to the caller.
 */
#include "Network/World/WorldQueryApi.h"

#include "Base/Geometry/CellAddress.h"
#include "Network/Requests/SenderUtils.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

Task<std::shared_ptr<const Protocol::ProtoGetOwnCellIdRes>> WorldQueryApi::GetOwnCellIdAsync(Mid mid) {
    Protocol::ProtoGetOwnCellIdReq request;
    request.set_mid(mid.ToString());
    return Send(*_sender, Rpcs::GetOwnCellId, request);
}

Task<std::shared_ptr<const Protocol::ProtoGetSegmentRes>> WorldQueryApi::GetSegmentAsync(SegmentGuid segmentGuid) {
    Protocol::ProtoGetSegmentReq request;
    request.set_segmentguidbytes(segmentGuid.ToByteString());
    return Send(*_sender, Rpcs::GetSegment, request);
}

Task<std::shared_ptr<const Protocol::ProtoGetWorldIslandRes>> WorldQueryApi::GetWorldIslandAsync(
    IslandAddress islandAddress) {
    // An island is identified by its world and island ids together, so both parts of the address
    // are sent.
    Protocol::ProtoGetWorldIslandReq request;
    request.set_worldid(islandAddress.WorldId.GetValue());
    request.set_islandid(islandAddress.IslandId.GetValue());
    return Send(*_sender, Rpcs::GetWorldIsland, request);
}

}
