#pragma once

#include "Base/Time/GameDate.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/ProgressKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Data {

enum class AchievementCollectingConditionResetType;

}

namespace Nimb::Model {

struct AchievementMemberRecord {
    AchievementMemberKey MemberKey;
    int CompleteCount = 0;
    bool HasReceivedPoint = false;
    // When the count last changed.
    UtcTime LastUpdateTime;

    // Whether the count is one of an earlier day or week. Weeks begin on Monday.
    bool IsOutdated(const Calendar& calendar, AchievementCollectingConditionResetType resetType, GameDate today) const;
};

// What the player has achieved in the current season. Empty until the server was asked for it.
class AchievementRecordSet {
public:
    AchievementKey Key;
    Base::AchievementPoint AchievementPoint;
    Base::AchievementPoint LastRewardReceivedAchievementPoint;

    void Update(AchievementKey key, const Protocol::ProtoGetSeasonAchievementInfoRes& response);

    // Made when it is missing.
    AchievementMemberRecord& operator[](AchievementMemberKey key);
    // Null when there is none.
    const AchievementMemberRecord* TryGetValue(AchievementMemberKey key) const { return _records.Find(key); }
    const Dictionary<AchievementMemberKey, AchievementMemberRecord>& Records() const { return _records; }

private:
    Dictionary<AchievementMemberKey, AchievementMemberRecord> _records;
};

}
