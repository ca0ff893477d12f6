/*
 * Describes the daily missions and the reward for completing them, and finds the mission that
 * belongs to a kind of play event. Missions are rows of a table, while the shared reward sits in a
 * settings record of its own.
 */
#include "Data/Tables/Events/DailyMissionTable.h"

namespace Nimb::Data {

void DailyMissionSettings::DailyMissionCompleteReward::Describe(Record<DailyMissionCompleteReward>& record) {
    // The reward has to include block pieces; other items may come with them.
    record.Field<&DailyMissionCompleteReward::RewardItems>().With(TV::ContainsCurrency(ItemCurrencyType::BlockPiece),
                                                                  TV::Required());
}

void DailyMissionSettings::Describe(Record<DailyMissionSettings>& record) {
    // Named by hand, because the member is private and has an underscore.
    record.Field("DailyMissionComplete", &DailyMissionSettings::_dailyMissionComplete).With(TV::Required());
}

void DailyMissionInfo::Describe(Record<DailyMissionInfo>& record) {
    using Self = DailyMissionInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Field<&Self::RewardVeskPassExp>().With(TV::Required(), TV::PositiveNum());
    record.Field<&Self::CompleteCondition>().With(TV::Required());
}

std::optional<DailyMissionKey> DailyMissionTable::TryGetKeyFromEventType(PlayEventType type) const {
    for (const DailyMissionInfo& mission : *this) {
        // The condition is optional, so it is checked before its Key is read. If two missions
        // count the same event, the one met first wins.
        if (mission.CompleteCondition && mission.CompleteCondition->Key == type) return mission.Key;
    }
    return std::nullopt;
}

const RegisterTable<DailyMissionTable> registeredDailyMissionTable("DailyMission_Data");
const RegisterSettingsRecord<DailyMissionSettings> registeredDailyMissionSettings("DailyMission_Setting");

}
