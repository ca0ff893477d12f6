#pragma once

#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// How the taxi flies. In metres and seconds.
class DroneTaxiDriveSettings : public Asset {
public:
    // It flies around buildings that are higher, and over all others.
    int SegmentMaxHeight = 10;
    int DroneHeight = 12;
    // The part of its speed that it gains in a second.
    float MoveAccelFactor = 0.3f;
    float MoveSpeed = 10;
    float RotationSpeed = 1;

    static void Describe(Record<DroneTaxiDriveSettings>& record);
};

}
