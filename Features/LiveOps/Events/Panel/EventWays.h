/*
 * Two adapters through which other parts of the game lead the player to the event panel. One
 * answers for play conditions, the other for entries of an acquisition guide. Neither keeps state
 * of its own: they hold references to the opener and to what they check, so those objects must
 * outlive them.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/LiveOps/Events/Fwd.h"
#include "Game/Openers/Guides.h"
#include "Game/Openers/Ways.h"

namespace Nimb::Framework {
class PopupStack;
}

namespace Nimb::Game {

// To the events that have to be finished.
class EventWays : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;

    EventWays(EventPanelOpener& opener, const EventConditionChecker& eventConditions, const EventDataTable& events)
        : _opener(opener), _eventConditions(eventConditions), _events(events) {}

    // The returned ways call back into this object, so it has to live as long as they are used.
    std::vector<Way> GetWays() override;

private:
    EventPanelOpener& _opener;
    const EventConditionChecker& _eventConditions;
    const EventDataTable& _events;
};

// The guide names the event that brings what the player lacks.
class AcquisitionGuideActionProvider_Event : public Object, public IAcquisitionGuideActionProvider {
public:
    using Interfaces = Types<IAcquisitionGuideActionProvider>;

    AcquisitionGuideActionProvider_Event(EventPanelOpener& opener, const EventConditionChecker& eventConditions,
                                         const ICurrentGameMode& currentGameMode, Framework::PopupStack& popups)
        : _opener(opener), _eventConditions(eventConditions), _currentGameMode(currentGameMode), _popups(popups) {}

    AcquisitionGuideType Type() const override { return AcquisitionGuideType::Event; }
    TextKey ActionButtonTextKey() const override;
    // Empty when the event cannot be opened from where the player is. The action captures this
    // object and a copy of the key, not the entry, which may be gone by the time of the tap.
    std::optional<Action> TryGetAction(const AcquisitionGuideEntry& entry) override;

private:
    Task<> OpenAsync(EventKey event);

    EventPanelOpener& _opener;
    const EventConditionChecker& _eventConditions;
    const ICurrentGameMode& _currentGameMode;
    Framework::PopupStack& _popups;
};

}
