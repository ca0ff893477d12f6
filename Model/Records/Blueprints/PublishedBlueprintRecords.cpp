/*
 * Holds published blueprints by GUID and fetches them from the server.
 * UserPublishedBlueprintRecordRepo merges changes into the player's own set, while
 * PublishedBlueprintRecordRepoCache fetches the whole list of one owner and drops it after a
 * while. Both check IsAlive after waiting for a response, before they store anything. Records are
 * shared pointers, so callers keep theirs when a cache entry goes.
 */
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"

#include <vector>

#include "Base/Time/ClockUtils.h"
#include "Engine/Tasks/FrameTime.h"
#include "Protocol/Entities/Blueprint.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

PublishedBlueprintRecordSet::PublishedBlueprintRecordSet(
    const ProtoList<Protocol::ProtoSaleBlueprintSimpleInfo>& infos) {
    for (const auto& info : infos) Add(std::make_shared<PublishedBlueprintRecord>(info));
}

PublishedBlueprintRecordSet::Record PublishedBlueprintRecordSet::TryGet(BlueprintGuid guid) const {
    const Record* record = _records.Find(guid);
    return record ? *record : nullptr;
}

void PublishedBlueprintRecordSet::Add(Record record) {
    // Copied out first: arguments are evaluated in no fixed order, so the move could empty record
    // before its Guid was read.
    const BlueprintGuid guid = record->Guid;
    _records.Add(guid, std::move(record));
}

Task<> UserPublishedBlueprintRecordRepo::RefreshBlueprintAsync(bool forceRefresh) {
    // Taken before the request, so that changes made while it runs fall into the next one. A
    // design that comes twice that way is only updated.
    const UtcTime now = ClockUtils::Now(_clock);
    if (!forceRefresh && now - _lastRefreshTime < Seconds(10)) co_return;
    const auto response = co_await _api.RefreshSaleBlueprintListAsync(_lastRefreshTime);
    if (!IsAlive()) co_return;
    for (const auto& info : response->saleblueprintlist()) {
        if (const auto record = _records.TryGet(BlueprintGuid::FromByteString(info.blueprintguidbytes()))) {
            record->Update(info);
        } else {
            _records.Add(std::make_shared<PublishedBlueprintRecord>(info));
        }
    }
    // Reached only after a response, so a failed request does not hold back the next try.
    _lastRefreshTime = now;
}

Task<PublishedBlueprintRecordRepoCache::Records> PublishedBlueprintRecordRepoCache::GetAsync(Mid owner) {
    // Expiry counts here even for the protected player, whose list is then fetched again.
    if (const Entry* entry = _entries.Find(owner); entry && !entry->IsExpired()) co_return entry->Set;
    const auto response = co_await _api.GetSaleBlueprintList2Async(owner);
    if (!IsAlive()) throw OperationCancelledException();
    RemoveExpired();
    auto records = std::make_shared<PublishedBlueprintRecordSet>(response->saleblueprintlist());
    _entries.Set(owner, {records, Time::UnscaledNow()});
    co_return records;
}

std::shared_ptr<PublishedBlueprintRecord> PublishedBlueprintRecordRepoCache::TryGetRecord(Mid owner,
                                                                                          BlueprintGuid guid) {
    // Clears old entries first, so what is found below is either fresh or protected.
    RemoveExpired();
    const Entry* entry = _entries.Find(owner);
    return entry ? entry->Set->TryGet(guid) : nullptr;
}

void PublishedBlueprintRecordRepoCache::UnsetBlockRemovingFromCache() {
    Entry* entry = _protectedMid ? _entries.Find(*_protectedMid) : nullptr;
    // Gives the list a fresh 180 seconds. One stored at 100 and released at 500 would otherwise go
    // at the next clean-up, and now lasts until 680.
    if (entry) entry->StoredTime = Time::UnscaledNow();
    _protectedMid.reset();
}

bool PublishedBlueprintRecordRepoCache::Entry::IsExpired() const { return Time::UnscaledNow() > StoredTime + 180; }

void PublishedBlueprintRecordRepoCache::RemoveExpired() {
    std::vector<Mid> expired;
    for (const auto& [owner, entry] : _entries) {
        // An empty _protectedMid equals no owner, so then nothing is spared. Owners are gathered
        // first so that the dictionary is not changed while it is walked.
        if (owner != _protectedMid && entry.IsExpired()) expired.push_back(owner);
    }
    for (const Mid owner : expired) _entries.Remove(owner);
}

}
