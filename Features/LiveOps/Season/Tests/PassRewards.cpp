/*
 * Checks three users of the pass record: the provider of newly opened levels, the reward dot and
 * the daemon that ends a paid pass. Commands are committed through a real transactor, which
 * changes the record and tells its listeners through the notifier. The season reads the same
 * record, so levels follow from the committed experience. Only the last test needs a clock and a
 * scheduler.
 */
#include <gtest/gtest.h>

#include "Base/Scenes/EngineApp.h"
#include "Base/Time/Clock.h"
#include "Base/Types/TimeParsing.h"
#include "Data/Tables/SeasonPass/VeskPassPeriodTable.h"
#include "Data/Tables/SeasonPass/VeskPassRewardTable.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Records/Json.h"
#include "Features/LiveOps/Season/Pass/DeactivatePaidVeskPassDaemon.h"
#include "Features/LiveOps/Season/Pass/UnlockedVeskPassRewardProvider.h"
#include "Features/LiveOps/Season/Pass/VeskPassRewardGreenDotFlag.h"
#include "Features/LiveOps/Season/Pass/VeskPassSeason.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Model/Committers/CommitterRegistry.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Transactions/Commands/StoreCommands.h"
#include "Model/Transactions/Transactor.h"

namespace Nimb::Game {

// Three levels, 60 apart.
class PassRewards : public FrameTest {
protected:
    PassRewards() {
        container.BindSingle(record);
        for (const auto create : Model::AllCommitters()) {
            // The container holds just the pass record. A committer that asks for something else
            // throws on creation and is skipped, and the loop goes on.
            try {
                transactor.RegisterCommandCommitter(create(container));
            } catch (const Exception&) {
                // Those of other records are not needed.
            }
        }
        // Declared before a flag is built or the signal is fired.
        signals.Declare<ExpiredAllVeskPassSignal>(WithoutSubscriber::IsSilent);
        record.VeskPassKey = VeskPassKey(1);
    }
    // The quitting state is static and would otherwise carry over into later tests.
    ~PassRewards() override { ApplicationState::SetIsQuitting(false); }

    template <class Command, class... Values>
    void Commit(Values... values) {
        TransactorUtils::Commit(transactor,
                                Transaction::Of<Command>(TransactionType::ReceiveVeskPassReward, values...));
    }
    void Earn(int exp) { Commit<UpdateVeskPassExpCommand>(VeskPassExp(exp)); }

    VeskPassRecord record;
    VeskPassPeriodTable periods{Json::Read<std::vector<VeskPassPeriodInfo>>(
        R"([{"Key": 1, "RewardGroup": "G", "EndDate": "2026-03-31T23:59:59-08:00"}, {"Key": 2, "RewardGroup": "None"}])")};
    VeskPassRewardTable rewards{Json::Read<std::vector<VeskPassRewardInfo>>(
        R"([{"Key": "1", "Group": "G", "Level": 1, "VeskPassExp": 0}, {"Key": "2", "Group": "G", "Level": 2, "VeskPassExp": 60},
            {"Key": "3", "Group": "G", "Level": 3, "VeskPassExp": 120}])")};
    Container container;
    TransactionNotifier notifier;
    Model::Transactor transactor{notifier};
    SignalBus signals;
    // Declared after the record and the tables it refers to, so it is destroyed before them.
    VeskPassSeason season{record, periods, rewards};
};

TEST_F(PassRewards, OpenOnce) {
    UnlockedVeskPassRewardProvider unlocked(season, notifier);
    // Level 1 costs no experience, so it is reached from the start and does not count as newly
    // opened.
    EXPECT_FALSE(unlocked.Contains(Level(1)));
    // 130 is past both 60 and 120, so levels 2 and 3 open in one step.
    Earn(130);
    EXPECT_TRUE(unlocked.Contains(Level(2)));
    EXPECT_TRUE(unlocked.Contains(Level(3)));
    // Checking level 2 clears that level and leaves the higher one.
    unlocked.SetCheckedLevel(Level(2));
    EXPECT_FALSE(unlocked.Contains(Level(2)));
    EXPECT_TRUE(unlocked.Contains(Level(3)));
    Commit<UpdateVeskPassInfoCommand>(record);
    EXPECT_FALSE(unlocked.Contains(Level(3))) << "A pass that comes whole plays nothing.";
}

TEST_F(PassRewards, HaveADotUntilTheyAreTaken) {
    VeskPassRewardGreenDotFlag dot(season, record, notifier, signals);
    // At level 1 with nothing taken, the free reward waits already.
    EXPECT_TRUE(dot.Value());
    // The free reward comes first and the paid one second: here the free one of level 1 is taken
    // and the paid one is not.
    Commit<UpdateReceivedRewardLevelCommand>(Level(1), Level(0));
    EXPECT_FALSE(dot.Value()) << "What is paid for does not count yet.";
    // Activation makes the untaken paid reward of level 1 count.
    Commit<ActivatedPaidVeskPassCommand>();
    EXPECT_TRUE(dot.Value());
    Commit<UpdateReceivedRewardLevelCommand>(Level(1), Level(1));
    EXPECT_FALSE(dot.Value());
    // 60 reaches level 2, one above what was taken on either side.
    Earn(60);
    EXPECT_TRUE(dot.Value());
    // The rewards of level 2 are still untaken, but the signal puts the dot out.
    signals.Fire<ExpiredAllVeskPassSignal>();
    EXPECT_FALSE(dot.Value());
}

TEST_F(PassRewards, EndWithTheSeason) {
    const UtcTime end = ToUtcTime(periods[VeskPassKey(1)].EndDate);
    // Starts one second before the end that the table gives.
    FixedClock clock{end - Milliseconds(1000)};
    const auto scheduler = MakeOwned<Scheduler>(clock);
    GameEventBus events;
    int ends = 0;
    const Subscription heard = events.OnPaidPassExpired.Subscribe([&] { ++ends; });
    const auto daemon = MakeOwned<DeactivatePaidVeskPassDaemon>(*scheduler, season, record, notifier, events);
    Commit<UpdateVeskPassInfoCommand>(record);
    EXPECT_EQ(0, ends) << "There was nothing to end.";
    // Set directly on the record. The commit after it is what lets the daemon notice.
    record.IsActivatedPaidVeskPass = true;
    Commit<UpdateVeskPassInfoCommand>(record);
    scheduler->Tick();
    EXPECT_TRUE(record.IsActivatedPaidVeskPass);
    // The exact end already counts as over, with no further millisecond needed.
    clock.Time = end;
    scheduler->Tick();
    EXPECT_FALSE(record.IsActivatedPaidVeskPass);
    EXPECT_EQ(1, ends);
}

}
