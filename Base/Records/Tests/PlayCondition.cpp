/*
 * Checks play conditions from their JSON lists of texts through evaluation and progress display to
 * the typed reading of their values, along with two smaller records that are also written as
 * lists. The texts are kept as they are when a condition is set up or read, and numbers or names
 * in them are parsed when a getter asks. Most checks are tables of cases, and the round trips
 * compare whole conditions.
 */
#include "Base/Records/PlayCondition.h"

#include <gtest/gtest.h>

#include "Base/Records/TriggerBehaviour.h"
#include "Base/Records/VillageBuffUnlockByPerkCountInfo.h"
#include "Engine/Records/Json.h"

namespace Nimb::Base {

using enum PlayEventType;
using enum PlayConditionOperator;

// The count of texts picks the layout: one is the type, two add Value1, four are type, Value1,
// operator and need, five have both values. Three are ambiguous: CompleteQuestGroupMember takes
// them as two values, UserLevel as operator and need. Fields without a text stay empty, and the
// operator stays LessThan.
TEST(PlayCondition, IsReadByTheNumberOfItsTexts) {
    struct {
        const char* Json;
        PlayEventType Key;
        const char *Value1, *Value2;
        PlayConditionOperator Operator;
        const char* NeedValue;
    } const cases[] = {
        {R"(["UserLevel"])", UserLevel, "", "", LessThan, ""},
        {R"(["CompleteQuestGroup","G"])", CompleteQuestGroup, "G", "", LessThan, ""},
        {R"(["CompleteQuestGroupMember","G","2"])", CompleteQuestGroupMember, "G", "2", LessThan, ""},
        {R"(["UserLevel",">=","10"])", UserLevel, "", "", GreaterThanOrEqualTo, "10"},
        {R"(["AbilityLevel","A","=","3"])", AbilityLevel, "A", "", Equal, "3"},
        {R"(["AbilityLevel","A","B","<=","3"])", AbilityLevel, "A", "B", LessThanOrEqualTo, "3"},
    };
    for (const auto& [json, key, value1, value2, op, needValue] : cases) {
        PlayCondition expected;
        expected.SetUp(key, value1, value2, op, needValue);
        EXPECT_EQ(expected, Json::Read<PlayCondition>(json)) << json;
        EXPECT_EQ(json, Json::Write(expected));
    }
}

TEST(PlayCondition, IsReadAsItWasWritten) {
    // These two types read a list of three texts differently, so a writer that picked the wrong
    // length for one of them would fail here.
    for (const PlayEventType key : {UserLevel, CompleteQuestGroupMember}) {
        // The four bits switch Value1, Value2, the operator and the need on or off, which covers
        // all 16 mixtures. For example, 5 gives "a", no Value2, Equal and no need.
        for (int bits = 0; bits < 16; ++bits) {
            PlayCondition condition;
            condition.SetUp(key, bits & 1 ? "a" : "", bits & 2 ? "b" : "", bits & 4 ? Equal : LessThan,
                            bits & 8 ? "3" : "");
            EXPECT_EQ(condition, PlayCondition(condition.ToTexts())) << Json::Write(condition);
        }
    }
}

TEST(PlayCondition, TakesNumbersAndNothingForTexts) {
    // A null becomes an empty text and the bare number 3 the text "3"; the line break inside the
    // list is skipped.
    EXPECT_EQ(Json::Read<PlayCondition>(R"(["AbilityLevel","","=","3"])"),
              Json::Read<PlayCondition>("[\"AbilityLevel\", null, \"=\", 3\n]"));
}

TEST(PlayCondition, RefusesABrokenList) {
    // An empty list means no condition to an optional, but is an error where a condition is
    // required.
    EXPECT_FALSE(Json::Read<std::optional<PlayCondition>>("[]"));
    // In turn: no type, three texts whose second is no operator, one text more than the longest
    // layout, and a text in place of a list.
    for (const char* json :
         {"[]", R"(["UserLevel","a","b"])", R"(["UserLevel","1","2","<","4","5"])", R"("UserLevel")"}) {
        EXPECT_THROW(Json::Read<PlayCondition>(json), JsonException) << json;
    }
    // Names are matched by case. One that isn't found gives WeekDay instead of an exception.
    EXPECT_EQ(WeekDay, PlayConditionTypeUtils::Parse("userLevel"));
}

// A count is shown against its need for the two "greater" operators; the others show 1/1 or 0/1,
// since a rising number would tell nothing there. GreaterThan 5 is first met by 6, so its need is
// shown as 6.
TEST(PlayConditionProgress, ShowsOnlyWhatGrows) {
    struct {
        PlayConditionOperator Operator;
        int Count, Need;
        const char* Text;
        bool IsFulfilled;
    } const cases[] = {{GreaterThanOrEqualTo, 7, 10, "7/10", false},
                       {GreaterThanOrEqualTo, 12, 10, "12/10", true},
                       {GreaterThan, 5, 5, "5/6", false},
                       {GreaterThan, 6, 5, "6/6", true},
                       {LessThan, 1, 3, "1/1", true},
                       {LessThan, 3, 3, "0/1", false},
                       {LessThanOrEqualTo, 3, 3, "1/1", true},
                       {Equal, 2, 3, "0/1", false}};
    for (const auto& [op, count, need, text, isFulfilled] : cases) {
        const auto progress = PlayConditionProgress::Create(op, count, need);
        EXPECT_EQ(text, progress.ToDisplayString());
        EXPECT_EQ(isFulfilled, progress.IsFulfilled());
        // Progress and plain evaluation have to agree, or a condition could look finished without
        // being so.
        EXPECT_EQ(isFulfilled, PlayConditionOperatorUtils::Evaluate(op, count, need));
    }
    EXPECT_THROW(PlayConditionProgress::Create(static_cast<PlayConditionOperator>(5), 1, 1),
                 ArgumentOutOfRangeException);
}

TEST(PlayCondition, SortsItsTypes) {
    using namespace PlayConditionTypeUtils;
    // The first type of each row of them, and the one behind its last.
    const auto findBorders = [](bool (*isOfKind)(PlayEventType)) {
        // Walks the types in the order of the enum and notes a name whenever the answer changes.
        // The names therefore come in pairs, a start and an end that no longer belongs:
        // LikeVillage is not collecting. A new type put inside a range changes its kind without
        // changing this text, while one put at a border does change it.
        std::string borders;
        bool wasOfKind = false;
        for (const auto& [value, name] : EnumEntries<PlayEventType>()) {
            const bool isNext = isOfKind(static_cast<PlayEventType>(value));
            if (isNext != wasOfKind) borders.append(name) += ' ';
            wasOfKind = isNext;
        }
        return borders;
    };
    EXPECT_EQ(
        "BlockPieceCollecting LikeVillage Home_SpendFunctionalItem Home_SpendTimeCurrency Home_TalkToStreetPipoCount "
        "Achievement_CollectSpecialBlockKey EnterPipoControlMode Init ",
        findBorders(&IsCollecting));
    EXPECT_EQ("Event_LogInComplete Event_GetTimeCurrency Event_ChangeRoad Home_SpendFunctionalItem ",
              findBorders(&IsEventCollecting));
    EXPECT_TRUE(IsVolatile(Init) && IsNonVolatile(EnterControlModePictureMode));
}

TEST(PlayCondition, GivesItsTextsAMeaning) {
    using namespace PlayConditionUtils;
    PlayCondition condition;
    // SetUp takes texts that fit no number; the failure comes from the getter or from
    // CreateProgress, which can't parse "x" or the empty need.
    condition.SetUp(UserLevel, "0", "x", Equal, "");
    EXPECT_EQ(BuildingType::Special, GetValue1AsBuildingType(condition));
    EXPECT_THROW(GetValue2AsLevel(condition), FormatException);
    EXPECT_THROW(condition.CreateProgress(1), FormatException);
    // The colon parts the group name from the index of the member.
    condition.Value1 = "G:3";
    EXPECT_EQ(QuestNameKey(QuestGroupName("G"), QuestMemberIndex(3)), GetValue1AsQuestNameKey(condition));
    condition.Value1 = "Master";
    EXPECT_EQ(PerkPipoGrade::Master, GetValue1AsPerkPipoGrade(condition));
}

TEST(TriggerBehaviour, IsAListOfTypeAndTarget) {
    const TriggerBehaviour dialogue{TriggerBehaviourType::PlayDialogue, "d"};
    EXPECT_EQ(dialogue, Json::Read<TriggerBehaviour>(R"(["PlayDialogue","d"])"));
    EXPECT_EQ(R"(["PlayDialogue","d"])", Json::Write(dialogue));
    // A missing target is written as null, so the list keeps its two places.
    EXPECT_EQ(R"(["ShowStoreReviewPopup",null])",
              Json::Write(TriggerBehaviour{TriggerBehaviourType::ShowStoreReviewPopup, {}}));
    // The lower-case name is no known type. It is read as Error and keeps its target, whereas an
    // empty list throws.
    EXPECT_EQ((TriggerBehaviour{TriggerBehaviourType::Error, "x"}),
              Json::Read<TriggerBehaviour>(R"(["playDialogue","x"])"));
    EXPECT_THROW(Json::Read<TriggerBehaviour>("[]"), JsonException);
}

TEST(VillageBuffUnlockByPerkCountInfo, IsAListOfBuffAndCount) {
    using Info = VillageBuffUnlockByPerkCountInfo;
    EXPECT_EQ((Info{VillageBuffKey(4), 2}), Json::Read<Info>("[4,2]"));
    EXPECT_EQ("[4,2]", Json::Write(Info{VillageBuffKey(4), 2}));
    // As with conditions, the empty list stands for nothing. A list with one number is broken even
    // for an optional.
    EXPECT_FALSE(Json::Read<std::optional<Info>>("[]"));
    EXPECT_THROW(Json::Read<std::optional<Info>>("[4]"), JsonException);
}

}
