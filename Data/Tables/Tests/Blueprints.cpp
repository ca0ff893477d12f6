/*
 * Checks the tables and settings for blueprints: grades by sales, difficulty by size, prices, the
 * limit on their number, presets and magazine categories. Each test builds its own small table or
 * settings record and asks for values on both sides of a threshold. Keys that are missing get a
 * different answer from table to table: an exception, a null or a substitute row.
 */
#include "Base/Time/Clock.h"
#include "Data/Tables/Blueprints/BlueprintDifficultyTable.h"
#include "Data/Tables/Blueprints/BlueprintGradeTable.h"
#include "Data/Tables/Blueprints/BlueprintMagazineTables.h"
#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Data/Tables/Tests/TableTest.h"

namespace Nimb::Data {

using Blueprints = TableTest;

TEST_F(Blueprints, ClimbGradesAsTheySell) {
    const auto grades = Parse<BlueprintGradeTable>(
        R"([{"Index":0},{"Index":1,"RequiredSellingCount":10},{"Index":2,"RequiredSellingCount":50}])");
    // Sales, grade and next requirement. 9 is still short of the 10 for grade 1, and 10 reaches
    // it. Past the last grade the requirement stays at 50.
    for (const auto [buyCount, grade, next] : {std::array{0, 0, 10}, {9, 0, 10}, {10, 1, 50}, {70, 2, 50}}) {
        EXPECT_EQ(grade, grades->CalculateGrade(buyCount)) << buyCount;
        EXPECT_EQ(next, grades->CalculateNextGradeRequirement(buyCount)) << buyCount;
    }
    EXPECT_THROW((*grades)[3], KeyNotFoundException);
}

TEST_F(Blueprints, AreCutIntoStepsByTheirSize) {
    const auto difficulties = Parse<BlueprintDifficultyTable>(
        R"([{"Key":1,"BlockCount":10},{"Key":3,"BlockCount":300},{"Key":2,"BlockCount":100}])");
    // The row with the highest BlockCount that the size reaches is taken, though the file lists
    // 300 before 100: 99 falls to key 1, and 100 to key 2.
    for (const auto [blockCount, key] : {std::array{99, 1}, {100, 2}, {1000, 3}}) {
        EXPECT_EQ(key, difficulties->GetByBlockCount(blockCount).Key) << blockCount;
    }
    EXPECT_EQ("", TakeLog());
    // 9 is below the smallest row. A substitute with a very high step count is given and the case
    // is logged.
    EXPECT_EQ(100'000, difficulties->GetByBlockCount(9).SubstepCountPerStep);
    EXPECT_EQ("[BlueprintDifficultyTable] 처리되지 않은 케이스입니다: 9 int\n", TakeLog());
}

TEST_F(Blueprints, CostMoreWithEachBlock) {
    const BlueprintPriceSettings price{
        BlockPiece(100), {BlockPiece(0), BlockPiece(50), BlockPiece(100)}, {{200, 300, 400}, 1000, 0.5f}};
    // The base of 100 and the 50 at index 1. In the next two lines the second argument adds 150
    // for 250 and 300 for 2000.
    EXPECT_EQ(BlockPiece(150), price.Calculate(1, 0));
    EXPECT_EQ(BlockPiece(300), price.Calculate(1, 250));
    EXPECT_EQ(BlockPiece(450), price.Calculate(1, 2000));
    // A price given as the third argument is the result as it is, so index 9, which is past the
    // list, does no harm.
    EXPECT_EQ(BlockPiece(7), price.Calculate(9, 2000, BlockPiece(7)));
    EXPECT_THROW(price.Calculate(3, 0), IndexOutOfRangeException);
}

TEST_F(Blueprints, WarnBeforeThereAreTooMany) {
    BlueprintSettings settings;
    settings.BlueprintMaxRegistrableCount = 10;
    settings.BlueprintMaxWarningCount = 2;
    EXPECT_FALSE(settings.IsShouldShowRedDot(7));
    // The warning starts at 10 - 2 = 8 blueprints, and the limit itself is reached at 10.
    EXPECT_TRUE(settings.IsShouldShowRedDot(8));
    EXPECT_FALSE(settings.IsMax(9));
    EXPECT_TRUE(settings.IsMax(10));
}

TEST_F(Blueprints, ComeWithTheGame) {
    const auto presets =
        Parse<BlueprintPresetTable>(R"([{"Key":"Castle","Title":"$client.Castle","CreatorType":"HJW"}])");
    const BlueprintPresetInfo& castle = (*presets)[BlueprintPresetKey("Castle")];
    EXPECT_EQ("$client.Castle", castle.Name.ToString());
    EXPECT_EQ(BlueprintSource::Hjw, BlueprintPresetTable::GetSource(castle.CreatorType));
    // Compared as a number, so that a shift of the enumerators shows up here.
    EXPECT_EQ(7, static_cast<int>(BlueprintPresetTable::GetSource("NpcChaos")));
    EXPECT_THROW(BlueprintPresetTable::GetSource(""), ArgumentOutOfRangeException);

    EXPECT_EQ("ERROR", (*presets)[BlueprintPresetKey("Hut")].Key.ToString());
    EXPECT_EQ("[BlueprintPresetTable] 키 Hut에 해당하는 도면 프리셋 정보가 없습니다.\n", TakeLog());
    // The lookup above gave a substitute but didn't add it to the table.
    EXPECT_EQ(nullptr, presets->TryGet(BlueprintPresetKey("Hut")));
}

TEST_F(Blueprints, StandInCategoriesForSomeTimeOrForGood) {
    const auto categories = Parse<BlueprintMagazineCategoryTable>(R"([
        {"CategoryKey":"Open","StartDate":"2024-01-01T00:00:00Z"},
        {"CategoryKey":"Spring","StartDate":"2024-01-01T00:00:00Z","EndDate":"2024-02-01T00:00:00-08:00"}])");
    // A start alone makes no period. Without an end the category has no limits in time.
    EXPECT_EQ(std::nullopt, (*categories)[BlueprintMagazineCategoryKey("Open")]->FromTo);
    // Midnight at eight hours behind UTC is 08:00 in UTC.
    EXPECT_EQ(ClockUtils::ParseDateTime("2024-02-01T08:00:00Z"),
              (*categories)[BlueprintMagazineCategoryKey("Spring")]->FromTo->To());
    EXPECT_EQ(nullptr, (*categories)[BlueprintMagazineCategoryKey("Lost")]);

    const auto overrides = Parse<BlueprintOverrideDataTable>(R"([{"Key":5,"TabCategory":"Open","Type":"ThemeGroup"}])");
    EXPECT_EQ(BlueprintOverrideDataType::ThemeGroup, (*overrides)[BlueprintOverrideDataKey(5)].Type);
    // A missing override comes back as a row with the key zero, while a missing category above is
    // a null.
    EXPECT_EQ(BlueprintOverrideDataKey::Zero, (*overrides)[BlueprintOverrideDataKey(6)].Key);
    EXPECT_THROW(Parse<BlueprintOverrideDataTable>(R"([{"Key":5},{"Key":5}])"), ArgumentException);
}

}
