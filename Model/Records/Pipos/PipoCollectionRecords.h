#pragma once

#include <unordered_set>

#include "Base/Types/Amounts.h"
#include "Base/Types/PipoKeys.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"

// Rewards for collecting Pipos.
namespace Nimb::Model {

// A book of Pipos that belong together.
struct PipoCollectionRecord {
    PipoCollectionKey Key;
    bool HasReceivedCompleteReward = false;
    Level LastRewardReceivedLevel;

    explicit PipoCollectionRecord(PipoCollectionKey key) : Key(key) {}
    explicit PipoCollectionRecord(const Protocol::ProtoPipoCollectionBook& book);
};

class PipoCollectionRecordSet {
public:
    PipoCollectionRecordSet() = default;
    explicit PipoCollectionRecordSet(const Protocol::ProtoGetRewardReceivedPipoCollectionBookInfoRes& response);

    int Count() const { return static_cast<int>(_dict.Count()); }
    void Update(const PipoCollectionRecord& record);
    // Throws a KeyNotFoundException when there is none.
    const PipoCollectionRecord& operator[](PipoCollectionKey key) const { return _dict.At(key); }
    // Null when there is none.
    const PipoCollectionRecord* TryGet(PipoCollectionKey key) const { return _dict.Find(key); }

private:
    Dictionary<PipoCollectionKey, PipoCollectionRecord> _dict;
};

// Pipos pay a reward once they are collected for the first time.
class PipoFirstCollectRewardRecord {
public:
    PipoFirstCollectRewardRecord() = default;
    explicit PipoFirstCollectRewardRecord(const Protocol::ProtoGetReceivablePipoFirstCollectRewardRes& response);

    void Add(PerkKey key) { _rewardAvailablePerkKeys.insert(key); }
    void Remove(PerkKey key) { _rewardAvailablePerkKeys.erase(key); }
    bool CanReceive(PerkKey key) const { return _rewardAvailablePerkKeys.contains(key); }

private:
    std::unordered_set<PerkKey> _rewardAvailablePerkKeys;
};

}
