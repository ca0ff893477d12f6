/*
 * Covers records that count progress: achievements, accumulated counts, daily missions and events.
 * They are filled from parsed responses, then increased, reset or replaced, and the tests check
 * which entries survive. Event missions involve three parts: a table says what each mission
 * counts, the event set holds the missions currently running, and a map looks those up by event
 * type and sub key. Log output is captured where a failed change is reported and not thrown.
 */
#include <gmock/gmock.h>

#include "Base/Time/Calendar.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Engine/Core/Log.h"
#include "Model/Records/Events/EventMissionMapRecord.h"
#include "Model/Records/Events/EventRecordSet.h"
#include "Model/Records/Progress/AccumulatedCountRecordSet.h"
#include "Model/Records/Progress/AchievementRecordSet.h"
#include "Model/Records/Progress/DailyMissionRecordSet.h"
#include "Model/Records/Tests/Messages.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

using testing::ElementsAre;

TEST(Achievements, StartOverByDayOrWeek) {
    // The clock stands still at the default time; the day being tested comes in only through the
    // dates passed to the lambda.
    const FixedClock clock{UtcTime()};
    const Calendar calendar(clock, GameDateConverter::CreateBasePST());
    const auto isOutdated = [&](const char* last, const char* today, AchievementCollectingConditionResetType type) {
        AchievementMemberRecord record;
        // The start of the day is its earliest moment, so the cases sit right on the boundary
        // between two game days.
        record.LastUpdateTime = calendar.GetBeginTimeOfDate(GameDate::Parse(last));
        return record.IsOutdated(calendar, type, GameDate::Parse(today));
    };
    using enum AchievementCollectingConditionResetType;
    // 3 March 2024 is a Sunday.
    EXPECT_TRUE(isOutdated("2024-03-03", "2024-03-04", StaticWeekly));
    // A week runs from Monday to Sunday: the 4th and the 10th share one, and the 11th starts the
    // next.
    EXPECT_FALSE(isOutdated("2024-03-04", "2024-03-10", StaticWeekly));
    EXPECT_TRUE(isOutdated("2024-03-04", "2024-03-11", StaticWeekly));
    EXPECT_FALSE(isOutdated("2024-03-04", "2024-03-04", StaticDaily));
    EXPECT_TRUE(isOutdated("2024-03-04", "2024-03-05", StaticDaily));
    // Without a reset type a record does not become outdated, even after a year.
    EXPECT_FALSE(isOutdated("2024-03-04", "2025-03-05", None));
}

TEST(AccumulatedCounts, KeepEachSubKeyApart) {
    std::string log;
    const Log::Listener listener([&](const LogLine& line) { log += line.Text; });
    const AccumulatedPropertyKey key("Likes");
    const AccumulatedPropertySubKey gold("Gold"), red("Red");
    AccumulatedCountRecordSet counts(
        Read<Protocol::ProtoGetAccumulatedCountListRes>("accList { PropertyKey: 'Likes' Count: 4 }"));

    EXPECT_FALSE(counts.Has(key, gold));
    // Increase does not create an entry. The message has a count for the bare key only, so the
    // Gold sub key is unknown and the call just logs that there is no data to increase.
    counts.Increase(key, 1, gold);
    EXPECT_EQ("[AccumulatedCountRecordSet] Likes/Gold 데이터가 존재하지 않아 Increase할 수 없습니다.", log);

    // Set does create the entry, so Gold goes 7 + 2 = 9 while the bare key goes from 4 to 5 on its
    // own.
    counts.Set(key, 7, gold);
    counts.Increase(key, 2, gold);
    counts.Increase(key, 1);
    EXPECT_EQ(5, counts[key].Count);
    EXPECT_EQ(9, counts.GetMatchRecords(key, gold).Count);
    // Unknown sub keys and unknown properties read as a count of 0 and do not throw.
    EXPECT_EQ(0, counts.GetMatchRecords(key, red).Count);
    EXPECT_EQ(0, counts[AccumulatedPropertyKey("Visits")].Count);
}

TEST(DailyMissions, KeepWhatWasReceivedUntilTheNextDay) {
    DailyMissionRecordSet missions(Read<Protocol::ProtoGetDailyMission3InfoRes>(
        "ProgressList { DailyMissionKey: 3 CompleteCount: 1 ReceiveCompleteReward: true } "
        "ReceivedFreeAllCompleteRewardYn: true"));
    // A mission missing from the response is added on the fly. The second number of the progress
    // counts both missions, while only mission 3 counts towards the first.
    missions.AddAmount(DailyMissionKey(8), 2);
    EXPECT_EQ(std::pair(1, 2), missions.GetProgress());
    // Passing false does not take back a reward already marked as received; only Reset does that,
    // and it drops the missions as well.
    missions.UpdateReceivedReward(false, false);
    EXPECT_TRUE(missions.ReceivedFreeAllCompleteReward);
    missions.Reset();
    EXPECT_FALSE(missions.ReceivedFreeAllCompleteReward);
    EXPECT_EQ(std::pair(0, 0), missions.GetProgress());
}

TEST(EventMissions, AreFoundByWhatTheyCount) {
    // The sub key is an optional second element of the condition: Gold and Twin name Crystal,
    // while Any goes straight to the comparison.
    const auto table = TableLoadUtils::ParseTable<EventMissionMemberTable>(
        R"([{"Key":"Gold","CollectingCondition":["Event_GetCurrencyItem","Crystal",">=","3"]},
            {"Key":"Any","CollectingCondition":["Event_GetCurrencyItem",">=","3"]},
            {"Key":"Twin","CollectingCondition":["Event_GetCurrencyItem","Crystal",">=","9"]}])");
    EventRecordSet events;
    // The map is made while there are no events and is not rebuilt later, so the counts below show
    // that it follows changes to the event set.
    const EventMissionMapRecord map(events, *table);
    const auto count = [&](std::optional<AccumulatedPropertySubKey> subKey) {
        // The lookup gives a null pointer when nothing matches, which counts as 0 here.
        const auto* targets = map.TryGetValue({PlayEventType::Event_GetCurrencyItem, subKey});
        return targets ? targets->size() : 0;
    };
    EXPECT_EQ(0, count({}));

    const auto infos = Read<Protocol::ProtoGetInGameEventInfosRes>(
        "MissionEventInfos { Key: 'Spring' Groups { Key: 'A' Members { Key: 'Gold' } Members { Key: 'Any' } } } "
        "MissionEventInfos { Key: 'Summer' Groups { Key: 'B' Members { Key: 'Twin' CompleteCount: 4 } } } "
        "AttendanceEventInfos { Key: 'Spring' AttendanceDayCount: 2 }");
    events.UpdateMissionRecords(infos.missioneventinfos());
    events.UpdateAttendanceRecords(infos.attendanceeventinfos());
    // Lookups match the sub key exactly: Crystal finds Gold and Twin from two different events but
    // not Any, and no sub key finds Any alone.
    EXPECT_EQ(2, count(AccumulatedPropertySubKey("Crystal")));
    EXPECT_EQ(1, count({}));
    // Mission events come before attendance events, and a key present in both, like Spring, is
    // listed twice.
    EXPECT_THAT(events.IterateAllEventKeys(), ElementsAre(EventKey("Spring"), EventKey("Summer"), EventKey("Spring")));
    auto& summer = events.MissionGroupRecords().At(EventKey("Summer"));
    EXPECT_EQ(4, summer[EventGroupKey("B")][EventMissionKey("Twin")].CompleteCount);

    // An update replaces all mission records, so an empty one clears them and the map with them.
    // Summer is gone, while Spring still exists through its attendance record.
    events.UpdateMissionRecords({});
    EXPECT_EQ(0, count({}));
    EXPECT_FALSE(events.Exist(EventKey("Summer")));
    EXPECT_TRUE(events.Exist(EventKey("Spring")));
}

}
