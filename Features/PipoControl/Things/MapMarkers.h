#pragma once

#include <functional>
#include <list>
#include <string>

#include "Base/Types/PlayerKeys.h"
#include "Engine/Core/Event.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// What the small and the large map show besides the player.
struct MapMarker {
    // Gone together with the marker, or before it.
    Handle<Transform> Target;
    // The screen that stands for it, such as a MapPin of the walk's layouts.
    std::string Pin;
    // What the large map says when it is tapped, if anything. With an action, the map closes for it.
    TextKey Title = {}, Description = {};
    std::function<void()> OnClickTooltip = nullptr;
    // Said in passing, in place of all that.
    TextKey Alert = {};
};

// Whoever brings somebody into the village marks him here.
class MapMarkers : public Object {
public:
    Event<> OnChanged;

    // Until the subscription ends.
    Subscription Add(MapMarker marker);
    const std::list<MapMarker>& All() const { return _markers; }

private:
    std::list<MapMarker> _markers;
};

}
