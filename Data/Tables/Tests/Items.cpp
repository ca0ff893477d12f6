/*
 * Parses item, currency and season tables from inline JSON and checks their order, grouping and
 * fallbacks. The tables differ in how they treat duplicates and unknown keys: some log and carry
 * on, some return an error row, and others throw while parsing or on lookup. Season lookups take
 * the time as an argument, so the tests choose their own instants around the end of a term. The
 * last test runs a validator on a record built by hand.
 */
#include "Base/Types/TimeParsing.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Items/CurrencyTables.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Tables/Tests/ValidatorTest.h"

namespace Nimb::Data {

using Items = ValidatorTest;

TEST_F(Items, StandInTheOrderOfTheirTypes) {
    const auto table = Parse<ItemCurrencyTable>(R"([
        {"Key":"Crystal","Icon":"C"}, {"Key":"FreeCrystal","Icon":"F"},
        {"Key":"FreeCrystal","Icon":"Again"}, {"Key":"Gold"}])");
    // "Gold" is reported first because names are converted before the rows are placed. It falls
    // back to 0, whose index is -1, so the row is dropped. The second FreeCrystal is ignored, and
    // the first keeps its icon "F".
    EXPECT_EQ(
        "[ItemCurrencyTypeUtils] 정의되지 않은 ItemCurrencyType입니다. 0으로 폴백합니다: Gold\n"
        "[ItemCurrencyTable] 중복된 재화가 ItemTable_Currency 에 들어있습니다. 무시합니다.: FreeCrystal\n"
        "[ItemCurrencyTable] 인덱스가 범위를 넘어갔습니다: -1\n",
        TakeLog());
    EXPECT_EQ("Currency_Error", (*table)[ItemCurrencyType::BlockPiece].Icon);
    std::string icons;
    for (const ItemCurrencyInfo& currency : *table) icons += currency.Icon + " ";
    // The file lists Crystal first, yet FreeCrystal leads, since the place comes from the type and
    // not from the row. A type without a row still shows up, with the error icon.
    EXPECT_EQ("F C Currency_Error ", icons);
    EXPECT_THROW((*table)[ItemCurrencyType(24)], IndexOutOfRangeException);
}

TEST_F(Items, TakeTheLastRowOfMiscellaneousTypes) {
    const auto table = Parse<MiscItemTable>(R"([{"Type":"Like","Icon":"A"},{"Type":"Like","Icon":"B"}])");
    // Here the later duplicate wins, unlike in the currency table. A type number outside the table
    // throws during parsing.
    EXPECT_EQ("B", (*table)[MiscItemType::Like].Icon);
    EXPECT_THROW(Parse<MiscItemTable>(R"([{"Type":17}])"), IndexOutOfRangeException);
}

TEST_F(Items, AreGroupedByWhatTheyDo) {
    using enum FunctionalDefinitionGroup;
    const auto table = Parse<FunctionalItemTable>(R"([
        {"Key":1,"FunctionalDefinitionGroup":"NameChange"}, {"Key":3,"FunctionalDefinitionGroup":"TimeTicket",
         "FunctionParam":[60],"Sell":{"BlockPiecePrice":-1}},
        {"Key":2,"FunctionalDefinitionGroup":"NameChange","Sell":{"BlockPiecePrice":1}}])");
    // NameChange has two rows but should have one, which is reported once, at parsing. Asking for
    // its representative afterwards returns the first key silently.
    EXPECT_EQ("[FunctionalItemTable] NameChange은 하나를 보장해야합니다.\n", TakeLog());
    EXPECT_EQ(FunctionalItemKey(1), table->GetRepresentativeItemKey(NameChange));
    EXPECT_EQ("", TakeLog());
    // A TimeTicket representative is returned too, but the request itself is logged.
    EXPECT_EQ(FunctionalItemKey(3), table->GetRepresentativeItemKey(TimeTicket));
    EXPECT_THAT(TakeLog(), testing::StartsWith("[FunctionalItemTable] TimeTicket은 대표"));
    EXPECT_EQ(std::vector({FunctionalItemKey(1), FunctionalItemKey(2)}), table->GetItemKeys(NameChange));
    // A group without rows throws here instead of giving an empty list.
    EXPECT_THROW(table->GetItems(BlockGacha), KeyNotFoundException);

    // The seconds are the first entry of FunctionParam. Item 2 has no such entry, so the same call
    // on it throws below.
    EXPECT_EQ(Seconds(60), (*table)[FunctionalItemKey(3)].GetDecreaseSeconds());
    // A price of -1 means the item cannot be sold, while a price of 1 can.
    EXPECT_FALSE((*table)[FunctionalItemKey(3)].Sell->CanSell());
    EXPECT_TRUE((*table)[FunctionalItemKey(2)].Sell->CanSell());
    EXPECT_THROW((*table)[FunctionalItemKey(2)].GetDecreaseSeconds(), IndexOutOfRangeException);
    // An unknown key gives an error row with SortBy -1 and does not throw.
    EXPECT_EQ("error_Functional", (*table)[FunctionalItemKey(9)].Icon);
    EXPECT_EQ(-1, (*table)[FunctionalItemKey(9)].SortBy);
}

// Answers with ten times the key as the amount owned, so a total tells which keys went into it.
struct TenOfEach {
    int operator[](FunctionalItemKey key) const { return key.GetValue() * 10; }
};

TEST_F(Items, FillTheCurrencyOfTheirGroup) {
    const auto table = Parse<FunctionalItemTable>(R"([
        {"Key":1,"FunctionalDefinitionGroup":"TimeTicket"}, {"Key":2,"FunctionalDefinitionGroup":"TimeTicket"},
        {"Key":3,"FunctionalDefinitionGroup":"TourTicket"}])");
    // Keys 1 and 2 give 10 + 20 = 30. Counting key 3 as well would give 60.
    EXPECT_EQ(30, FunctionalItemUtils::GetTotalAmounts(FunctionalDefinitionGroup::TimeTicket, TenOfEach(), *table));
    const RewardGroup rewards({{FunctionalItemKey(1), 1}, {FunctionalItemKey(3), 1}, {ItemCurrencyType::Crystal, 1}});
    // The time ticket adds no flag of its own. The tour ticket is recognised through its group in
    // the table, the crystal by its currency type.
    EXPECT_EQ(UICurrencyType::TourTicket | UICurrencyType::Crystal, FilterOutCurrencyTypes(rewards, *table));
}

TEST_F(Items, PutOnOneCostumeForEachFashion) {
    const auto table = Parse<CostumeItemTable>(R"([{"Key":1,"FashionKey":10},{"Key":2,"FashionKey":20}])");
    EXPECT_EQ(CostumeItemKey(2), table->FashionKeyToCostumeItemKey(PipoFashionKey(20)));
    // An unknown fashion gives nullopt, but an unknown costume key throws.
    EXPECT_EQ(std::nullopt, table->FashionKeyToCostumeItemKey(PipoFashionKey(30)));
    EXPECT_THROW((*table)[CostumeItemKey(3)], KeyNotFoundException);
    // The way back from fashion to costume needs unique fashions, so sharing fashion 10 is refused
    // at parsing.
    EXPECT_THROW(Parse<CostumeItemTable>(R"([{"Key":1,"FashionKey":10},{"Key":2,"FashionKey":10}])"),
                 ArgumentException);
}

TEST_F(Items, ChangeWithTheSeasons) {
    const auto seasons = Parse<SeasonTable>(R"([
        {"Key":"Open","NewSeasonLabelTerm":{"StartDate":"2024-01-01T00:00:00Z"}},
        {"Key":"A","NewSeasonLabelTerm":{"StartDate":"2024-01-01T00:00:00Z","EndDate":"2024-02-01T00:00:00Z"}},
        {"Key":"B","NewSeasonLabelTerm":{"StartDate":"2024-01-15T00:00:00Z","EndDate":"2024-03-01T00:00:00Z"}}])");
    const UtcTime february = ClockUtils::ParseDateTime("2024-02-01T00:00:00Z");
    // The end date still belongs to the term. At this instant both A and B are running and A is
    // chosen; one second later only B is left.
    EXPECT_EQ("A", seasons->TryGet(february)->Key.ToString());
    EXPECT_EQ("B", seasons->TryGet(february.AddSeconds(1))->Key.ToString());
    // Sixty days on is 1 April, after the end of B. "Open" has started and has no end date, yet it
    // is not returned.
    EXPECT_EQ(nullptr, seasons->TryGet(february.AddDays(60)));

    const auto currencies = Parse<SeasonCurrencyTable>(R"([
        {"Key":"2023Season120","SortBy":5,"StartDate":"2024-01-01T00:00:00Z","EndDate":"2024-03-01T00:00:00Z"},
        {"Key":"BlockMileage_2","SortBy":2,"StartDate":"2024-01-01T00:00:00Z","EndDate":"2024-02-01T00:00:00Z"},
        {"Key":"Other","SortBy":1,"StartDate":"2024-01-01T00:00:00Z","EndDate":"2024-03-01T00:00:00Z"}])");
    // Both mileages are active and the one with SortBy 2 is chosen over 5. "Other" is active with
    // SortBy 1 but does not count as block mileage. A day later BlockMileage_2 has ended and the
    // remaining one takes over.
    EXPECT_EQ(SeasonCurrencyKey("BlockMileage_2"), currencies->GetActivatedSeasonBlockMileage(february));
    EXPECT_EQ(SeasonCurrencyKey("2023Season120"), currencies->GetActivatedSeasonBlockMileage(february.AddDays(1)));
    EXPECT_EQ(std::nullopt, currencies->GetActivatedSeasonCostumeMileage(february));
    EXPECT_EQ("Error", (*currencies)[SeasonCurrencyKey("Lost")].Key.ToString());
}

TEST_F(Items, AreWorthOneThingAfterTheSeason) {
    SeasonCurrencyInfo currency;
    // Exactly one exchange rate must be set: none is a fault, one is accepted, and two are a fault
    // that lists both fields.
    EXPECT_NE("", Fault<ExchangeRateValidator>(currency));
    currency.BlockMileageExchangeRate = 1;
    EXPECT_EQ("", Fault<ExchangeRateValidator>(currency));
    currency.FreeCrystalExchangeRate = 1;
    EXPECT_THAT(Fault<ExchangeRateValidator>(currency),
                testing::EndsWith(": BlockMileageExchangeRate, FreeCrystalExchangeRate"));
    // The validator must also be found by the type of the record, not just when named directly.
    EXPECT_NE(nullptr, FindTypeValidator(typeid(SeasonCurrencyInfo)));
}

}
