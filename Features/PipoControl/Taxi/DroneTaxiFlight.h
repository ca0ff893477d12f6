#pragma once

#include "Engine/Core/Event.h"
#include "Features/PipoControl/Character/PipoCharacterLongTakeScope.h"
#include "Features/PipoControl/Taxi/DroneTaxiRoutePlanner.h"

namespace Nimb::Game {

// The player on the seat of a taxi. However the flight ends, he stands in the village again, and sees it from behind.
class DroneTaxiFlight {
public:
    // The taxi flies below this parent, whose middle lies where the village begins.
    DroneTaxiFlight(DroneTaxiDriveLongTake& longTake, PipoCharacterController& pipo);
    ~DroneTaxiFlight();
    DroneTaxiFlight(const DroneTaxiFlight&) = delete;
    DroneTaxiFlight& operator=(const DroneTaxiFlight&) = delete;

    void TakeOff(const DroneTaxiRoute& route, const DroneTaxiDriveSettings& settings, CameraSystem& camera) const;
    Task<> WaitForEndAsync() const;
    void Arrive() const;

private:
    void TakeSeat() const;
    void SetDown() const;

    const PipoCharacterLongTakeScope _parked;
    const Handle<DroneTaxiDriveLongTake> _longTake;
    const Handle<PipoCharacterController> _pipo;
    const Handle<Transform> _parent;
};

}
