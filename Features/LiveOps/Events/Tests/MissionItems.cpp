/*
 * Checks that one set of missions comes out in two orders with the right states. The tables
 * describe the event and its missions, the response says which rewards have been received, and a
 * stub decides which targets are reached. The builder joins all three. BuildMissionItems is
 * checked for its sorting, GetForwardOrderMissionInfos for its states.
 */
#include <gtest/gtest.h>

#include "Data/Tables/Blueprints/BlueprintVoteGroupTable.h"
#include "Data/Tables/Events/EventAttendanceTables.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Tables/Events/EventTableContainer.h"
#include "Data/Tables/TableLoadUtils.h"
#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"
#include "Model/Records/Events/EventRecordSet.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

namespace {

// Missions whose key begins with "Done" have reached their target.
struct ChecksByName : IAccountConditionChecker {
    // Needed to fulfil the interface. The key decides only in the other overload.
    PlayConditionProgress GetProgress(const PlayCondition&) const override { return {}; }
    PlayConditionProgress GetProgress(const EventMissionKey& mission) const override {
        // Made from a bool, so a mission is either done or not, with no amounts between.
        return PlayConditionProgress(mission.ToString().starts_with("Done"));
    }
};

}

TEST(EventMemberItemBuilder, ListsMissionsInTheOrderOfThePage) {
    using TableLoadUtils::ParseTable;
    const auto tabs = ParseTable<EventTabTable>("[]");
    const auto events =
        ParseTable<EventDataTable>(R"([{"Key":"E","EventReferenceType":"MissionGroup","EventReferenceKey":["G"]}])");
    // Only keys are given, in the same order as the members of the response.
    const auto missions = ParseTable<EventMissionMemberTable>(
        R"([{"Key":"Taken"},{"Key":"Done1"},{"Key":"Open"},{"Key":"Done2"},{"Key":"TakenLater"}])");
    // No group row is needed: the members of G are listed in the response below.
    const auto groups = ParseTable<EventMissionGroupTable>("[]");
    const auto days = ParseTable<EventAttendanceMemberTable>("[]");
    const auto weeks = ParseTable<EventAttendanceGroupTable>("[]");
    const auto votes = ParseTable<BlueprintVoteGroupTable>("[]");
    const EventTableContainer tables{*tabs, *events, *missions, *groups, *days, *weeks, *votes};
    Protocol::ProtoGetInGameEventInfosRes response;
    auto& event = *response.add_missioneventinfos();
    event.set_key("E");
    auto& group = *event.add_groups();
    group.set_key("G");
    for (const char* key : {"Taken", "Done1", "Open", "Done2", "TakenLater"}) {
        auto& member = *group.add_members();
        member.set_key(key);
        // Covers both "Taken" and "TakenLater". The stub reports neither as reached, so their
        // Received state below has to come from this flag.
        member.set_hasreceivedrewarditems(std::string_view(key).starts_with("Taken"));
    }
    const EventRecordSet records(response);
    const ChecksByName checker;
    const EventMemberItemBuilder builder(checker, tables, records);

    std::vector<std::string> keys;
    for (const auto& [info, state] : builder.BuildMissionItems(EventKey("E"))) keys.push_back(info->Key.ToString());
    // Receivable missions come first, then the open one, then those received. Within each kind the
    // given order stays: Done1 before Done2, Taken before TakenLater.
    EXPECT_EQ((std::vector<std::string>{"Done1", "Done2", "Open", "Taken", "TakenLater"}), keys);

    using enum ForwardOrderEventMissionState;
    std::vector<ForwardOrderEventMissionState> states;
    for (const auto& [info, state] : builder.GetForwardOrderMissionInfos(EventKey("E"))) states.push_back(state);
    // Done2 has reached its target but is Locked, because Open before it is still in Progress.
    // TakenLater stays Received although it also comes after Open.
    EXPECT_EQ((std::vector{Received, Receivable, Progress, Locked, Received}), states);
}

}
