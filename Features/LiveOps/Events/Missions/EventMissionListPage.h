#pragma once

#include <optional>
#include <vector>

#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"
#include "Features/LiveOps/Events/Pages/EventPagePresenter.h"

namespace Nimb::Game {

struct ITriggerBehaviourExecutor;

// A page with the missions of an event's first group, where a tap on a mission takes its reward.
class EventMissionListPage : public EventPagePresenter {
public:
    void Init() override {}
    void LoadContents(const EventKey& eventKey) final;
    void Purge() override;

    // In the order in which the page shows them.
    const std::vector<EventMissionItem>& Items() const { return _items; }
    void HandleOnClickReceive(const EventMissionKey& missionKey);
    void HandleOnClickActionButton(const EventMissionMemberInfo& info);
    static void Describe(ComponentRecord<EventMissionListPage>& record);

protected:
    virtual EventMemberItemBuilder::Sorter Order() const { return {}; }
    virtual void ShowItems() = 0;
    // The reward of this item has just been taken.
    virtual void ShowReceived(int index) = 0;

    // Whether a tap takes all rewards that are due.
    bool _receiveAll = false;

private:
    Task<> ReceiveAsync(EventMissionKey missionKey);
    Task<> ClaimAsync(const std::vector<EventMissionKey>& missionKeys) const;
    std::vector<EventMissionKey> FindReceivable() const;

    // Otherwise rewards would show as taken before the story around them has begun.
    bool _animateAfterRecievingReward = true;
    const EventMemberItemBuilder* _eventMemberItemBuilder = nullptr;
    EventPanelServant* _eventPanelServant = nullptr;
    ITriggerBehaviourExecutor* _triggerBehaviourExecutor = nullptr;

    std::vector<EventMissionItem> _items;
    // From the first load until the page leaves the screen: one in the middle of a claim must not end it.
    std::optional<CancellationSource> _cts;
    OneFlow _receiving;
};

}
