/*
 * An event page that keeps mission items and a list of cells to show them. The panel calls
 * LoadContents once the page is placed and again at each reload, and Purge when another page
 * replaces it or the panel is destroyed. LoadContents therefore has to bear being called several
 * times before one Purge, and has to start from whatever cells and items the last call left.
 */
#pragma once

#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Objects/Transform.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/LiveOps/Events/Pages/EventMemberItemBuilder.h"
#include "Features/LiveOps/Events/Pages/EventPagePresenter.h"

namespace Nimb::Framework {
class GlobalEventBus;
}

namespace Nimb::Game {

struct ITriggerBehaviourExecutor;

// An event with a list of missions, each with a way to it and stories around its reward.
class UIEventSocialMissionPagePresenter : public EventPagePresenter {
public:
    // Nothing to set up once. The panel calls this for a new page, not for one from the pool.
    void Init() override {}
    void LoadContents(const EventKey& eventKey) override;
    void Purge() override;
    void HandleOnClickReceive(const EventMissionKey& missionKey);
    void HandleOnClickActionButton(const EventMissionMemberInfo& missionMemberInfo);

    static void Describe(ComponentRecord<UIEventSocialMissionPagePresenter>& record);

private:
    void ResizeCells();
    // The key is taken by value, so it stays valid while the claim waits.
    Task<> ReceiveAsync(EventMissionKey missionKey);
    void OpenPlayMapCreateGuide();

    Handle<Transform> _cellRoot;
    Handle<UIEventMissionCellPresenter> _cellTemplate;
    const EventMemberItemBuilder* _eventMemberItemBuilder = nullptr;
    EventPanelServant* _eventPanelServant = nullptr;
    ITriggerBehaviourExecutor* _triggerBehaviourExecutor = nullptr;
    const VariousUrlCollectionConfig* _variousUrlCollectionConfig = nullptr;
    Framework::GlobalEventBus* _globalEventBus = nullptr;
    IPlayConditionRecalculateNotifier* _conditions = nullptr;
    Container* _container = nullptr;

    EventKey _eventKey;
    // One for each item, and perhaps hidden ones behind them.
    std::vector<Handle<UIEventMissionCellPresenter>> _cells;
    std::vector<EventMissionItem> _items;
    CancellationSource _cts;
    OneFlow _claim;
    Subscription _readings;
};

}
