#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Features/LiveOps/Events/Pages/EventPagePresenter.h"

// Pages of events that only tell something or lead somewhere.
namespace Nimb::Game {

class ContentsGuideOpener;
struct IAcquisitionGuideService;
struct IImmediatelyVillageVisitService;

// Tells what is new.
class UIEventIntroGroupPresenter : public EventPagePresenter {
public:
    void Init() override {}
    void LoadContents(const EventKey& eventKey) override;
    void Purge() override {}
    void HandleOnClickContentsGuideOpen();
    void HandleOnClickAcquisitionGuideOpen();

    static void Describe(ComponentRecord<UIEventIntroGroupPresenter>& record);

private:
    IAcquisitionGuideService* _acquisitionGuideService = nullptr;
    ContentsGuideOpener* _contentsGuideOpener = nullptr;
    const EventDataTable* _eventDataTable = nullptr;
    // Stays with its table.
    const EventDataInfo* _eventDataInfo = nullptr;
};

// Leads to the village of somebody whose blueprints are worth a look.
class UIDevWorldEventPagePresenter : public EventPagePresenter {
public:
    void Init() override {}
    void LoadContents(const EventKey& eventKey) override;
    void Purge() override {}
    void HandleOnClickGoToVoteButton();

    static void Describe(ComponentRecord<UIDevWorldEventPagePresenter>& record);

private:
    const EventTableContainer* _tables = nullptr;
    const VillageRecord* _villageRecord = nullptr;
    IImmediatelyVillageVisitService* _immediatelyVillageVisitService = nullptr;
    Mid _targetMid;
};

}
