/*
 * Checks how items, currencies and blocks are named, converted, compared and counted. The cases
 * fix printed texts and the exceptions for wrong kinds, so a change to either shows up here.
 */
#include <gtest/gtest.h>

#include "Base/Records/BlockItem.h"
#include "Base/Records/ItemCurrencies.h"
#include "Base/Records/ItemKeyAndAmountListWrapper.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Base {

TEST(ItemKey, NamesAnItemByItsOwnKey) {
    // Keys made of a text print 0 as their number, so the printed form does not tell two of them
    // apart. Season keys are sorted into block or costume mileage by their text.
    const std::pair<ItemKey, std::string> cases[] = {
        {{}, "Normal:0"},
        {ItemCurrencyType::Crystal, "Currency:4"},
        {BlockKey(9), "Block:9"},
        {BlueprintPresetKey("Cafe"), "BlueprintPreset:0"},
        {MiscItemType::Like, "MiscItem:3"},
        {FunctionalItemKey(9), "Functional:9"},
        {PerkKey(9), "Pipo:9"},
        {CostumeItemKey(9), "Costume:9"},
        {SeasonCurrencyKey("2023Season120"), "SeasonBlockMileage:0"},
        {SeasonCurrencyKey("BlockMileage_1"), "SeasonBlockMileage:0"},
        {SeasonCurrencyKey("CostumeMileage_1"), "SeasonCostumeMileage:0"},
        {FakeItemInfo{FakeItemType::EventMissionProgress, "m"}, "FakeItem:1"},
        {TimeCurrencyType::MultiPlayToken, "TimeCurrency:0"},
        {BadgeKey(9), "Badge:9"},
        {ProfileCardBackgroundKey(9), "ProfileCardBackground:9"},
    };
    for (const auto& [key, text] : cases) EXPECT_EQ(text, key.ToString());
    // A text that fits neither kind of mileage is refused rather than given a default kind.
    EXPECT_THROW(ItemKey(SeasonCurrencyKey("Mileage")), ArgumentException);

    // Equality and hash must take in the text, since the number is no help for such keys. Unequal
    // hashes are no general guarantee, but hold for this pair.
    const ItemKey cafe = BlueprintPresetKey("Cafe"), shop = BlueprintPresetKey("Shop");
    EXPECT_NE(cafe, shop);
    EXPECT_NE(std::hash<ItemKey>()(cafe), std::hash<ItemKey>()(shop));
}

// For a wrong kind, TryCast comes back empty while Cast throws. The text of a season key survives
// the way into an ItemKey and back.
TEST(ItemKey, IsReadOnlyAsItsOwnKind) {
    const ItemKey block = BlockKey(9), season = SeasonCurrencyKey("CostumeMileage_1");
    EXPECT_EQ(BlockKey(9), block.TryCast<BlockKey>());
    EXPECT_FALSE(block.TryCast<PerkKey>());
    EXPECT_FALSE(block.TryCast<SeasonCurrencyKey>());
    EXPECT_THROW(block.Cast<FunctionalItemKey>(), Exception);
    EXPECT_EQ("CostumeMileage_1", season.Cast<SeasonCurrencyKey>().Text());
    EXPECT_TRUE(season.TryCastAsSeasonCostumeMileage());
    EXPECT_FALSE(season.TryCastAsSeasonBlockMileage());
    EXPECT_EQ("m", ItemKey(FakeItemInfo{{}, "m"}).Cast<FakeItemInfo>().StringValue.View());
}

TEST(ItemCurrencies, KnowTheirNamesAndFamilies) {
    using namespace ItemCurrencyTypeUtils;
    EXPECT_EQ(ItemCurrencyType::Crystal, Parse("Crystal"));
    // Names are matched with their case, and numbers are not accepted, although 4 is the value of
    // Crystal. What is unknown gives the zero value and no exception.
    for (const char* text : {"crystal", "4", ""}) EXPECT_EQ(ItemCurrencyType{}, Parse(text)) << text;
    EXPECT_EQ(ItemCurrencyType::Crystal, ToRepresentativeType(ItemCurrencyType::PaidCrystal));
    // Hint has no representative, which also shows as the zero value.
    EXPECT_EQ(ItemCurrencyType{}, ToRepresentativeType(ItemCurrencyType::Hint));
    EXPECT_EQ(UICurrencyType::TourToken, TryToUICurrencyType(ItemCurrencyType::FreeTourToken));
    EXPECT_FALSE(TryToUICurrencyType(ItemCurrencyType::PipoMileage));
    // Position in All and ToArrayIndex must agree, so a new currency has to fit both.
    for (const ItemCurrencyType currency : All) {
        EXPECT_EQ(currency, All[static_cast<std::size_t>(ToArrayIndex(currency))]);
    }
    EXPECT_EQ(TimeCurrencyType::MultiPlayToken, TimeCurrencyTypeUtils::Parse("anything"));
    EXPECT_FALSE(FunctionalItemUtils::TryToUICurrencyType(FunctionalDefinitionGroup::NameChange));
}

TEST(KeyAndAmount, PrintsAndConverts) {
    // The pair holds the key first and the amount second: 4 is Crystal, 50 is how many.
    const CurrencyKeyAndAmount crystals(IntPair{4, 50});
    EXPECT_EQ("Crystal:50", crystals.ToString());
    EXPECT_EQ(GreenEssence(50), static_cast<GreenEssence>(crystals));
    EXPECT_EQ("Currency:1:100", ItemKeyAndAmount(ItemCurrencyType::GreenEssence, 100).ToString());
    EXPECT_THROW(ItemKeyAndAmount(BlockKey(1), 1).ToCostume(), Exception);
}

TEST(ItemKeyAndAmountListWrapper, ShowsAListAsItems) {
    std::vector<IntPair> list{{7, 2}};
    const ItemKeyAndAmountListWrapper items(ItemType::Functional, list);
    // Added after the wrapper was made and still seen through it: the wrapper shows the caller's
    // list and holds no copy, so the list must outlive it.
    list.push_back({9, 1});
    EXPECT_EQ(ItemKeyAndAmount(FunctionalItemKey(9), 1), items[1]);
    // The amounts 2 and 1, not the keys 7 and 9.
    EXPECT_EQ(3, items.CalculateTotalAmount());
    EXPECT_EQ((std::vector<RewardPair>{{FunctionalItemKey(7), 2}, {FunctionalItemKey(9), 1}}), items.ToRewardPairs());
    // Two entries, so index 2 is the first one past the end.
    EXPECT_THROW(items[2], ArgumentOutOfRangeException);
    EXPECT_THROW(ItemKeyAndAmountListWrapper(ItemType::Costume).Single(), ArgumentOutOfRangeException);
    // The total would be 3 more than an int can hold, and must throw instead of wrapping around.
    list.push_back({1, INT32_MAX});
    EXPECT_THROW(items.CalculateTotalAmount(), OverflowException);
}

TEST(BlockItem, IsABlockOrAPackage) {
    // Both carry the number 5, so the kind alone has to keep them apart.
    const BlockItem block(BlockKey(5)), package(BlockPackageKey(5));
    EXPECT_NE(block, package);
    EXPECT_EQ("(BlockKey)5:2", BlockItemAndAmount(BlockKey(5), 2).ToString());
    EXPECT_EQ("(PackageKey)5", package.ToString());
    EXPECT_EQ("InvalidBlockItem", BlockItem().ToString());
    EXPECT_THROW(block.PackageKey(), InvalidOperationException);
}

}
