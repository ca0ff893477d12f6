#pragma once

#include <memory>
#include <optional>
#include <ranges>

#include "Engine/Core/Dictionary.h"
#include "Engine/Core/Object.h"
#include "Engine/Tasks/Task.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Wire/ProtoList.h"

namespace Nimb::Model {

// The designs that one player has on sale.
class PublishedBlueprintRecordSet {
public:
    using Record = std::shared_ptr<PublishedBlueprintRecord>;

    PublishedBlueprintRecordSet() = default;
    explicit PublishedBlueprintRecordSet(const ProtoList<Protocol::ProtoSaleBlueprintSimpleInfo>& infos);

    int Count() const { return static_cast<int>(_records.Count()); }
    // Throws a KeyNotFoundException when there is none.
    const Record& operator[](BlueprintGuid guid) const { return _records.At(guid); }
    // Null when there is none.
    Record TryGet(BlueprintGuid guid) const;
    auto begin() const { return std::views::values(_records).begin(); }
    auto end() const { return std::views::values(_records).end(); }

    // Throws an ArgumentException for one that is there already.
    void Add(Record record);
    // Keeps the one that is there.
    void TryAdd(const Record& record) { _records.TryAdd(record->Guid, record); }
    void Remove(BlueprintGuid guid) { _records.Remove(guid); }

private:
    Dictionary<BlueprintGuid, Record> _records;
};

// Asks the server for designs on sale.
struct ISaleBlueprintApi {
    virtual ~ISaleBlueprintApi() = default;
    // The player's own, as far as they have changed since then.
    virtual Task<std::shared_ptr<const Protocol::ProtoRefreshSaleBlueprintListRes>> RefreshSaleBlueprintListAsync(
        UtcTime lastRequestTime) = 0;
    virtual Task<std::shared_ptr<const Protocol::ProtoGetSaleBlueprintListRes>> GetSaleBlueprintList2Async(
        Mid owner) = 0;
};

// Keeps the player's own designs up to date.
class UserPublishedBlueprintRecordRepo : public Object {
public:
    UserPublishedBlueprintRecordRepo(PublishedBlueprintRecordSet& records, ISaleBlueprintApi& api, const IClock& clock)
        : _records(records), _api(api), _clock(clock) {}

    const PublishedBlueprintRecordSet& Records() const { return _records; }
    // Asks at most every ten seconds, unless it is forced to.
    Task<> RefreshBlueprintAsync(bool forceRefresh);

private:
    PublishedBlueprintRecordSet& _records;
    ISaleBlueprintApi& _api;
    const IClock& _clock;
    // Goes on when the player logs in again.
    static inline UtcTime _lastRefreshTime;
};

// The designs of other players, each kept for three minutes.
class PublishedBlueprintRecordRepoCache : public Object {
public:
    using Records = std::shared_ptr<PublishedBlueprintRecordSet>;

    explicit PublishedBlueprintRecordRepoCache(ISaleBlueprintApi& api) : _api(api) {}

    Task<Records> GetAsync(Mid owner);
    // Null when it is not cached.
    std::shared_ptr<PublishedBlueprintRecord> TryGetRecord(Mid owner, BlueprintGuid guid);

    // Keeps the designs of one player, whose village is being visited, until it is unset.
    void SetBlockRemovingFromCache(Mid owner) { _protectedMid = owner; }
    void UnsetBlockRemovingFromCache();

private:
    struct Entry {
        Records Set;
        // In unscaled seconds.
        double StoredTime = 0;

        bool IsExpired() const;
    };

    void RemoveExpired();

    ISaleBlueprintApi& _api;
    Dictionary<Mid, Entry> _entries;
    std::optional<Mid> _protectedMid;
};

}
