/*
 * Keeps markers in a list, whose iterators stay valid while others come and go, so each
 * subscription can remove exactly its own.
 */
#include "Features/PipoControl/Things/MapMarkers.h"

#include "Engine/Objects/Transform.h"

namespace Nimb::Game {

Subscription MapMarkers::Add(MapMarker marker) {
    const auto added = _markers.insert(_markers.end(), std::move(marker));
    OnChanged();
    return Subscription([self = Handle(this), added] {
        // The subscription may outlive the markers, and its iterator is worthless then.
        if (!self) return;
        self->_markers.erase(added);
        self->OnChanged();
    });
}

}
