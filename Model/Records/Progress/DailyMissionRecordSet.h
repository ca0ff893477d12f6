#pragma once

#include <utility>

#include "Base/Types/ProgressKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

struct DailyMissionRecord {
    DailyMissionKey Key;
    int CompleteCount = 0;
    bool ReceivedCompleteReward = false;

    DailyMissionRecord() = default;
    explicit DailyMissionRecord(DailyMissionKey key) : Key(key) {}
    explicit DailyMissionRecord(const Protocol::ProtoDailyMission3ProgressInfo& info);
};

// The missions of a day, until the server sends those of the next.
class DailyMissionRecordSet {
public:
    // Rewards for all missions together; the special one is for those who have bought it.
    bool ReceivedFreeAllCompleteReward = false;
    bool ReceivedSpecialAllCompleteReward = false;
    UtcTime CreatedTime;

    DailyMissionRecordSet() = default;
    explicit DailyMissionRecordSet(const Protocol::ProtoGetDailyMission3InfoRes& response);

    // Made when it is missing.
    DailyMissionRecord& operator[](DailyMissionKey key);
    void AddAmount(DailyMissionKey key, int deltaAmount) { (*this)[key].CompleteCount += deltaAmount; }
    // How many missions have paid their reward, and how many there are.
    std::pair<int, int> GetProgress() const;

    void Reset();
    void Update(const DailyMissionRecord& record) { _dict.Set(record.Key, record); }
    void UpdateCreateTime(UtcTime time) { CreatedTime = time; }
    // What was received stays so.
    void UpdateReceivedReward(bool free, bool special);

private:
    Dictionary<DailyMissionKey, DailyMissionRecord> _dict;
};

}
