#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Base/Types/ProgressKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Game {

// The days of an event that are shown now: the first group that still pays, or the last one.
struct EventAttendanceGroupItem {
    Base::EventGroupKey EventGroupKey;
    // Within the group, from 0.
    int CurrentIndexOfGroup = 0;
    // The last day that was paid; -1 before the first.
    int ReceivedIndexOfGroup = -1;
    // Within the whole event, from 1.
    int TargetDay = 1;
    int BaseDayCount = 1;
};

// Takes the rewards of events for the pages of the panel. It lives as long as the panel, and answers of the server are
// committed even when that has gone. Pages keep a second tap away with a OneFlow.
class EventPanelServant : public Object {
public:
    struct Services {
        Network::IEventApi& Api;
        Model::Transactor& Transactor;
        IRewardReceiveFlow& Rewards;
        IStoryPlayer& Stories;
        Framework::PanelStack& Panels;
        const EventTableContainer& Tables;
        const EventRecordSet& Events;
        CommonPopupOpener& Popups;
        const EventConditionChecker& EventConditions;
    };
    // A claim was answered after its page had been left. Whoever is back there still sees what was taken meanwhile.
    Event<> OnClaimedBehindPage;

    // Between the commit and the reward's show. May be empty.
    using AfterCommit = std::function<void()>;

    EventPanelServant(const Services& services, Framework::IPanelExit& panelExit)
        : _services(services), _panelExit(panelExit) {}

    bool IsLockedMissionGroup(const EventGroupKey& eventGroupKey) const;
    bool HasReceivedMemberReward(const EventMissionKey& eventMissionKey) const;
    // Throws an InvalidOperationException when the event has no days.
    EventAttendanceGroupItem GetActivatedAttendanceEventInfo(const EventKey& eventKey) const;

    // The panel is hidden meanwhile.
    Task<> PlayDialogueAsync(std::string storyName);
    // Of all days up to that one.
    Task<> ReceiveAttendanceRewardAsync(EventKey eventKey, int targetDay);
    // These end with an OperationCancelledException when the page has gone. Without keys they ask for nothing.
    Task<> ReceiveMissionRewardAsync(std::vector<EventMissionKey> eventMissionKeys, AfterCommit onAfterCommit,
                                     CancellationToken ct);
    Task<> ReceiveMissionGroupRewardAsync(std::vector<EventGroupKey> eventGroupKeys,
                                          std::vector<EventMissionKey> eventMissionKeys, AfterCommit onAfterCommit,
                                          CancellationToken ct);
    // With the stories around the reward, if it has any.
    Task<> ReceiveMissionRewardWithDialogueAsync(EventMissionKey eventMissionKey, AfterCommit onAfterCommit,
                                                 CancellationToken ct);
    Task<> ReceiveMissionGroupRewardWithDialogueAsync(EventGroupKey eventGroupKey, AfterCommit onAfterCommit,
                                                      CancellationToken ct);
    // The event on screen is over.
    Task<> AlertExpiredEventAndExitPanelAsync();

private:
    Task<> WithDialogueAsync(const EventMissionDialogInfo& dialogue, std::function<Task<>()> claim,
                             CancellationToken ct);

    const Services& _services;
    Framework::IPanelExit& _panelExit;
};

}
