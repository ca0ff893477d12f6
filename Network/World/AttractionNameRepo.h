#pragma once

#include <optional>
#include <unordered_map>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Injection/TypeKey.h"
#include "Network/Requests/JoinedRequests.h"
#include "Network/World/Fwd.h"

namespace Nimb::Network {

// The names of attractions as the server knows them. One that begins with "$" is the key of a text.
class AttractionNameSet {
public:
    bool Has(SegmentGuid segmentGuid) const { return _names.contains(segmentGuid); }
    std::optional<std::string> TryGet(SegmentGuid segmentGuid) const {
        const auto found = _names.find(segmentGuid);
        return found == _names.end() ? std::nullopt : std::optional(found->second);
    }
    void Set(SegmentGuid segmentGuid, std::string name) { _names[segmentGuid] = std::move(name); }

private:
    std::unordered_map<SegmentGuid, std::string> _names;
};

// Asks for each name once, and never forgets it.
class AttractionNameRepo : public Object {
public:
    static constexpr std::size_t MostAtOnce = 200;

    AttractionNameRepo(AttractionNameSet& names, IAttractionApi& api, const BlueprintItemRecordNameProvider& localizer)
        : _names(names), _api(api), _localizer(localizer) {}

    // Leaves a known name as it is.
    void Add(SegmentGuid segmentGuid, std::string_view name);
    void Update(SegmentGuid segmentGuid, std::string name) { _names.Set(segmentGuid, std::move(name)); }
    // In the player's language. Nothing when the server knows no name.
    Task<std::optional<std::string>> GetAsync(SegmentGuid segmentGuid);

    // Waits for the next flush, which asks for all of them together. The raw name.
    Task<std::optional<std::string>> GetDeferredAsync(SegmentGuid segmentGuid);
    Task<> FlushDeferredRequestsAsync();

private:
    using Name = std::optional<std::string>;

    Task<> FlushAsync();
    Task<Name> GetRawNameAsync(SegmentGuid segmentGuid);
    Task<Name> RequestAsync(SegmentGuid segmentGuid);
    Task<> RequestAllAsync(std::vector<SegmentGuid> segmentGuids);

    AttractionNameSet& _names;
    IAttractionApi& _api;
    const BlueprintItemRecordNameProvider& _localizer;
    JoinedRequests<SegmentGuid, Name> _requests;
    std::vector<SegmentGuid> _deferred;
    CompletionSource<> _flush;
    Task<> _flushing;
};

}
