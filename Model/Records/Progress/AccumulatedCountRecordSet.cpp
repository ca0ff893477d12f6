/*
 * Keeps counters grouped by key, each with a count and maybe a sub key. Add makes the list of a
 * key together with its first counter, and nothing takes counters out, so the list of a present
 * key has a front. Lookups ask Has before they touch the list, and both Increase and Set change
 * counters in place through Find.
 */
#include "Model/Records/Progress/AccumulatedCountRecordSet.h"

#include "Base/Collections/Lists.h"
#include "Base/Types/DebugLogger.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

namespace {
constexpr DebugLogger accumulatedCountLogger("AccumulatedCountRecordSet");
}

AccumulatedCountRecordSet::AccumulatedCountRecordSet(const Protocol::ProtoGetAccumulatedCountListRes& response) {
    // The number of entries is an upper bound for the keys, as entries that differ by sub key may
    // share one.
    _data.Reserve(static_cast<std::size_t>(response.acclist_size()));
    for (const auto& info : response.acclist()) {
        SubKey subKey;
        // An empty text means no sub key, so such a counter never matches a lookup with one.
        if (!info.propertysubkey().empty()) subKey = AccumulatedPropertySubKey(info.propertysubkey());
        Add(AccumulatedPropertyKey(info.propertykey()), info.count(), subKey);
    }
}

AccumulatedCountRecord AccumulatedCountRecordSet::operator[](AccumulatedPropertyKey key) const {
    const auto* records = _data.Find(key);
    return records ? records->front() : AccumulatedCountRecord{.Key = key, .SubKey = {}};
}

AccumulatedCountRecord AccumulatedCountRecordSet::GetMatchRecords(AccumulatedPropertyKey key,
                                                                  AccumulatedPropertySubKey subKey) const {
    return Has(key, subKey) ? *GetRecord(key, subKey) : AccumulatedCountRecord{.Key = key, .SubKey = {}};
}

const AccumulatedCountRecord* AccumulatedCountRecordSet::GetRecord(AccumulatedPropertyKey key,
                                                                   AccumulatedPropertySubKey subKey) const {
    return TryGet(_data.At(key), [&](const AccumulatedCountRecord& record) { return record.SubKey == subKey; });
}

bool AccumulatedCountRecordSet::Has(AccumulatedPropertyKey key, SubKey subKey) const {
    // The key is checked first because GetRecord throws for an unknown one.
    return _data.ContainsKey(key) && (!subKey || GetRecord(key, *subKey));
}

AccumulatedCountRecord* AccumulatedCountRecordSet::Find(AccumulatedPropertyKey key, SubKey subKey) {
    if (!Has(key, subKey)) return nullptr;
    // The set is not const here, so casting const away from its own counter is allowed.
    return subKey ? const_cast<AccumulatedCountRecord*>(GetRecord(key, *subKey)) : &_data.At(key).front();
}

void AccumulatedCountRecordSet::Add(AccumulatedPropertyKey key, int amount, SubKey subKey) {
    _data[key].push_back({.Key = key, .SubKey = subKey, .Count = amount});
}

void AccumulatedCountRecordSet::Increase(AccumulatedPropertyKey key, int amount, SubKey subKey) {
    // A missing counter is not made: with a sub key that is logged, without one it passes
    // silently.
    if (AccumulatedCountRecord* record = Find(key, subKey)) {
        record->Count += amount;
    } else if (subKey) {
        accumulatedCountLogger.Error(key.ToString() + "/" + subKey->ToString() +
                                     " 데이터가 존재하지 않아 Increase할 수 없습니다.");
    }
}

void AccumulatedCountRecordSet::Set(AccumulatedPropertyKey key, int amount, SubKey subKey) {
    if (AccumulatedCountRecord* record = Find(key, subKey)) {
        record->Count = amount;
    } else {
        Add(key, amount, subKey);
    }
}

}
