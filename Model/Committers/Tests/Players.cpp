/*
 * Tests that commit commands for a player's wallet, items, currencies and shop purchases and then
 * read the records back. The fixture binds records and tables to the container, and a test commits
 * through Commit, or through CommitFor when it wants the result of the commit as well. Display
 * values are checked next to the records behind them, which shows where the two agree and where
 * they part. Records that only one test needs are bound in that test.
 */
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Engine/Core/Log.h"
#include "Engine/Injection/SignalBus.h"
#include "Model/Committers/Tests/CommitterTest.h"
#include "Model/Records/Currencies/SeasonCurrencyRecordSet.h"
#include "Model/Records/Currencies/TimeCurrencyRecord.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Display/DisplayRecordValue.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/SeasonPass/VeskPassRecord.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Records/Shops/LiteMembershipRecord.h"
#include "Model/Records/Shops/MembershipRecord.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/AccountCommands.h"
#include "Model/Transactions/Commands/InventoryCommands.h"
#include "Model/Transactions/Commands/StoreCommands.h"
#include "Model/Transactions/Commands/WalletCommands.h"

namespace Nimb::Model {

namespace {

// Sets key and group alone; the other fields keep their defaults.
FunctionalItemInfo ItemOf(int key, FunctionalDefinitionGroup group) {
    FunctionalItemInfo item;
    item.Key = FunctionalItemKey(key);
    item.DefinitionGroup = group;
    return item;
}

// Members are built in the order of their declaration, so display has to stay last: it is
// constructed from the ones above it, as happiness is from segments, residences and specials. The
// constructor body binds them once all of them exist.
class Belongings : public CommitterTest {
protected:
    Belongings() {
        container.BindSingle(wallet);
        container.BindSingle(items);
        container.BindSingle(table);
        container.BindSingle(display);
    }

    // Not bound to the container; it is here to build display.
    UserRecord user;
    WalletRecord wallet;
    FunctionalItemInventory items;
    // Each key from 1 to 7 has a group of its own, so a test picks the group by the key: 1 is a
    // renovation permit, 2 a time ticket.
    FunctionalItemTable table{
        {ItemOf(1, FunctionalDefinitionGroup::RenovationPermit), ItemOf(2, FunctionalDefinitionGroup::TimeTicket),
         ItemOf(3, FunctionalDefinitionGroup::BlockGacha), ItemOf(4, FunctionalDefinitionGroup::PipoGacha),
         ItemOf(5, FunctionalDefinitionGroup::TourTicket), ItemOf(6, FunctionalDefinitionGroup::PipoPickup),
         ItemOf(7, FunctionalDefinitionGroup::NameChange)}};
    VeskMasterRewardRecord masterReward;
    SeasonCurrencyRecordSet seasonCurrencies;
    TimeCurrencyRecord timeCurrencies;
    CleanRobotRecordSet robots;
    SegmentRecordSet segments;
    ResidenceBuildingTable residences{std::vector<ResidenceBuildingInfo>()};
    SpecialBuildingTable specials{std::vector<SpecialBuildingInfo>()};
    HappinessPointRecord happiness{segments, residences, specials};
    // The signal is declared while the bus is being built, and so before display receives the bus.
    struct DisplaySignals : SignalBus {
        DisplaySignals() { Declare<UIGreenEssenceChangedSignal>(); }
    } signalBus;
    DisplayRecordValue display{user,  wallet,       happiness,        robots,         items,
                               table, masterReward, seasonCurrencies, timeCurrencies, signalBus};
};

}

TEST_F(Belongings, GrowByRewardsThatTheServerOnlyNames) {
    std::string log;
    // The listener has to be there before the commit, as it gathers lines while they are written.
    const Log::Listener listener([&](const LogLine& line) { log += line.Text; });
    const RewardGroup reward({RewardPair(ItemCurrencyType::Crystal, 10), RewardPair(BlockKey(3), 1),
                              RewardPair(ItemCurrencyType::PaidCrystal, 5),
                              RewardPair(ItemCurrencyType::CreatorCredit, 5),
                              RewardPair(ItemCurrencyType::CostumeMileage, 30),
                              RewardPair(ItemCurrencyType::PaidTourToken, 7), RewardPair(FunctionalItemKey(1), 2)});
    Commit<ReceiveRewardCommand>(reward);
    // Free crystals come first and paid ones second, so 10 and 5 stay apart instead of becoming
    // 15.
    EXPECT_EQ(CrystalAmount(10, 5), wallet.Crystal);
    EXPECT_EQ(CrystalAmount(10, 5), display.Crystal.Get());
    // Here the paid part is the first number: the 7 paid tokens of the reward.
    EXPECT_EQ(TourTokenAmount(7, 0), wallet.TourToken);
    // The 5 credits of the reward do not arrive; the wallet keeps its default and the log names
    // the currency as unhandled.
    EXPECT_EQ(CreatorCredit(), wallet.CreatorCredit);
    EXPECT_EQ(CostumeMileage(30), wallet.CostumeMileage);
    EXPECT_EQ(2, items[FunctionalItemKey(1)]);
    // Key 1 is the renovation permit in table, which is why its count of 2 shows up here.
    EXPECT_EQ(2, display.RenovationPermitCount.Get());
    EXPECT_THAT(log, testing::HasSubstr("Block:3"));
    EXPECT_THAT(log, testing::HasSubstr("처리되지 않은 ItemCurrentType: CreatorCredit"));
}

TEST_F(Belongings, ShowOnlyTheAmountsOfTickets) {
    Commit<UpdateFunctionalItemAmountCommand>(FunctionalItemKey(1), 4);
    Commit<UpdateFunctionalItemAmountCommand>(FunctionalItemKey(2), 9);
    EXPECT_EQ(9, items[FunctionalItemKey(2)]);
    EXPECT_EQ(4, display.RenovationPermitCount.Get());
    // What is gone keeps its number on display.
    Commit<ReplaceFunctionalItemInventoryCommand>();
    EXPECT_EQ(0, items.TotalCount());
    EXPECT_EQ(4, display.RenovationPermitCount.Get());
}

TEST_F(Belongings, TakeTheAmountsOfTheServer) {
    container.BindSingle(timeCurrencies);
    container.BindSingle(seasonCurrencies);
    Commit<UpdateCrystalCommand>(CrystalAmount(3, 4), false);
    EXPECT_EQ(CrystalAmount(3, 4), wallet.Crystal);

    constexpr auto token = TimeCurrencyType::MultiPlayToken;
    timeCurrencies.Set(token, 5, std::nullopt);
    const auto gain = [&](std::optional<std::int64_t> delta, int amount) {
        return CommitFor<UpdateTimeCurrencyCommitResult, UpdateTimeCurrencyCommand>(token, delta, amount, UtcTime(1),
                                                                                    true)
            .DeltaAmount;
    };
    // Without a stated delta the difference to the stored amount comes back: 8 - 5 = 3.
    EXPECT_EQ(3, gain(std::nullopt, 8));
    // A stated delta is handed back as it is, even though 8 lies above the 5 set at the start.
    EXPECT_EQ(-2, gain(-2, 8));

    const SeasonCurrencyKey mileage("BlockMileage_1");
    // The inner parentheses are needed: the commas between the template arguments would otherwise
    // split the macro's arguments.
    EXPECT_EQ(
        -1,
        (CommitFor<UpdateSeasonCurrencyCommitResult, UpdateSeasonCurrencyCommand>(mileage, -1, 6, true).DeltaAmount));
    // The 6 is the sent total; adding the delta of -1 to an empty record could not lead there.
    EXPECT_EQ(6, seasonCurrencies[mileage]);
}

TEST_F(CommitterTest, KeepsWhenAPackageWasBought) {
    CashShopScriptRecord script;
    CashShopPurchaseRecord purchases;
    MembershipRecord memberships;
    LiteMembershipRecord liteMemberships;
    container.BindSingle(script);
    container.BindSingle(purchases);
    container.BindSingle(memberships);
    container.BindSingle(liteMemberships);
    const MerchandiseKey package("Package");
    PackagePurchaseInfo info;
    info.RecentPurchaseCount = 3;
    info.LastPurchaseTime = UtcTime(8);
    Commit<UpdatePackagePurchaseInfoCommand>(package, info);
    Commit<ClearPackageRecentPurchaseCountCommand>(std::vector{package});
    // Clearing takes the count from 3 to 0 and leaves the time of the last purchase alone.
    EXPECT_EQ(0, purchases.GetPackagePurchaseInfo(package).RecentPurchaseCount);
    EXPECT_EQ(UtcTime(8), purchases.GetPackagePurchaseInfo(package).LastPurchaseTime);
}

}
