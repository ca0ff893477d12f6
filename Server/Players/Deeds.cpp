/*
 * Turns each deed of a player into higher counters in the save, and decides when limits bound to
 * days and periods start anew. Count raises the quests, the missions of the day, the home missions
 * and the events, while CountForever raises the lifetime counts and the events. Both reach the
 * events, so a deed that is given to both is added there twice. BeginQuest writes the counters
 * that Count later finds and raises.
 */
#include "Server/Players/Deeds.h"

#include <algorithm>

#include "Base/Time/GameDateConverter.h"
#include "Base/Types/EnumHelper.h"
#include "Data/Tables/Events/DailyMissionTable.h"
#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Data/Tables/Quests/QuestMemberTable.h"
#include "Data/Tables/Shops/PurchasableCountResetInfo.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/Json.h"
#include "Saves.pb.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/EventCounts.h"

namespace Nimb::Server::Deeds {

using namespace Protocol;

namespace {

// The type, what it is about if that matters, and the count.
using QuestProgress = std::vector<std::vector<std::string>>;

// Each quest keeps its counters as JSON text, which is read, changed and written back whole. Only
// the first counter that fits is raised in each quest. With no subject given, the first counter of
// that deed fits, even one that has a subject. An amount of 3 turns {deed, subject, "2"} into
// {deed, subject, "5"}.
void CountInQuest(Caller& caller, const std::string& deed, int amount, const std::string& about) {
    for (ProtoQuestDetailInfo& quest : *caller.Player.mutable_world()->mutable_questinfo()->mutable_questdetails()) {
        auto progress = Json::Read<QuestProgress>(quest.detailjsonstr());
        const auto counter = std::ranges::find_if(progress, [&](const std::vector<std::string>& texts) {
            return texts.front() == deed && (about.empty() || (texts.size() == 3 && texts[1] == about));
        });
        if (counter == progress.end()) continue;
        // The count is the last text in both forms, with or without a subject. One that is no
        // number counts from 0.
        counter->back() = std::to_string(ParseInt(counter->back()).value_or(0) + amount);
        quest.set_detailjsonstr(Json::Write(progress));
    }
}

void CountInDailyMissions(Caller& caller, PlayEventType deed, int amount) {
    const auto key = caller.Rules.Get<Data::DailyMissionTable>().TryGetKeyFromEventType(deed);
    if (!key) return;
    // DailyMissions renews the list first if a new day has begun, so the deed never lands on
    // yesterday's missions.
    for (ProtoDailyMission3ProgressInfo& mission : *DailyMissions(caller).mutable_progresslist()) {
        if (mission.dailymissionkey() == key->GetValue()) mission.set_completecount(mission.completecount() + amount);
    }
}

bool DoesHomeAskFor(const Caller& caller, PlayEventType deed) {
    // The client always counts restored sites.
    if (deed == PlayEventType::ClearSiteCount) return true;
    const Level level(caller.Player.world().simpleuserinfo().homelevel());
    // Level zero asks for nothing, and leaving here keeps it out of the table lookup below.
    if (level == Level::Zero) return false;
    const auto& home = caller.Rules.Get<Data::PlayerHomeLevelTable>()[level];
    const auto asks = [&](const auto& conditions) {
        return std::ranges::find(conditions, deed, &PlayCondition::Key) != conditions.end();
    };
    return asks(home.CollectingCondition) || asks(home.UserCondition);
}

void CountForHome(Caller& caller, PlayEventType deed, int amount, const std::string& about) {
    if (!DoesHomeAskFor(caller, deed)) return;
    auto& missions = *caller.Player.mutable_homemissions();
    // There is one entry for each pair of deed and subject. A deed without a subject has its own
    // entry and is not added to those with one.
    const auto found = std::ranges::find_if(missions, [&](const ProtoHomeMissionProgressInfo& mission) {
        return mission.conditionkey() == EnumName(deed) && mission.subkey() == about;
    });
    ProtoHomeMissionProgressInfo& mission = found == missions.end() ? *missions.Add() : *found;
    mission.set_conditionkey(EnumName(deed));
    if (!about.empty()) mission.set_subkey(about);
    mission.set_completecount(mission.completecount() + amount);
}

// Events have names of their own for some deeds.
void CountForEvents(Caller& caller, PlayEventType deed, int amount, const std::string& about) {
    // The event's name for a deed is the deed's own with "Event_" before it. Where the enum has no
    // such name, events are passed by.
    const auto counted = ParseEnum<PlayEventType>("Event_" + EnumName(deed));
    if (counted) EventCounts::Add(caller, *counted, amount, about);
}

}

// Keeps one total for each pair of deed and subject, added when the pair first occurs. A count
// with a subject does not raise the total without one, so whoever needs both has to count both.
void CountForever(Caller& caller, PlayEventType deed, int amount, const std::string& about) {
    auto& counts = *caller.Player.mutable_counts();
    const std::string key = EnumName(deed);
    const auto found = std::ranges::find_if(counts, [&](const ProtoAccumulatedCountInfo& count) {
        return count.propertykey() == key && count.propertysubkey() == about;
    });
    ProtoAccumulatedCountInfo& count = found == counts.end() ? *counts.Add() : *found;
    count.set_propertykey(key);
    count.set_propertysubkey(about);
    count.set_count(count.count() + amount);
    CountForEvents(caller, deed, amount, about);
}

void Count(Caller& caller, PlayEventType deed, int amount, const std::string& about) {
    CountInQuest(caller, EnumName(deed), amount, about);
    // Daily missions are found by the deed alone, so a deed with a subject leaves them as they
    // are.
    if (about.empty()) CountInDailyMissions(caller, deed, amount);
    CountForHome(caller, deed, amount, about);
    CountForEvents(caller, deed, amount, about);
}

// Writes the form that CountInQuest expects: the deed first, then Value1 if the condition has four
// parts, and "0" last. Conditions that do not collect get no counter, so the list can be shorter
// than the quest's conditions.
std::string BeginQuest(const Data::QuestMemberInfo& quest) {
    QuestProgress progress;
    for (const PlayCondition& condition : quest.CompleteCondition) {
        if (!PlayConditionTypeUtils::IsCollecting(condition.Key)) continue;
        progress.push_back({EnumName(condition.Key)});
        if (condition.Is4Condition()) progress.back().push_back(condition.Value1);
        progress.back().push_back("0");
    }
    return Json::Write(progress);
}

std::optional<UtcTime> FindRightMoment(UtcTime now, const std::function<bool(UtcTime)>& isRight) {
    // The order matters: now wins if it is right, then a minute later, then a minute earlier. If
    // something opens 30 seconds from now, the second try finds it.
    for (const UtcTime moment : {now, now + Seconds(60), now - Seconds(60)}) {
        if (isRight(moment)) return moment;
    }
    return std::nullopt;
}

// Compares dates of the game, not the time gone by. Two moments a second apart can lie on
// different days, and two that are many hours apart on the same one. A time later than now gives
// false.
bool IsOfAnotherDay(std::int64_t timeMilliSec, UtcTime now) {
    const auto days = GameDateConverter::CreateBasePST();
    return days.GetDateOf(UtcTime(timeMilliSec)) < days.GetDateOf(now);
}

bool IsCountedAnew(const Data::PurchasableCountResetInfo& reset, std::int64_t purchaseMilliSec, UtcTime now) {
    using Type = Data::PurchasableCountResetType;
    const auto days = GameDateConverter::CreateBasePST();
    const UtcTime bought(purchaseMilliSec);
    switch (reset.Type) {
        case Type::None: return false;
        case Type::StaticDaily: return IsOfAnotherDay(purchaseMilliSec, now);
        case Type::StaticWeekly:
            // The day of the week decides, not seven full days: what was bought on a Wednesday
            // counts anew from the following Monday.
            return days.GetBeginDayOfNextDayOfWeek(days.GetDateOf(bought), DayOfWeek::Monday) <= days.GetDateOf(now);
        // Runs from the purchase itself to the millisecond. With a PeriodHour of 24, something
        // bought at 10:00 counts until 10:00 the next day, and anew at that very moment.
        case Type::Dynamic: return now >= bought.AddHours(reset.PeriodHour);
    }
    return false;
}

// Nothing renews the missions at the turn of the day; the first call after it does. A new save has
// time zero, which is an earlier day, so its list is filled in the same way. The result refers
// into the save, so changes to it are kept there.
ProtoGetDailyMission3InfoRes& DailyMissions(Caller& caller) {
    ProtoGetDailyMission3InfoRes& missions = *caller.Player.mutable_dailymissions();
    if (!IsOfAnotherDay(missions.createunixtimemillisec(), caller.Now)) return missions;
    // Empties the whole message, so whatever else it holds ends with the day too.
    missions.Clear();
    missions.set_createunixtimemillisec(caller.Now.GetValue());
    for (const Data::DailyMissionInfo& mission : caller.Rules.Get<Data::DailyMissionTable>()) {
        missions.add_progresslist()->set_dailymissionkey(mission.Key.GetValue());
    }
    return missions;
}

}
