/*
 * Pins down the order, the printed text and the JSON form of quest keys, composite keys, pin
 * groups and packed play maps. Much of it compares exact texts or reads a value back after writing
 * it, so renaming or reordering a serialized field breaks a test here.
 */
#include <gtest/gtest.h>

#include "Base/Records/CompositeKeys.h"
#include "Base/Records/PinGroupKey.h"
#include "Base/Records/PlayMapPacked.h"
#include "Base/Records/QuestKeys.h"
#include "Engine/Core/Errors.h"
#include "Engine/Records/Json.h"

namespace Nimb::Base {

TEST(QuestKeys, FollowTheirOrder) {
    const auto key = [](int group, int member) { return QuestKey(QuestGroupKey(group), QuestMemberIndex(member)); };
    // The group counts before the member: 2:1 is later than 1:9 although its member is smaller.
    EXPECT_TRUE(key(2, 1).IsLaterThan(key(1, 9)) && key(1, 3).IsEarlierThan(key(1, 4)));
    // The first quest of group 2 is not first, as IsFirst means the start of the whole order.
    EXPECT_TRUE(QuestKey::First(QuestGroupKey(1)).IsFirst() && !QuestKey::First(QuestGroupKey(2)).IsFirst());
    EXPECT_EQ("12:3", key(12, 2).Next().ToString());
}

TEST(QuestNameKey, IsATextInTheTables) {
    const QuestNameKey key(QuestGroupName("G"), QuestMemberIndex(3));
    EXPECT_EQ("\"G:3\"", Json::Write(key));
    EXPECT_EQ(key, Json::Read<QuestNameKey>("\"G:3\""));
    // One colon with a name before it and a number behind it is required. These have a colon too
    // many, none, no number, and nothing at all.
    for (const char* text : {"A:B:2", "G", "G:", ""}) {
        EXPECT_THROW(QuestNameKey::Deserialize(text), FormatException) << text;
    }
}

TEST(QuestGroupProgress, IsASingleCharacter) {
    // Numbers above 9 go on with the characters that follow '9' in the code table: '<' is 60 and
    // '0' is 48, which makes 12.
    for (const char16_t symbol : {u'x', u'o', u'1', u'9', u'<'}) {
        EXPECT_EQ(symbol, QuestGroupProgress::Parse(symbol).ToSymbol());
    }
    EXPECT_EQ(QuestMemberIndex(12), QuestGroupProgress::Parse(u'<').OnProgress);
    const auto third = QuestGroupProgress::Parse(u'3');
    // The member in progress is not completed yet, but those before it are: at 3, member 2 is done
    // and member 3 is not.
    EXPECT_TRUE(third.IsMemberCompleted(QuestMemberIndex(2)) && !third.IsMemberCompleted(QuestMemberIndex(3)));
    // Completed holds for whatever number is asked, here one far beyond the digits.
    EXPECT_TRUE(QuestGroupProgress::Completed.IsMemberCompleted(QuestMemberIndex(99)));
    EXPECT_FALSE(QuestGroupProgress::NotStarted.IsMemberCompleted(QuestMemberIndex(1)));
}

TEST(CompositeKeys, PrintAndCompare) {
    // The perk numbers run against the order of the Mids, which shows that Mid is compared first.
    const PerkPipoGuid a{Mid("a"), PerkKey(9)}, b{Mid("b"), PerkKey(1)};
    EXPECT_LT(a, b);
    // The printed text puts the perk first, whereas the JSON starts with Mid.
    EXPECT_EQ(R"(["9", a])", a.ToString());
    EXPECT_EQ(R"({"Mid":"a","PerkKey":9})", Json::Write(a));
    EXPECT_EQ("Mid: a, SlotType: Slot1",
              (RepresentativeImageKey{Mid("a"), RepresentativeImageSlotType::Slot1}.ToString()));
    EXPECT_EQ(SegmentSkinKey("SegmentSkin_Default"), SegmentSkinKey::Default);
    // A key made from the text "5" is a different key from one made from the number 5.
    EXPECT_NE(SegmentSkinKey("5"), SegmentSkinKey(5));
    const std::vector<std::string> row{"JA", "label", "address"};
    EXPECT_EQ("NationCode: Ja, Text: label, Address : address", URLAccessEntry(row).ToString());
    // The entry takes three columns, so a row cut to two must throw.
    EXPECT_THROW(URLAccessEntry(std::span(row).first(2)), IndexOutOfRangeException);
}

TEST(PinGroupKey, IsASetOfGroups) {
    using enum PinGroupKey;
    EXPECT_EQ(3, PinGroupKeyUtils::ToArrayIndex(PipoTalk));
    // An empty set has no bit to point at and gives 32, one past the last index of 32 bits.
    EXPECT_EQ(32, PinGroupKeyUtils::ToArrayIndex(PinGroupKey{}));
    EXPECT_TRUE(PinGroupKeyUtils::Contains(PipoTalk, PipoTalk | Blueprint));
    std::vector<PinGroupKey> groups;
    // The combined value does not remember how it was written, so the order of the result comes
    // from the enumeration alone.
    for (const PinGroupKey group : PinGroupKeyUtils::AsEnumerable(CleanRobotPin | PipoTalk)) groups.push_back(group);
    EXPECT_EQ((std::vector{PipoTalk, CleanRobotPin}), groups);
}

TEST(PlayMapPacked, IsReadAsItWasWritten) {
    // Empty lists are written as [] and not left out.
    EXPECT_EQ(R"({"Version":0,"MinChunk2":[0,0],"MaxChunk2":[0,0],"Scenes":[],"GlobalVariables":[],"PlayerScores":[],)"
              R"("Events":[],"Settings":[]})",
              Json::Write(PlayMapPacked()));
    // Compared character by character after the round trip, so it must look just as the writer
    // puts it: no spaces, fields in their order, and whole floats with ".0".
    const std::string map =
        R"({"Version":1,"MinChunk2":[1,2],"MaxChunk2":[3,4],"Scenes":[{"RuleSet":{"Rules":[{"Condition":)"
        R"({"ConditionType":"Touch","Parameters":["a","b"]},"Sequence":[1],"AllActions":[{"ActionId":1,)"
        R"("ActionType":"Move","Parameters":[],"Sequence":[]}]}],"Constants":[]},"Stocks":[{"StockId":5,)"
        R"("Name":"Box","ObjectType":"Prop","ObjectAppearance":"6"}],"Instances":[{"InstanceId":7,"Name":8,)"
        R"("StockId":5,"Position":[1.0,2.0,3.0],"Scale":[1.0,1.0,1.0],"Rotation":[0.0,0.0,0.0,1.0],)"
        R"("Constants":[{"ConstId":1,"Name":"n","ConstType":"Int","Content":"2"}]}]}],)"
        R"("GlobalVariables":[{"VariableId":1,"Name":"v","Type":"Int"}],"PlayerScores":[{"ScoreId":1,"Name":"s",)"
        R"("Type":"Int"}],"Events":[{"EventId":1,"Name":"e","Type":"Any"}],)"
        R"("Settings":[{"SettingKey":"General/PlayerCount","Value":"4"}]})";
    EXPECT_EQ(map, Json::Write(Json::Read<PlayMapPacked>(map)));
    // A missing field is no error and leaves the condition empty.
    EXPECT_FALSE(Json::Read<PlayRulePacked>("{}").Condition);
    // The Guid is new on each run, so the expected text is taken from it.
    const auto guid = PlayMapGuid(Guid::New());
    EXPECT_EQ(guid.ToString(), PlayMapCreateSourceInfo::LoadCustom(guid).SourceDetail);
}

}
