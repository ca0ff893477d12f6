#pragma once

#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/LiveOps/Events/Pages/EventPagePresenter.h"

namespace Nimb::Framework {
class SimpleFSMController;
}

namespace Nimb::Game {

struct IForceUIMoveService;

// An event with one mission, shown large.
class UIEventSingleMissionPagePresenter : public EventPagePresenter {
public:
    void Init() override {}
    void LoadContents(const EventKey& eventKey) override;
    void Purge() override;
    void OnClickGuide();
    void OnClickReceive();
    void HandleOnAfterReceiveReward();

    static void Describe(ComponentRecord<UIEventSingleMissionPagePresenter>& record);

private:
    // In progress, to be taken, taken.
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<UIEventMissionCellPresenter> _mission;
    IForceUIMoveService* _forceUIMoveService = nullptr;
    EventPanelServant* _eventPanelServant = nullptr;
    const EventTableContainer* _tables = nullptr;
    const IAccountConditionChecker* _accountConditionChecker = nullptr;

    // They stay with their tables.
    const EventMissionGroupInfo* _groupInfo = nullptr;
    const EventMissionMemberInfo* _memberInfo = nullptr;
    // Of the claim that runs. It lasts until the page leaves the screen.
    CancellationSource _cts;
    OneFlow _claim;
};

}
