/*
 * Reports to the server those play events that the client has to notice itself. Each event is
 * checked against the quests, home missions or event missions it could advance, and what is still
 * of use is gathered in _seen. LateTick sends the gathered targets as one batch, and after the
 * commit the local counts of the repo are raised. The repo covers event missions whose event
 * begins while the client is running, until active records for them are found.
 */
#include "Game/Rules/Events/ClientSideChecks.h"

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Model/Committers/IActiveEventMissions.h"
#include "Model/Records/Events/EventRecordSet.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Progress/AccumulatedCountRecordSet.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

MaybeActivatedEventsRepo::MaybeActivatedEventsRepo(const EventDataTable& events, const EventMissionGroupTable& groups,
                                                   const EventMissionMemberTable& missions, const IClock& clock,
                                                   IScheduler& scheduler)
    : _groups(groups), _missions(missions), _scheduler(scheduler) {
    // Read once, so that all events are judged against the same moment.
    const UtcTime now = ClockUtils::Now(clock);
    for (const EventDataInfo& event : events) {
        const auto period = event.Period();
        const bool hasMissions = event.EventReferenceType == EventReferenceType::MissionGroup;
        // Takes only events with missions that begin now or later. Those that have already begun
        // are left to the active missions.
        if (!hasMissions || !period || period->From < now) continue;
        // The function keeps this repo and a reference into the event table, so both must still be
        // there when the period begins.
        SchedulerUtils::Register(_scheduler, period->From, [this, &event] { Add(event.EventReferenceKeys); });
    }
}

void MaybeActivatedEventsRepo::Add(const std::vector<EventGroupKey>& groups) {
    for (const EventGroupKey& group : groups) {
        for (const EventMissionKey& mission : _groups[group].EventMissionMemberKeys) {
            const auto& condition = _missions[mission].Condition();
            // A mission without a condition has no event type to be filed under.
            if (!condition) continue;
            // Stays empty unless the condition is told apart by its first value. Lookups must
            // build the sub key in the same way, or they miss the mission.
            SubKey subKey;
            if (condition->Is4Condition()) subKey = AccumulatedPropertySubKey(condition->Value1);
            // Starts at 0, and leaves a count that is already there untouched if the mission is
            // added again.
            _counts[{condition->Key, subKey}].try_emplace(mission);
        }
    }
}

const MaybeActivatedEventsRepo::Counts* MaybeActivatedEventsRepo::TryGet(PlayEventType type,
                                                                         const SubKey& subKey) const {
    const auto found = _counts.find({type, subKey});
    return found == _counts.end() ? nullptr : &found->second;
}

// Raises all missions filed under the key together. An unknown key is ignored rather than created,
// so callers can pass any event.
void MaybeActivatedEventsRepo::Increase(PlayEventType type, const SubKey& subKey) {
    const auto found = _counts.find({type, subKey});
    if (found == _counts.end()) return;
    for (int& count : std::views::values(found->second)) ++count;
}

// With 3 needed, a count of 2 is unfinished and 3 is not. A mission without a condition is never
// unfinished, so it triggers nothing.
bool TriggerClientSideCheckEventMissionChecker::IsUnfinished(const EventMissionKey& mission, int count) const {
    const auto& condition = _missions[mission].Condition();
    return condition && count < condition->NeedValueAsInt();
}

bool TriggerClientSideCheckEventMissionChecker::ShouldTriggerClientSideCheckEvent(
    PlayEventType type, const MaybeActivatedEventsRepo::SubKey& subKey) const {
    const auto active = _activeMissions.Find(type, subKey);
    // Active missions have the last word: if there are some and all are finished, the answer is
    // no, and the local counts are not consulted.
    if (!active.empty()) {
        return std::ranges::any_of(active, [this](const EventMissionTarget& target) {
            const auto& group = _events.MissionGroupRecords().At(target.EventKey).GroupRecords.At(target.EventGroupKey);
            return IsUnfinished(target.EventMissionKey, group.MemberRecords.At(target.EventMissionKey).CompleteCount);
        });
    }
    // No active mission was found, so the counts kept on the client decide. One unfinished mission
    // is enough.
    const auto* counts = _maybeActivated.TryGet(type, subKey);
    return counts && std::ranges::any_of(
                         *counts, [this](const auto& mission) { return IsUnfinished(mission.first, mission.second); });
}

TriggerClientSideCheckConditionService::TriggerClientSideCheckConditionService(
    Framework::GlobalEventBus& globalEventBus, Network::IUserApi& userApi, Transactor& transactor,
    const HomeMissionCollectingRecordSet& homeMissions, AccumulatedCountRecordSet& accumulatedCounts,
    const PlayerHomeLevelTable& homeLevels, const UserRecord& user, const MypoRecord& mypo,
    const CostumeItemTable& costumes, const TriggerClientSideCheckEventMissionChecker& eventMissions,
    MaybeActivatedEventsRepo& maybeActivated)
    : _userApi(userApi),
      _transactor(transactor),
      _homeMissions(homeMissions),
      _accumulatedCounts(accumulatedCounts),
      _homeLevels(homeLevels),
      _user(user),
      _mypo(mypo),
      _costumes(costumes),
      _eventMissions(eventMissions),
      _maybeActivated(maybeActivated) {
    _subscriptions += globalEventBus.OnPlayEvent.Subscribe(
        [this](PlayEventType type, const Args& args) { HandleOnPlayEvent(type, args); });
}

void TriggerClientSideCheckConditionService::HandleOnPlayEvent(PlayEventType type, const Args& args) {
    switch (type) {
        using enum PlayEventType;
        case EnterPlaySquareChat:
        case EnterPlaySquareEmotion:
        case EnterPlaySquareFeed:
        case EnterPlayBlueprintBookmark:
        case EnterPlayMapCreateGuide: return CheckAccountQuest(type);
        // Gathered without any check of progress, unlike the other events here.
        case EnterControlModePictureMode: _seen.emplace(Target::CollectionQuest, type, SubKey()); return;
        case Home_TalkToStreetPipoCount:
        case Home_BuyBlueprintMagazineCategoryKey:
        case EnterPipoControlMode:
        case EnterVeskCollectionBook:
        case EnterPipoCollectionBook: return CheckHomeMission(type, args);
        case Event_PipoControlMode_ClientCheckOnly:
        case Event_VeskCollectionBook_ClientCheckOnly:
        case Event_PipoCollectionBook_ClientCheckOnly:
        case Event_OnceSpecialBlockInteractionInPipoControlMode_ClientCheckOnly:
        case Event_TalkToStreetPipoCount_ClientCheckOnly:
        case Event_OnceCostumeInteractionInPipoControlMode_ClientCheckOnly:
        case Event_InteractionNPC_ClientCheckOnly:
            // The argument, if there is one, becomes the sub key, so that only missions for that
            // very thing are found.
            return CheckEventMission(type, args ? SubKey(args->ToString()) : SubKey());
        case Event_EquipCostumeCategoryAndMyProfileSharing_ClientCheckOnly:
        case Event_EquipCostumeCategoryAndTakePhoto_ClientCheckOnly: return CheckWornCostumes(type);
        default: return;
    }
}

// These count only once.
void TriggerClientSideCheckConditionService::CheckAccountQuest(PlayEventType type) {
    const AccumulatedPropertyKey key(type);
    // Without a record there is no local count to go by, so the event is reported anyway.
    if (_accumulatedCounts.Has(key)) {
        if (_accumulatedCounts[key].Count > 0) return;
        // Raised at once rather than after the answer, so that a repeat in the meantime is stopped
        // by the test above.
        _accumulatedCounts.Increase(key, 1);
    }
    _seen.emplace(Target::AccountQuest, type, SubKey());
}

void TriggerClientSideCheckConditionService::CheckHomeMission(PlayEventType type, const Args& args) {
    for (const PlayCondition& condition : _homeLevels[_user.Level].CollectingCondition) {
        // An event without an argument matches every condition of its type; with one, the first
        // value must be the same.
        if (condition.Key != type || (args && condition.Value1 != args->ToString())) continue;
        SubKey subKey;
        // Only this type is counted per value. The other types are looked up and reported without
        // a sub key.
        if (type == PlayEventType::Home_BuyBlueprintMagazineCategoryKey) subKey.emplace(condition.Value1);
        // Once the count has reached the needed value, further events are not reported.
        if (_homeMissions.Get(type, subKey ? subKey->ToString() : "") < condition.NeedValueAsInt()) {
            _seen.emplace(Target::HomeMission, type, subKey);
        }
    }
}

void TriggerClientSideCheckConditionService::CheckEventMission(PlayEventType type, const SubKey& subKey) {
    if (_eventMissions.ShouldTriggerClientSideCheckEvent(type, subKey))
        _seen.emplace(Target::EventMission, type, subKey);
}

void TriggerClientSideCheckConditionService::CheckWornCostumes(PlayEventType type) {
    // Without an appearance there are no costumes to go through, so nothing is reported.
    if (!_mypo.PipoCostumeAppearance) return;
    for (const CostumeItemKey costume : _mypo.PipoCostumeAppearance->GetEquippedCostumeItemKeys()) {
        // A costume can belong to several categories, and each is checked as a mission target of
        // its own.
        for (const CostumeCategoryKey& category : _costumes[costume].Category) {
            CheckEventMission(type, AccumulatedPropertySubKey(category.ToString()));
        }
    }
}

// Sends at most one request per tick, however many events came in, and none if there were none.
void TriggerClientSideCheckConditionService::LateTick() {
    if (_seen.empty()) return;
    std::vector<Network::ClientSideCheckTarget> targets;
    for (const auto& [target, type, subKey] : _seen) targets.push_back({target, type, subKey});
    // Emptied before sending, so that events noticed while the request is under way go into the
    // next batch.
    _seen.clear();
    // Not awaited, so the tick goes on and a later batch can start before this one is answered.
    SendAsync(std::move(targets));
}

// Takes the targets by value because they are used again after the wait, when LateTick has long
// returned.
Task<> TriggerClientSideCheckConditionService::SendAsync(std::vector<Network::ClientSideCheckTarget> targets) {
    co_await CommitAsync(_transactor, _userApi.TriggerClientSideCheckConditionAsync(targets));
    // Reached only if the commit did not throw, so a failed request leaves the counts as they
    // were. Quest and home mission targets pass through too, but change nothing unless a mission
    // is filed under the same key.
    for (const auto& target : targets) _maybeActivated.Increase(target.Event, target.SubKey);
}

}
