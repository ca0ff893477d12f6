/*
 * Opens the event panel after making sure that the list of events is from today. The activated
 * events are read after the refresh has been committed, so a first opening of the day already sees
 * new ones. With none of them the player gets a message and no panel is pushed.
 */
#include "Features/LiveOps/Events/Panel/EventPanelOpener.h"

#include "Base/Time/Calendar.h"
#include "Data/Preferences/PreferenceCollection.h"
#include "Data/Texts/Keys/EventTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Events/Panel/UIEventPanelPresenter.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Game/Rules/Events/EventConditionChecker.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/EventApi.h"
#include "Protocol/Services/UserService.pb.h"

namespace Nimb::Game {

Task<> EventPanelOpener::OpenAsync(std::optional<EventKey> initialEvent) {
    return _opening.Run([&] { return PushAsync(initialEvent); });
}

Task<> EventPanelOpener::PushAsync(std::optional<EventKey> initialEvent) {
    // A player without a stored date counts as day 0 and so asks the server. A date equal to today
    // skips the request.
    if (GameDate(_preferences.LastRequestedEventDate.GetOrDefault(0)) < _calendar.Today()) {
        co_await CommitAsync(_transactor, _api.GetEventInfosAsync());
    }
    if (_eventConditions.GetActivatedEventKeys().empty()) {
        co_return _alert.Pop(EventTextKeys::NotExistActivatedMissionMessage);
    }
    auto* panel = co_await _panelOpener.PushAsync<UIEventPanelPresenter>("UIEventPanel");
    panel->LoadContents(initialEvent);
    // Raised after the panel has its contents, and not at all when the alert was shown instead.
    _gameEvents.OnEventPanelOpen();
}

void OpenEventPanelActionBehaviour::Describe(ComponentRecord<OpenEventPanelActionBehaviour>& record) {
    using Self = OpenEventPanelActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Injects<&Self::_eventPanelOpener>();
}

namespace {
const RegisterComponent<OpenEventPanelActionBehaviour> registeredOpenEventPanelActionBehaviour;
}

}
