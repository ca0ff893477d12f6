/*
 * Tests that counters for the missions of an event exist once its time has come, and that an
 * increase reaches the fitting ones.
 */
#include <gtest/gtest.h>

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Game/Rules/Events/ClientSideChecks.h"

namespace Nimb::Game {

TEST(MaybeActivatedEvents, CountWhatTheirMissionsAskFor) {
    using TableLoadUtils::ParseTable;
    const auto events = ParseTable<EventDataTable>(
        R"([{"Key":"Spring","StartDate":"2024-03-05 00:00:00","EndDate":"2024-03-09 00:00:00",
             "EventReferenceType":"MissionGroup","EventReferenceKey":["A"]}])");
    const auto groups = ParseTable<EventMissionGroupTable>(R"([{"Key":"A","EventMissionMemberKey":["Gold","Any"]}])");
    const auto missions = ParseTable<EventMissionMemberTable>(
        R"([{"Key":"Gold","CollectingCondition":["Event_GetCurrencyItem","Crystal",">=","3"]},
            {"Key":"Any","CollectingCondition":["Event_GetCurrencyItem",">=","3"]}])");
    // The repository is made four days before the event starts. Moving the clock alone is not
    // enough; the tick lets the scheduler run what has fallen due.
    FixedClock clock(ClockUtils::ParsePSTToUtcTime("2024-03-01-00"));
    Scheduler scheduler(clock);
    MaybeActivatedEventsRepo repo(*events, *groups, *missions, clock, scheduler);
    clock.Time = ClockUtils::ParsePSTToUtcTime("2024-03-07-00");
    scheduler.Tick();

    const auto count = [&](const MaybeActivatedEventsRepo::SubKey& subKey, const char* mission) {
        const auto* counts = repo.TryGet(PlayEventType::Event_GetCurrencyItem, subKey);
        // Gives -1 for a mission that is not counted at all, to tell it from one that stands at 0.
        return counts && counts->contains(EventMissionKey(mission)) ? counts->at(EventMissionKey(mission)) : -1;
    };
    repo.Increase(PlayEventType::Event_GetCurrencyItem, AccumulatedPropertySubKey("Crystal"));
    EXPECT_EQ(1, count(AccumulatedPropertySubKey("Crystal"), "Gold"));
    // Any names no currency and is kept under the empty sub key, so an increase for Crystal leaves
    // it at 0.
    EXPECT_EQ(0, count(std::nullopt, "Any"));
}

}
