/*
 * Checks how quest records are read from a flag string with details, move on within a group and
 * count towards conditions. The cases build a QuestRecordSet or QuestRecord, change it and ask it
 * again. Two of them also collect log lines, because what is logged, or not logged, is part of the
 * expected result.
 */
#include <gmock/gmock.h>

#include "Base/Records/PlayCondition.h"
#include "Engine/Core/Log.h"
#include "Model/Records/Quests/QuestRecordSet.h"
#include "Model/Records/Tests/Messages.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

QuestKey KeyOf(int group, int member) { return {QuestGroupKey(group), QuestMemberIndex(member)}; }

PlayCondition ConditionOf(std::vector<std::string> texts) { return PlayCondition(texts); }

}

TEST(Quests, AreReadFromTheFlagsOfTheirGroups) {
    std::string log;
    // The lambda writes to log by reference, so log is declared first and outlives the listener.
    const Log::Listener listener([&](const LogLine& line) { log += line.Text; });
    // A character's position is its group key: in 'oox1', groups 0 and 1 are completed, 2 is not
    // started and 3 is pending at member 1. The detail for group 7, past the end of the flags, is
    // passed over without a log line.
    const QuestRecordSet quests(Read<Protocol::ProtoQuestInfo>(
        R"(QuestFlags: 'oox1' QuestDetails { questGroupKey: 7 }
           QuestDetails { questGroupKey: 3 detailJsonStr: '[["ShopCount","2"]]' })"));
    EXPECT_THAT(quests.CompletedQuestGroups(), ElementsAre(QuestGroupKey(0), QuestGroupKey(1)));
    EXPECT_TRUE(quests.IsNotStarted(QuestGroupKey(2)));
    EXPECT_TRUE(quests.IsPending(QuestGroupKey(3)));
    ASSERT_TRUE(quests.InitialQuestNeedsToBeActivated());
    EXPECT_EQ(KeyOf(3, 1), quests.InitialQuestNeedsToBeActivated()->Key());
    EXPECT_EQ(2, quests.InitialQuestNeedsToBeActivated()->ProgressList().front().Value);
    EXPECT_EQ("", log);

    // Group 3 is pending but the detail belongs to group 2. The mismatch is logged with both
    // numbers and leaves no initial quest, though the group stays pending.
    const QuestRecordSet broken(Read<Protocol::ProtoQuestInfo>("QuestFlags: 'oox1' QuestDetails { questGroupKey: 2 }"));
    EXPECT_TRUE(broken.IsPending(QuestGroupKey(3)));
    EXPECT_FALSE(broken.InitialQuestNeedsToBeActivated());
    EXPECT_THAT(log, HasSubstr("플래그:3, 상세:2"));

    // With no details at all, the digit alone still gives an initial quest, member 2 of group 0.
    const QuestRecordSet withoutDetail(Read<Protocol::ProtoQuestInfo>("QuestFlags: '2'"));
    EXPECT_EQ(KeyOf(0, 2), withoutDetail.InitialQuestNeedsToBeActivated()->Key());
}

TEST(Quests, GoOnWithinTheirGroup) {
    QuestRecordSet quests;
    quests.StartQuest(QuestRecord(KeyOf(5, 2)));
    // False leaves the group open, so the next member is not completed yet.
    quests.CompleteQuest(KeyOf(5, 2), false);
    EXPECT_TRUE(quests.IsCompleted(KeyOf(5, 2)));
    EXPECT_TRUE(quests.IsNotCompleted(KeyOf(5, 3)));

    quests.StartQuest(QuestRecord(KeyOf(5, 3)));
    EXPECT_FALSE(quests.IsPending(QuestGroupKey(5)));
    EXPECT_TRUE(quests.IsCompleted(KeyOf(5, 2)));
    EXPECT_TRUE(quests.IsOnProgress(KeyOf(5, 3)));

    // True closes the whole group, so even member 9, which was never started, counts as completed.
    quests.CompleteQuest(KeyOf(5, 3), true);
    EXPECT_TRUE(quests.IsCompleted(KeyOf(5, 9)));
    quests.ForceEraseQuestGroup(QuestGroupKey(5));
    EXPECT_TRUE(quests.IsNotStarted(QuestGroupKey(5)));
}

TEST(Quests, CountWhatTheirConditionsAskFor) {
    std::string log;
    const Log::Listener listener([&](const LogLine& line) { log += line.Text; });
    // The amount "?" is not a number, yet it logs nothing, and adding 2 is enough to reach 2.
    QuestRecord quest(KeyOf(1, 1),
                      R"([["GetFunctionalItem","4","1"],["GetFunctionalItem","5","0"],["ShopCount","?"]])");
    quest.AddProgressValue(PlayEventType::GetFunctionalItem, "5", 3);
    quest.AddProgressValue(PlayEventType::ShopCount, 2);
    // The quest has no AttractionCount entry. Adding to it is silently ignored; asking for it
    // below is false and logs.
    quest.AddProgressValue(PlayEventType::AttractionCount, 2);

    EXPECT_TRUE(quest.IsFulfilled(ConditionOf({"GetFunctionalItem", "5", ">=", "3"})));
    EXPECT_FALSE(quest.IsFulfilled(ConditionOf({"GetFunctionalItem", "4", ">=", "2"})));
    EXPECT_TRUE(quest.IsFulfilled(ConditionOf({"ShopCount", ">=", "2"})));
    EXPECT_EQ("", log);
    EXPECT_FALSE(quest.IsFulfilled(ConditionOf({"AttractionCount", ">=", "1"})));
    EXPECT_EQ("[PlayConditionRecord] 주어진 키에 해당하는 값을 찾지 못했습니다: AttractionCount (PlayEventType)", log);
}

}
