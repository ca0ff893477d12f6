/*
 * Resolves attraction names from the shared name set and asks the server for those it lacks.
 * GetAsync asks for a single name and localizes it. GetDeferredAsync collects GUIDs in _deferred
 * and waits on _flush until FlushDeferredRequestsAsync has sent them in batches. Both ways lead to
 * RequestAllAsync, which fills the set that the waiting callers then read.
 */
#include "Network/World/AttractionNameRepo.h"

#include <algorithm>

#include "Base/Types/Response.h"
#include "Data/Texts/RichTextHelper.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Network/World/AttractionApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

void AttractionNameRepo::Add(SegmentGuid segmentGuid, std::string_view name) {
    if (!_names.Has(segmentGuid)) _names.Set(segmentGuid, RichTextHelper::AsWritten(name));
}

Task<std::optional<std::string>> AttractionNameRepo::GetAsync(SegmentGuid segmentGuid) {
    const Name name = co_await GetRawNameAsync(segmentGuid);
    if (!name || !IsAlive()) co_return name;
    co_return _localizer.GetLocalized(*name);
}

Task<AttractionNameRepo::Name> AttractionNameRepo::GetRawNameAsync(SegmentGuid segmentGuid) {
    if (auto name = _names.TryGet(segmentGuid)) return Task<Name>::FromResult(std::move(name));
    return _requests.Get(segmentGuid, [&] { return RequestAsync(segmentGuid); });
}

Task<AttractionNameRepo::Name> AttractionNameRepo::RequestAsync(SegmentGuid segmentGuid) {
    try {
        co_await RequestAllAsync({segmentGuid});
    } catch (const RpcException&) {
        co_return std::nullopt;
    }
    co_return IsAlive() ? _names.TryGet(segmentGuid) : std::nullopt;
}

Task<> AttractionNameRepo::RequestAllAsync(std::vector<SegmentGuid> segmentGuids) {
    const auto answer = co_await _api.GetSegmentAttractionNamesAsync(std::move(segmentGuids));
    if (!IsAlive()) co_return;
    for (const auto& info : answer->attractionnameinfos()) {
        // Add keeps a name that was set while the request was on its way. An empty one is not
        // stored, so its caller gets nothing.
        if (!info.name().empty()) Add(SegmentGuid::FromByteString(info.segmentguidbytes()), info.name());
    }
}

Task<std::optional<std::string>> AttractionNameRepo::GetDeferredAsync(SegmentGuid segmentGuid) {
    // A name that is known or already being asked for needs no flush.
    if (_names.Has(segmentGuid) || _requests.Find(segmentGuid)) co_return co_await GetRawNameAsync(segmentGuid);
    _deferred.push_back(segmentGuid);
    co_await _flush.GetTask();
    co_return IsAlive() ? _names.TryGet(segmentGuid) : std::nullopt;
}

Task<> AttractionNameRepo::FlushDeferredRequestsAsync() {
    // One that is on its way also asks for all that was added since.
    if (!_flushing.IsCompleted()) return _flushing;
    const Task<> flushing = FlushAsync();
    // A flush that finished without waiting has nothing left to join, so only one still running is
    // kept.
    if (!flushing.IsCompleted()) _flushing = flushing;
    return flushing;
}

Task<> AttractionNameRepo::FlushAsync() {
    // When a request fails, all keep waiting for the next flush.
    for (std::size_t sent = 0; sent < _deferred.size();) {
        // The iterators are made anew for each batch, since GUIDs added during the wait may move
        // the vector's storage. 450 GUIDs go out as 200, 200 and 50.
        const auto begin = _deferred.begin() + static_cast<std::ptrdiff_t>(sent);
        const std::size_t count = std::min(MostAtOnce, _deferred.size() - sent);
        co_await RequestAllAsync({begin, begin + static_cast<std::ptrdiff_t>(count)});
        sent += count;
    }
    _deferred.clear();
    // Those who wake may need further names at once, which are a matter of the next flush.
    _flushing = {};
    // The source is replaced before the old one is completed, so a woken caller that defers again
    // waits on the new one.
    std::exchange(_flush, {}).SetResult();
}

}
