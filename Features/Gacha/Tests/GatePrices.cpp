/*
 * Checks which price the factory picks for a number of draws, given what the player owns. Each
 * test fills the wallet or the inventory of a fresh fixture and asks again through For.
 */
#include <gtest/gtest.h>

#include "Data/Tables/Gacha/PipoGachaTables.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Features/Gacha/Pipos/Draws/PipoGachaPriceModelFactory.h"
#include "Game/Rules/Payments/PossessionProvider.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Records/Items/Inventories.h"

namespace Nimb::Game {

using Framework::PurchasePriceModel;
using PriceType = PurchasePriceModel::PriceType;

class GatePrices : public testing::Test {
protected:
    // Has to match the item key in the price table below.
    static constexpr FunctionalItemKey ticket{1002};

    PurchasePriceModel For(int draws) const { return factory.Create(PipoGachaPriceKey("Normal"), draws); }

    WalletRecord wallet;
    FunctionalItemInventory items;
    const PossessionProvider possessions{wallet, items};
    // The order of PriceItems matters: one ticket per draw is tried first, then 30 crystals per
    // draw.
    const std::shared_ptr<PipoGachaPriceTable> prices = Data::TableLoadUtils::ParseTable<PipoGachaPriceTable>(R"([
{"Key":"Normal","GachaPrice":[{"PriceItems":{"FunctionalItem":[[1002,1]]}},{"PriceItems":{"Currency":{"Crystal":30}}}]},
{"Key":"First","GachaPrice":[]}])");
    const PipoGachaPriceModelFactory factory{possessions, *prices};
};

TEST_F(GatePrices, AreTicketsWhereThePlayerHasEnoughForAllDraws) {
    wallet.Crystal = {0, 200};
    items.Set(ticket, 4);
    EXPECT_EQ(PriceType::FunctionalItem, For(1).Type);
    // Four tickets pay for one draw but not for five, and they are not mixed with crystals, so the
    // price is 5 x 30 = 150.
    EXPECT_EQ(Price(ItemCurrencyType::Crystal, 150), For(5).Price);
    items.Set(ticket, 5);
    EXPECT_EQ(Price(ticket, 5), For(5).Price);
}

TEST_F(GatePrices, TellHowMuchOfTheLastChoiceIsMissing) {
    wallet.Crystal = {0, 40};
    EXPECT_TRUE(For(1).IsEnough());
    // Five draws cost 150 crystals and 40 are there, so 110 are missing.
    EXPECT_EQ(110, For(5).InsufficientAmount);
}

TEST_F(GatePrices, AreNothingForTheFirstDraw) {
    // An empty list of prices means that the draw is free.
    EXPECT_EQ(PriceType::Free, factory.Create(PipoGachaPriceKey("First"), 1).Type);
}

}
