#pragma once

#include <optional>

#include "Engine/Core/Curve.h"
#include "Engine/Objects/Component.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Game {

// Lets what hangs in the player's hand lag behind, and swing until it is upright again.
class RolyPolySimulator : public Component {
public:
    // Upright and at rest.
    void Purge();

    void OnEnable() override { _lastPosition.reset(); }
    void OnFixedUpdate() override;
    static void Describe(ComponentRecord<RolyPolySimulator>& record);

private:
    void Push(Vector3 way, float seconds);

    Handle<Transform> _centerOfMass;
    // By the degrees that it leans.
    Curve _tiltToForce;
    float _forceMultiplier = 1;
    // By the metres a second that it was moved with.
    Curve _speedToImpulse;
    float _impulseMultiplier = 1;
    float _damping = 0;
    std::optional<Vector3> _lastPosition;
    // In degrees a second, about X and about Z.
    Vector2 _angularVelocity;
};

}
