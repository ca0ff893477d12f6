#pragma once

#include <functional>

#include "Engine/Core/Vector.h"
#include "Engine/Objects/Component.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {

// Tells when its object sets out and when it comes to rest. Slow drifts add up until they count as a movement.
class MovingDetectBehaviour : public Component {
public:
    std::function<void()> OnStartMoving;
    std::function<void()> OnEndMoving;

    void OnStart() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<MovingDetectBehaviour>& record);

private:
    // In units of the world.
    float _startSensitivity = 3;
    float _endSensitivity = 0.005f;
    Vector3 _lastPosition;
    bool _isMoving = false;
};

}
