/*
 * Fills the two attraction requests and sends them, handing each response back as it comes, with
 * no transaction and no caching.
 */
#include "Network/World/AttractionApi.h"

#include "Network/Requests/SenderUtils.h"
#include "Network/World/ApiRequests.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

Task<std::shared_ptr<const Protocol::ProtoGetSegmentAttractionNamesRes>> AttractionApi::GetSegmentAttractionNamesAsync(
    std::vector<SegmentGuid> segmentGuids) {
    Protocol::ProtoGetSegmentAttractionNamesReq request;
    // Order and duplicates are kept, and a long list is not split here; AttractionNameRepo cuts
    // its deferred ones into batches.
    for (const SegmentGuid& guid : segmentGuids) request.add_segmentguidbyteslist(guid.ToByteString());
    return Send(*_sender, Rpcs::GetSegmentAttractionNames, request);
}

Task<std::shared_ptr<const Protocol::ProtoGetAttractionInfoRes>> AttractionApi::GetAttractionInfoAsync(
    SegmentGuid segmentGuid) {
    return Send(*_sender, Rpcs::GetAttractionInfo, RequestFor<Protocol::ProtoGetAttractionInfoReq>(segmentGuid));
}

}
