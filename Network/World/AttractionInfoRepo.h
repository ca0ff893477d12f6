#pragma once

#include <unordered_map>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Model/Records/Caches.h"
#include "Network/Requests/JoinedRequests.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

struct IAttractionInfoRepo {
    virtual ~IAttractionInfoRepo() = default;
    // Null when the server could not be reached. All get the same record, which goes on changing.
    virtual Task<std::shared_ptr<AttractionInfoRecord>> GetAsync(SegmentGuid segmentGuid) = 0;
    virtual void Invalidate(SegmentGuid segmentGuid) = 0;
};

// Remembers for some minutes who made an attraction and after which blueprint.
class AttractionInfoRepo : public Object, public IAttractionInfoRepo, public IAttractionInfoCache {
public:
    using Interfaces = Types<IAttractionInfoRepo, IAttractionInfoCache>;
    static constexpr double MaxStoreTime = 180;

    AttractionInfoRepo(IAttractionApi& api, AttractionNameSet& names) : _api(api), _names(names) {}

    Task<std::shared_ptr<AttractionInfoRecord>> GetAsync(SegmentGuid segmentGuid) override;
    void Invalidate(SegmentGuid segmentGuid) override { _cache.erase(segmentGuid); }
    void UpdateLastEditedTime(SegmentGuid segmentGuid, UtcTime lastEditedTime) override;

private:
    using Record = std::shared_ptr<AttractionInfoRecord>;
    struct StoredRecord {
        Record Info;
        double Time;
    };

    Task<Record> RequestAsync(SegmentGuid segmentGuid);
    // Their maker may have another name or level by now.
    void UpdateOthersOfSameMaker(const AttractionInfoRecord& info);

    IAttractionApi& _api;
    AttractionNameSet& _names;
    std::unordered_map<SegmentGuid, StoredRecord> _cache;
    JoinedRequests<SegmentGuid, Record> _requests;
};

}
