/*
 * Sets the names under which a marker's name and time are recorded.
 */
#include "Engine/Timelines/Marker.h"

namespace Nimb::Engine {

void Marker::Describe(Record<Marker>& record) {
    using Self = Marker;
    record.Field("name", &Self::Name);
    record.Field("time", &Self::Time);
}

}
