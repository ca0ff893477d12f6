#pragma once

#include "Base/Scenes/DisplaySignals.h"
#include "Engine/Tasks/Task.h"
#include "Game/Gains/Fwd.h"

namespace Nimb::Data {
class EventMissionMemberTable;
}
namespace Nimb::Framework {
class TopCurrencyListOpener;
class UILayerManager;
}
namespace Nimb::Model {
class DisplayRecordValue;
class EventRecordSet;
struct EventMissionMemberRecord;
struct IActiveEventMissions;
}

namespace Nimb::Game {

class GainFlow;

// Some missions of events count talks with residents. Shows that one more was counted, as if it were an item.
class FakeItemGainFlow : public Object {
public:
    struct Missions {
        const Model::IActiveEventMissions& Active;
        const Model::EventRecordSet& Records;
        const Data::EventMissionMemberTable& Table;
    };

    FakeItemGainFlow(const Missions& missions, Model::DisplayRecordValue& display, GainFlow& gains,
                     Framework::TopCurrencyListOpener& currencyLists, const Framework::UILayerManager& layers)
        : _missions(missions), _display(display), _gains(gains), _currencyLists(currencyLists), _layers(layers) {}

    // Ends at once when no mission counts talks.
    Task<> RunAsync();

private:
    struct Progress {
        const Model::EventMissionMemberRecord* Record = nullptr;
        int Needed = 0;
    };

    // Of the mission that asks for most.
    Progress FindProgress() const;

    const Missions _missions;
    Model::DisplayRecordValue& _display;
    GainFlow& _gains;
    Framework::TopCurrencyListOpener& _currencyLists;
    const Framework::UILayerManager& _layers;
};

}
