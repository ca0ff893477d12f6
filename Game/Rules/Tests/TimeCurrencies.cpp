/*
 * Tests that a currency which recharges with time keeps doing so when a listener throws, using a
 * clock that the test moves by hand.
 */
#include "Base/Time/Scheduler.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Framework/Pipeline/Tests/PipelineTest.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Rules/Time/TimeCurrencyStateCalculator.h"
#include "Game/Rules/Time/TimeCurrencyUpdateDaemon.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

using TimeCurrencies = Framework::PipelineTest;

TEST_F(TimeCurrencies, GoOnComingBackWhenAListenerFails) {
    TimeCurrencyInfo token;
    token.MaxCount = 5;
    token.Recharge.PeriodMinutes = 30;
    const TimeCurrencyTable table({token});
    TimeCurrencyRecord record;
    // Starts at 2 of 5, with one more due every 30 minutes.
    record.Set(TimeCurrencyType::MultiPlayToken, 2, clock.Time);
    const TimeCurrencyStateCalculator calculator(record, table, clock);
    Scheduler scheduler(clock);
    TransactionNotifier notifier;
    Framework::GlobalEventBus eventBus;
    TimeCurrencyUpdateDaemon daemon(record, notifier, display, calculator, scheduler, eventBus);
    const auto faulty =
        daemon.OnRecharged.Subscribe([](TimeCurrencyType) { throw Exception("No screen to show it."); });
    // Three periods fill it up to 5, and the fourth must not go beyond.
    for (const int amount : {3, 4, 5, 5}) {
        // The extra millisecond puts the clock just past the end of the period.
        clock.Time = clock.Time + Milliseconds(30 * 60'000 + 1);
        scheduler.Tick();
        EXPECT_EQ(MultiPlayToken(amount), record.MultiPlayToken());
    }
    // The exception must leave a trace in the log.
    EXPECT_NE("", TakeLog());
}

}
