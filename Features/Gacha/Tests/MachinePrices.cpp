/*
 * Checks how the price of a block machine depends on tickets, discount terms and the free draws of
 * the day. The fixture builds the factory over a fixed clock, an empty wallet and inventory, and
 * four machines that each show one case. The tests change that state and ask again through Of,
 * which works out the remaining count anew each time, so a change shows at once.
 */
#include <gtest/gtest.h>

#include "Base/Time/Calendar.h"
#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Gacha/SpecialBlockGachaMachineTable.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaPriceModelFactory.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"
#include "Model/Records/Shops/IMembershipChecker.h"

namespace Nimb::Game {

using Framework::PurchasePriceModel;
using PriceType = PurchasePriceModel::PriceType;

namespace {

// Stands in for the membership rules. Only the daily count matters here: the machine's own count,
// or 0 if it has none, plus Bonus.
struct MemberOfTest : IMembershipChecker {
    int GetBlockGachaDailyAvailableCountWithBonus(const SpecialBlockGachaMachineInfo& machine) const override {
        return machine.DailyAvailableCount.value_or(0) + Bonus;
    }
    std::optional<BlockUse> GetBlockUse() const override { return {}; }
    MembershipType GetLatestBenefitExpireMembershipType(BenefitType) const override { return {}; }
    bool CanPurchaseMembershipOnlyPackage() const override { return false; }

    int Bonus = 0;
};

}

class MachinePrices : public testing::Test {
protected:
    PurchasePriceModel Of(const char* machine) const {
        const auto& info = (*machines)[SpecialBlockMachineKey(machine)];
        return prices.Create(info, prices.GetRemainCount(info));
    }

    // Noon on 15 January lies within the discount term of the Cheap machine.
    FixedClock clock{ClockUtils::ParsePSTToUtcTime("2024-01-15-12")};
    const Calendar calendar{clock, GameDateConverter::CreateBasePST()};
    WalletRecord wallet;
    FunctionalItemInventory items;
    Model::SpecialBlockGachaDailyLimitRecordSet draws;
    MemberOfTest member;
    const std::shared_ptr<FunctionalItemTable> functionalItems = Data::TableLoadUtils::ParseTable<FunctionalItemTable>(
        R"([{"Key":1001,"FunctionalDefinitionGroup":"BlockGacha"}])");
    // Only Paid has a ticket price and only Cheap a discount. Lucky has one free draw and two
    // advertisements a day, while Endless is free without a daily count.
    const std::shared_ptr<SpecialBlockGachaMachineTable> machines =
        Data::TableLoadUtils::ParseTable<SpecialBlockGachaMachineTable>(R"([
{"BlockMachineKey":"Paid","Price":{"Type":"Crystal","Value":30},"TicketPrice":2},
{"BlockMachineKey":"Cheap","Price":{"Type":"BlockPiece","Value":700,"DiscountValue":500},
 "DiscountAvailableTerm":{"StartDate":"2024-01-01T00:00:00Z","EndDate":"2024-02-01T00:00:00Z"}},
{"BlockMachineKey":"Lucky","Price":{"Type":"Free"},"DailyAvailableCount":1,"DailyAdvertisementCount":2},
{"BlockMachineKey":"Endless","Price":{"Type":"Free"}}])");
    // Declared last, because members are initialized in the order of declaration and this one is
    // built from those above.
    const SpecialBlockGachaPriceModelFactory prices{clock, calendar, wallet,           items,
                                                    draws, member,   *functionalItems, *machines};
};

TEST_F(MachinePrices, AreTicketsWhereThePlayerHasEnough) {
    items.Set(FunctionalItemKey(1001), 1);
    // One ticket does not cover the ticket price of 2, so the price falls back to 30 crystals. The
    // wallet is empty, and all 30 are missing.
    EXPECT_EQ(PriceType::Currency, Of("Paid").Type);
    EXPECT_EQ(30, Of("Paid").InsufficientAmount);
    items.Set(FunctionalItemKey(1001), 2);
    EXPECT_EQ(PriceType::FunctionalItem, Of("Paid").Type);
    EXPECT_TRUE(Of("Paid").IsEnough());
    EXPECT_EQ(PriceType::Currency, Of("Cheap").Type) << "It takes none.";
}

TEST_F(MachinePrices, AreLowerForAWhile) {
    wallet.BlockPiece = {0, 600};
    // 600 pieces cover the lowered price of 500, but would not cover the full 700.
    EXPECT_TRUE(Of("Cheap").IsEnough());
    EXPECT_EQ(700, Of("Cheap").OriginalPriceValue);
    // Thirty days later it is 14 February and the term has ended on the 1st. The full 700 applies,
    // 100 more than the player has, and there is no original price left to show beside it.
    clock.Time = clock.Time.AddDays(30);
    EXPECT_EQ(100, Of("Cheap").InsufficientAmount);
    EXPECT_EQ(std::nullopt, Of("Cheap").OriginalPriceValue);
}

TEST_F(MachinePrices, AreAdvertisementsOnceTheFreeDrawsOfTheDayAreGone) {
    EXPECT_EQ(PriceType::Free, Of("Lucky").Type);
    auto& today = draws[SpecialBlockMachineKey("Lucky")];
    // The one free draw is used up. The time is needed as well, since it tells to which day the
    // count belongs.
    today.DailyFreeGachaCount = 1;
    today.LastGachaTime = clock.Time;
    EXPECT_EQ(PriceType::Advertisement, Of("Lucky").Type);
    EXPECT_EQ(PriceType::Free, Of("Endless").Type);
    // The bonus raises the limit to 1 + 1 = 2 with one draw used, so another free one is left.
    member.Bonus = 1;
    EXPECT_EQ(PriceType::Free, Of("Lucky").Type);
    member.Bonus = 0;
    // The record still says 1, but its last draw is now of an earlier day and no longer counts.
    clock.Time = clock.Time.AddDays(1);
    EXPECT_EQ(PriceType::Free, Of("Lucky").Type);
}

}
