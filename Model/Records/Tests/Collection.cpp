/*
 * Checks a record collection together with the container it is installed in. Each test changes the
 * records directly through the fixture's reference, then looks at what objects resolved from the
 * container make of it. The display copies values out of the records instead of reading them live,
 * and a green essence signal goes out when it takes over an amount. The order of resolving,
 * subscribing and changing records therefore decides what each check sees.
 */
#include <gmock/gmock.h>

#include "Data/Tables/Abilities/AbilityTables.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/Tests/TablesOfTest.h"
#include "Engine/Injection/Container.h"
#include "Engine/Injection/SignalBus.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/RecordCollection.h"

namespace Nimb::Model {

namespace {

class Records : public testing::Test {
protected:
    Records() {
        signals.Declare<UIGreenEssenceChangedSignal>();
        container.BindSingle(signals);
        container.BindSingle<AbilityValueCalculator>();
        TableInstaller::InstallBindings(container, tables);
    }

    TablesOfTest tables;
    SignalBus signals;
    Container container;
    // Members are initialised in the order they are declared, so the collection is installed
    // before the constructor body binds the bus, the calculator and the tables. The container is
    // destroyed before the bus and the tables, which are declared above it.
    RecordCollection& records = RecordCollectionInstaller::InstallBindings(
        container, RecordCollection::CreateEmpty(UserRecord(Mid("me"), "Otto", Level(3), SerialTag(4), {})));
};

}

TEST_F(Records, AreBoundOneByOne) {
    container.Start();
    EXPECT_EQ(Mid("me"), container.Resolve<Mid>("PlayerMid"));
    // Comparing addresses shows that the container hands out the collection's own member and not a
    // copy.
    EXPECT_EQ(&records.VillageRecord.SegmentRecordSet, &container.Resolve<SegmentRecordSet>());
    EXPECT_EQ("Otto", container.Resolve<INamedUser>().GetName());
    EXPECT_EQ(GreenEssence(500), container.Resolve<UserAbilityRecord>().GreenEssenceStorageCap);
    EXPECT_EQ("Otto", records.ToUserInfoRecord().User.Name);
    records.PerkPipoRecordSet.Add(std::make_shared<PerkPipoRecord>(PerkPipoGuid{Mid("me"), PerkKey(1)}));
    EXPECT_TRUE(records.PerkPipoRecordSet.Has(PerkKey(1)));
}

TEST_F(Records, AreFollowedByTheDisplayWhenItIsTold) {
    const SeasonCurrencyKey spring("Spring"), summer("Summer");
    records.Wallet.GreenEssence = {30, 20};
    records.FunctionalItemInventory.Set(FunctionalItemKey(3), 4);
    records.SeasonCurrencyRecordSet.Set(spring, 7);
    int told = 0;
    // The subscription comes before the display is resolved, because the first signal is expected
    // without any setter being called.
    const Subscription listening = signals.Subscribe<UIGreenEssenceChangedSignal>([&](const auto&) { ++told; });
    auto& display = container.Resolve<DisplayRecordValue>();
    EXPECT_EQ(Ticket(4), display.TourTicketCount.Get());
    EXPECT_EQ(Level(3), display.Level.Get());
    EXPECT_EQ(1, told);
    // Setting the amount it already has still sends a signal, so equal values are not filtered
    // out.
    display.SetGreenEssence(display.GreenEssence.Get());
    EXPECT_EQ(2, told);

    // None of these changes reaches what the display already holds: the total stays 30 + 20 = 50
    // and spring stays 7. Summer had no value when the display was made, so it is read from the
    // records when first asked for and gives 2.
    records.Wallet.GreenEssence = {};
    records.SeasonCurrencyRecordSet.Set(spring, 9);
    records.SeasonCurrencyRecordSet.Set(summer, 2);
    EXPECT_EQ(50, display.GreenEssence.Get().GetTotalValue());
    EXPECT_EQ(7, display.GetSeasonCurrency(spring).Get());
    EXPECT_EQ(2, display.GetSeasonCurrency(summer).Get());

    bool isCompleted = false;
    const Subscription end = display.GetSeasonCurrency(summer).Subscribe(
        Observer<std::int64_t>{.OnNext = {}, .OnCompleted = [&] { isCompleted = true; }, .OnError = {}});
    // Disposing the container also ends the values the display handed out, so their subscribers
    // get OnCompleted.
    container.Dispose();
    EXPECT_TRUE(isCompleted);
}

}
