/*
 * Connects play conditions and acquisition guides to the event panel. For a condition it says
 * whether the way is open and how to go there; for a guide it gives an action or nothing. Both ask
 * the condition checker at the moment of the question, so the answers follow events that start or
 * end.
 */
#include "Features/LiveOps/Events/Panel/EventWays.h"

#include "Base/Types/KeySets.h"
#include "Data/Tables/Events/EventDataTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Features/LiveOps/Events/Panel/EventPanelOpener.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Game/Rules/Events/EventConditionChecker.h"
#include "Model/Events/GameModes.h"

namespace Nimb::Game {

std::vector<Way> EventWays::GetWays() {
    using enum PlayEventType;
    // Copied into the lambdas below, since they are kept in the returned ways and outlive this
    // call.
    const auto isOn = [this](const EventKey& event) {
        return _eventConditions.GetActivatedEventKeys().contains(event);
    };
    return {{{CompleteEventKey},
             [=, this](const PlayCondition& condition) {
                 const EventKey event(condition.Value1);
                 return isOn(event) && !_eventConditions.IsClearedEvent(event);
             },
             [this](const PlayCondition& condition) { return _opener.OpenAsync(EventKey(condition.Value1)); }},
            {{CompleteEventGroupKey},
             [=, this](const PlayCondition& condition) {
                 const EventGroupKey group(condition.Value1);
                 // The activated keys are those of events, so the group is first traced to its
                 // event. A group that is already cleared needs no way.
                 return isOn(_events.GetKeyByGroupKey(group)) &&
                        !IsCleared(_eventConditions.GetEventMissionGroupState(group));
             },
             [this](const PlayCondition& condition) {
                 return _opener.OpenAsync(_events.GetKeyByGroupKey(EventGroupKey(condition.Value1)));
             }}};
}

TextKey AcquisitionGuideActionProvider_Event::ActionButtonTextKey() const {
    return AcquisitionGuideTextKeys::ActionButtonText_Event;
}

std::optional<IAcquisitionGuideActionProvider::Action> AcquisitionGuideActionProvider_Event::TryGetAction(
    const AcquisitionGuideEntry& entry) {
    const EventKey event(entry.Value);
    const bool isHome = _currentGameMode.CurrentGameModeKey() == GameModeKeys::MyVillage;
    // No action away from the home village or for an event that is not on. The check is made when
    // the action is asked for, not when it runs.
    if (!isHome || !_eventConditions.GetActivatedEventKeys().contains(event)) return {};
    return [this, event] { return OpenAsync(event); };
}

Task<> AcquisitionGuideActionProvider_Event::OpenAsync(EventKey event) {
    co_await _opener.OpenAsync(event);
    // The popups stay until the opening has ended, and an exception from it leaves them open.
    _popups.CloseAll();
}

}
