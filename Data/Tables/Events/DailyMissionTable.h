/*
 * Holds the missions of a day with their pass experience, and apart from them the reward for
 * finishing them all. A mission's condition names the play event that it counts, which is how the
 * table gets from an event back to a mission.
 */
#pragma once

#include "Base/Records/PlayCondition.h"
#include "Base/Records/RewardItems.h"
#include "Base/Types/ProgressKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

struct DailyMissionSettings {
    struct DailyMissionCompleteReward {
        Base::RewardItems RewardItems;

        static void Describe(Record<DailyMissionCompleteReward>& record);
    };

    // For all missions of a day.
    const RewardItems& CompleteReward() const { return _dailyMissionComplete.RewardItems; }
    static void Describe(Record<DailyMissionSettings>& record);

private:
    DailyMissionCompleteReward _dailyMissionComplete;
};

struct DailyMissionInfo {
    DailyMissionKey Key;
    VeskPassExp RewardVeskPassExp;
    // Can be empty in memory although the column is required, as in the row from CreateErrorInfo.
    std::optional<PlayCondition> CompleteCondition;

    static void Describe(Record<DailyMissionInfo>& record);
};

class DailyMissionTable : public DictionaryTable<DailyMissionTable, DailyMissionInfo> {
public:
    using DictionaryTable::DictionaryTable;

    // The first mission that counts such events.
    std::optional<DailyMissionKey> TryGetKeyFromEventType(PlayEventType type) const;
    // Uses a fixed key instead of the one asked for. Without a condition, such a row can't match
    // an event type.
    static DailyMissionInfo CreateErrorInfo(DailyMissionKey) { return {DailyMissionKey(999'999), {}, {}}; }
};

}
