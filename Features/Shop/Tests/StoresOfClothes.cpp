/*
 * Feeds a costume store reader small hand-written tables and checks which sales come out as
 * offers. The store points to a sale pool, the pool's rows name costumes, and the costume table
 * says which of those exist; the reader needs all three.
 */
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Shops/ItemStoreTables.h"
#include "Data/Tables/Tests/TableTest.h"
#include "Features/Shop/Costumes/CostumeShopItemCollection.h"

namespace Nimb::Game {

using StoresOfClothes = Data::TableTest;

TEST_F(StoresOfClothes, LeaveOutWhatNobodyCanBuy) {
    const auto stores =
        Parse<ItemStoreTable>(R"([{"Key":"Summer","ShopType":"Limited","ReferenceSalePool":"Clothes"}])");
    const auto costumes =
        Parse<CostumeItemTable>(R"([{"Key":1,"FashionKey":1,"Type":"Hair"},{"Key":2,"FashionKey":2,"Type":"Hair"}])");
    // Hair is the one whole offer: Gift has no price, Nothing gives no costume, and Unknown gives
    // costume 9, which the table above lacks.
    const auto sales = Parse<ItemStoreSalePoolTable>(R"([
{"Key":"Hair","SalePool":"Clothes","PriceItems":{"Currency":{"BlockPiece":80}},
 "RewardItems":{"Currency":{"CostumeMileage":5},"CostumeItem":[[1,1]]}},
{"Key":"Gift","SalePool":"Clothes","RewardItems":{"CostumeItem":[[2,1]]}},
{"Key":"Nothing","SalePool":"Clothes","PriceItems":{"Currency":{"BlockPiece":80}}},
{"Key":"Unknown","SalePool":"Clothes","PriceItems":{"Currency":{"BlockPiece":80}},"RewardItems":{"CostumeItem":[[9,1]]}}])");
    const StoreCostumes offers = CostumeStoreReader(*stores, *sales, *costumes).Read(ItemStoreKey("Summer"));
    // Stops here on a wrong count, since front() of an empty list is undefined.
    ASSERT_EQ(1, std::ssize(offers)) << TakeLog();
    EXPECT_EQ(CostumeItemKey(1), offers.front().CostumeItemKey);
}

}
