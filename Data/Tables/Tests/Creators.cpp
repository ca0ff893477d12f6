/*
 * Checks the grades of creators, the experience they earn, what their steps unlock, and the
 * credits of the game. Most tests share one ladder of grade steps and ask which step or range
 * belongs to an amount of experience, within a single grade or across them all. The others build
 * small settings or rows of their own.
 */
#include "Data/Tables/Creators/CreatorExpTable.h"
#include "Data/Tables/Creators/CreatorSettings.h"
#include "Data/Tables/Creators/CreatorUnlockContentsTable.h"
#include "Data/Tables/Settings/CreditsTable.h"
#include "Data/Tables/Tests/TableTest.h"

namespace Nimb::Data {

class Creators : public TableTest {
protected:
    // Turns a missing step into an empty name, so that a null result can be compared like the
    // others.
    static std::string Name(const CreatorGradeInfo* step) { return step ? step->Name : ""; }

    // The ladder has thresholds at 10, 100, 200 and 400, and the last one begins a new grade.
    std::shared_ptr<CreatorGradeTable> grades = Parse<CreatorGradeTable>(R"([
        {"CreatorGrade":"Sprout","CreatorGradeSubLevel":1,"Name":"S1","RequiredExp":10},
        {"CreatorGrade":"Sprout","CreatorGradeSubLevel":2,"Name":"S2","RequiredExp":100},
        {"CreatorGrade":"Sprout","CreatorGradeSubLevel":3,"Name":"S3","RequiredExp":200},
        {"CreatorGrade":"Wood","CreatorGradeSubLevel":1,"Name":"W1","RequiredExp":400,"Index":4}])");
};

TEST_F(Creators, ClimbByExperience) {
    // Each entry holds the experience, the step across all grades and the step within Sprout. With
    // 0 the first step is given although it needs 10, and with 400 the search within Sprout stays
    // at S3.
    for (const auto& [exp, step, sproutStep] : std::initializer_list<std::tuple<int, const char*, const char*>>{
             {0, "S1", "S1"}, {99, "S1", "S1"}, {150, "S2", "S2"}, {400, "W1", "S3"}, {10'000, "W1", "S3"}}) {
        EXPECT_EQ(step, grades->GetInfoByExp(CreatorExp(exp)).Name) << exp;
        EXPECT_EQ(sproutStep, grades->GetInfoByExp(CreatorGrade::Sprout, CreatorExp(exp)).Name) << exp;
    }
    EXPECT_EQ("S3", Name(grades->TryGetInfoByExp(CreatorExp(200))));
    // Unlike GetInfoByExp, this does not fall back to the step below: 200 meets S3 exactly, 201
    // finds nothing.
    EXPECT_EQ("", Name(grades->TryGetInfoByExp(CreatorExp(201))));
    EXPECT_EQ("W1", Name(grades->GetInfoByIndex(4)));
    EXPECT_THROW(grades->GetInfoByExp(CreatorGrade::Star, CreatorExp(1)), KeyNotFoundException);
    EXPECT_THROW(Parse<CreatorGradeTable>("[]")->GetInfoByExp(CreatorExp(1)), InvalidOperationException);
}

TEST_F(Creators, SeeHowFarTheNextStepIs) {
    const auto range = [](int from, int to) { return std::pair(CreatorExp(from), CreatorExp(to)); };
    // A range runs from the threshold of a step to that of the next one, even across grades: S3
    // ends at 400, where W1 begins. The last step has no next one, so both ends are 400.
    EXPECT_EQ(range(200, 400), grades->GetExpRange(CreatorGradeKey(CreatorGrade::Sprout, Level(3))));
    EXPECT_EQ(range(400, 400), grades->GetExpRange(CreatorGradeKey(CreatorGrade::Wood)));
    // Without an amount the range covers the whole grade. With 150 it covers just S2, from 100 to
    // 200.
    EXPECT_EQ(range(10, 400), grades->GetExpRange(CreatorGrade::Sprout));
    EXPECT_EQ(range(100, 200), grades->GetExpRange(CreatorGrade::Sprout, CreatorExp(150)));

    const auto exps = Parse<CreatorExpTable>(R"([{"CreatorExp":10},{"CreatorExp":20}])");
    // Between two rows the upper one is taken, so 11 gives 20. Past the end the last row is kept.
    EXPECT_EQ(CreatorExp(20), exps->GetLastExpInfo(CreatorExp(11))->CreatorExp);
    EXPECT_EQ(CreatorExp(20), exps->GetLastExpInfo(CreatorExp(21))->CreatorExp);
}

// Grades need sales as well.
TEST_F(Creators, StayInTheirGradeWithTheExperienceOfTheNext) {
    // 500 would be enough for W1, but the held grade limits the result to its last step, and
    // IsPastGrade reports the surplus.
    const auto held = grades->GetAppropriateInfo(CreatorGrade::Sprout, CreatorExp(500));
    EXPECT_EQ("S3", Name(held.Info));
    EXPECT_TRUE(held.IsPastGrade);
    const auto reached = grades->GetAppropriateInfo(CreatorGrade::Wood, CreatorExp(500));
    EXPECT_EQ("W1", Name(reached.Info));
    EXPECT_FALSE(reached.IsPastGrade);
}

TEST_F(Creators, UnlockTheLicenceFirst) {
    const auto contents = Parse<CreatorUnlockContentsTable>(R"([{"UnlockContentKey":"Shop"}])");
    CreatorGradeInfo step;
    EXPECT_TRUE(contents->Get(step).empty());
    step.UnlockContentKey = UnlockContentKey("Shop");
    // Towers has no row in the table and is still returned, ahead of Shop.
    step.UnlockLicense = UnlockContentKey("Towers");
    const auto unlocked = contents->Get(step);
    ASSERT_EQ(2U, unlocked.size());
    EXPECT_TRUE(unlocked[0].IsLicense);
    EXPECT_EQ(UnlockContentKey("Towers"), unlocked[0].Content.UnlockContentKey);
    EXPECT_EQ(UnlockContentKey("Shop"), unlocked[1].Content.UnlockContentKey);
}

TEST_F(Creators, ArePaidForBlueprints) {
    const CreatorExpSettings exp{{0.1f, 10, 50}, {{1, 2}, 0.1f}};
    // A tenth of 95 is 9.5, and with the base of 10 that makes 19.5, rounded to 20. For 1000 the
    // sum would be 110, which is capped at 50.
    EXPECT_EQ(CreatorExp(20), exp.GetRegistrationReward(95));
    EXPECT_EQ(CreatorExp(50), exp.GetRegistrationReward(1000));
    EXPECT_EQ(CreatorExp(15), exp.Calculate(1, 3, BlockPiece(25)));
    // The list {1, 2} has the indexes 0 and 1, so 2 is out of range.
    EXPECT_THROW(exp.Calculate(2, 3, BlockPiece(25)), IndexOutOfRangeException);
}

TEST_F(Creators, OfTheGameAreCredited) {
    CreditsDataGroup group{"Art", 2, {"Ann", "Ben", "Cid"}, {}};
    EXPECT_FALSE(group.HasPart());
    EXPECT_EQ(3, group.Size());
    group.NameAndPart = {{"Ann", "Lead"}, {"Ben"}};
    EXPECT_TRUE(group.HasPart());
    // Once NameAndPart is filled, its two entries are counted instead of the three plain names.
    EXPECT_EQ(2, group.Size());
}

}
