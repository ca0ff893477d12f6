/*
 * Decides which play events the server must hear about from the client, and gathers them until the
 * end of the frame. The service takes play events from the global bus and checks them against
 * quests, home missions, event missions and worn costumes. For event missions it relies on the
 * checker, which weighs the server's records together with the counts in the repo. The checker
 * sees the repo as const, while the service holds it writable, so between these two only the
 * service can raise a count.
 */
#pragma once

#include <map>
#include <set>

#include "Base/Time/Scheduler.h"
#include "Base/Types/PlayEventType.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Game/Rules/Fwd.h"
#include "Model/Committers/IActiveEventMissions.h"
#include "Network/Player/UserApi.h"

// Some of what missions count is seen by the client alone, which tells the server.
namespace Nimb::Game {

// Counts for the missions of events that have begun since the login, until the server lists them.
class MaybeActivatedEventsRepo : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    using SubKey = std::optional<AccumulatedPropertySubKey>;
    using Counts = std::map<EventMissionKey, int>;

    // Both mission tables are kept by reference and must outlive this object. The event table and
    // the clock get no member of their own.
    MaybeActivatedEventsRepo(const EventDataTable& events, const EventMissionGroupTable& groups,
                             const EventMissionMemberTable& missions, const IClock& clock, IScheduler& scheduler);

    // Null when there are none.
    const Counts* TryGet(PlayEventType type, const SubKey& subKey) const;
    void Increase(PlayEventType type, const SubKey& subKey);
    // Work still waiting in the scheduler would otherwise come due for a repo that is no longer in
    // use.
    void Dispose() override { _scheduler.CancelAll(); }

private:
    void Add(const std::vector<EventGroupKey>& groups);

    const EventMissionGroupTable& _groups;
    const EventMissionMemberTable& _missions;
    SubScheduler _scheduler;
    // An absent sub key is a key of its own, sorted before every present one, so counts with and
    // without a sub key stay apart.
    std::map<std::pair<PlayEventType, SubKey>, Counts> _counts;
};

class TriggerClientSideCheckEventMissionChecker : public Object {
public:
    TriggerClientSideCheckEventMissionChecker(const IActiveEventMissions& activeMissions,
                                              const EventMissionMemberTable& missions,
                                              const MaybeActivatedEventsRepo& maybeActivated,
                                              const EventRecordSet& events)
        : _activeMissions(activeMissions), _missions(missions), _maybeActivated(maybeActivated), _events(events) {}

    // Whether some mission still counts it.
    bool ShouldTriggerClientSideCheckEvent(PlayEventType type, const MaybeActivatedEventsRepo::SubKey& subKey) const;

private:
    bool IsUnfinished(const EventMissionKey& mission, int count) const;

    const IActiveEventMissions& _activeMissions;
    const EventMissionMemberTable& _missions;
    const MaybeActivatedEventsRepo& _maybeActivated;
    const EventRecordSet& _events;
};

// Sends what was seen in a frame at its end, each thing once.
class TriggerClientSideCheckConditionService : public Object, public ILateTickable, public IDisposable {
public:
    using Interfaces = Types<ILateTickable, IDisposable>;

    TriggerClientSideCheckConditionService(Framework::GlobalEventBus& globalEventBus, Network::IUserApi& userApi,
                                           Transactor& transactor, const HomeMissionCollectingRecordSet& homeMissions,
                                           AccumulatedCountRecordSet& accumulatedCounts,
                                           const PlayerHomeLevelTable& homeLevels, const UserRecord& user,
                                           const MypoRecord& mypo, const CostumeItemTable& costumes,
                                           const TriggerClientSideCheckEventMissionChecker& eventMissions,
                                           MaybeActivatedEventsRepo& maybeActivated);

    void LateTick() override;
    void Dispose() override { _subscriptions.Dispose(); }

private:
    using Target = Protocol::ProtoClientCheckMissionTargetType;
    using SubKey = MaybeActivatedEventsRepo::SubKey;
    using Args = std::optional<Framework::PlayEventArgs>;

    // The checks below take only as much of the event as they need: quests and costumes the type
    // alone, home missions the arguments too, event missions a sub key.
    void HandleOnPlayEvent(PlayEventType type, const Args& args);
    void CheckAccountQuest(PlayEventType type);
    void CheckHomeMission(PlayEventType type, const Args& args);
    void CheckEventMission(PlayEventType type, const SubKey& subKey);
    void CheckWornCostumes(PlayEventType type);
    // Taken by value, so that the list lives in the coroutine's frame and outlasts the caller's
    // own while the request is under way.
    Task<> SendAsync(std::vector<Network::ClientSideCheckTarget> targets);

    Network::IUserApi& _userApi;
    Transactor& _transactor;
    const HomeMissionCollectingRecordSet& _homeMissions;
    AccumulatedCountRecordSet& _accumulatedCounts;
    const PlayerHomeLevelTable& _homeLevels;
    const UserRecord& _user;
    const MypoRecord& _mypo;
    const CostumeItemTable& _costumes;
    const TriggerClientSideCheckEventMissionChecker& _eventMissions;
    MaybeActivatedEventsRepo& _maybeActivated;
    // Being a set, it holds equal entries once: the same target, type and sub key seen five times
    // is one entry, but the same type with two sub keys is two.
    std::set<std::tuple<Target, PlayEventType, SubKey>> _seen;
    // The handlers belong to this object, so Dispose must end them before it goes.
    Subscriptions _subscriptions;
};

}
