/*
 * Checks the tables behind events: their periods, groups, guides, missions and daily missions, and
 * how a container hands these tables out. Most tests parse a few JSON rows and look them up by key
 * or backwards, from a group, a mission or an event type to its owner. The last one writes files
 * and resolves the tables through the bindings instead.
 */
#include "Base/Types/TimeParsing.h"
#include "Data/Tables/Events/DailyMissionTable.h"
#include "Data/Tables/Events/EventAttendanceTables.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Tables/Events/EventTableContainer.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Tables/Tests/TableTest.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

using Events = TableTest;

TEST_F(Events, GoOnForAPeriodOrForGood) {
    const auto events = Parse<EventDataTable>(R"([
        {"Key":"Fair","StartDate":"2024-01-01T00:00:00-08:00","EndDate":"2024-02-01T00:00:00-08:00"},
        {"Key":"Always","StartDate":"2024-01-01T00:00:00-08:00"}])");
    // Midnight at eight hours behind UTC is 08:00 in UTC, so the offset in the text has to be
    // applied.
    EXPECT_EQ(ClockUtils::ParseDateTime("2024-02-01T08:00:00Z"), (*events)[EventKey("Fair")].Period()->To());
    // Without an end date there is no period, even though a start is given.
    EXPECT_FALSE((*events)[EventKey("Always")].IsPeriod());
}

TEST_F(Events, PlayTheirGroupsInOrder) {
    const auto events = Parse<EventDataTable>(
        R"([{"Key":"Fair","EventReferenceKey":["A","B"]},{"Key":"Party","EventReferenceKey":["C"]}])");
    EXPECT_EQ(EventKey("Party"), events->GetKeyByGroupKey(EventGroupKey("C")));
    EXPECT_EQ(EventGroupKey("A"), events->GetPrevEventGroup(EventGroupKey("B")));
    // The previous group is sought within the same event. C is the first of Party, so B from the
    // event before it does not count.
    EXPECT_EQ(std::nullopt, events->GetPrevEventGroup(EventGroupKey("C")));
    EXPECT_THROW(events->GetKeyByGroupKey(EventGroupKey("D")), KeyNotFoundException);
    // An unknown event gives a placeholder row, while an unknown group throws.
    EXPECT_EQ("Error", (*events)[EventKey("Lost")].Key.ToString());

    // A group leads back to one event, so it may not appear in two. The message names the row by
    // its index, counted from zero.
    EXPECT_THROW(
        Parse<EventDataTable>(R"([{"Key":"1","EventReferenceKey":["A"]},{"Key":"2","EventReferenceKey":["A"]}])"),
        ArgumentException);
    EXPECT_THAT(TakeLog(), testing::HasSubstr("Event_Data[1].EventReferenceKey: A is there already"));
}

TEST_F(Events, OpenTheGuideThatExplainsThem) {
    const auto events = Parse<EventDataTable>(R"([
        {"Key":"Any","GuideContentsKey":["ShowContentsGuide_CloseAnyPage","Fishing"]},
        {"Key":"End","GuideContentsKey":["ShowContentsGuide_CloseEndOnly","Fishing"]}, {"Key":"None"}])");
    // The first entry decides on which pages the guide can be closed, and the second is the key of
    // the guide.
    const auto guide = (*events)[EventKey("Any")].ContentsGuideOpenInfo();
    ASSERT_TRUE(guide);
    EXPECT_EQ(ContentsGuideKey("Fishing"), guide->Key);
    EXPECT_TRUE(guide->CanCloseOnAnyPage);
    EXPECT_FALSE((*events)[EventKey("End")].ContentsGuideOpenInfo()->CanCloseOnAnyPage);
    EXPECT_FALSE((*events)[EventKey("None")].ContentsGuideOpenInfo());
}

TEST_F(Events, RewardMissionsAndAttendance) {
    const auto missions = Parse<EventMissionMemberTable>(R"([
        {"Key":"Both","CompleteCondition":["UserLevel",">=","3"],"CollectingCondition":["Event_GetCurrencyItem"],
         "GuideContentsKey":["PlayDialogue","Hello"],"RewardItems":{"Currency":{"BlockPiece":5}}},
        {"Key":"One","CompleteCondition":["UserLevel",">=","3"],"GuideContentsKey":["Dance","Hello"]}])");
    const EventMissionMemberInfo& both = (*missions)[EventMissionKey("Both")];
    // When both conditions are given, the collecting one takes precedence over the completing one.
    EXPECT_EQ(PlayEventType::Event_GetCurrencyItem, both.Condition()->Key);
    // The first entry is the type of behaviour and the second its argument. A type that is not
    // known, such as Dance, gives no contents further down.
    EXPECT_EQ((TriggerBehaviour{TriggerBehaviourType::PlayDialogue, "Hello"}), both.GuideContents());
    EXPECT_EQ(RewardGroup(BlockPiece(5)).Single(), both.RewardItems().Single());
    const EventMissionMemberInfo& one = (*missions)[EventMissionKey("One")];
    EXPECT_EQ(PlayEventType::UserLevel, one.Condition()->Key);
    EXPECT_FALSE(one.IsCollectingCondition());
    EXPECT_EQ(std::nullopt, one.GuideContents());

    const auto groups = Parse<EventMissionGroupTable>(R"([{"Key":"A","EventMissionMemberKey":["Both","One"]}])");
    EXPECT_EQ(EventGroupKey("A"), groups->GetGroupKeyByMissionKey(EventMissionKey("One")));
    EXPECT_TRUE((*groups)[EventGroupKey("A")].RewardItems().IsEmpty());
    // Neither the unknown behaviour nor the missing rewards of the group leave a message.
    EXPECT_EQ("", TakeLog());
}

TEST_F(Events, CountEachDay) {
    const auto missions = Parse<DailyMissionTable>(R"([
        {"Key":1,"CompleteCondition":["UserLevel"]}, {"Key":2,"CompleteCondition":["Event_GetCurrencyItem"]},
        {"Key":3,"CompleteCondition":["Event_GetCurrencyItem"]}])");
    // An unknown key gives a substitute row with the key 999'999 instead of throwing.
    EXPECT_EQ(DailyMissionKey(999'999), (*missions)[DailyMissionKey(5)].Key);
    // Missions 2 and 3 have the same event type, and the earlier row is returned.
    EXPECT_EQ(DailyMissionKey(2), missions->TryGetKeyFromEventType(PlayEventType::Event_GetCurrencyItem));
    EXPECT_EQ(std::nullopt, missions->TryGetKeyFromEventType(PlayEventType::Event_SpendCurrencyItem));
}

TEST_F(Events, GiveTheirTablesToScreens) {
    for (const char* file : {"TabInfo", "Data", "MissionMember", "MissionGroup", "AttendanceMember", "AttendanceGroup",
                             "BlueprintVoteGroup"}) {
        // The tables are read from these files when they are resolved, so the files have to be
        // there first. An empty array is enough.
        WriteFile("Event_" + std::string(file) + ".json", "[]");
    }
    Container container;
    TableInstaller::InstallBindings(container, loader);
    container.BindSingle<EventTableContainer>();
    // Equal addresses show that the container of event tables refers to the shared table and holds
    // no copy.
    EXPECT_EQ(&container.Resolve<EventDataTable>(), &container.Resolve<EventTableContainer>().EventDataTable);
}

}
