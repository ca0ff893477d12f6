/*
 * Checks the shop tables: which stores are open at a given time, how packages, groups and tabs are
 * listed, and what stands in for missing rows. Most tests parse rows written here, while the test
 * of the server tables generates a sample row for each type and sends it through reading and
 * writing. Missing keys are answered in different ways, by an empty key, a null pointer or a
 * substitute row, and the tests pin down which.
 */
#include "Base/Types/TimeParsing.h"
#include "Data/Tables/Shops/CashShopSideTables.h"
#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Data/Tables/Shops/ItemStoreTables.h"
#include "Data/Tables/Shops/MembershipTables.h"
#include "Data/Tables/Shops/SubscriptionTables.h"
#include "Data/Tables/Tests/SampleRows.h"
#include "Data/Tables/Tests/TableTest.h"

namespace Nimb::Data {

using Shops = TableTest;

TEST_F(Shops, OpenOneStoreOfEachType) {
    // Two stores are of type Standard, and the first one is offered. The store of type Create does
    // not get into the table at all, as the null pointer below shows.
    const auto stores = Parse<ItemStoreTable>(R"([
        {"Key":"Old","ShopType":"Create"}, {"Key":"Always","ShopType":"Standard"},
        {"Key":"Second","ShopType":"Standard"},
        {"Key":"Mileage","ShopType":"Mileage","StoreActivation":{"StartDate":"2024-01-01T00:00:00Z"}},
        {"Key":"Sale","ShopType":"Limited",
         "StoreActivation":{"StartDate":"2024-01-01T00:00:00Z","EndDate":"2024-02-01T00:00:00Z"}}])");
    // This is the exact end of the sale, which still counts as open. One second later the sale is
    // gone.
    const UtcTime february = ClockUtils::ParseDateTime("2024-02-01T00:00:00Z");
    const ItemStoreKey sale("Sale"), mileage("Mileage"), always("Always");
    // The keys do not follow the rows: Always stands before Mileage in the data but comes last
    // here. A store without an activation is open at any time.
    EXPECT_EQ(std::vector({sale, mileage, always}), stores->IterateAvailableStoreKeys(february));
    EXPECT_EQ(std::vector({mileage, always}), stores->IterateAvailableStoreKeys(february.AddSeconds(1)));
    EXPECT_TRUE(stores->GetAvailableStoreKey(ItemStoreShopType::Limited, february.AddDays(1)).IsNullOrEmpty());
    EXPECT_EQ(nullptr, stores->TryGetValue(ItemStoreKey("Old")));

    const auto offers = Parse<ItemStoreSalePoolTable>(
        R"([{"Key":"1","SalePool":"A"},{"Key":"2","SalePool":"B"},{"Key":"3","SalePool":"A"}])");
    // Pool A has the offers 1 and 3 in the order of the rows, so the second one is 3.
    EXPECT_EQ("3", offers->GetSalePoolInfosByReferenceKey(ReferenceSalePoolKey("A"))[1]->Key.ToString());
}

// They come from the server, so no list of data files names them.
TEST_F(Shops, ReadTheTablesOfTheServer) {
    for (const TypeKey table :
         {KeyOf<CashShopTabInfoTable>(), KeyOf<MerchandiseGroupTable>(), KeyOf<MerchandisePackageTable>(),
          KeyOf<MerchandisePeriodicTable>(), KeyOf<MerchandiseMembershipTable>()}) {
        const TableType& type = *FindTableType(table);
        SCOPED_TRACE(type.Name);
        const FullRow row = MakeFullRow(type);
        const std::string written = ReadAndWrite(type, "[" + row.Text + "]");
        // A column that is read but not written again loses its sample, which then cannot be found
        // here.
        for (const std::string& value : row.Values) EXPECT_THAT(written, testing::HasSubstr(value));
        // A table must also be creatable from no rows.
        EXPECT_NO_THROW(type.Create(type.CreateRows().get()));
    }
}

TEST_F(Shops, ListPackagesByWhatIsInThem) {
    const auto packages = Parse<MerchandisePackageTable>(R"([
        {"Key":"Blocks","RewardItems":{"SpecialBlock":[[1,2],[3,4]]},"RewardTableKey":5,"PackageType":"Special"},
        {"Key":"Plain"}, {"Key":"Draw","RewardTableKey":6}])");
    const MerchandiseKey blocks("Blocks"), draw("Draw");
    // Blocks has both special blocks and a reward table, so it is in both lists. Draw has just the
    // reward table, and Plain is in neither.
    EXPECT_EQ(std::vector{blocks}, packages->GetAllKeyHasSpecialBlockReward());
    EXPECT_EQ(std::vector({blocks, draw}), packages->GetAllKeyHasGachaRewardReward());
    EXPECT_TRUE(packages->HasSpecialBlockReward(blocks));
    EXPECT_FALSE(packages->HasSpecialBlockReward(draw));
    // The substitute for an unknown package carries the largest price an int32 can hold.
    EXPECT_EQ(INT32_MAX, (*packages)[MerchandiseKey("Lost")].Price.Cash);

    const auto groups = Parse<MerchandiseGroupTable>(R"([{"GroupKey":"A","PackageKey":["Blocks"]},{"GroupKey":"B"}])");
    // A group has no type of its own and takes it from its packages, here from Blocks. Group B
    // lists no package, so there is none to ask.
    EXPECT_EQ(PackageType::Special, (*groups)[MerchandiseGroupKey("A")].GetPackageType(*packages));
    EXPECT_THROW((*groups)[MerchandiseGroupKey("B")].GetPackageType(*packages), IndexOutOfRangeException);
}

TEST_F(Shops, SortTheirTabs) {
    const auto tabs = Parse<CashShopTabInfoTable>(
        R"([{"SortOrder":3,"Key":"Special"},{"SortOrder":1,"Key":"HotDeal"},{"SortOrder":2}])");
    // The rows are sorted by SortOrder, so HotDeal with 1 moves to the front and Special with 3 to
    // index 2.
    EXPECT_EQ(CashShopTabKey::HotDeal, (*tabs)[0].Key);
    EXPECT_TRUE((*tabs)[0].ShowDetailPopupInTab());
    EXPECT_FALSE((*tabs)[2].ShowDetailPopupInTab());
}

TEST_F(Shops, MarkWhatIsMissing) {
    // The table lives until the end of the statement, so the substitute row must be used before
    // that.
    EXPECT_EQ("ERROR_KEY", (*Parse<MerchandiseMembershipTable>("[]"))[MerchandiseMembershipKey("Lost")].Key.ToString());
    EXPECT_EQ("ERROR",
              (*Parse<CashShopRoamingModeButtonTable>("[]"))[CashShopRoamingModeButtonKey("Lost")].Key.ToString());
    // Throws away what the lookups above may have logged, so that the last expectation sees
    // messages of the benefit table alone.
    TakeLog();
    const auto benefits = Parse<MembershipPeriodicBenefitTable>("[]");
    const MembershipPeriodicBenefitKey lost("Lost");
    // The same address twice means that the substitute is kept. That is why three lookups leave
    // one line in the log.
    EXPECT_EQ(&(*benefits)[lost], &(*benefits)[lost]);
    EXPECT_EQ(1, (*benefits)[lost].BenefitValue);
    EXPECT_EQ(
        "[MembershipPeriodicBenefitTable] 주어진 키에 해당하는 값을 찾지 못했습니다: Lost "
        "(MembershipPeriodicBenefitKey)\n",
        TakeLog());
}

}
