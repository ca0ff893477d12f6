/*
 * Implements guides that stay on screen until the player has made a movement. WaitAsync records a
 * starting point and shows the guide, and OnUpdate compares against that point until the threshold
 * is passed. Then the task completes and the guide hides itself.
 */
#include "Features/Onboarding/LongTake/MovementGuides.h"

#include <cmath>

#include "Engine/Objects/SceneObject.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UICameraDragGuidePresenter> registeredUICameraDragGuidePresenter;
const RegisterComponent<UIJoyStickGuidePresenter> registeredUIJoyStickGuidePresenter;

}

// The starting point is taken before the guide becomes active, so no update can compare with an
// old one. This is no coroutine: the guide appears on the call, even if the task is awaited later.
Task<> MovementGuide::WaitAsync() {
    _done = {};
    Begin();
    Owner().SetActive(true);
    return _done.GetTask();
}

void MovementGuide::OnUpdate() {
    // The result is set before the guide is hidden, because hiding leads to OnDisable, which would
    // otherwise cancel the waiting task. TrySetResult fails once the task is settled, so the rest
    // runs once per wait.
    if (!IsDone() || !_done.TrySetResult()) return;
    Owner().SetActive(false);
}

void UICameraDragGuidePresenter::Begin() {
    _initialCameraRootSpin = _cameraArm->RootSpin();
    _initialCameraElbowTilt = _cameraArm->ElbowTilt();
}

bool UICameraDragGuidePresenter::IsDone() const {
    // Takes the shorter way round the circle. From 350 to 20 the plain difference is -330, but
    // remainder makes it 30, which passes a threshold of 25.
    const float turned = std::remainder(_cameraArm->RootSpin() - _initialCameraRootSpin, 360.0f);
    return std::abs(turned) > _rootSpinThreshold ||
           std::abs(_cameraArm->ElbowTilt() - _initialCameraElbowTilt) > _elbowTiltThreshold;
}

void UICameraDragGuidePresenter::Describe(ComponentRecord<UICameraDragGuidePresenter>& record) {
    using Self = UICameraDragGuidePresenter;
    record.Extends<MovementGuide>();
    record.Fields<&Self::_rootSpinThreshold, &Self::_elbowTiltThreshold>();
    record.Injects<&Self::_cameraArm>();
}

// The character must exist by now, since its transform is read without a test. IsDone does test
// it, and a character that is gone counts as not moved.
void UIJoyStickGuidePresenter::Begin() { _initialPosition = _playerCharacter->GetTransform()->Position(); }

bool UIJoyStickGuidePresenter::IsDone() const {
    const Transform* player = _playerCharacter->GetTransform();
    return player && Distance(player->Position(), _initialPosition) > _playerCharacterMovingThreshold;
}

void UIJoyStickGuidePresenter::Describe(ComponentRecord<UIJoyStickGuidePresenter>& record) {
    using Self = UIJoyStickGuidePresenter;
    record.Extends<MovementGuide>();
    record.Fields<&Self::_playerCharacterMovingThreshold>();
    record.Injects<&Self::_playerCharacter>();
}

}
