#pragma once

#include <list>
#include <string>

#include "Engine/Core/Event.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// What the small and the large map show besides the player.
struct MapMarker {
    // Gone together with the marker, or before it.
    Handle<Transform> Target;
    // The screen that stands for it.
    std::string Pin;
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
