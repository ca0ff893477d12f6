/*
 * Tests for the commands that count what a player does, be it for running totals, quests, daily
 * and home missions, achievements or events. The fixtures parse small tables from JSON and bind
 * them with the records; a test then commits commands and checks which records counted them and
 * which did not. Village and EventCommands also bind themselves as interfaces, so that questions
 * about restricted areas and active missions get fixed answers. One test needs no container: it
 * builds commands from a server message and looks at what lands in the list.
 */
#include "Base/Records/VillageLayout.h"
#include "Base/Time/Calendar.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Data/Tables/Events/DailyMissionTable.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Data/Tables/Village/IRestrictAreaChecker.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "Model/Committers/IActiveEventMissions.h"
#include "Model/Committers/Tests/CommitterTest.h"
#include "Model/Records/Events/EventRecordSet.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Progress/AccountAchievementRecordSet.h"
#include "Model/Records/Progress/AccumulatedCountRecordSet.h"
#include "Model/Records/Progress/AchievementRecordSet.h"
#include "Model/Records/Quests/QuestRecordSet.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Commands/ProgressCommands.h"
#include "Protocol/Entities/ItemUpdateResult.pb.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Model {

using TableLoadUtils::ParseTable;
using testing::ElementsAre;

namespace {

// Sites 1 and 2 hold props of one group; the core of the only restricted area lies at site 2.
class Village : public CommitterTest, IRestrictAreaChecker {
protected:
    // The fixture inherits the interface privately, so the conversion in this binding is possible
    // only inside the class itself.
    Village() {
        container.BindSingle(layout);
        container.BindSingle<IRestrictAreaChecker>(*this);
    }

    // Empty for any site: no site is reported as lying in a restricted area.
    std::optional<RestrictAreaKey> TryGetRestrictArea(VillageSiteIndex) const override { return {}; }
    ResourcePropKey GetCorePropKey(RestrictAreaKey) const override { return {}; }
    // Leads to site 2 whatever the key of the area, and so to prop 2 in the layout below.
    VillageSiteIndex GetCorePropSiteIndex(RestrictAreaKey) const override { return VillageSiteIndex(2); }

    // Static because it runs in the initializer of layout, before the constructor body, and needs
    // nothing from the fixture.
    static VillageLayoutSerde LayoutFile() {
        VillageLayoutSerde file;
        // The list has to exist before the loop can push sites into it.
        file.Sites.emplace();
        for (int i = 1; i <= 2; ++i) {
            // Site i lies at chunk (i, 0), holds the prop with key i and is one chunk in size.
            // Index and prop key are therefore the same number in the tests.
            file.Sites->push_back({VillageSiteIndex(i), CChunk2(i, 0), ResourcePropKey(i), UChunk2(1, 1), {}});
        }
        file.SiteGroups.emplace();
        // The chain assigns from right to left, so all four maps end up as the same empty map.
        file.AdjacentSiteIndexMap = file.AdjacentSiteGroupIndexMap = file.SiteGroupIncludeSiteIndexMap =
            file.AdjacentSiteBySiteGroupIndexMap = VillageLayoutSerde::IndexMap();
        return file;
    }

    VillageLayout layout{LayoutFile()};
};

using AccumulatedCommands = Village;

// The home asks for crystals to be spent, and a mission of the day for blocks.
class CollectingCommands : public Village {
protected:
    CollectingCommands() {
        container.BindSingle(quests);
        container.BindSingle(dailyMissions);
        container.BindSingle(homeMissions);
        container.BindSingle(user);
        container.BindSingle(*dailyMissionTable);
        container.BindSingle(*homeLevels);
        // Two entries, both starting at 0: block edits on attractions at index 0 and collected
        // props with key 2 at index 1. ProgressAt relies on these positions.
        quests.StartQuest(QuestRecord({}, R"([["BlockEditCountAttraction","0"],["CollectResourceProp","2","0"]])"));
    }
    // Needs a quest on progress, which the constructor has started; the pointer is not checked
    // here.
    int ProgressAt(std::size_t index) const { return quests.TryGetQuestOnProgress()->ProgressList()[index].Value; }

    QuestRecordSet quests;
    DailyMissionRecordSet dailyMissions;
    HomeMissionCollectingRecordSet homeMissions;
    // Level 1 is the one row in homeLevels, so its condition is what the home asks for.
    UserRecord user{Mid("me"), "", Level(1), {}, {}};
    // The mission asks for 3 edits, while the test makes 4 that fit and expects all 4 to be
    // counted.
    std::shared_ptr<DailyMissionTable> dailyMissionTable =
        ParseTable<DailyMissionTable>(R"([{"Key":5,"CompleteCondition":["BlockEditCountAttraction",">=","3"]}])");
    std::shared_ptr<PlayerHomeLevelTable> homeLevels = ParseTable<PlayerHomeLevelTable>(
        R"([{"Level":1,"CollectingCondition":[["Home_SpendCurrencyItem","Crystal",">=","30"]]}])");
};

}

TEST_F(AccumulatedCommands, CountPropsByTheirGroup) {
    AccumulatedCountRecordSet counts;
    // Both props of the layout are in group 7, so collecting either one adds to the same count.
    const auto groups = ParseTable<ResourcePropGroupTable>(R"([{"GroupKey":7,"PropKeys":[1,2]}])");
    container.BindSingle(counts);
    container.BindSingle(*groups);
    Commit<IncreaseAccumulatedResourcePropCommand>(VillageSiteIndex(1));
    Commit<IncreaseAccumulatedRestrictCorePropCommand>(RestrictAreaKey(1));
    Commit<IncreaseAccumulatedCountCommand>(PlayEventType::ShopCount);
    Commit<IncreaseAccumulatedCountCommand>(PlayEventType::ShopCount);
    const AccumulatedPropertyKey key("GetResourcePropGroupKey");
    // Site 1 gives prop 1, and area 1 leads over site 2 to prop 2. Both fall into group 7, whose
    // key as text is the sub key, hence 1 + 1 = 2.
    EXPECT_EQ(2, counts.GetMatchRecords(key, AccumulatedPropertySubKey("7")).Count);
    EXPECT_EQ(2, counts[AccumulatedPropertyKey("ShopCount")].Count);
}

TEST_F(CollectingCommands, CountForAllThatAsk) {
    Commit<IncreaseCollectingBlockEditCommand>(4, BuildingKey("aAttraction2x2"));
    Commit<IncreaseCollectingBlockEditCommand>(4, BuildingKey("sShop"));
    // Only the 4 edits on the attraction count; together with those on sShop it would be 8.
    EXPECT_EQ(4, ProgressAt(0));
    EXPECT_EQ(4, dailyMissions[DailyMissionKey(5)].CompleteCount);
    // The home level asks for spent crystals alone, so block edits leave nothing here.
    EXPECT_EQ(0, homeMissions.Get(PlayEventType::BlockEditCountAttraction));

    Commit<IncreaseCollectingRestrictCorePropCommand>(RestrictAreaKey(1));
    // Area 1 leads to site 2 and its prop 2, the very key that the second entry of the quest
    // names.
    EXPECT_EQ(1, ProgressAt(1));

    Commit<IncreaseCollectingSpendCurrencyCommand>(ItemCurrencyType::Crystal, -30);
    Commit<IncreaseCollectingSpendFunctionalItemCommand>(FunctionalItemKey(1), 2);
    // Spending goes in as -30 and is counted as 30.
    EXPECT_EQ(30, homeMissions.Get(PlayEventType::Home_SpendCurrencyItem, "Crystal"));
    // The home level does not ask for used items, so the 2 that were spent are not kept.
    EXPECT_EQ(0, homeMissions.Get(PlayEventType::Home_SpendFunctionalItem, "1"));

    using enum IncreaseCollectingRunningSegmentCountCommand::BuildingFrom;
    Commit<IncreaseCollectingRunningSegmentCountCommand>(BuildingKey("aAttraction2x2"), Create);
    // Unlike the used items above, this count is kept although the condition of the home level
    // does not name it. The building key serves as its sub key.
    EXPECT_EQ(1,
              homeMissions.Get(PlayEventType::Home_RunningSegmentCountByCreateAttractionBuildingKey, "aAttraction2x2"));
}

using AchievementCommands = CommitterTest;

TEST_F(AchievementCommands, CountOnlyForTheirMembersAndDay) {
    const FixedClock clock{UtcTime()};
    Calendar calendar(clock, GameDateConverter::CreateBasePST());
    // Tree asks for sub key 7 and starts anew each day; Any listens to the same event but names no
    // sub key.
    const auto members = ParseTable<AchievementMemberTable>(
        R"([{"Key":"Tree","PlayCondition":["Achievement_CollectSpecialBlockKey","7",">=","1"],
             "CollectingConditionResetType":"StaticDaily"},
            {"Key":"Any","PlayCondition":["Achievement_CollectSpecialBlockKey",">=","1"]}])");
    AchievementRecordSet achievements;
    AccountAchievementRecordSet accountAchievements;
    container.BindSingle(achievements);
    container.BindSingle(accountAchievements);
    container.BindSingle(*members);
    container.BindSingle(calendar);

    const auto event = PlayEventType::Achievement_CollectSpecialBlockKey;
    // One hour before the next game day, so that adding an hour further down lands exactly on the
    // turn of the day.
    const UtcTime evening = calendar.GetBeginTimeOfDate(GameDate(10)).AddHours(23);
    const AccumulatedPropertySubKey tree("7");
    Commit<IncreaseAchievementCollectingCountCommand>(evening, event, tree, 3);
    Commit<ReceiveAchievementPointCommand>(AchievementMemberKey("Tree"), AchievementPoint(5), evening);
    // A count sent with a sub key does not reach a member that names none, so Any has not even got
    // a record.
    EXPECT_EQ(nullptr, achievements.TryGetValue(AchievementMemberKey("Any")));
    Commit<IncreaseAchievementCollectingCountCommand>(evening, event, tree, 1);
    // Still the same day: 3 + 1 = 4, and the mark for the received points stays.
    EXPECT_EQ(4, achievements[AchievementMemberKey("Tree")].CompleteCount);
    EXPECT_TRUE(achievements[AchievementMemberKey("Tree")].HasReceivedPoint);

    Commit<IncreaseAchievementCollectingCountCommand>(evening.AddHours(1), event, tree, 2);
    // The new day starts over at 2 instead of going on to 6, and the points can be received again.
    EXPECT_EQ(2, achievements[AchievementMemberKey("Tree")].CompleteCount);
    EXPECT_FALSE(achievements[AchievementMemberKey("Tree")].HasReceivedPoint);
}

TEST(ProgressCommands, LeaveOutWhatHasNotChanged) {
    Protocol::ProtoItemUpdateResult result;
    // Two updates of the same item, both consuming 5: the net changes are 0 - 5 = -5 and 3 - 5 =
    // -2.
    for (const int acquired : {0, 3}) {
        auto& update = *result.add_specialblockitemupdateresults();
        update.set_itemkey(7);
        update.set_acquireamount(acquired);
        update.set_consumeamount(5);
    }
    // Crystals fall from 50 to 20, in line with the 30 consumed, so this entry is pure spending.
    auto& currency = *result.add_currencyupdateresult();
    currency.set_currencytype(Protocol::Crystal);
    currency.mutable_updateresult()->set_consumeamount(30);
    currency.mutable_updateresult()->set_beforefreeamount(50);
    currency.mutable_updateresult()->set_afterfreeamount(20);

    CommandList commands;
    const auto& blocks = result.specialblockitemupdateresults();
    IncreaseAchievementCollectingCountCommand::AppendsCollect(commands, blocks, {}, {});
    // Only the update that acquired 3 makes a command; the one with 0 is left out. What was
    // consumed does not matter, as both have a negative net change.
    EXPECT_EQ(1, commands.size());
    IncreaseCollectingFunctionalItemCommand::Appends(commands, blocks);
    // The index counts commands of this type only, not the achievement command ahead of them. The
    // second one carries the net change 3 - 5 = -2.
    EXPECT_EQ(-2, Transaction({}, commands).GetCommands<IncreaseCollectingFunctionalItemCommand>()[1]->Amount);
    IncreaseEventCollectingGetCurrencyCommand::TryAppend(commands, result.currencyupdateresult());
    // One achievement command and two item commands; a currency that was only spent adds none for
    // gaining.
    EXPECT_EQ(3, commands.size());
    IncreaseCollectingSpendCurrencyCommand::TryAppend(commands, result.currencyupdateresult());
    IncreaseEventCollectingSpendCurrencyCommand::TryAppend(commands, result.currencyupdateresult());
    const Transaction transaction({}, commands);
    EXPECT_EQ(ItemCurrencyType::Crystal, transaction.First<IncreaseCollectingSpendCurrencyCommand>()->Key);
    // The same spending has two signs: -30 in the collecting command and 30 in the event command.
    EXPECT_EQ(-30, transaction.First<IncreaseCollectingSpendCurrencyCommand>()->Amount);
    EXPECT_EQ(30, transaction.First<IncreaseEventCollectingSpendCurrencyCommand>()->Amount);
}

namespace {

// Only the mission Gold of the event Spring is going on.
class EventCommands : public CommitterTest, IActiveEventMissions {
protected:
    EventCommands() {
        container.BindSingle(events);
        container.BindSingle<IActiveEventMissions>(*this);
    }
    // Type and sub key must both fit. Any other pair, including one without a sub key, gets an
    // empty list, which means that no mission is to be counted.
    std::vector<EventMissionTarget> Find(PlayEventType type,
                                         std::optional<AccumulatedPropertySubKey> subKey) const override {
        const bool isMeant =
            type == PlayEventType::Event_GetCurrencyItem && subKey == AccumulatedPropertySubKey("Crystal");
        return isMeant ? std::vector{gold} : std::vector<EventMissionTarget>();
    }

    // Find hands out these keys and the test looks up the record with them, so the server message
    // in the test has to use the same three names.
    const EventMissionTarget gold{EventKey("Spring"), EventGroupKey("A"), EventMissionKey("Gold")};
    EventRecordSet events;
};

}

TEST_F(EventCommands, CountForMissionsThatAreGoingOn) {
    Protocol::ProtoGetInGameEventInfosRes response;
    // The records learn of the mission from this message, which is taken over before the first
    // commit so that there is something to count on.
    auto& event = *response.add_missioneventinfos();
    event.set_key("Spring");
    event.add_groups()->set_key("A");
    event.mutable_groups(0)->add_members()->set_key("Gold");
    events.UpdateMissionRecords(response.missioneventinfos());

    Commit<IncreaseEventCollectingGetCurrencyCommand>(ItemCurrencyType::Crystal, 20);
    Commit<IncreaseEventCollectingGetCurrencyCommand>(ItemCurrencyType::BlockPiece, 20);
    Commit<IncreaseEventCollectingCountCommand>(PlayEventType::Event_GetCurrencyItem);
    const auto& mission = events.MissionGroupRecords().At(gold.EventKey)[gold.EventGroupKey][gold.EventMissionKey];
    // Only the 20 crystals count: block pieces come with another sub key, and the last command has
    // none.
    EXPECT_EQ(20, mission.CompleteCount);
}

}
