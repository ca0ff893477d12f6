#include "Network/World/AttractionNameRepo.h"

#include <algorithm>

#include "Base/Types/Response.h"
#include "Model/Records/Blueprints/BlueprintItemRecordSet.h"
#include "Network/World/AttractionApi.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Network {

void AttractionNameRepo::Add(SegmentGuid segmentGuid, std::string name) {
    if (!_names.Has(segmentGuid)) _names.Set(segmentGuid, std::move(name));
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
        if (!info.name().empty()) Add(SegmentGuid::FromByteString(info.segmentguidbytes()), info.name());
    }
}

Task<std::optional<std::string>> AttractionNameRepo::GetDeferredAsync(SegmentGuid segmentGuid) {
    if (_names.Has(segmentGuid) || _requests.Find(segmentGuid)) co_return co_await GetRawNameAsync(segmentGuid);
    _deferred.push_back(segmentGuid);
    co_await _flush.GetTask();
    co_return IsAlive() ? _names.TryGet(segmentGuid) : std::nullopt;
}

Task<> AttractionNameRepo::FlushDeferredRequestsAsync() {
    // One that is on its way also asks for all that was added since.
    if (_flushing.IsCompleted()) _flushing = FlushAsync();
    return _flushing;
}

Task<> AttractionNameRepo::FlushAsync() {
    std::exception_ptr error;
    try {
        while (IsAlive() && !_deferred.empty()) {
            const auto end = _deferred.begin() + static_cast<std::ptrdiff_t>(std::min(MostAtOnce, _deferred.size()));
            std::vector<SegmentGuid> group(_deferred.begin(), end);
            _deferred.erase(_deferred.begin(), end);
            co_await RequestAllAsync(std::move(group));
        }
    } catch (...) {
        error = std::current_exception();
        _deferred.clear();
    }
    // Nobody waits for ever: those whose names did not come get none.
    std::exchange(_flush, {}).SetResult();
    if (error) std::rethrow_exception(error);
}

}
