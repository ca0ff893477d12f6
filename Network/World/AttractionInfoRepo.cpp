/*
 * Serves attraction details from a cache of shared records and asks the server once an entry is
 * missing or too old. A new answer also refreshes the maker in records cached earlier and passes
 * the attraction's name on to the shared name set. UpdateLastEditedTime changes a cached record
 * without asking.
 */
#include "Network/World/AttractionInfoRepo.h"

#include "Base/Types/Response.h"
#include "Data/Texts/RichTextHelper.h"
#include "Engine/Tasks/FrameTime.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Network/World/AttractionApi.h"
#include "Network/World/AttractionNameRepo.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

Task<std::shared_ptr<AttractionInfoRecord>> AttractionInfoRepo::GetAsync(SegmentGuid segmentGuid) {
    const auto found = _cache.find(segmentGuid);
    // An entry stored at 100 is used up to and including 280; after that the server is asked
    // again.
    const bool isFresh = found != _cache.end() && found->second.Time + MaxStoreTime >= Time::UnscaledNow();
    if (isFresh) return Task<Record>::FromResult(found->second.Info);
    return _requests.Get(segmentGuid, [&] { return RequestAsync(segmentGuid); });
}

Task<AttractionInfoRepo::Record> AttractionInfoRepo::RequestAsync(SegmentGuid segmentGuid) {
    try {
        const auto answer = co_await _api.GetAttractionInfoAsync(segmentGuid);
        const auto info = std::make_shared<AttractionInfoRecord>(*answer);
        // The caller still gets the answer, but the cache and the names must not be touched any
        // more.
        if (!IsAlive()) co_return info;
        UpdateOthersOfSameMaker(*info);
        _cache.insert_or_assign(segmentGuid, StoredRecord{info, Time::UnscaledNow()});
        const std::string& name = answer->attractioninfo().attractionname();
        // One without a name goes by that of its size.
        if (!name.empty()) _names.Set(segmentGuid, RichTextHelper::AsWritten(name));
        co_return info;
    } catch (const RpcException&) {
        // Nothing is cached on a failure, so an older entry stays as it was.
        co_return nullptr;
    }
}

void AttractionInfoRepo::UpdateLastEditedTime(SegmentGuid segmentGuid, UtcTime lastEditedTime) {
    const auto found = _cache.find(segmentGuid);
    if (found == _cache.end()) return;
    found->second.Info->LastEditedTime = lastEditedTime;
    // The whole storing time starts again, although only the edit time is new.
    found->second.Time = Time::UnscaledNow();
}

void AttractionInfoRepo::UpdateOthersOfSameMaker(const AttractionInfoRecord& info) {
    if (!info.OriginMaker) return;
    for (auto& [guid, stored] : _cache) {
        // Records are changed in place, so those who already hold one see the maker's new data
        // too.
        if (stored.Info->IsOriginMaker(info.OriginMaker->Mid())) stored.Info->UpdateSimpleUserRecord(*info.OriginMaker);
    }
}

}
