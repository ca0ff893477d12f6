#pragma once

#include "Base/Scenes/Actions.h"
#include "Base/Types/ProgressKeys.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Game {

class ContentsGuideOpener;
struct IAcquisitionGuideService;

// Leads from the page of an event to where its missions are done.
class EventAcquisitionGuideMoveActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<EventAcquisitionGuideMoveActionBehaviour>& record);

private:
    Task<> MoveAsync();

    IAcquisitionGuideService* _acquisitionGuideService = nullptr;
    const EventDataTable* _eventDataTable = nullptr;
    const EventKey* _eventKey = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
};

// Explains the event of the page. Stands on pages of events that have a guide.
class EventContentsGuideOpenActionBehaviour : public ActionBehaviour {
public:
    void Execute() override;
    static void Describe(ComponentRecord<EventContentsGuideOpenActionBehaviour>& record);

private:
    ContentsGuideOpener* _contentsGuideOpener = nullptr;
    const EventDataTable* _eventDataTable = nullptr;
    const EventKey* _eventKey = nullptr;
};

}
