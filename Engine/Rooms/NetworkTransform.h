#pragma once

#include "Engine/Core/Rotation.h"
#include "Engine/Rooms/NetworkBehaviour.h"
#include "Engine/Rooms/SyncVariable.h"

namespace Nimb::Engine {

// The owner's object moves, and the others follow it smoothly.
class NetworkTransform : public NetworkBehaviour {
public:
    NetworkTransform() { Direction = SyncDirection::OwnerToServer; }
    static void Describe(ComponentRecord<NetworkTransform>& record);

    float SendsPerSecond = 20;
    // Whoever is farther behind is put there at once.
    float JumpDistance = 10;

    void OnStartServer() override { Take(); }
    void OnStartClient() override;
    void OnLateUpdate() override;

private:
    void Take();
    void Follow();

    SyncVariable<Vector3> _position{*this};
    SyncVariable<Quaternion> _rotation{*this};
    double _nextSend = 0;
};

}
