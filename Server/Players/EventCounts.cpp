/*
 * Counts deeds for the missions of events that are on. Add goes from each such event to its
 * mission groups and on to their missions, and Raise adds the amount for those that ask for the
 * deed. The counts lie in the player's save under the mission's key, where CountOf reads them.
 */
#include "Server/Players/EventCounts.h"

#include <algorithm>

#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"

namespace Nimb::Server::EventCounts {

namespace {

bool DoesAskFor(const Data::EventMissionMemberInfo& mission, PlayEventType deed, const std::string& about) {
    const auto& condition = mission.Condition();
    // The subject must be the same on both sides, so a deed without one counts only for missions
    // whose Value1 is empty. Whether the mission collects is asked before its condition is read.
    return mission.IsCollectingCondition() && condition->Key == deed && condition->Value1 == about;
}

void Raise(Saves::Player& player, const std::string& mission, int amount) {
    // The key is the mission's alone, so events that share a mission also share its count.
    auto& counts = *player.mutable_liveops()->mutable_eventcounts();
    const auto found = std::ranges::find(counts, mission, &Saves::EventCount::mission);
    Saves::EventCount& count = found == counts.end() ? *counts.Add() : *found;
    count.set_mission(mission);
    count.set_count(count.count() + amount);
}

}

bool IsOn(const Data::EventDataInfo& event, UtcTime time) {
    const auto period = event.Period();
    return !period || period->Contains(time);
}

int CountOf(const Saves::Player& player, const std::string& mission) {
    const auto& counts = player.liveops().eventcounts();
    const auto found = std::ranges::find(counts, mission, &Saves::EventCount::mission);
    return found == counts.end() ? 0 : found->count();
}

void Add(Caller& caller, PlayEventType deed, int amount, const std::string& about) {
    // Raise would otherwise add an entry that says 0, which CountOf gives for a missing one
    // anyway.
    if (amount == 0) return;
    const auto& groups = caller.Rules.Get<Data::EventMissionGroupTable>();
    const auto& missions = caller.Rules.Get<Data::EventMissionMemberTable>();
    for (const Data::EventDataInfo& event : caller.Rules.Get<Data::EventDataTable>()) {
        // The reference keys are looked up as mission groups below, so events that refer to
        // something else must be left out first.
        if (event.EventReferenceType != Data::EventReferenceType::MissionGroup || !IsOn(event, caller.Now)) continue;
        for (const EventGroupKey& group : event.EventReferenceKeys) {
            for (const EventMissionKey& mission : groups[group].EventMissionMemberKeys) {
                if (DoesAskFor(missions[mission], deed, about)) Raise(caller.Player, mission.ToString(), amount);
            }
        }
    }
}

}
