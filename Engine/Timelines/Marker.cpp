#include "Engine/Timelines/Marker.h"

namespace Nimb::Engine {

void Marker::Describe(Record<Marker>& record) {
    record.Field("name", &Marker::Name);
    record.Field("time", &Marker::Time);
}

}
