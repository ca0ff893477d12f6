#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Features/VillageLife/Fwd.h"

namespace Nimb::Game {

// Trails somebody, and looks where he looks.
class FollowTargetBehaviour : public Component {
public:
    void SetTarget(Transform* target) { _target = target; }
    // In metres and in degrees a second.
    void SetSpeed(float followSpeed, float lookSpeed) {
        _followSpeed = followSpeed;
        _lookSpeed = lookSpeed;
    }

    void OnUpdate() override;
    static void Describe(ComponentRecord<FollowTargetBehaviour>& record);

private:
    Handle<Transform> _target;
    float _followSpeed = 0, _lookSpeed = 0;
};

}
