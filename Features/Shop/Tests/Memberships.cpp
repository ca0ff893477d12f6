/*
 * Checks how MembershipChecker weighs a paid membership against a lite one. Join and JoinLite
 * write expiry times, counted from the present clock, into two records. The checker reads those
 * records, the benefit tables and the clock again at each question, so the tests change them
 * freely between two calls. Only the paid one refers to the benefit table here.
 */
#include <gtest/gtest.h>

#include "Base/Time/Clock.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Tables/Shops/MembershipTables.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Features/Shop/Offers/MembershipChecker.h"
#include "Model/Records/Shops/LiteMembershipRecord.h"
#include "Model/Records/Shops/MembershipRecord.h"
#include "Protocol/Entities/Subscription.pb.h"

namespace Nimb::Game {

class Members : public testing::Test {
protected:
    void Join(const char* key, int days, Protocol::ProtoGameSubscriptionStatus status) {
        Protocol::ProtoGameSubscriptionInfo info;
        info.set_membershipkey(key);
        info.set_benefitexpiretime(clock.Time.AddDays(days).GetValue());
        info.set_status(status);
        record.Update(info);
    }
    void JoinLite(int days) {
        const MerchandiseLiteMembershipKey key("Week");
        liteRecord.SetDuration(key, clock.Time, clock.Time.AddDays(days));
    }

    FixedClock clock{UtcTime(1'700'000'000'000)};
    // Each name in PeriodicBenefits must match a Key in the table below, or Gold would lack that
    // benefit.
    const std::shared_ptr<MembershipTable> memberships = Data::TableLoadUtils::ParseTable<MembershipTable>(
        R"([{"Key":"Gold","PeriodicBenefits":["Draws","Blocks","Packages"]}])");
    const std::shared_ptr<MembershipPeriodicBenefitTable> benefits =
        Data::TableLoadUtils::ParseTable<MembershipPeriodicBenefitTable>(R"([
{"Key":"Draws","BenefitType":"FreeSpecialBlockMachineDailyCountIncrement","BenefitValue":2},
{"Key":"Blocks","BenefitType":"MembershipBlockAvailable"},
{"Key":"Packages","BenefitType":"MembershipOnlyPackagePurchasable"}])");
    MembershipRecord record;
    LiteMembershipRecord liteRecord;
    const MembershipChecker checker{*memberships, *benefits, record, liteRecord, clock};
};

// The membership that lasts longest decides, and the second field of Use says whether it is the
// lite one. Gold for 10 days beats lite for 5, giving day 10 and false. Lite for 20 days beats
// Gold, giving day 20 and true.
TEST_F(Members, UseTheirBlocksAsLongAsOneMembershipLasts) {
    using Use = MembershipChecker::BlockUse;
    EXPECT_FALSE(checker.CanUseMembershipBlocks());
    Join("Gold", 10, Protocol::ProtoGameSubscriptionStatus(0));
    // The extra parentheses are needed: braces do not keep the preprocessor from splitting macro
    // arguments at the comma.
    EXPECT_EQ((Use{clock.Time.AddDays(10), false}), checker.GetBlockUse());
    EXPECT_TRUE(checker.CanPurchaseMembershipOnlyPackage());
    JoinLite(5);
    EXPECT_EQ((Use{clock.Time.AddDays(10), false}), checker.GetBlockUse());
    EXPECT_EQ(MembershipType::Cash,
              checker.GetLatestBenefitExpireMembershipType(BenefitType::MembershipBlockAvailable));
    JoinLite(20);
    EXPECT_EQ((Use{clock.Time.AddDays(20), true}), checker.GetBlockUse());
    EXPECT_EQ(MembershipType::Lite,
              checker.GetLatestBenefitExpireMembershipType(BenefitType::MembershipBlockAvailable));
    // On day 11 Gold is over and lite still runs. Lite opens the blocks but not the packages for
    // members.
    clock.Time = clock.Time.AddDays(11);
    EXPECT_TRUE(checker.CanUseMembershipBlocks());
    EXPECT_FALSE(checker.CanPurchaseMembershipOnlyPackage());
}

TEST_F(Members, DrawMoreFromFreeMachines) {
    SpecialBlockGachaMachineInfo machine;
    Join("Gold", 10, Protocol::ProtoGameSubscriptionStatus(0));
    // A machine without daily draws gets no bonus: the answer is 0, not 0 + 2.
    EXPECT_EQ(0, checker.GetBlockGachaDailyAvailableCountWithBonus(machine));
    machine.DailyAvailableCount = 3;
    // Its own 3 draws and the 2 of Gold's "Draws" benefit.
    EXPECT_EQ(5, checker.GetBlockGachaDailyAvailableCountWithBonus(machine));
    EXPECT_EQ(2, checker.GetFreeSpecialBlockMachineBonusCount(machine));
    // The bonus is for free machines only. At a price in crystals the 3 draws stay 3, and the
    // bonus is nullopt and not 0.
    machine.Price.Type = GachaPriceInfo::PriceType::Crystal;
    EXPECT_EQ(3, checker.GetBlockGachaDailyAvailableCountWithBonus(machine));
    EXPECT_EQ(std::nullopt, checker.GetFreeSpecialBlockMachineBonusCount(machine));
}

}
