/*
 * Checks when the dot for daily missions lights and when it goes out. The fixture sets up two
 * missions, one pass period and a fixed clock. There is no transactor: the tests write to the
 * records themselves, then wake the flag through a notified command, a game event, a signal or a
 * direct Refresh().
 */
#include <gtest/gtest.h>

#include "Base/Time/Clock.h"
#include "Data/Tables/Events/DailyMissionTable.h"
#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Records/Json.h"
#include "Features/LiveOps/Season/Missions/DailyMissionRewardGreenDotFlag.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Model/Records/Progress/DailyMissionRecordSet.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

class MissionDots : public testing::Test {
protected:
    MissionDots() {
        // Signals are declared and the pass is set before the flag is built, which is why the flag
        // sits in an optional.
        Framework::GlobalSignalInstaller::DeclareSignals(signals);
        pass.VeskPassKey = VeskPassKey(1);
        dot.emplace(notifier, missions, table, pass, signals, events, periods, clock);
    }
    void Count(PlayEventType event) {
        const auto counted = Transaction::Of<IncreaseCollectingDetailCommand>(TransactionType{}, event);
        // Only announces the command. No record changes by it, so a test sets the counts
        // beforehand.
        notifier.NotifyCommand(counted, CommitResults(1));
    }

    const DailyMissionTable table{Json::Read<std::vector<DailyMissionInfo>>(R"([
        {"Key": 3, "CompleteCondition": ["BlueprintLikeCount", ">=", "1"]},
        {"Key": 7, "CompleteCondition": ["CollectProfitFromCoinFountain", ">=", "2"]}])")};
    const VeskPassPeriodTable periods{Json::Read<std::vector<VeskPassPeriodInfo>>(
        R"([{"Key": 1, "StartDate": "2024-01-01T00:00:00Z", "EndDate": "2024-02-01T00:00:00Z"}])")};
    DailyMissionRecordSet missions;
    VeskPassRecord pass;
    SignalBus signals;
    Framework::GlobalEventBus events;
    TransactionNotifier notifier;
    FixedClock clock{ToUtcTime(DateTime::Parse("2024-01-10T00:00:00Z"))};
    // Declared last, so it is destroyed before the objects it was given.
    std::optional<DailyMissionRewardGreenDotFlag> dot;
};

TEST_F(MissionDots, ShowWhatCanBeHadForNothing) {
    EXPECT_FALSE(dot->Value());
    // Mission 3 needs a count of 1 and is now complete, but the dot stays off until an event
    // arrives that a mission counts.
    missions[DailyMissionKey(3)].CompleteCount = 1;
    Count(PlayEventType::ClearSiteCount);
    EXPECT_FALSE(dot->Value()) << "No mission counts it.";
    Count(PlayEventType::BlueprintLikeCount);
    EXPECT_TRUE(dot->Value());

    const auto claim = [this](int key) { missions[DailyMissionKey(key)].ReceivedCompleteReward = true; };
    // Mission 7 still stands at 0 of 2, so nothing is left to take.
    claim(3), dot->Refresh();
    EXPECT_FALSE(dot->Value());
    // With both single rewards marked as received, the one for the whole set lights the dot.
    claim(7), dot->Refresh();
    EXPECT_TRUE(dot->Value()) << "The reward for all of them waits.";
    missions.UpdateReceivedReward(true, false);
    dot->Refresh();
    EXPECT_FALSE(dot->Value()) << "The rest takes the pass or an advertisement.";
}

TEST_F(MissionDots, LeadToNewMissionsInTheMorning) {
    events.OnGameDatePassed(GameDate(1));
    // A new game date is enough, with no mission completed.
    EXPECT_TRUE(dot->Value());
    signals.Fire(Framework::ExpiredAllVeskPassSignal());
    EXPECT_FALSE(dot->Value());
    // One second after the period ends, so the same event no longer lights the dot.
    clock.Time = ToUtcTime(DateTime::Parse("2024-02-01T00:00:01Z"));
    events.OnGameDatePassed(GameDate(2));
    EXPECT_FALSE(dot->Value()) << "The season is over.";
}

}
