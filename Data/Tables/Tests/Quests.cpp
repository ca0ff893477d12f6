/*
 * Checks how quest groups and their members are looked up and walked in order, and what the tables
 * answer for keys they lack. The fixture parses group A with two members and group B with three,
 * and joins both tables in a helper that finds neighbours across group borders. Two further tests
 * parse small tables of their own, for play conditions and home levels. Taking the log empties it,
 * so each expectation on it covers what was logged since the last take.
 */
#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Data/Tables/Quests/QuestMemberTable.h"
#include "Data/Tables/Quests/QuestPlayConditionTable.h"
#include "Data/Tables/Tests/TableTest.h"

namespace Nimb::Data {

class QuestTables : public TableTest {
protected:
    static QuestNameKey Quest(const char* group, int member) {
        return {QuestGroupName(group), QuestMemberIndex(member)};
    }
    // An empty text stands for the end of the walk, so that tests can compare plain texts such as
    // "A:2" instead of checking a pointer first.
    std::string Next(const QuestNameKey& key) {
        const QuestMemberInfo* next = helper.TryGetNextQuestMemberInfo(key);
        return next ? next->NameKey().ToString() : "";
    }
    std::string Previous(const QuestNameKey& key) {
        const auto previous = helper.TryGetPrevQuest(key);
        return previous ? previous->ToString() : "";
    }

    std::shared_ptr<QuestGroupTable> groups = Parse<QuestGroupTable>(R"([{"Key":1,"Name":"A"},{"Key":2,"Name":"B"}])");
    std::shared_ptr<QuestMemberTable> members = Parse<QuestMemberTable>(R"([
        {"GroupName":"A","MemberKey":1}, {"GroupName":"A","MemberKey":2,"CompleteAction":{"RewardKey":7}},
        {"GroupName":"B","MemberKey":1}, {"GroupName":"B","MemberKey":2}, {"GroupName":"B","MemberKey":3}])");
    // Must stay below both tables, since members are initialized in the order of declaration and
    // this one dereferences them.
    QuestMemberTableHelper helper{*groups, *members};
};

TEST_F(QuestTables, WalkAcrossGroups) {
    EXPECT_EQ("A:2", Next(Quest("A", 1)));
    // A has two members, so the step after A:2 leads to the first member of B. B:3 is the last of
    // all and has no next.
    EXPECT_EQ("B:1", Next(Quest("A", 2)));
    EXPECT_EQ("", Next(Quest("B", 3)));
    EXPECT_EQ("A:2", Previous(Quest("B", 1)));
    EXPECT_EQ("A:1", Previous(Quest("A", 2)));
    EXPECT_EQ("", Previous(Quest("A", 1)));
    // A group's number and its name lead to the same row: group 1 is A, and A:2 is the row with
    // reward key 7.
    EXPECT_EQ(7, helper[QuestKey(QuestGroupKey(1), QuestMemberIndex(2))].RewardKey());
    EXPECT_THROW(helper[Quest("A", 3)], IndexOutOfRangeException);
    EXPECT_THROW(helper[Quest("A", 0)], IndexOutOfRangeException);
}

TEST_F(QuestTables, FillUpMissingGroupsWithErrorRows) {
    // The table has rows for keys 1 and 2. Asking for 4 fills it up to four rows and hands out one
    // marked as an error.
    const QuestGroupInfo& missing = (*groups)[QuestGroupKey(4)];
    EXPECT_EQ("[QuestGroupTable] 주어진 키에 해당하는 값을 찾지 못했습니다: 4 (QuestGroupKey)\n", TakeLog());
    EXPECT_TRUE(missing.IsError);
    EXPECT_EQ(QuestGroupKey(3), missing.Key);
    EXPECT_EQ("ERROR: Name - 4", missing.Name.ToString());
    EXPECT_EQ(4, groups->Count());

    // Filling up works upwards from the last row, so a key below the first one throws instead.
    EXPECT_THROW((*groups)[QuestGroupKey(0)], IndexOutOfRangeException);
    // A broken record of a player must not fill the memory.
    EXPECT_THROW((*groups)[QuestGroupKey(INT32_MAX)], IndexOutOfRangeException);
}

TEST_F(QuestTables, LogAGroupWithoutMembersOnce) {
    // The log is taken after both requests, so a second message for the same group would fail the
    // test.
    for (int request = 0; request < 2; ++request) {
        EXPECT_EQ("Cosmo", members->GetMember(Quest("C", 1)).Npc.NpcName().ToString());
    }
    EXPECT_EQ("[QuestMemberTable] 주어진 키에 해당하는 값을 찾지 못했습니다: C (QuestGroupName)\n", TakeLog());
}

TEST_F(QuestTables, RefuseGroupsThatAreTornApart) {
    // Rows of one group must stand next to each other. The third row, index 2, returns to A after
    // B has begun, and the message names that index.
    EXPECT_THROW(Parse<QuestMemberTable>(R"([{"GroupName":"A"},{"GroupName":"B"},{"GroupName":"A"}])"),
                 ArgumentException);
    EXPECT_THAT(TakeLog(), testing::HasSubstr("Quest_Member[2].GroupName: A is there already"));
    EXPECT_NO_THROW(Parse<QuestMemberTable>("[]"));
}

TEST_F(QuestTables, DescribeEventsByTheirNames) {
    const auto events = Parse<QuestPlayConditionTable>(R"([{"key":"UserLevel","Desc":"$client.Level"}])");
    EXPECT_EQ("$client.Level", (*events)[PlayEventType::UserLevel].Desc.ToString());
}

TEST_F(QuestTables, KeepTheLookOfTheHomeUntilItChanges) {
    const auto levels = Parse<PlayerHomeLevelTable>(
        R"([{"Level":1,"BuildingTemplate":"Hut"},{"Level":2},{"Level":3,"BuildingTemplate":"House"}])");
    // Level 2 names no template and takes over "Hut" from level 1, while level 3 brings its own.
    // Above the highest level there is nothing to take over, so level 4 throws.
    EXPECT_EQ("Hut", levels->GetCurrentBuildingTemplate(Level(2)));
    EXPECT_EQ("House", levels->GetCurrentBuildingTemplate(Level(3)));
    EXPECT_EQ(Level(3), levels->GetMaxLevel());
    EXPECT_THROW(levels->GetCurrentBuildingTemplate(Level(4)), IndexOutOfRangeException);
    // Shows that nothing was logged so far, even by the throw, so the message below comes from
    // level 0, which gets the template of level 1.
    EXPECT_EQ("", TakeLog());
    EXPECT_EQ("Hut", levels->GetCurrentBuildingTemplate(Level(0)));
    EXPECT_THAT(TakeLog(), testing::StartsWith("[PlayerHomeLevelTable] 0"));
}

}
