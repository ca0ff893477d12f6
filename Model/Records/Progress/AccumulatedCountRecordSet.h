#pragma once

#include <optional>
#include <vector>

#include "Base/Types/PlayerKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

struct AccumulatedCountRecord {
    AccumulatedPropertyKey Key;
    std::optional<AccumulatedPropertySubKey> SubKey;
    int Count = 0;
};

// What is counted since the player's first day. Some counters are split by what they are about, their sub key.
class AccumulatedCountRecordSet {
public:
    using SubKey = std::optional<AccumulatedPropertySubKey>;

    AccumulatedCountRecordSet() = default;
    explicit AccumulatedCountRecordSet(const Protocol::ProtoGetAccumulatedCountListRes& response);

    // The first counter of the key, whatever it is about. Zero when there is none.
    AccumulatedCountRecord operator[](AccumulatedPropertyKey key) const;
    AccumulatedCountRecord GetMatchRecords(AccumulatedPropertyKey key, AccumulatedPropertySubKey subKey) const;
    // Null when the key has no such counter. Throws a KeyNotFoundException when it has none at all.
    const AccumulatedCountRecord* GetRecord(AccumulatedPropertyKey key, AccumulatedPropertySubKey subKey) const;
    // Without a sub key, any counter of the key will do.
    bool Has(AccumulatedPropertyKey key, SubKey subKey = {}) const;

    void Add(AccumulatedPropertyKey key, int amount, SubKey subKey = {});
    // Only counters that are there count on: see Has.
    void Increase(AccumulatedPropertyKey key, int amount, SubKey subKey = {});
    void Set(AccumulatedPropertyKey key, int amount, SubKey subKey = {});

private:
    // Null when there is none.
    AccumulatedCountRecord* Find(AccumulatedPropertyKey key, SubKey subKey);

    // In the order in which they came.
    Dictionary<AccumulatedPropertyKey, std::vector<AccumulatedCountRecord>> _data;
};

}
