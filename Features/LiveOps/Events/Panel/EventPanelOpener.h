#pragma once

#include <optional>

#include "Base/Scenes/Actions.h"
#include "Base/Types/ProgressKeys.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Data {
class PreferenceCollection;
}
namespace Nimb::Framework {
class Alert;
class PanelOpener;
}

namespace Nimb::Game {

// Leads to all events that go on. They are asked for once a day.
class EventPanelOpener : public Object {
public:
    EventPanelOpener(Framework::PanelOpener& panelOpener, Network::IEventApi& api, Transactor& transactor,
                     const Data::PreferenceCollection& preferences, const Calendar& calendar, Framework::Alert& alert,
                     const EventConditionChecker& eventConditions, GameEventBus& gameEvents)
        : _panelOpener(panelOpener),
          _api(api),
          _transactor(transactor),
          _preferences(preferences),
          _calendar(calendar),
          _alert(alert),
          _eventConditions(eventConditions),
          _gameEvents(gameEvents) {}

    // At that event, or at the first one when it does not go on. Ends when the panel is there, if there are events.
    Task<> OpenAsync(std::optional<EventKey> initialEvent);

private:
    Task<> PushAsync(std::optional<EventKey> initialEvent);

    Framework::PanelOpener& _panelOpener;
    Network::IEventApi& _api;
    Transactor& _transactor;
    const Data::PreferenceCollection& _preferences;
    const Calendar& _calendar;
    Framework::Alert& _alert;
    const EventConditionChecker& _eventConditions;
    GameEventBus& _gameEvents;
    OneFlow _opening;
};

class OpenEventPanelActionBehaviour : public ActionBehaviour {
public:
    void Execute() override { _eventPanelOpener->OpenAsync(std::nullopt); }
    static void Describe(ComponentRecord<OpenEventPanelActionBehaviour>& record);

private:
    EventPanelOpener* _eventPanelOpener = nullptr;
};

}
