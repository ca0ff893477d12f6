/*
 * Puts two read-only attraction queries behind an interface, so that callers depend on
 * IAttractionApi and not on the sender.
 */
#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/Api.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

// What the server keeps of attractions besides their blocks. The two repositories in front of it ask it.
struct IAttractionApi {
    virtual ~IAttractionApi() = default;
    // One call serves many names. Match the answer by the GUID in its entries, not by position.
    virtual Task<std::shared_ptr<const Protocol::ProtoGetSegmentAttractionNamesRes>> GetSegmentAttractionNamesAsync(
        std::vector<SegmentGuid> segmentGuids) = 0;
    virtual Task<std::shared_ptr<const Protocol::ProtoGetAttractionInfoRes>> GetAttractionInfoAsync(
        SegmentGuid segmentGuid) = 0;
};

// Adds no state of its own: the sender and the constructors come from Api.
class AttractionApi : public Api, public IAttractionApi {
public:
    using Interfaces = Types<IAttractionApi>;
    using Api::Api;

    Task<std::shared_ptr<const Protocol::ProtoGetSegmentAttractionNamesRes>> GetSegmentAttractionNamesAsync(
        std::vector<SegmentGuid> segmentGuids) override;
    Task<std::shared_ptr<const Protocol::ProtoGetAttractionInfoRes>> GetAttractionInfoAsync(
        SegmentGuid segmentGuid) override;
};

}
