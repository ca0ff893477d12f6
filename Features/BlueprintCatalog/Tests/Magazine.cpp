/*
 * Tests how the magazine lays out its lists and which categories it offers. The list tests cover
 * the pairing of small blueprints, the order in which pages are fetched and the words of a
 * heading; the category tests cover which ones are current and the level that opens them. Tables
 * are parsed from short JSON texts, and MakeCategory and ListRows build the records from protocol
 * messages as the code under test expects them.
 */
#include <gtest/gtest.h>

#include <set>

#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"
#include "Data/Tables/Interface/ManagedFeatureTable.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Texts/Tests/TextsOfTest.h"
#include "Engine/Injection/Container.h"
#include "Features/BlueprintCatalog/BlueprintEventBus.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListDecorator.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListHeading.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListPanelServant.h"
#include "Features/BlueprintCatalog/Magazine/CategoryData.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Protocol/Entities/Blueprint.pb.h"

namespace Nimb::Game {

using TableLoadUtils::ParseTable;

namespace {

// Each call makes a new GUID, so two categories differ even with the same title. The title is
// pasted into JSON as it is and must not hold quotes or backslashes.
CustomMagazineCategoryInfoRecord MakeCategory(const std::string& title, int place, int count, UtcTime end) {
    Protocol::ProtoCustomMagazineCategoryInfo info;
    info.set_categoryguid(Guid::New().ToString());
    info.set_categorytitlejsonstr(R"({"Languages":{"En":")" + title + R"("}})");
    info.set_sortorder(place);
    info.set_blueprintscount(count);
    info.set_enddatemillisec(end.GetValue());
    return CustomMagazineCategoryInfoRecord(info);
}

// Every character is one blueprint and also its name: 'L' is large, anything else small. The
// result has the names of each row followed by a space, so "ab L " means a shared row and then a
// single one.
std::string ListRows(BlueprintOrder order, std::string_view buildings) {
    Container container;
    BlueprintEventBus events;
    const auto attractions = ParseTable<AttractionBuildingTable>(
        R"([{"BuildingKey":"aSmall","BlueprintButtonSize":"Half"},{"BuildingKey":"aLarge"}])");
    BlueprintListDecorator list({container, *attractions, events}, order);
    std::vector<std::shared_ptr<BlueprintRecord>> blueprints;
    for (const char building : buildings) {
        Protocol::ProtoBlueprintRankInfo2 info;
        info.set_blueprintguidbytes(BlueprintGuid(Guid::New()).ToByteString());
        info.set_blueprintname(std::string(1, building));
        info.set_buildingkey(building == 'L' ? "aLarge" : "aSmall");
        blueprints.push_back(
            std::make_shared<MagazineBlueprintRecord>(std::nullopt, info, BlueprintType::NewestMagazine, 1.0f));
    }
    list.AppendInfos(blueprints);
    std::string rows;
    for (const BlueprintListItem& row : list.CurrentBlueprints()) {
        for (const auto& blueprint : row.All()) rows += blueprint->Name;
        rows += ' ';
    }
    return rows;
}

}

// Kept never moves a blueprint past another, so in "aLb" the large one parts the two small ones.
// Paired holds a back until b arrives and puts L before them. In "abLc" nothing comes after c to
// share its row, so c is not listed yet.
TEST(MagazineLists, PutTwoSmallBlueprintsIntoOneRow) {
    EXPECT_EQ("a L b ", ListRows(BlueprintOrder::Kept, "aLb"));
    EXPECT_EQ("ab L c ", ListRows(BlueprintOrder::Kept, "abLc"));
    EXPECT_EQ("L ab ", ListRows(BlueprintOrder::Paired, "aLb"));
    EXPECT_EQ("ab L ", ListRows(BlueprintOrder::Paired, "abLc")) << "The last one waits for another.";
}

// 100 blueprints in pages of 15 make 7 pages that start at 0, 15 and so on up to 90, the last with
// 10. The starts come in an order that depends on the day and is the same whenever that day is
// asked again.
TEST(MagazineLists, ShowEachPageOnceAndHaveAnotherOrderEachDay) {
    const auto category = MakeCategory("", 0, 100, {});
    const auto order = [&](int day) {
        CustomMagazinePages pages(category, 15, GameDate(day));
        std::vector<int> starts;
        while (pages.HasNext()) {
            starts.push_back(pages.NextStart());
            // Take moves on to the next page, even with nothing in it; without it the loop would
            // not end.
            pages.Take({});
        }
        return starts;
    };
    const std::vector<int> today = order(20000);
    EXPECT_EQ((std::set{0, 15, 30, 45, 60, 75, 90}), std::set(today.begin(), today.end()));
    // The set above would hide a page that came twice; the count shows it.
    EXPECT_EQ(7u, today.size());
    EXPECT_EQ(today, order(20000));
    // Two days may happen to share an order, so it is enough that one of the next two differs from
    // today.
    EXPECT_TRUE(today != order(20001) || today != order(20002));
    // A category without blueprints has no first page either.
    EXPECT_FALSE(CustomMagazinePages(MakeCategory("", 0, 0, {}), 15, GameDate(1)).HasNext());
}

// Without a header title the category's name fills both places. Once a header is set it replaces
// only the second, and the name of the category stays in front.
TEST(MagazineLists, KeepTheNameOfTheirCategoryAboveOtherWords) {
    Data::Texts all{{"Spring", "Spring"}, {"Flowers", "A town of flowers"}};
    const TextRepo texts(std::make_unique<Data::TextsOfTest>(all));
    Protocol::ProtoCustomMagazineCategoryInfo info;
    info.set_categoryguid(Guid::New().ToString());
    info.set_categorytitlejsonstr(R"({"TextKey":"Spring"})");
    const auto titles = [&] {
        const auto heading =
            HeadingOf(CustomMagazineCategoryInfoRecord(info), {}, texts, *ParseTable<Data::SeasonTable>("[]"));
        return heading.CategoryTitle + ": " + heading.Title;
    };
    EXPECT_EQ("Spring: Spring", titles());
    info.set_headertitlejsonstr(R"({"TextKey":"Flowers"})");
    EXPECT_EQ("Spring: A town of flowers", titles());
}

// Presets and custom categories are sorted together by their place. Academy and Corners both have
// place 1, and the preset goes first. Past ended long before now. Gone ends exactly at now and is
// left out, while Corners with one second more is still listed, so the end itself no longer
// belongs to the category.
TEST(MagazineCategories, AreThoseOfNowInTheirOrder) {
    const auto presets = ParseTable<BlueprintMagazineCategoryTable>(R"([
        {"SortBy":2,"CategoryKey":"New"},{"SortBy":1,"CategoryKey":"Academy"},
        {"SortBy":0,"CategoryKey":"Past","StartDate":"2020-01-01","EndDate":"2020-02-01"}])");
    const UtcTime now(1'700'000'000'000);
    CustomMagazineCategoryListRecord customs;
    customs.SetInfos({MakeCategory("Corners", 1, 3, now + Seconds(1)), MakeCategory("Gone", 0, 3, now)});
    std::string names;
    for (const CategoryData& category : ListCategories(*presets, customs, now)) {
        // A category comes either from a preset, which has a key, or from a custom record, whose
        // only title here is the English one.
        names += category.PresetInfo ? category.PresetInfo->CategoryKey.ToString()
                                     : category.CustomInfo->CategoryTitle.Languages.begin()->second;
        names += ' ';
    }
    EXPECT_EQ("Academy Corners New ", names);
}

// Two flags unlock the same feature, at levels 9 and 4, and the last argument is the highest level
// that counts. With 8 only the 4 is left, with 10 the answer is 9, and with 3 there is none. A
// category that no feature names has no level at all.
TEST(MagazineCategories, TellTheLevelAtWhichTheyOpen) {
    const auto features = ParseTable<ManagedFeatureTable>(
        R"([{"Key":"Magazine.New","FeatureType":"Contents","Parameter":["PresetMagazine","New"]}])");
    const auto unlocks = ParseTable<ContentsUnlockFlagTable>(R"([
        {"Key":1,"UnlockingManagedFeatureKey":"Magazine.New","Level":9},
        {"Key":2,"UnlockingManagedFeatureKey":"Magazine.New","Level":4}])");
    const auto find = [&](const char* category, int highest) {
        return FindUnlockLevel(BlueprintMagazineCategoryKey(category), *features, *unlocks, Level(highest));
    };
    EXPECT_EQ(Level(4), find("New", 8));
    EXPECT_EQ(Level(9), find("New", 10));
    EXPECT_FALSE(find("New", 3));
    EXPECT_FALSE(find("Popular", 10));
}

}
