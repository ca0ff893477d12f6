/*
 * Each frame moves its object towards the target's position and turns it towards the target's
 * rotation, at set speeds scaled by the frame time.
 */
#include "Features/VillageLife/NpcVillage/FollowTargetBehaviour.h"

#include "Engine/Objects/Transform.h"
#include "Engine/Tasks/FrameTime.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<FollowTargetBehaviour> registeredFollowTargetBehaviour;
}

void FollowTargetBehaviour::OnUpdate() {
    constexpr float near = 0.075f;
    if (!_target) return;
    Transform& own = GetTransform();
    // Within 0.075 of the target only the position rests; the turning below goes on regardless.
    if (Distance(own.Position(), _target->Position()) > near) {
        own.SetPosition(MoveTowards(own.Position(), _target->Position(), _followSpeed * Time::Delta()));
    }
    own.SetRotation(RotateTowards(own.Rotation(), _target->Rotation(), _lookSpeed * Time::Delta()));
}

void FollowTargetBehaviour::Describe(ComponentRecord<FollowTargetBehaviour>& record) {
    using Self = FollowTargetBehaviour;
    record.Fields<&Self::_target, &Self::_followSpeed, &Self::_lookSpeed>();
}

}
