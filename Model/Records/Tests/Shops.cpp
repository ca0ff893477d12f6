/*
 * Checks the shop records: the cash shop script, purchases, memberships, daily draws and item
 * store counts. Most cases fill a record from a text message and then ask it at chosen times, so
 * the boundaries of periods, months and days are what they pin down. Time is passed in as a value
 * or taken from a FixedClock, which keeps the results independent of the real date. The messages
 * are changed and fed in again where a record has to cope with an update.
 */
#include <gmock/gmock.h>

#include "Base/Time/Calendar.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Tables/Shops/MerchandisePackageTables.h"
#include "Engine/Core/Log.h"
#include "Model/Records/Shops/CashShopPurchaseRecord.h"
#include "Model/Records/Shops/CashShopScriptRecord.h"
#include "Model/Records/Shops/IMembershipChecker.h"
#include "Model/Records/Shops/ItemStoreBuyCountRecord.h"
#include "Model/Records/Shops/LiteMembershipRecord.h"
#include "Model/Records/Shops/MembershipRecord.h"
#include "Model/Records/Shops/SpecialBlockGachaRecords.h"
#include "Model/Records/Tests/Messages.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

using testing::ElementsAre;
using testing::HasSubstr;

// The version is the sign that a script was read: it must stay at the old value when any table
// fails, or the client would take the broken script for the current one.
TEST(CashShop, AsksAgainForAScriptThatItCannotRead) {
    auto response = Read<Protocol::ProtoGetCashShopScriptRes>(
        R"(NeedUpdate: true CashShopScript { Version: 'v1' TabInfoJsonStr: '[]' MerchandisePeriodicJsonStr: '[]'
           MerchandiseGroupJsonStr: '[{"GroupKey":"Spring","PackageKey":["Bricks"]}]'
           MerchandisePackageJsonStr: '[{"Key":"Bricks"},{"Key":"Alone"}]' MerchandiseMembershipJsonStr: '[]' })");
    // Bricks is listed in the group Spring and Alone in none, which separates a missing group from
    // a missing package: Alone has a null Group but a valid Package.
    CashShopScriptRecord script(response);
    EXPECT_EQ("v1", script.CurrentVersion);
    EXPECT_EQ(MerchandiseKind::Package, script.TryGetMerchandiseKind(MerchandiseKey("Bricks")));
    EXPECT_EQ(std::nullopt, script.TryGetMerchandiseKind(MerchandiseKey("Tiles")));
    EXPECT_EQ(MerchandiseGroupKey("Spring"),
              script.TryGetGroupAndPackageInfo(MerchandiseKey("Bricks")).Group->GroupKey);
    EXPECT_EQ(nullptr, script.TryGetGroupAndPackageInfo(MerchandiseKey("Alone")).Group);
    EXPECT_NE(nullptr, script.TryGetGroupAndPackageInfo(MerchandiseKey("Alone")).Package);

    std::string log;
    const Log::Listener listener([&](const LogLine& line) { log += line.Text; });
    response.mutable_cashshopscript()->set_version("v2");
    // "[{" is cut off JSON, so the group table cannot be parsed although the other tables still
    // can.
    response.mutable_cashshopscript()->set_merchandisegroupjsonstr("[{");
    script.UpdateScript(response);
    // The version stays v1, but the old contents are not kept: Bricks, known a moment ago, is no
    // longer found.
    EXPECT_EQ("v1", script.CurrentVersion);
    EXPECT_EQ(std::nullopt, script.TryGetMerchandiseKind(MerchandiseKey("Bricks")));
    EXPECT_THAT(log, HasSubstr("MerchandiseGroupTable"));

    // Without NeedUpdate the script is not taken over, even though its JSON is readable again and
    // its version says v2.
    response.set_needupdate(false);
    response.mutable_cashshopscript()->set_merchandisegroupjsonstr("[]");
    script.UpdateScript(response);
    EXPECT_EQ("v1", script.CurrentVersion);
}

TEST(CashShop, KnowsNoTimeForWhatNeverHappened) {
    // ActivatedStartTime is left out of the message. It has to come back as no value, not as the
    // time zero.
    const CashShopPurchaseRecord purchases(Read<Protocol::ProtoGetCashShopPurchaseInfoRes>(
        "PackagePurchaseInfos { Key: 'Bricks' LastPurchaseTimeMilliSec: 50 RecentPurchaseCount: 2 }"));
    const PackagePurchaseInfo info = purchases.GetPackagePurchaseInfo(MerchandiseKey("Bricks"));
    EXPECT_EQ(UtcTime(50), info.LastPurchaseTime);
    EXPECT_EQ(std::nullopt, info.ActivatedStartTime);
    // An unknown key gives a default info instead of an error.
    EXPECT_EQ(PackagePurchaseInfo(), purchases.GetPackagePurchaseInfo(MerchandiseKey("Tiles")));
}

// The expiry moment itself still has benefits: Gold counts at 2000 and stops at 2001. Never starts
// and expires at 1000, and such an empty span gives none, so the count at 1000 is 1 and not 2.
TEST(Memberships, GiveTheirBenefitsUpToTheLastMoment) {
    const MembershipRecord memberships(Read<Protocol::ProtoGetGameSubscriptionInfoRes>(
        "SubscriptionList { MembershipKey: 'Gold' Status: Trial StartTime: 1000 BenefitExpireTime: 2000 } "
        "SubscriptionList { MembershipKey: 'Never' StartTime: 1000 BenefitExpireTime: 1000 }"));
    const auto countAt = [&](int time) { return memberships.GetBenefitAvailablePurchaseInfos(UtcTime(time)).size(); };
    EXPECT_EQ(1, countAt(1000));
    EXPECT_EQ(1, countAt(2000));
    EXPECT_EQ(0, countAt(2001));

    using enum MembershipSubscriptionStatus;
    EXPECT_EQ(Trial, memberships.GetPurchaseInfo(MembershipKey("Gold")).SubscriptionStatus);
    EXPECT_TRUE(ShouldGiveBenefits(AutoRenewCanceled) && ShouldShowExpireTimer(AutoRenewCanceled));
    EXPECT_TRUE(!ShouldGiveBenefits(Expired) && !ShouldShowExpireTimer(GracePeriod));
    // The cast makes a status outside the known ones, which must be refused and not mapped to some
    // default.
    EXPECT_THROW(Unmarshal(static_cast<Protocol::ProtoGameSubscriptionStatus>(8)), ArgumentOutOfRangeException);
}

// The monthly count belongs to the month of the start time, seen in Pacific time. Purchases made
// in the last hour of February are therefore gone one hour later, in March.
TEST(LiteMemberships, CountPurchasesByTheMonthOfPacificTime) {
    const auto time = [](const char* hour) { return ClockUtils::ParsePSTToUtcTime(hour); };
    LiteMembershipRecord memberships;
    const MerchandiseLiteMembershipKey key("Lite");
    auto info = Read<Protocol::ProtoMembershipLiteInfo>("MembershipLiteKey: 'Lite' MonthlyBuyCount: 2");
    info.set_starttimemillisec(time("2024-02-29-23").GetValue());
    memberships.Update(info);
    EXPECT_EQ(2, memberships.GetPurchaseInfo(key).GetMonthlyBuyCount(time("2024-02-29-23")));
    EXPECT_EQ(0, memberships.GetPurchaseInfo(key).GetMonthlyBuyCount(time("2024-03-01-00")));

    // Moving the start to March carries the same count of 2 into March, where it holds until the
    // last hour of the 31st.
    memberships.SetDuration(key, time("2024-03-01-00"), time("2024-03-09-00"));
    EXPECT_EQ(2, memberships.GetPurchaseInfo(key).GetMonthlyBuyCount(time("2024-03-31-23")));
    // The answer is the expiry time, and here the end is exclusive: still active an hour before
    // it, but not at the expiry itself.
    EXPECT_EQ(time("2024-03-09-00"), memberships.IsActiveAny(time("2024-03-08-23")));
    EXPECT_EQ(std::nullopt, memberships.IsActiveAny(time("2024-03-09-00")));
}

TEST(SpecialBlockGacha, HasItsFreeDrawsBackTheNextDay) {
    struct Bonus : IMembershipChecker {
        std::optional<BlockUse> GetBlockUse() const override { return {}; }
        MembershipType GetLatestBenefitExpireMembershipType(BenefitType) const override { return {}; }
        bool CanPurchaseMembershipOnlyPackage() const override { return false; }
        int GetBlockGachaDailyAvailableCountWithBonus(const SpecialBlockGachaMachineInfo&) const override { return 5; }
    };
    // Noon leaves exactly twelve hours to the next Pacific day. The calendar follows this clock,
    // so changing clock.Time later moves the calendar too.
    FixedClock clock(ClockUtils::ParsePSTToUtcTime("2024-03-05-12"));
    const Calendar calendar(clock, GameDateConverter::CreateBasePST());
    auto message =
        Read<Protocol::ProtoGachaSpecialBlockMachineInfo>("DailyGachaCount: 7 DailyAdvertisementGachaCount: 1");
    message.set_lastgachatime(clock.Time.GetValue());
    const SpecialBlockGachaDailyLimitRecord record(message);
    SpecialBlockGachaMachineInfo machine;
    machine.DailyAdvertisementCount = 2;

    using Draws = SpecialBlockGachaDailyLimitRecord::Draws;
    // With the bonus 5 draws are available and 7 are used, and the negative rest is held at 0. Of
    // 2 advertisement draws 1 is used, so 1 remains.
    EXPECT_EQ((Draws{0, 1}), record.GetRemainDailyGachaCount(calendar, machine, Bonus()));
    // Twelve hours later it is midnight, a new day, so the used counts in the record no longer
    // matter and the full 5 and 2 are back. The record itself is const and unchanged.
    clock.Time = clock.Time.AddHours(12);
    EXPECT_EQ((Draws{5, 2}), record.GetRemainDailyGachaCount(calendar, machine, Bonus()));
}

TEST(ItemStores, TellOnceThatTheyAreKnown) {
    ItemStoreBuyCountRecord counts;
    std::vector<ItemStoreKey> told;
    const Subscription listening =
        counts.OnAddNewItemStoreKey.Subscribe([&](ItemStoreKey key) { told.push_back(key); });
    counts.Update(ItemStoreKey("Market"), ItemStoreSalePoolKey("Tree"), 1);
    // Market is already known, so a second sale pool in it raises no further event.
    counts.Update(ItemStoreKey("Market"), ItemStoreSalePoolKey("Lamp"), 2);
    EXPECT_THAT(told, ElementsAre(ItemStoreKey("Market")));
    EXPECT_EQ(2, counts.GetCount(ItemStoreKey("Market"), ItemStoreSalePoolKey("Lamp")));
    // A store that was never updated counts 0 instead of failing.
    EXPECT_EQ(0, counts.GetCount(ItemStoreKey("Harbour"), ItemStoreSalePoolKey("Lamp")));
}

}
